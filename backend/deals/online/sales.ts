/*
 * Carries an offer on a house from the owner's answer to the signing page. Once the owner agrees
 * to a paid offer, the real-name request moves it to 实名认证 as soon as both parties have passed; the
 * owner then confirms the property's data, which draws up the contract. Loading an order through
 * requireSale or requireUnanswered also takes the steps that are due, so statuses are checked only
 * afterwards. The last handler finds the contract of a sale or a lease and gives the page to sign
 * or to read.
 */
import type { ContractAddresses, RealNameStates } from '#/core/records/onlineOrder';
import { wanToYuan } from '#/services/money';
import { accountOfMobile, openAccount } from '../../accounts/accounts';
import { isRealNamed, requireRealName } from '../../accounts/realName';
import { refuse } from '../../api/envelope';
import { type CustomerCall, forCustomer } from '../../api/operation';
import { pageOf } from '../../api/paging';
import { changeOrder } from '../../orders/changes';
import { listed } from '../../orders/houseOrders';
import { moveTo, type SaleOrder, standingOf } from '../../orders/order';
import { endOrder, leaseOrdersOf, saleOrdersOf } from '../../orders/store';
import { documentAddress, hasSigned, signingAddress } from '../signing/papers';
import { contactOf, isParty, requireOrder, requireStatus } from './parties';
import { advance, agree, counterpartGuid, drawUpContract, isCounterpartRealNamed, paperOf } from './progress';

const SELLER = '/shop/onlineOrderHouseSeller';

/** An offer on a house for sale, from the owner's answer to the contract. */
export const saleOperations = [
  forCustomer.post(SELLER, (call) => {
    const received = saleOrdersOf(call.brokerage).filter((order) => isParty(call, order, 'owner'));
    return pageOf(listed(received, call), call.input);
  }),

  forCustomer.put(`${SELLER}/status`, (call) => agree(call.brokerage, requireUnanswered(call, 'value'))),

  forCustomer.put(`${SELLER}/cancel`, (call) =>
    endOrder(call.brokerage, requireUnanswered(call, 'value'), 'cancelled', call.customer.guid, '没有同意还价'),
  ),

  forCustomer.post(`${SELLER}/correctOwnerMobile`, (call) => {
    const { brokerage, input } = call;
    const order = requireUnanswered(call, 'orderGuid');
    const name = input.requiredText('name', '请输入业主信息');
    const mobile = input.mobile();
    const known = accountOfMobile(brokerage, mobile);
    // Otherwise the buyer would be both parties and could answer the offer alone. A number without
    // an account passes, as its account is opened only below.
    if (known?.guid === order.buyerGuid) refuse('业主不能是买方本人');
    // The name that was typed in goes only to a newly opened account; a known customer keeps the
    // existing one.
    const owner = known ?? Object.assign(openAccount(brokerage, mobile), { name });
    const deed = `更正了业主信息，${order.dealPrice}万的还价由新业主答复`;
    // From here on the new owner answers. Unless the number was the caller's own, the caller is no
    // longer a party and will not find the order again.
    changeOrder(brokerage, order, call.customer.guid, deed, (draft) => {
      draft.sellerGuid = owner.guid;
    });
  }),

  forCustomer.put(`${SELLER}/realName/status`, (call): RealNameStates => {
    const order = requireSale(call, 'value');
    // The other party may have confirmed a moment ago.
    requireStatus(order, '已下定房东确认', '实名认证', '预览合同');
    // Kept before the change below, which moves the order out of this status.
    const isOpen = order.status === '已下定房东确认';
    // The caller comes first, the counterpart second. Past the first stage the counterpart counts
    // as passed without a lookup, since this handler moves the order on only when both have.
    const passed = [isRealNamed(call), !isOpen || isCounterpartRealNamed(call, order)];
    // Asking for the states is also what moves the order on. A repeated request finds it in 实名认证
    // and changes nothing.
    if (isOpen && passed.every(Boolean)) {
      changeOrder(call.brokerage, order, call.customer.guid, '已完成实名认证，接下来由业主确认产权信息', (draft) =>
        moveTo(draft, '实名认证', call.brokerage.now()),
      );
    }
    const [own, other] = passed.map((has) => (has ? '已实名' : '未实名'));
    // Puts caller and counterpart back into buyer and seller. If a seller who has not passed asks
    // about a buyer who has, own is 未实名 and becomes sellerStatus, and other is 已实名 and becomes
    // buyerStatus.
    return isParty(call, order, 'buyer')
      ? { buyerStatus: own, sellerStatus: other }
      : { buyerStatus: other, sellerStatus: own };
  }),

  forCustomer.get(`${SELLER}/urgent/agentInfo`, (call) => contactOf(requireSale(call, 'orderGuid'))),

  forCustomer.post(`${SELLER}/urgent`, (call) => {
    const order = requireSale(call, 'guid');
    requireStatus(order, '已下定房东确认');
    // Either party may urge, and the news goes to the other one.
    const urged = counterpartGuid(call, order);
    call.brokerage.emit('orderNews', order, urged, '实名认证提醒', '订单正在等您完成实名认证');
  }),

  forCustomer.post(`${SELLER}/previewContract`, (call) => {
    const { brokerage, customer, input } = call;
    const order = requireOrder(call, 'owner', saleOrdersOf(brokerage), input.text('OrderGuid'));
    // Drawing up moves the order to 预览合同, so a second request is refused here.
    requireStatus(order, '实名认证');
    requireRealName(call);
    // The request gives yuan, the order 万: an offer of 320 has to arrive as 3200000. An order
    // without a price counts as 0.
    if (input.number('Price') !== wanToYuan(order.dealPrice ?? 0)) refuse('合同价格与订单不符');
    const certificate = input.requiredText('CertificateNo', '请填写产权证号');
    const confirmed = {
      aliasName: input.requiredText('AliasName', '请填写物业地址'),
      square: input.requiredNumber('Square', '请填写建筑面积'),
    };
    // The confirmed address and area are written onto the order first, because the deal and its
    // terms are read from there. The certificate number is not put on the order but goes to the
    // contract as an extra fact.
    return signingAddress(
      drawUpContract(brokerage, Object.assign(order, confirmed), customer.guid, [['产权证号', certificate]]),
      customer,
    );
  }),

  forCustomer.get('/house/customer/online/order/contractUrl', (call): ContractAddresses => {
    const { brokerage, customer, input } = call;
    // A list from before the contract knows only the house.
    const order = [...saleOrdersOf(brokerage), ...leaseOrdersOf(brokerage)]
      .filter((one) => isParty(call, one, 'either') && one.houseId === input.number('houseId'))
      .find((one) =>
        input.text('contractNo') ? one.contractNo === input.text('contractNo') : standingOf(one) === 'paid',
      );
    // Must come before the paper is looked up: this step may be the one that draws the contract
    // up, in place of a counterpart whom nobody plays.
    if (order) advance(call, order);
    // No matching order and an order without a contract get the same refusal.
    const paper = (order && paperOf(brokerage, order)) ?? refuse('合同未生成');
    // Whoever has signed gets the paper to read, without another real-name check.
    if (hasSigned(paper, customer)) return { resultDesc: '签署成功', viewpdfUrl: documentAddress(paper, customer) };
    requireRealName(call);
    return { resultDesc: '待签署', signUrl: signingAddress(paper, customer) };
  }),
];

function requireSale(call: CustomerCall, field: string): SaleOrder {
  return requireOrder(call, 'either', saleOrdersOf(call.brokerage), call.input.text(field));
}

/**
 * For the owner alone, and only while the offer is open, whether the buyer has paid (立即下定) or not
 * (我要还价).
 */
function requireUnanswered(call: CustomerCall, field: string): SaleOrder {
  const order = requireOrder(call, 'owner', saleOrdersOf(call.brokerage), call.input.text(field));
  requireStatus(order, '我要还价', '立即下定');
  return order;
}
