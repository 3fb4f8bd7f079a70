import type { ChatMessage } from '../chatRecords';
import { appendAsTheyCome, historyCursor, mergeNewer, mergeOlder, provisionalGuid, repeatAndSort } from './messageList';

const message = (guid: string, time: number, fields: Partial<ChatMessage> = {}) =>
  ({ guid, time, extension: '', readStatus: 0, ...fields }) as ChatMessage;
const short = (list: readonly ChatMessage[]) => list.map(({ guid, time }) => `${guid}${time}`).join(' ');

test('messages that came out of order are ordered by the next merge, each guid once', () => {
  const asTheyCame = appendAsTheyCome([], [message('c', 3), message('a', 1), message('c', 3)]);
  expect(short(asTheyCame)).toBe('c3 a1');
  expect(short(mergeNewer(asTheyCame, [message('b', 2)]))).toBe('a1 b2 c3');
  expect(short(repeatAndSort([message('a', 2), message('a', 1)]))).toBe('a1');
});

test('at equal times a new message stands behind, a page of history in front', () => {
  const list = mergeNewer([message('c', 1)], [message('d', 1)]);
  expect(short(mergeOlder(list, [message('a', 1), message('b', 1)]))).toBe('a1 b1 c1 d1');
  expect(short(mergeNewer(list, [message('a', 1)]))).toBe('c1 d1 a1');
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
    looks = 0;
    mergeNewer(mergeNewer(list, [message('x', length)]), [message('y', length)]);
    return looks;
  };
  expect(looksAt(10_000)).toBe(looksAt(10));
});
