/*
 * Feeds a series of network states to the one listener and counts how often a return is told.
 */
import { addNetworkStateListener } from 'expo-network';
import { settle } from '#test/scriptedServer';
import { network } from './network';

jest.mock('expo-network', () => ({
  getNetworkStateAsync: async () => ({ isConnected: true, type: 'WIFI' }),
  addNetworkStateListener: jest.fn(() => ({ remove() {} })),
}));

test('a phone that reports its signal, or what is known, tells of no return', async () => {
  const returns = jest.fn();
  // Subscribes and leaves at once, so that the next call shows whether the subscription is shared
  // and outlives its first user.
  network.onReturn(jest.fn())();
  network.onReturn(returns);
  // An iPhone would report nothing to a second subscription.
  const [[listener], ...others] = jest.mocked(addNetworkStateListener).mock.calls as [[(state: unknown) => void]];
  expect(others).toEqual([]);

  const told: number[] = [];
  // WIFI is already known, so the first two tell nothing, nor does the loss. CELLULAR after NONE
  // makes 1, its repetition adds nothing, and the change to WIFI makes 2.
  for (const type of ['WIFI', 'WIFI', 'NONE', 'NONE', 'CELLULAR', 'CELLULAR', 'WIFI']) {
    listener({ isConnected: type !== 'NONE', type });
    // The listener awaits the former connection before it tells anyone, so the count is right only
    // after that.
    await settle();
    told.push(returns.mock.calls.length);
  }
  expect(told).toEqual([0, 0, 0, 0, 1, 1, 2]);
});
