/*
 * Sets up and tears down the surroundings that the model tests of the rewards folder share: a fake
 * clock, silenced logs, a logged-in user, a scripted server and open screens. A test calls
 * rewardsScene first; importing this module also registers the afterEach that cleans up behind it.
 */
import { nimStore } from '#/core/nimStore';
import { removeLoading } from '#/platform/dialogs';
import { closeAlerts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer } from '#test/scriptedServer';

export const PHONE = '13800138000';

afterEach(() => {
  removeLoading();
  closeAlerts();
  jest.clearAllTimers();
  jest.restoreAllMocks();
});

/** A logged-in customer on the home tab, with a fake clock and a scripted server. */
export function rewardsScene() {
  // Date counts months from 0, so the 1 stands for February.
  jest.useFakeTimers({ now: new Date(2024, 1, 10) });
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(console, 'info').mockImplementation(() => {});
  nimStore.reset();
  nimStore.update({ currentUserInfo: { accountGuid: 'me', phone: PHONE, invitedCode: '12345678' } });
  return { server: scriptServer(), screens: openScreens() };
}

export type RewardsScene = ReturnType<typeof rewardsScene>;
