import { requireRealName } from '../../accounts/realName';
import { refuse } from '../../api/envelope';
import { type CustomerCall, forCustomer } from '../../api/operation';
import { RENT_STATUS, standingOf } from '../../orders/order';
import { endLease, endOrder, leaseOrdersOf } from '../../orders/store';
import { signingAddress } from '../signing/papers';
import { contactOf, isParty, requireOrder, requireStatus } from './parties';
import { drawUpContract, isCounterpartRealNamed } from './progress';

const RENTING = '/shop/onlineOrderRentHouse';

/** A lease that has been paid for, from its contract to its end. */
export const leaseOperations = [
  forCustomer.get(`${RENTING}/customerService`, (call) => contactOf(requireLease(call, 'either', 'orderGuid'))),

  forCustomer.post(`${RENTING}/createContract`, (call) => startSigning(call, false)),
  forCustomer.post(`${RENTING}/createCotenancyContract`, (call) => startSigning(call, true)),

  forCustomer.get(`${RENTING}/cancelContract`, (call) => {
    const order = requireLease(call, 'owner', 'guid');
    requireStatus(order, RENT_STATUS.toSign);
    endOrder(call.brokerage, order, 'cancelled', call.customer.guid);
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
    if (open.length === 0) refuse('您没有该房源的租约');
    if (open.some(({ status }) => status !== RENT_STATUS.signed)) refuse('您已有续租订单，请先完成或取消');
  }),
];

function requireLease(call: CustomerCall, role: Parameters<typeof requireOrder>[1], field: string) {
  return requireOrder(call, role, leaseOrdersOf(call.brokerage), call.input.text(field));
}

function startSigning(call: CustomerCall, isRoom: boolean): string | undefined {
  const order = requireLease(call, 'buyer', 'OrderGuid');
  requireStatus(order, RENT_STATUS.paid);
  if (isRoom !== Boolean(order.isCotenancy)) refuse('合同类型与订单不符');
  requireRealName(call);
  if (!isCounterpartRealNamed(call, order)) refuse('房东实名未通过');
  return signingAddress(drawUpContract(call.brokerage, order, call.customer.guid), call.customer);
}
