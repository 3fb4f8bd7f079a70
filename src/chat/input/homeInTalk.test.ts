import type { ChatHost } from '#/chat/chatHost';
import { messageFrom } from '#test/messagingScene';
import { homeInTalk } from './homeInTalk';

const OPENED_AT = 100;
const room = { name: '01主卧' };

function card(guid: string, time: number, fields = {}) {
  return messageFrom('a', time, { time, contentType: 4, data: JSON.stringify({ guid, realHouse: true, ...fields }) });
}

const [old, later] = [card('old', 50), card('later', 150)];

test.each<[string, Partial<ChatHost>, object]>([
  ['the one that it was opened for', { houseInfo: { guid: 'its' }, messages: [old] }, { guid: 'its' }],
  ['one that came up since', { houseInfo: { guid: 'its' }, roomData: room, messages: [old, later] }, { guid: 'later' }],
  [
    'a flat, with the room',
    { houseInfo: { guid: 'its' }, roomData: room, messages: [card('its', 99)] },
    { guid: 'its', room },
  ],
  [
    'the last one of a chat opened by itself',
    { messages: [old, card('project', 60, { isEstate: true })] },
    { guid: 'old' },
  ],
  ['none, beside an estate', { estateGuid: 'estate', messages: [old] }, {}],
  ['none, when a sold one was named for its price', { messages: [card('sold', 150, { traded: true })] }, {}],
])('a chat is about %s', (_, chat, home) => {
  const opened = { houseInfo: '', estateGuid: '', messages: [], ...chat } as unknown as ChatHost;
  expect(homeInTalk(opened, OPENED_AT)).toEqual(home);
});
