/*
 * Checks the order, the guids and the cost of a conversation's list without socket or store. Lists
 * are built by `merge` or `repeatAndSort` and compared as guid and time in one word, so `11` is
 * the message `1` at time 1.
 */
import type { ChatMessage } from '../chatRecords';
import { historyCursor, merge, provisionalGuid, repeatAndSort } from './messageList';

const message = (guid: string, time: number, fields: Partial<ChatMessage> = {}) =>
  ({ guid, time, extension: '', readStatus: 0, ...fields }) as ChatMessage;
const short = (list: readonly ChatMessage[]) => list.map(({ guid, time }) => `${guid}${time}`).join(' ');

test('messages stand by their time, each guid once, however they come', () => {
  const list = merge([], [message('c', 3), message('a', 1), message('c', 3)]);
  expect(short(merge(list, [message('b', 2)]))).toBe('a1 b2 c3');
  // Sorting comes before dropping repeats, so of one guid the earliest stays.
  expect(short(repeatAndSort([message('a', 2), message('a', 1)]))).toBe('a1');
});

test('of one moment, the server has the order; what is not confirmed yet stays behind what was there', () => {
  const list = merge([message('b', 1)], [message('1', 1, { status: 'sending' })]);
  // `a` goes before `b` and `c` before `d` by guid; the unconfirmed `1` is passed over in that
  // comparison.
  expect(short(merge(list, [message('d', 1), message('a', 1), message('c', 1)]))).toBe('a1 b1 11 c1 d1');
});

test.each([
  [[], '1'],
  [['1'], '2'],
  [['CVMSG0000000000099'], 'CVMSG0000000000100'],
  [['CVMSG0000000000002', 'CVMSG0000000000001'], 'CVMSG0000000000003'],
  [['notice'], 'notic0000000000001'],
])('after %j the made-up guid is %s', (guids, expected) => {
  expect(provisionalGuid(guids.map((guid) => message(guid, 0)))).toBe(expected);
});

// `1` is the smaller guid, but a failed message can't be a cursor.
test('paging goes on from a message that the server knows', () => {
  expect(historyCursor([message('1', 0, { status: 'fail' }), message('b', 1)])).toBe('b');
});

test('a new message looks at no more of a long conversation than of a short one', () => {
  const looksAt = (length: number) => {
    let looks = 0;
    const watched = Array.from({ length }, (_, time) => {
      const get = (target: ChatMessage, name: keyof ChatMessage) => ++looks && target[name];
      return new Proxy(message(`m${time}`, time), { get });
    });
    const list = repeatAndSort(watched);
    // Building the index reads the whole list once; from here only the two merges count.
    looks = 0;
    merge(merge(list, [message('x', length)]), [message('y', length)]);
    return looks;
  };
  expect(looksAt(10_000)).toBe(looksAt(10));
});
