import * as Updates from 'expo-updates';
import { scriptUpdate } from './scriptUpdate';

jest.mock('expo-updates', () => ({
  isEnabled: true,
  checkForUpdateAsync: async () => ({ isAvailable: true }),
  fetchUpdateAsync: jest.fn(),
  reloadAsync: jest.fn(),
}));

test.each([
  ['idle', 'idle', 1],
  ['busy', 'idle', 0],
  ['idle', 'busy', 0],
])(
  'an update found while the app is %s and loaded while it is %s restarts it %i times',
  async (atFirst, then, times) => {
    jest.clearAllMocks();
    let state = atFirst;
    scriptUpdate.allowRestart(() => state === 'idle');
    jest.mocked(Updates.fetchUpdateAsync).mockImplementation(async () => {
      state = then;
      return { isNew: true } as Updates.UpdateFetchResult;
    });
    await scriptUpdate.sync();
    expect(Updates.reloadAsync).toHaveBeenCalledTimes(times);

    state = then = 'idle';
    await scriptUpdate.sync();
    expect(Updates.reloadAsync).toHaveBeenCalledTimes(times + 1);
  },
);
