import { isActive } from '../accounts/tokens';
import type { Brokerage } from '../brokerage';
import { SECOND } from '../time';

export const A_MOMENT = 3 * SECOND;

/**
 * Whether a party whose turn came at `since` has acted by now without any request. The agency, people without an
 * account and customers whom nobody plays do so after a moment, so that one person alone can finish every road.
 */
export function hasActedAlone(brokerage: Brokerage, customerGuid: string | undefined, since: number): boolean {
  return brokerage.now() >= since + A_MOMENT && !(customerGuid && isActive(brokerage, customerGuid));
}
