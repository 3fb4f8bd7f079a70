/*
 * Checks the label of a content type and the cutting of texts by display width.
 */
import { mapMsgType, shortenWord } from './messageText';

test.each([
  [3, '[语音消息]'],
  ['CARDTEXT', '[找房卡信息]'],
  [6, '[系统消息]'],
  ['ACTIONS', undefined],
  ['constructor', undefined],
])('content type %p is labelled %p', (contentType, label) => {
  expect(mapMsgType({ contentType })).toBe(label);
});

// `a🏠bc` passes 5 at `b`; the cut leaves half an emoji, which goes too.
test.each([
  ['abcdef', 3, 'ab...'],
  ['abc', 3, 'abc'],
  ['房', 1, '...'],
  ['南北通透三房', 8, '南北通...'],
  ['a🏠bc', 5, 'a...'],
])('%s cut to %i is %s', (text, limit, short) => {
  expect(shortenWord(text, limit)).toBe(short);
});
