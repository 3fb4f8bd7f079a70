/*
 * Tests how the app's one clip is started, stopped and let go, with `startClip` mocked so that
 * nothing sounds. Each started clip lands in `clips` with its `end` callback, which a test calls
 * to report how the clip ended.
 */
import { openDialogs } from './dialogs';
import { appGlobals, soundPlay, soundStop } from './sound';
import { type ClipEnd, startClip } from './soundClip';

jest.mock('./soundClip', () => ({ startClip: jest.fn() }));

let clips: { address: string; end(how: ClipEnd): void; release: jest.Mock }[];

beforeEach(() => {
  // The held clip outlasts a test; left in place, it would make the next `soundPlay` stop it and
  // start nothing.
  soundStop();
  clips = [];
  jest.mocked(startClip).mockImplementation((address, _kind, end) => {
    const clip = { address, end, release: jest.fn() };
    clips.push(clip);
    return clip;
  });
});

test('a tone during a clip only stops that clip; the next one plays', () => {
  for (const address of ['ring', 'refused', 'ring again']) soundPlay(address);
  expect(clips.map(({ address }) => address)).toEqual(['ring', 'ring again']);
  expect(clips[0]?.release).toHaveBeenCalled();
});

test.each<[ClipEnd, boolean, string[]]>([
  ['played', false, []],
  ['loadFailed', false, []],
  ['playFailed', true, ['文件已损坏']],
])('after %p the clip is still held: %p', (how, held, alerts) => {
  soundPlay('ring');
  clips[0]?.end(how);
  expect([Boolean(appGlobals.sound), openDialogs.alerts.map(({ title }) => title)]).toEqual([held, alerts]);
});
