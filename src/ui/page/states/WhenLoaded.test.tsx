/*
 * Nests one `WhenLoaded` in another and checks that a single retry tap repeats both failed
 * records, and that the page then waits without a failure until both answers are in.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Loader } from '#/core/loader';
import { Text } from '#/ui/Text';
import { openScreens } from '#test/screens';
import { settle } from '#test/scriptedServer';
import { LOAD_AGAIN } from './Loading';
import { WhenLoaded } from './WhenLoaded';

test('a page that lacks two records asks for both with one tap, and shows no failure while one is on its way', async () => {
  const visit = openScreens().visit('aboutUs');
  const answers: ((data: string) => void)[] = [];
  // Both loaders call through this variable, so giving it a new value below changes their next
  // request.
  let request: () => Promise<{ data: string }> = () => Promise.reject({ msg: '请求错误', isUnanswered: true });
  const [prices, coins] = [new Loader(visit, () => request()), new Loader(visit, () => request())];
  render(
    <WhenLoaded record={prices} none={null}>
      {(price) => (
        <WhenLoaded record={coins} none={null}>
          {(balance) => <Text>{`${price} of ${balance}`}</Text>}
        </WhenLoaded>
      )}
    </WhenLoaded>,
  );
  await act(() => settle());

  request = () => new Promise((resolve) => answers.push((data) => resolve({ data })));
  fireEvent.press(screen.getByText(LOAD_AGAIN));
  expect(answers).toHaveLength(2);
  // The outer answer draws the inner `WhenLoaded` for the first time, while its own request is
  // still open.
  await act(() => settle(() => answers[0]?.('100')));
  expect(screen.queryByText(LOAD_AGAIN)).toBeNull();
  await act(() => settle(() => answers[1]?.('500')));
  screen.getByText('100 of 500');
});
