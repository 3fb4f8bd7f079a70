/*
 * Decides who may act on an order and at which stage. requireOrder finds the order, checks the
 * asker's role and lets due steps happen; requireStatus must follow it, since those steps may
 * change the status.
 */
import type { OrderAgent } from '#/core/records/onlineOrder';
import type { Owner } from '../../accounts/customerState';
import { refuse } from '../../api/envelope';
import type { HouseOrder } from '../../orders/order';
import { ownerGuidOf } from './orderDeal';
import { advance } from './progress';

type Role = 'buyer' | 'owner' | 'either';

/**
 * Each half is switched off by the opposite role, so 'either' leaves both open.
 */
export function isParty({ customer }: Owner, order: HouseOrder, role: Role): boolean {
  return (
    (role !== 'owner' && order.buyerGuid === customer.guid) ||
    (role !== 'buyer' && ownerGuidOf(order) === customer.guid)
  );
}

/** The order as it stands now. For whoever lacks the role it does not exist. */
export function requireOrder<Kept extends HouseOrder>(
  asker: Owner,
  role: Role,
  among: Kept[],
  guid: string | undefined,
): Kept {
  const order = among.find((one) => one.guid === guid && isParty(asker, one, role)) ?? refuse('订单不存在', 404);
  // Without this, a contract that both have signed could still pass for unsigned in the caller's
  // status check.
  advance(asker, order);
  return order;
}

export function requireStatus<Kept extends HouseOrder>(order: Kept, ...allowed: Kept['status'][]) {
  if (!allowed.includes(order.status)) refuse('订单状态已变化，请刷新后重试');
}

export function contactOf({ agentGuid, agentMobile }: HouseOrder): OrderAgent {
  return { AgentGuid: agentGuid, Mobile: agentMobile };
}
