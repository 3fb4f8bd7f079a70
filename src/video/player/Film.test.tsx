/*
 * Checks the pause that `Film` hands to its video as the status of a call changes.
 */
import { act, render } from '@testing-library/react-native';
import { CallStatus, imStore } from '#/im/imStore';
import type { VideoProps } from '#/platform/video';
import { Film } from './Film';
import { Playback } from './Playback';

const mockPaused: boolean[] = [];
// Draws nothing and notes `paused` at each render, repeats included.
jest.mock('#/platform/video', () => ({ Video: ({ paused }: VideoProps) => void mockPaused.push(paused) }));

test('a film stands still while a call rings or runs, and goes on after it', () => {
  render(<Film address="film.mp4" fit="cover" playback={new Playback()} onEnd={() => {}} />);
  for (const callStatus of [CallStatus.ringing, CallStatus.connected, CallStatus.idle]) {
    act(() => imStore.update({ callStatus }));
  }
  // Keeps only the changes: ringing and connected both pause, so they count as one `true`.
  expect(mockPaused.filter((paused, index) => paused !== mockPaused[index - 1])).toEqual([false, true, false]);
});
