/*
 * Checks when rowsOf puts a time above a message and on which side the message stands.
 */
import type { ChatMessage } from '#/im/chatRecords';
import { rowsOf } from './rows';

// In the last case the gaps are 200 and 200 seconds. Measured from the first message, the peer's
// would be 400 and show a time.
test.each<[string, [from: string, time: number][], string[]]>([
  [
    'five minutes are no pause',
    [
      ['peer', 0],
      ['me', 300_000],
    ],
    ['time left', 'right'],
  ],
  [
    'a millisecond more is one',
    [
      ['me', 0],
      ['peer', 300_001],
    ],
    ['time right', 'time left'],
  ],
  [
    'a third party is not drawn, but bridges a pause',
    [
      ['me', 0],
      ['other', 200_000],
      ['peer', 400_000],
    ],
    ['time right', 'left'],
  ],
])('%s', (_, written, expected) => {
  const messages = written.map(([fromGuid, time]) => ({ fromGuid, time }) as ChatMessage);
  expect(rowsOf(messages, 'peer', 'me').map(({ side, showsTime }) => (showsTime ? `time ${side}` : side))).toEqual(
    expected,
  );
});
