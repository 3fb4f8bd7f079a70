/*
 * Checks `sync` against a mocked update client that always offers an update.
 */
import * as Updates from 'expo-updates';
import { scriptUpdate } from './scriptUpdate';

jest.mock('expo-updates', () => ({
  isEnabled: true,
  checkForUpdateAsync: async () => ({ isAvailable: true }),
  fetchUpdateAsync: jest.fn(async () => ({ isNew: true })),
  reloadAsync: jest.fn(),
}));

test('an update is loaded at once and waits for the next start of the app', async () => {
  // The second call finds the first still under way and returns without loading anything.
  await Promise.all([scriptUpdate.sync(), scriptUpdate.sync()]);
  expect(Updates.fetchUpdateAsync).toHaveBeenCalledTimes(1);
  expect(Updates.reloadAsync).not.toHaveBeenCalled();
});
