/*
 * Checks which home a chat is taken to be about, using messages dated before and after its
 * opening.
 */
import type { ChatHost } from '#/chat/chatHost';
import { messageFrom } from '#test/messagingScene';
import { homeInTalk } from './homeInTalk';

/**
 * Lies between the times of the two cards below, 50 and 150, so only the later one counts as new.
 */
const OPENED_AT = 100;
const room = { name: '01主卧' };

function card(guid: string, time: number, fields = {}) {
  return messageFrom('a', time, { time, contentType: 4, data: JSON.stringify({ guid, realHouse: true, ...fields }) });
}

const [old, later] = [card('old', 50), card('later', 150)];

test.each<[string, Partial<ChatHost>, object]>([
  [
    'the one that it was opened for, with the room, whatever has come since',
    { houseInfo: { guid: 'its' }, roomData: room, messages: [later] },
    { guid: 'its', room },
  ],
  ['one that has come since it was opened by itself', { messages: [old, later] }, { guid: 'later' }],
  ['none of earlier days', { messages: [old] }, {}],
  [
    'none, when a project was asked about, and a sold one named for its price',
    { messages: [old, card('project', 150, { isEstate: true }), card('sold', 151, { traded: true })] },
    {},
  ],
])('a chat is about %s', (_, chat, home) => {
  const opened = { houseInfo: '', messages: [], ...chat } as unknown as ChatHost;
  // `toEqual` treats an undefined field as absent, so a result whose `guid` is undefined matches
  // the empty object.
  expect(homeInTalk(opened, OPENED_AT)).toEqual(home);
});
