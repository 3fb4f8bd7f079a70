/*
 * Takes one block through pending, lost, empty, filled and lost again, and compares the texts on
 * screen after each step. The loader calls whatever ask holds at that moment, so each new answer
 * must be set before the load that is to receive it.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Loader } from '#/core/loader';
import { pop, push } from '#/core/navigation';
import { Text } from '#/ui/Text';
import { openScreens } from '#test/screens';
import { settle } from '#test/scriptedServer';
import { LoadedRows } from './LoadedRows';

const lost = () => Promise.reject({ msg: '请求错误', isUnanswered: true });

test('a block says "none" only when it has been told so, and nothing while its answer is lost', async () => {
  const visit = openScreens().visit('houseDetail');
  let ask: () => Promise<{ data: string[] }> = lost;
  const record = new Loader(visit, () => ask(), { lazy: true });
  const said = () => screen.queryAllByText(/./).map(({ props }) => props.children);
  // Nothing calls reload here: coming back to the screen must itself start the load that lost its
  // answer.
  const returnToFront = () =>
    act(() =>
      settle(() => {
        push('aboutUs');
        pop();
      }),
    );

  render(
    <LoadedRows record={record} waiting={<Text>waiting</Text>} none={<Text>none</Text>}>
      {(rows) => <Text>{rows.join()}</Text>}
    </LoadedRows>,
  );
  expect(said()).toEqual(['waiting']);
  await act(() => settle(record.reload));
  expect(said()).toEqual([]);

  ask = async () => ({ data: [] });
  await returnToFront();
  expect(said()).toEqual(['none']);

  ask = async () => ({ data: ['a', 'b'] });
  await act(() => settle(record.reload));
  // A lost answer must not wipe rows that an earlier one brought.
  ask = lost;
  await act(() => settle(record.reload));
  expect(said()).toEqual(['a,b']);
});
