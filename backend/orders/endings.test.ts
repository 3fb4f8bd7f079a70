/*
 * Plays the endings of seeded orders through the API and checks three things against each other:
 * what buyer and owner read, what the order has refunded, and what the books say. It then checks
 * which orders and custody money keep an account from being deleted, and that a stored lease is
 * brought up to date. The tests take the live arrays of the brokerage and change them in place, so
 * that the routes see the same orders, deals and transfers as the test.
 */
import type { Captcha } from '#/core/records/customer';
import { type Caller, localBrokerage } from '#test/localBrokerage';
import { found } from '#test/openings/scene';
import { houseMoneyOf } from '../deals/deal';
import { allTransfers } from '../deals/escrow/bank';
import { allDeals } from '../deals/register';
import type { Message } from '../im/archive';
import { sum } from '../lists';
import { DEMO_CUSTOMER, OTHER_CUSTOMER } from '../seed/customers';
import { demoDealGuid } from '../seed/deals/deals';
import { DAY } from '../time';
import { checkBooks } from './money/books';
import { fenOf, type Order, RENT_STATUS, SHOP_KIND, SHOP_STATUS, totalFen, updateStored } from './order';
import { leaseOrdersOf, ordersOf } from './store';

const { guest, logIn, brokerage } = localBrokerage();

const [OFFER, LEASE] = ['/shop/onlineOrderHouse', '/shop/onlineOrderRentHouse'];
const { unpaid, paid, toSign, signed } = RENT_STATUS;
const { toUse } = SHOP_STATUS;

type End = (her: Caller, him: Caller, order: string) => unknown;
/**
 * An end that neither side brings about: only the clock moves, so the callers and the order are
 * ignored.
 */
const pass =
  (days: number): End =>
  () =>
    guest.post('/test/time', { advance: days * DAY });

/** Her orders, how they end, and what she and the owner read then. # stands for the sum in the books. */
// biome-ignore format: a table
const ENDINGS: [kind: Order['kind'], status: string | number, end: End, she: string, he: string][] = [
  ['sale', '我要还价', (her, _, value) => her.put(`${OFFER}Buyer/cancel`, { value }), '', '买方取消了订单'],
  ['sale', '我要还价', pass(3), '订单已过期', '订单已过期'],
  ['sale', '立即下定', (_, him, value) => him.put(`${OFFER}Seller/cancel`, { value }), '业主没有同意还价，#元将原路退回', ''],
  ['sale', '预览合同', pass(8), '订单已过期，#元将原路退回', '订单已过期'],
  ['rent', unpaid, (her, _, value) => her.put(`${LEASE}/cancel`, { value }), '', '租客取消了订单'],
  ['rent', paid, (her, _, value) => her.put(`${LEASE}/cancel`, { value }), '您取消了订单，#元将原路退回', '租客取消了订单'],
  ['rent', toSign, (her, _, value) => her.put(`${LEASE}/cancel`, { value }), '您取消了订单，#元将原路退回', '租客取消了订单'],
  ['rent', toSign, (_, him, guid) => him.get(`${LEASE}/cancelContract`, { guid }), '房东取消了订单，#元将原路退回', ''],
  ['rent', toSign, pass(8), '订单已过期，#元将原路退回', '订单已过期'],
  ['rent', signed, (her, _, value) => her.post(`${LEASE}/refund`, { value }), '您已退租，#元将原路退回', '租客已退租'],
  ['rent', signed, pass(400), '租约已到期，#元将原路退回', '租约已到期'],
  ['shop', toUse, (her, _, orderGuid) => her.post('/shop/ravodavoza/customer/refund', { orderGuid }), '您申请了退款，#元将原路退回', ''],
  ['shop', toUse, pass(8), '订单已过期，#元将原路退回', ''],
];

/** All that the brokerage has written to a customer since the seed. */
async function lettersTo({ phone: mobile }: { phone: string }, since: number): Promise<Message[]> {
  // `changeOrder` does not wait for its messages, so the request may be answered before they have
  // arrived. The pause gives them time.
  await new Promise((resolve) => setTimeout(resolve, 20));
  const { data } = await guest.post<{ conversations: { messages: Message[] }[] }>('/test/im/state', { mobile });
  // `since` is read from the brokerage's clock before the end; a message of that very moment
  // counts.
  return data.conversations.flatMap(({ messages }) => messages.filter(({ time }) => time >= since));
}

/** A card has the words in its notice. */
function wordsAbout(order: Order, letters: Message[]): string {
  // `extension` is JSON text; a message without one is read as an empty object, so that parsing
  // does not throw.
  const notices = letters.map(({ data, extension = '{}' }) => ({ data, ...JSON.parse(extension) }));
  // A shop order is found by its guid within the extension; other orders are found by the title of
  // the home in the text. Without a letter about the order the result is the empty string, which
  // the table uses for a side that hears nothing.
  if (order.kind === 'shop') return notices.find(({ orderGuid }) => orderGuid === order.guid)?.cancelRemark ?? '';
  // Splitting at the quoted title leaves the news in the second place: `…“title”：订单已过期。` gives
  // `订单已过期。`, and the full stop goes in the next step. The first message with something after the
  // title counts.
  const [, words = ''] = notices.map(({ data }) => data.split(`“${order.houseTitle}”：`)).find(([, it]) => it) ?? [];
  return words.replace('。', '');
}

test.each(ENDINGS)('%s order in state %s: both sides hear how it ends', async (kind, status, end, she, he) => {
  const [her, him] = [await logIn(), await logIn(OTHER_CUSTOMER.phone)];
  // Shop orders keep their state in `statusCode` and the others in `status`. Of the shop orders
  // only deposits qualify.
  const order = ordersOf(brokerage()).find((one) => {
    if (one.buyerGuid !== DEMO_CUSTOMER.guid || one.kind !== kind) return false;
    return one.kind === 'shop'
      ? one.statusCode === status && one.orderTypeCode === SHOP_KIND.deposit
      : one.status === status;
  });
  if (!order) throw new Error('The seed lacks such an order');
  // Both are taken before the end: the time separates new letters from the seed's, and the refunds
  // so far are subtracted below.
  const [begun, { refundedFen }] = [brokerage().now(), checkBooks(brokerage())];
  await end(her, him, order.guid);
  const books = checkBooks(brokerage());

  const [hers, his] = [await lettersTo(DEMO_CUSTOMER, begun), await lettersTo(OTHER_CUSTOMER, begun)];
  // `order` is the stored object, so its refunds now include the one just made. 12345 fen are
  // expected to read as 123.45元.
  const sheReads = she.replace('#', String(totalFen(order.refunds) / 100));
  expect([wordsAbout(order, hers), wordsAbout(order, his)]).toEqual([sheReads, he]);
  // Collects the sums from all new letters, not just those on this order: moving the clock can end
  // other orders too, and their refunds are in the books as well. A letter on 3000元 counts as
  // 300000 fen.
  const told = [...JSON.stringify([hers, his]).matchAll(/([\d.]+)元将原路退回/g)].map(([, yuan = '']) =>
    fenOf(Number(yuan)),
  );
  // Every fen refunded since the start must have been told to somebody, and no fault may have
  // appeared in the books.
  expect([books.refundedFen - refundedFen, books.faults]).toEqual([sum(told), []]);
});

/** Has a code sent to the customer, and gives what tries to delete the account with it. */
async function deletionOf(mobile: string) {
  // The steps depend on each other: the picture's `uuid` and its solved code are needed to have
  // the code sent, and only then can that code be read for the phone number.
  const customer = await logIn(mobile);
  const { uuid } = (await guest.get<Captcha>('/wechat/captcha/image')).data;
  const { data: code } = await guest.get('/test/captcha');
  await customer.post('/auth/customer/sendDelAccountAuthCode', { uuid, code });
  const { data: value } = await guest.get('/test/code', { mobile });
  // Deleting is left to the caller, so that one code can be tried more than once.
  return async () => (await customer.post('/auth/customer/delAccount', { value })).message;
}

// The order is always one that the demo customer has bought. The phone number decides from which
// side it is looked at, so the same sale keeps the buyer and the seller with different answers.
test.each([
  [DEMO_CUSTOMER.phone, 'sale', '立即下定', '您还有未完成的买房订单，暂不能注销'],
  [OTHER_CUSTOMER.phone, 'sale', '立即下定', '您还有未完成的卖房订单，暂不能注销'],
  [DEMO_CUSTOMER.phone, 'sale', '签约完成', '成功'],
  [DEMO_CUSTOMER.phone, 'rent', signed, '您还有未完成的租房订单，暂不能注销'],
  [OTHER_CUSTOMER.phone, 'rent', signed, '您还有未完成的出租订单，暂不能注销'],
  [DEMO_CUSTOMER.phone, 'shop', toUse, '您还有未完成的诚意金订单，暂不能注销'],
  [DEMO_CUSTOMER.phone, 'shop', SHOP_STATUS.used, '成功'],
])('whoever deletes the account of %s with a %s order in state %s hears: %s', async (mobile, kind, status, answer) => {
  // What the seed holds in custody would keep any account.
  if (answer === '成功') allDeals(brokerage()).length = 0;
  const orders = ordersOf(brokerage());
  const order = orders.find(
    (one) =>
      one.buyerGuid === DEMO_CUSTOMER.guid &&
      one.kind === kind &&
      (one.kind === 'shop' ? one.statusCode : one.status) === status,
  );
  if (!order) throw new Error('The seed lacks such an order');
  // Empties the live array and puts back this one order, so that no other order can be the reason
  // for the answer.
  orders.splice(0, orders.length, order);
  const deleteAccount = await deletionOf(mobile);
  expect(await deleteAccount()).toBe(answer);
});

test('neither side of a sale deletes the account before the money has left custody; then the same code does', async () => {
  const [deals, transfers] = [allDeals(brokerage()), allTransfers(brokerage())];
  const deal = found(deals.find(({ guid }) => guid === demoDealGuid('sold')));
  const firstPart = found(transfers.find(({ dealGuid }) => dealGuid === deal.guid));
  // Just one deal and no orders remain, which leaves the money in custody as the only thing that
  // can keep the accounts.
  deals.splice(0, deals.length, deal);
  ordersOf(brokerage()).length = 0;

  const deletions = [await deletionOf(DEMO_CUSTOMER.phone), await deletionOf(OTHER_CUSTOMER.phone)];
  // A refused attempt must not use up the code, as the same functions are called again below.
  for (const deleteAccount of deletions) expect(await deleteAccount()).toBe('您还有未结清的资金存管，暂不能注销');
  // Adds a transfer of what is left: with 300 of house money and a first part of 100 it is 200, so
  // both together make up the whole sum.
  transfers.unshift({ ...firstPart, amount: houseMoneyOf(deal) - firstPart.amount });
  for (const deleteAccount of deletions) expect(await deleteAccount()).toBe('成功');
});

test('a paid lease that an earlier version has stored gets its week', () => {
  const lease = leaseOrdersOf(brokerage()).find(({ status }) => status === paid);
  if (!lease) throw new Error('The seed lacks a paid lease');
  const now = brokerage().now();
  // Puts the lease in an outdated state, with a deadline 30 days past. `updateStored` has to move
  // it to 7 days from now without losing the lease or its paid status.
  Object.assign(lease, { deadline: now - 30 * DAY, houseExpireTime: '2020-01-01' });
  updateStored(lease, now);
  expect([lease.deadline, leaseOrdersOf(brokerage()).includes(lease), lease.status]).toEqual([
    now + 7 * DAY,
    true,
    paid,
  ]);
});
