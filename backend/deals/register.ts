import type { Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import type { CustomerCall } from '../api/operation';
import { lastingState } from '../brokerage';
import { seedDeals } from '../seed/deals/deals';
import { type Deal, sideOf } from './deal';

/** The online deals of all customers, the latest first. */
export const allDeals = lastingState('deals', seedDeals);

export function dealsOf({ brokerage, customer }: Owner): Deal[] {
  return allDeals(brokerage).filter((deal) => sideOf(deal, customer));
}

/** Somebody else's deal is refused like one that does not exist. */
export function requireDeal(owner: Owner, isIt: (deal: Deal) => boolean): Deal {
  return dealsOf(owner).find(isIt) ?? refuse('未找到该合同', 404);
}

/** Some requests name the customer by her number. It gives no rights, and may be only her own. */
export function requireOwnMobile({ input, customer }: CustomerCall, field: string) {
  if ((input.text(field) ?? customer.phone) !== customer.phone) refuse('只能查询本人的交易', 403);
}
