/*
 * Feeds `startClip` rows of player statuses and checks which ends it reports. The player is a bare
 * mock: the test takes the listener that `startClip` registered and calls it with each status in
 * turn.
 */
import { createAudioPlayer } from 'expo-audio';
import { type ClipEnd, startClip } from './soundClip';
import type { ClipKind } from './soundMode';

jest.mock('expo-audio', () => ({ createAudioPlayer: jest.fn() }));
jest.mock('./soundMode', () => ({ soundMode: { play: async () => {} } }));

const LOADED = { isLoaded: true, playing: false, timeControlStatus: 'paused' };
const PLAYING = { isLoaded: true, playing: true, timeControlStatus: 'playing' };
/**
 * Neither playing nor paused: a tone that waits for data must not count as cut off.
 */
const BUFFERING = { isLoaded: true, playing: false, timeControlStatus: 'waitingToPlayAtSpecifiedRate' };

// A pause after playing ends a tone, but a voice message waits for `didJustFinish`. An error
// counts as 'playFailed' only once some status had `isLoaded`, as PLAYING has.
test.each<[ClipKind, object[], ClipEnd[]]>([
  ['tone', [LOADED, PLAYING, BUFFERING, PLAYING], []],
  ['tone', [LOADED, PLAYING, LOADED], ['played']],
  ['voice', [LOADED, PLAYING, LOADED], []],
  ['voice', [PLAYING, { ...LOADED, didJustFinish: true }], ['played']],
  ['tone', [{ error: 'no such file' }], ['loadFailed']],
  ['tone', [PLAYING, { error: 'broken' }], ['playFailed']],
])('a %s that the phone reports as %j has ended as %j', (kind, statuses, expected) => {
  const player = { addListener: jest.fn((_event, _run) => ({ remove() {} })), play() {} };
  jest.mocked(createAudioPlayer).mockReturnValue(player as never);
  const ends: ClipEnd[] = [];
  startClip('https://sounds.example/end.mp3', kind, (end) => ends.push(end));
  const tell = player.addListener.mock.calls[0]?.[1];
  for (const status of statuses) tell(status);
  expect(ends).toEqual(expected);
});
