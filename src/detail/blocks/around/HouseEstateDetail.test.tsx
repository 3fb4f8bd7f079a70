import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { HouseEstateDetail } from './HouseEstateDetail';

test.each([
  [/查看小区/, 'estateDetail', {}],
  [/^同小区热卖/, 'sellEstateHouseList', { agent: { guid: 'shown' } }],
])('only whom she came with goes along through %s', async (button, key, bar) => {
  scriptServer();
  const screens = openScreens();
  screens.visit('houseDetail', { appointAgent: { guid: 'came' } });
  const agent = { guid: 'shown' };
  render(<HouseEstateDetail estateInfo={{ guid: 'e' }} isRentHouse={false} agent={agent} sendHouseMsg={jest.fn()} />);
  await act(() => settle());
  fireEvent.press(screen.getByRole('button', { name: button }));
  expect(screens.front()).toMatchObject({ key, params: { appointAgent: { guid: 'came' }, ...bar } });
});
