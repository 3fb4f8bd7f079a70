import { nimStore } from '#/core/nimStore';
import { removeLoading } from '#/platform/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer } from '#test/scriptedServer';

afterEach(() => {
  removeLoading();
  jest.restoreAllMocks();
});

export function comparisonScene() {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  nimStore.reset();
  return { server: scriptServer(), screens: openScreens() };
}

/** The records of these tests have one letter for a guid: "abc" is three of them in their order. */
export const letters = (records: readonly { guid?: string }[]) => records.map(({ guid }) => guid).join('');
