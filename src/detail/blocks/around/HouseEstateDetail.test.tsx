/*
 * Checks which agents travel along when the estate block opens another screen.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { HouseEstateDetail } from './HouseEstateDetail';

// The third column is the parameter under which the visitor's agent arrived; whichever it was, it
// must leave as appointAgent.
test.each([
  [/查看小区/, 'estateDetail', 'appointAgent', {}],
  [/查看小区/, 'estateDetail', 'agent', {}],
  [/^同小区热卖/, 'sellEstateHouseList', 'appointAgent', { agent: { guid: 'shown' } }],
])('only whom she came with goes along through %s to %s, also as %s', async (button, key, name, bar) => {
  scriptServer();
  const screens = openScreens();
  screens.visit('houseDetail', { [name]: { guid: 'came' } });
  // Differs from the agent of the visit, so mixing up the two would fail the match.
  const agent = { guid: 'shown' };
  render(<HouseEstateDetail estateInfo={{ guid: 'e' }} isRentHouse={false} agent={agent} sendHouseMsg={jest.fn()} />);
  await act(() => settle());
  fireEvent.press(screen.getByRole('button', { name: button }));
  expect(screens.front()).toMatchObject({ key, params: { appointAgent: { guid: 'came' }, ...bar } });
});
