/*
 * Renders `NoListedHouse` through a lost reply and then an empty one, to tell a failed load from
 * an owner without houses.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { settle } from '#test/scriptedServer';
import { ownerScene } from '../owner.fixture';
import { NoListedHouse } from './DownHouses';

test('an owner is offered to list a home only when it is known that she has none', async () => {
  const { server } = ownerScene();
  server.drop(HttpConfig.CUSTOMER_OWNER_HOUSE_V2);
  render(<NoListedHouse params={{}} />);
  await act(settle);
  expect(screen.queryByText('我要卖房')).toBeNull();

  // An empty list is an answer, so the retry leads past the failure to the default case.
  server.answer(HttpConfig.CUSTOMER_OWNER_HOUSE_V2, []);
  await act(() => settle(() => fireEvent.press(screen.getByText('加载失败，点击重试'))));
  expect(screen.getByText('我要卖房')).toBeTruthy();
});
