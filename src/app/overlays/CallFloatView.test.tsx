/*
 * Checks that the call bubble shows the right caption and that pressing it opens the right screen
 * with the right parameters. Each row sets up a call in the shared store, then renders, presses
 * and compares.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { imStore } from '#/im/imStore';
import { openScreens } from '#test/screens';
import CallFloatView from './CallFloatView';

jest.mock('#/ui/Icon', () => ({ Icon: () => null }));

// The rows cover a ringing call, then answered ones with a house, without a house and with call
// version 2.
test.each<[Partial<typeof imStore>, caption: string, key: string, params: object]>([
  [{ callStatus: 0, callVersion: 1 }, '等待接听', 'talkingView', { callHouseGuid: 'house' }],
  [{ callStatus: 1, callVersion: 1 }, '通话中..', 'talkingAgent', { houseGuid: 'house', load: false }],
  [
    { callStatus: 1, callVersion: 1, callHouseGuid: '' },
    '通话中..',
    'talkingAgentNoHouse',
    { houseGuid: '', toAccountGuid: 'agent', load: false },
  ],
  [{ callStatus: 1, callVersion: 2 }, '通话中..', 'talkingAgentVideoAndroid', { toAccountGuid: 'agent', load: false }],
])('the bubble of the call %j says %s and leads to %s', (call, caption, key, params) => {
  const screens = openScreens();
  // The store outlives a row, so the guids are set again each time. The row is spread last so that
  // its empty callHouseGuid can win.
  imStore.update({ callHouseGuid: 'house', callToGuid: 'agent', ...call });
  render(<CallFloatView />);
  fireEvent.press(screen.getByText(caption));
  expect(screens.front()).toEqual({ key, params });
});
