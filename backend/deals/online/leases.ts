/*
 * Serves tenants and landlords from a paid rental order to the end of the lease. A handler that
 * names an order loads it with requireLease, which also brings it up to date, so the status check
 * has to come after that. Signing runs through startSigning: it checks the order and both parties'
 * real names, has the contract drawn up and answers with the tenant's signing page. Both ways of
 * cancelling meet in cancelUnsigned, while a signed lease is ended by the refund.
 */
import type { Owner } from '../../accounts/customerState';
import { requireRealName } from '../../accounts/realName';
import { refuse } from '../../api/envelope';
import { type CustomerCall, forCustomer } from '../../api/operation';
import { type LeaseOrder, RENT_STATUS, standingOf } from '../../orders/order';
import { endLease, endOrder, leaseOrdersOf } from '../../orders/store';
import { isFlatSold } from '../../owner/register';
import { hasSigned, signingAddress } from '../signing/papers';
import { contactOf, isParty, requireOrder, requireStatus } from './parties';
import { drawUpContract, isCounterpartRealNamed, paperOf } from './progress';

const RENTING = '/shop/onlineOrderRentHouse';
const REAL_NAME_NEWS = '实名认证提醒';

/** A lease from its order to its end. */
export const leaseOperations = [
  forCustomer.get(`${RENTING}/customerService`, (call) => contactOf(requireLease(call, 'either', 'orderGuid'))),

  forCustomer.post(`${RENTING}/createContract`, (call) => startSigning(call, false)),
  forCustomer.post(`${RENTING}/createCotenancyContract`, (call) => startSigning(call, true)),

  forCustomer.put(`${RENTING}/cancel`, (call) => {
    const order = requireLease(call, 'buyer', 'value');
    // The tenant may withdraw at each stage before both have signed; the landlord, below, only
    // once there is a contract to sign.
    requireStatus(order, RENT_STATUS.unpaid, RENT_STATUS.paid, RENT_STATUS.toSign);
    cancelUnsigned(call, order);
  }),

  forCustomer.get(`${RENTING}/cancelContract`, (call) => {
    const order = requireLease(call, 'owner', 'guid');
    requireStatus(order, RENT_STATUS.toSign);
    cancelUnsigned(call, order);
  }),

  forCustomer.post(`${RENTING}/refund`, (call) => {
    const order = requireLease(call, 'buyer', 'value');
    requireStatus(order, RENT_STATUS.signed);
    endLease(call.brokerage, order, 'void', call.customer.guid);
  }),

  forCustomer.get(`${RENTING}/getRoomRelet`, (call) => {
    const { brokerage, input } = call;
    const open = leaseOrdersOf(brokerage)
      .filter((order) => isParty(call, order, 'buyer') && standingOf(order) !== 'closed')
      .filter(({ houseId, roomId }) => houseId === input.number('houseId') && roomId === input.number('roomId'));
    // The order of the refusals matters: no open lease at all, then one that is not signed yet,
    // then a flat that is sold. A signed lease beside an unpaid renewal gets the second answer.
    // Passing all three is the whole answer, as nothing is returned.
    if (open.length === 0) refuse('您没有该房源的租约');
    if (open.some(({ status }) => status !== RENT_STATUS.signed)) refuse('您已有续租订单，请先完成或取消');
    if (open.some(({ houseGuid }) => isFlatSold(brokerage, houseGuid))) refuse('该房源已售出，不能续租');
  }),
];

/** Tells those who can sign now that their landlord has passed the real-name check. */
export function tellWaitingTenants({ brokerage, customer }: Owner) {
  for (const order of leaseOrdersOf(brokerage)) {
    // Paid is the one status from which startSigning goes on; at toSign the contract has already
    // been drawn up.
    if (order.ownerGuid !== customer.guid || order.status !== RENT_STATUS.paid) continue;
    brokerage.emit('orderNews', order, order.buyerGuid, REAL_NAME_NEWS, '房东已完成实名认证，请发起签约');
  }
}

function requireLease(call: CustomerCall, role: Parameters<typeof requireOrder>[1], field: string) {
  return requireOrder(call, role, leaseOrdersOf(call.brokerage), call.input.text(field));
}

/** Whoever has signed is bound until the other party does, or lets the week go by. */
function cancelUnsigned(call: CustomerCall, order: LeaseOrder) {
  // There is no paper before the contract is drawn up, and then nothing binds either party.
  const paper = paperOf(call.brokerage, order);
  if (paper && hasSigned(paper, call.customer)) refuse('您已签署合同，不能取消');
  endOrder(call.brokerage, order, 'cancelled', call.customer.guid);
}

function startSigning(call: CustomerCall, isRoom: boolean): string | undefined {
  const order = requireLease(call, 'buyer', 'OrderGuid');
  requireStatus(order, RENT_STATUS.paid);
  // An order without the flag counts as a whole flat: undefined becomes false, which fits
  // createContract and is refused by createCotenancyContract.
  if (isRoom !== Boolean(order.isCotenancy)) refuse('合同类型与订单不符');
  // The tenant's own check comes first, so that the landlord is reminded only by a tenant who is
  // ready.
  requireRealName(call);
  if (!isCounterpartRealNamed(call, order)) {
    // The news has to go out before the refusal, which ends the call. Each further try sends it
    // again.
    call.brokerage.emit('orderNews', order, order.ownerGuid, REAL_NAME_NEWS, '租客正在等您完成实名认证，然后才能签约');
    refuse('房东实名未通过');
  }
  // Drawing up moves the order on to toSign, so a second call fails the status check above and
  // makes no second contract.
  return signingAddress(drawUpContract(call.brokerage, order, call.customer.guid), call.customer);
}
