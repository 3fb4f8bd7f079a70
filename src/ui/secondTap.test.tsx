/*
 * Presses two controls in turn and checks whether the second press still counts. Each row of the
 * table names the controls, what happens between the presses, and the second event with its time,
 * place and kind of pointer.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { pop, push } from '#/core/navigation';
import { openScreens } from '#test/screens';
import { Tap } from './Tap';

const touch = (timestamp: number, more: object = {}) => ({
  nativeEvent: { pageX: 100, pageY: 100, timestamp, ...more },
});
/**
 * Without `timestamp` the time is read from `timeStamp`, as for a browser's click.
 */
const click = { timestamp: undefined, pointerType: 'mouse' };

/**
 * The last press is remembered in a module variable that outlives a test case. Starting each case
 * a minute later keeps the former case's press far outside the 500 ms.
 */
let minutes = 0;

test.each<
  [string, first: string, second: string, between: () => void, event: (now: number) => object, counts: boolean]
>([
  ['on the same control', 'one', 'one', () => {}, (now) => touch(now + 150), true],
  ['on what has come up since', 'one', 'other', () => {}, (now) => touch(now + 150), false],
  ['on a page that is closing', 'one', 'one', pop, (now) => touch(now + 150), false],
  ['later', 'one', 'other', pop, (now) => touch(now + 600), true],
  ['elsewhere', 'one', 'other', () => {}, (now) => touch(now + 150, { pageY: 140 }), true],
  [
    'of a mouse, as a click of its own',
    'one',
    'other',
    () => {},
    (now) => touch(now, { ...click, timeStamp: now + 150, detail: 1 }),
    true,
  ],
  [
    'of a key',
    'one',
    'other',
    () => {},
    (now) => touch(now, { ...click, pointerType: '', timeStamp: now + 150, detail: 0 }),
    true,
  ],
  [
    'of a mouse, as a double click',
    'one',
    'other',
    () => {},
    (now) => touch(now, { ...click, timeStamp: now + 150, detail: 2 }),
    false,
  ],
])('a second tap %s', (_, first, second, between, event, counts) => {
  openScreens();
  // Gives `pop` a screen to close, so that the front screen differs at the second press.
  push('aboutUs');
  const pressed = jest.fn();
  render(
    <>
      <Tap label="one" onPress={pressed} />
      <Tap label="other" onPress={pressed} />
    </>,
  );
  const now = ++minutes * 60_000;
  fireEvent.press(screen.getByLabelText(first), touch(now));
  between();
  fireEvent.press(screen.getByLabelText(second), event(now));
  // Both controls share one mock: 2 calls mean that the second press went through, 1 that it was
  // dropped. At `pageY` 140 the second press lies 40 away, beyond the reach of 20, and counts.
  expect(pressed).toHaveBeenCalledTimes(counts ? 2 : 1);
});
