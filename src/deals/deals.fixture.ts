/*
 * Sets up and clears away the surroundings of the deal tests: fake timers, a scripted server, the
 * screens and a record of links opened outside.
 */
import { emit } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import { removeLoading } from '#/platform/dialogs';
import { links } from '#/platform/links';
import { closeAlerts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';

// Dialogs, timers and mocks outlive a test, so they are cleared here for the next one.
afterEach(() => {
  removeLoading();
  closeAlerts();
  jest.clearAllTimers();
  jest.restoreAllMocks();
});

/** The home tab with a fake clock and a scripted server. `opened` fills with what goes to the phone's browser. */
export function dealScene() {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  nimStore.reset();
  const opened: string[] = [];
  jest.spyOn(links, 'open').mockImplementation(async (address) => void opened.push(address));
  const comeBack = () => settle(() => emit('APP_ACTIVE', {}));
  return { server: scriptServer(), screens: openScreens(), opened, comeBack };
}

export type DealScene = ReturnType<typeof dealScene>;

export async function pass(ms: number): Promise<void> {
  // Settles first, so that work already under way can set its timers before the clock moves.
  await settle();
  await settle(() => jest.advanceTimersByTime(ms));
}
