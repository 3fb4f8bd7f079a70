/*
 * Checks which audio modes `soundMode` sets through `expo-audio`, and when it must set none. The
 * system and the call are mocked: `runOn` chooses the platform, while `isRunning` and `hasStopped`
 * play the part of a call. `modes` lists what was set since the test began.
 */
import { setAudioModeAsync } from 'expo-audio';
import { settle } from '#test/scriptedServer';
import { NativeCallBridge } from './callEngine';
import { type ClipKind, soundMode } from './soundMode';

jest.mock('expo-audio', () => ({ setAudioModeAsync: jest.fn() }));
jest.mock('./callEngine');
jest.mock('./device', () => ({}));

const modes = () => jest.mocked(setAudioModeAsync).mock.calls.map(([mode]) => mode);
/**
 * Changes the mocked module in place, and nothing resets it: the choice holds for later tests
 * until the next `runOn`.
 */
const runOn = (system: 'ISIOS' | 'ISANDROID') =>
  Object.assign(jest.requireMock('./device'), { ISIOS: false, ISANDROID: false, [system]: true });

beforeEach(() => {
  // This forgets the calls but keeps return values, so `isRunning` has to be set back by itself.
  jest.clearAllMocks();
  jest.mocked(NativeCallBridge.isRunning).mockReturnValue(false);
});

test.each<['ISIOS' | 'ISANDROID', ClipKind, boolean]>([
  ['ISIOS', 'voice', true],
  ['ISIOS', 'tone', false],
  ['ISIOS', 'ring', false],
  ['ISANDROID', 'voice', true],
  ['ISANDROID', 'tone', true],
  ['ISANDROID', 'ring', false],
])('with %s a silenced phone plays a %s: %p', async (system, kind, playsInSilentMode) => {
  runOn(system);
  await soundMode.play(kind);
  expect(modes()).toMatchObject([{ playsInSilentMode }]);
});

test('the tone at the end of a call waits until the call has given the sound back', async () => {
  let giveBack = () => {};
  jest.mocked(NativeCallBridge.hasStopped).mockReturnValueOnce(new Promise((resolve) => (giveBack = resolve)));
  const play = soundMode.play('tone');
  // Lets `play` go as far as it can; checked at once, the empty list would prove nothing.
  await settle();
  expect(modes()).toEqual([]);
  giveBack();
  await play;
  expect(modes()).toHaveLength(1);
});

test('no clip takes the microphone from a recording, and no recording leaves a call without it', async () => {
  runOn('ISIOS');
  await soundMode.record(true);
  await soundMode.play('ring');
  jest.mocked(NativeCallBridge.isRunning).mockReturnValue(true);
  await soundMode.record(false);
  await soundMode.play('voice');
  // Four requests, one mode: only the start of the recording sets any. The ring comes while
  // recording, and the last two come while a call runs.
  expect(modes()).toMatchObject([{ allowsRecording: true }]);
});
