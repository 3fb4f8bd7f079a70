/*
 * Plays scroll events into LinkedStrips and checks which strip gets moved in answer, with fake
 * timers standing in for the time that passes between events.
 */
import { LinkedStrips } from './LinkedStrips';

/**
 * Each strip only records where it was sent; it sends no event back, so the tests report echoes by
 * hand.
 */
function link() {
  jest.useFakeTimers();
  const strips = new LinkedStrips();
  const moves: string[] = [];
  for (const name of ['cards', 'table'] as const)
    strips[name].current = { scrollTo: ({ x }) => moves.push(`${name} ${x}`) };
  return { strips, moves };
}

// The late 30 comes after the rest time, yet equals the kept offset and so counts as an echo.
test('the follower does not pull the leader back, however late it reports', () => {
  const { strips, moves } = link();
  strips.moved('table', 10);
  strips.moved('table', 30);
  strips.moved('cards', 10);
  jest.advanceTimersByTime(400);
  strips.moved('cards', 30);
  expect(moves).toEqual(['cards 10', 'cards 30']);
});

// After exactly 150 ms the table no longer leads, so the cards take over with 50. Once the finger
// is on the table, the 60 from the cards is ignored.
test('the lead passes on after a drag without a fling, and at once under a finger', () => {
  const { strips, moves } = link();
  strips.moved('table', 30);
  jest.advanceTimersByTime(150);
  strips.moved('cards', 50);
  strips.lead('table');
  strips.moved('cards', 60);
  strips.moved('table', 40);
  expect(moves).toEqual(['cards 30', 'table 50', 'cards 40']);
});
