/*
 * Answers what a customer asks about their own account: reading and editing the profile, the
 * counters, changing the mobile number and deleting the account. A number changes in two steps: a
 * code sent to the present number opens a short period, within which a second code proves the new
 * one. Deletion is refused while money is still held, and both ways end with the customer's logins
 * closed. The handlers edit the stored account directly, so they refuse first and assign
 * afterwards.
 */
import type { CustomerCounters } from '#/core/records/customer';
import { followedAgentsOf } from '../agents/follows';
import { refuse } from '../api/envelope';
import { type CustomerCall, forAnyone, forCustomer, orForGuest } from '../api/operation';
import { state } from '../brokerage';
import { escrowsOf } from '../deals/escrow/bank';
import { ownerGuidOf } from '../deals/online/orderDeal';
import { demandsOf } from '../demands/demands';
import { followedHouses } from '../houses/follows';
import { viewedHouses } from '../houses/views';
import { forgetConversations } from '../im/archive';
import { removeWhere } from '../lists';
import { holdsMoney } from '../orders/order';
import { ordersOf } from '../orders/store';
import { type House, RENT, SALE, type Trade } from '../seed/houses/house';
import { MINUTE } from '../time';
import { accountsOf, customerRecord } from './accounts';
import { forgetCustomer } from './customerState';
import { refuseKnownMobile } from './login';
import { redeemPictureCode } from './pictureCodes';
import { redeemSmsCode, sendSmsCode } from './smsCodes';
import { endLogins } from './tokens';

const PROOF_LASTS = 10 * MINUTE;
const LONGEST_NAME = 20;

/** Until when a customer who has proved their present number may name a new one. */
const mayChangeMobileOf = state(() => new Map<string, number>());

export const profileOperations = [
  forCustomer.get('/auth/appClientCustomer/me', ({ customer }) => customerRecord(customer)),

  // The app sends the number along, but a number changes only by the two codes below.
  forCustomer.put('/auth/appClientCustomer/simple', ({ customer, input }) => {
    // A field that is not sent keeps its present value.
    const name = input.text('name') ?? customer.name;
    if (name.length > LONGEST_NAME) refuse(`昵称不能超过${LONGEST_NAME}个字`);
    customer.name = name;
    customer.avatar = input.text('avatar') ?? customer.avatar;
    // 1 stands for 男 and any other number for 女; with 0 or nothing sent, the value stays as it is.
    if (input.number('sex')) customer.sex = input.number('sex') === 1 ? '男' : '女';
    return true;
  }),

  forAnyone.post(
    '/auth/customer/updateCity',
    orForGuest(true, ({ customer, input }) => {
      customer.cityCode = input.requiredText('cityCode');
      return true;
    }),
  ),

  forAnyone.get(
    '/real/customer/view/statis/customer',
    orForGuest({}, (call): CustomerCounters => {
      // The Set drops repeats, so a house that occurs twice in a list as the same object counts
      // once.
      const count = (houses: House[], trade: Trade) =>
        new Set(houses.filter((house) => house.tradeType === trade)).size;
      const viewed = viewedHouses(call).map(({ house }) => house);
      return {
        sellHouseCount: count(viewed, SALE),
        rentHouseCount: count(viewed, RENT),
        sellAttentionCount: count(followedHouses(call), SALE),
        rentAttentionCount: count(followedHouses(call), RENT),
        agentAttentionCount: followedAgentsOf(call).length,
        entrustCount: demandsOf(call).length,
      };
    }),
  ),

  forCustomer.post('/wechat/vaild/code/send/appClientVerification', (call) => {
    redeemPictureCode(call);
    sendSmsCode(call.brokerage, ownMobile(call, 'mobile'), 'verifyMobile');
    return true;
  }),

  forCustomer.post('/wechat/vaild/code/check/appClientVerification', (call) => {
    const { brokerage, customer, input } = call;
    redeemSmsCode(brokerage, ownMobile(call, 'account'), 'verifyMobile', input.text('code'));
    // Starts the period for naming a new number. It is kept under the guid, so one customer's
    // proof does not serve another.
    mayChangeMobileOf(brokerage).set(customer.guid, brokerage.now() + PROOF_LASTS);
    return true;
  }),

  forCustomer.post('/auth/appClientAuthorization/modifyPhoneNumber', (call) => {
    const { brokerage, customer, input } = call;
    // Without a proof the time is 0, which lies before now, so that case is refused like an
    // expired one.
    if ((mayChangeMobileOf(brokerage).get(customer.guid) ?? 0) < brokerage.now()) refuse('请先验证原手机号');
    // Also refuses the customer's present number, as that has an account too. It comes before the
    // code is redeemed, so the code is not used up.
    refuseKnownMobile(call);
    redeemSmsCode(brokerage, input.mobile(), 'bindMobile', input.text('vaildCode'));
    customer.phone = input.mobile();
    // One proof allows one change; the next needs a new code to the number that is then the
    // present one.
    mayChangeMobileOf(brokerage).delete(customer.guid);
    endLogins(brokerage, customer);
    return true;
  }),

  forCustomer.post('/auth/customer/sendDelAccountAuthCode', (call) => {
    redeemPictureCode(call);
    sendSmsCode(call.brokerage, call.customer.phone, 'deleteAccount');
    return true;
  }),

  forCustomer.post('/auth/customer/delAccount', (call) => {
    const { brokerage, customer, input } = call;
    // Only orders that still hold money stand in the way, both those the customer placed and those
    // on the customer's own houses. Shop orders count for the buyer alone.
    const open = ordersOf(brokerage).filter(holdsMoney);
    const placed = open.filter(({ buyerGuid }) => buyerGuid === customer.guid);
    const received = open.filter((order) => order.kind !== 'shop' && ownerGuidOf(order) === customer.guid);
    // The Set names each kind once: two open purchases and one letting give 买房、出租.
    const kinds = new Set([
      ...placed.map(({ kind }) => ({ sale: '买房', rent: '租房', shop: '诚意金' })[kind]),
      ...received.map(({ kind }) => (kind === 'sale' ? '卖房' : '出租')),
    ]);
    if (kinds.size > 0) refuse(`您还有未完成的${[...kinds].join('、')}订单，暂不能注销`);
    if (escrowsOf(call).some(({ settledAt }) => !settledAt)) refuse('您还有未结清的资金存管，暂不能注销');
    // Redeemed after the checks on orders and escrows, so a refused deletion leaves the code
    // unused. What follows removes data, so whatever may refuse belongs above.
    redeemSmsCode(brokerage, customer.phone, 'deleteAccount', input.text('value'));
    // Compares the object itself, so exactly this account goes. Its number is then unknown again
    // and can be registered anew.
    removeWhere(accountsOf(brokerage), (account) => account === customer);
    forgetCustomer(call);
    forgetConversations(brokerage, customer.accountGuid);
    endLogins(brokerage, customer);
    return true;
  }),
];

/**
 * The app has to send the number it shows, and it must match the account's. This keeps codes for
 * proving the present number from going to another one.
 */
function ownMobile({ customer, input }: CustomerCall, field: string): string {
  return input.mobile(field) === customer.phone ? customer.phone : refuse('请输入当前账号绑定的手机号');
}
