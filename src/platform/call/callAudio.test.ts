/*
 * Drives the phone's call sound as on Android, with the sound library and the background service
 * mocked and the app's state under the tests' control. The mocked service hands its task over
 * without running it, so each test decides when the service counts as started. The audio state and
 * the queue of service changes outlive a test, so a test ends its call and runs its task before
 * the next begins.
 */
import BackgroundService from 'react-native-background-actions';
import InCallManager from 'react-native-incall-manager';
import { settle } from '#test/scriptedServer';
import { appState } from '../appState';
import { callAudio } from './callAudio';

jest.mock('../device', () => ({ ISANDROID: true }));
jest.mock('react-native-incall-manager', () => ({
  start: jest.fn(),
  stop: jest.fn(),
  setForceSpeakerphoneOn: jest.fn(),
}));
jest.mock('react-native-background-actions', () => ({ start: jest.fn(), stop: jest.fn() }));

/**
 * Running it resolves the pending start, which would otherwise hold the queue until its time
 * limit.
 */
let runTask: () => unknown;
beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(BackgroundService.start).mockImplementation(async (task) => {
    runTask = task;
  });
});

const calls = async () => {
  // Service changes are chained on promises, so starts and stops can be counted only after those
  // have settled.
  await settle();
  return [BackgroundService.start, BackgroundService.stop].map((order) => jest.mocked(order).mock.calls.length);
};

test('the service that keeps the microphone starts only while the app is in front, and ends with the call', async () => {
  const isActive = jest.spyOn(appState, 'isActive').mockReturnValue(false);
  let turn = (_state: string) => {};
  jest.spyOn(appState, 'onChange').mockImplementation((run) => {
    turn = run;
    // Unsubscribing swaps in an empty function, so a later turn reaches nobody.
    return () => (turn = () => {});
  });

  callAudio.keepMicrophone();
  callAudio.end();
  turn('active');
  // The call ended while it still waited for the foreground, so there is neither a start nor a
  // stop.
  expect(await calls()).toEqual([0, 0]);

  callAudio.keepMicrophone();
  turn('active');
  turn('active');
  expect(await calls()).toEqual([1, 0]);
  runTask();
  callAudio.end();
  expect(await calls()).toEqual([1, 1]);

  isActive.mockReturnValue(true);
  callAudio.keepMicrophone();
  callAudio.keepMicrophone();
  expect(await calls()).toEqual([2, 1]);
  runTask();
  callAudio.end();
});

test('a service whose start is still under way is not stopped before it runs', async () => {
  jest.spyOn(appState, 'isActive').mockReturnValue(true);
  callAudio.keepMicrophone();
  callAudio.end();
  // The stop is queued behind a start that has not resolved yet.
  expect(await calls()).toEqual([1, 0]);
  runTask();
  expect(await calls()).toEqual([1, 1]);
});

test.each<[boolean | undefined, boolean[], 'audio' | 'video', (boolean | undefined)[]]>([
  [undefined, [false, true], 'video', [false, true]],
  [true, [false], 'video', [true, false]],
  [false, [true, false], 'audio', [undefined, true, undefined]],
])(
  'a call with the loudspeaker at %p, and then at %j, forces Android to no more than was chosen',
  (atFirst, later, media, forced) => {
    if (atFirst !== undefined) callAudio.route(atFirst);
    callAudio.play({} as MediaStream);
    for (const choice of later) callAudio.route(choice);
    expect(InCallManager.start).toHaveBeenCalledWith({ media });
    expect(jest.mocked(InCallManager.setForceSpeakerphoneOn).mock.calls.flat()).toEqual(forced);
    callAudio.end();
  },
);
