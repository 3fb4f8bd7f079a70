import { actionInList, actionsOnDetail, cardOf } from './earnestOrder';

test.each([
  [0, '去支付', ['去支付']],
  [1, '使用券包', ['申请退款', '使用券包']],
  [2, undefined, []],
  [3, undefined, []],
  [4, '重新支付', ['重新支付']],
  [7, undefined, ['申请退款', '使用券包']],
])('status %d offers %p in the list and %p on its page', (statusCode, inList, onDetail) => {
  expect([actionInList({ statusCode }), actionsOnDetail({ statusCode })]).toEqual([inList, onDetail]);
});

test.each([
  [2, { guid: 'house', price: 100.07, tradeType: 2 }],
  [3, { guid: 'house', price: 1_000_700, tradeType: 2 }],
  [4, { guid: 'project', price: 100.07, isEstate: true, buildingSetion: '9000平' }],
])('the card of an order of kind %d opens its home', (orderTypeCode, card) => {
  const order = { guid: 'order', houseGuid: 'house', estateGuid: 'project', price: 100.07, averagePrice: 9000 };
  expect(cardOf({ ...order, orderTypeCode })).toMatchObject(card);
});
