/*
 * Checks which card a message selects when its text, actions and extension disagree, and that
 * names inherited by plain objects select none.
 */
import type { ChatMessage } from '#/im/chatRecords';
import { noticeCardOf } from './noticeCards';

test.each([
  ['关注的新房动态', 'houseOrder', '', 'HouseDynamicItemView'],
  ['已支付', 'houseOrder', '{"action":"signingMsg"}', 'HouseOrder'],
  ['请签署', 'unknown', '{"action":"signingMsg"}', 'SigningMsgItemView'],
  ['请签署', '', 'signingMsg', undefined],
  ['constructor', 'toString', '{"action":"__proto__"}', undefined],
])('data %j, actions %j and extension %j select %s', (data, actions, extension, card) => {
  // Card.name is the function's own name, so renaming a component breaks its row.
  expect(noticeCardOf({ data, actions, extension } as ChatMessage)?.Card.name).toBe(card);
});
