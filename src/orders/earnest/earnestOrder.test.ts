/*
 * Tables of orders fix which actions a kind and status offer, and which home and price the chat
 * card carries.
 */
import { actionInList, actionsOnDetail, cardOf } from './earnestOrder';

const [DEPOSIT, EARNEST] = [1, 3];

// Status 7 is not in `STATUS`: the list offers nothing for it, while the page offers what it does
// for a usable order.
test.each([
  [EARNEST, 0, '去支付', ['去支付']],
  [EARNEST, 1, '使用券包', ['申请退款', '使用券包']],
  [EARNEST, 2, undefined, []],
  [EARNEST, 3, undefined, []],
  [EARNEST, 4, '重新支付', ['重新支付']],
  [EARNEST, 7, undefined, ['申请退款', '使用券包']],
  [DEPOSIT, 0, '去支付', ['取消订单', '去支付']],
  [DEPOSIT, 4, undefined, []],
])('kind %d in status %d offers %p in the list and %p on its page', (orderTypeCode, statusCode, inList, onDetail) => {
  const order = { orderTypeCode, statusCode };
  expect([actionInList(order), actionsOnDetail(order)]).toEqual([inList, onDetail]);
});

// Kind 2 has its price in yuan and comes out unchanged; kind 3 has it in 万, so 100.07 becomes
// 1,000,700 yuan.
test.each([
  [2, { guid: 'house', price: 100.07, tradeType: 2 }],
  [3, { guid: 'house', price: 1_000_700, tradeType: 2 }],
  [4, { guid: 'project', price: 100.07, isEstate: true, buildingSetion: '89平' }],
])('the card of an order of kind %d opens its home', (orderTypeCode, card) => {
  const order = {
    guid: 'order',
    houseGuid: 'house',
    estateGuid: 'project',
    price: 100.07,
    averagePrice: 9000,
    buildingArea: 89,
  };
  expect(cardOf({ ...order, orderTypeCode })).toMatchObject(card);
});
