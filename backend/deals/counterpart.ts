import { activeUntil } from '../accounts/tokens';
import type { Brokerage } from '../brokerage';
import { SECOND } from '../time';

export const A_MOMENT = 3 * SECOND;

/**
 * When a party whose turn came at `since` has acted without any request; nothing if it has not. The agency, people
 * without an account and customers whom nobody plays do so after a moment, so that one person alone can finish every road.
 */
export function actedAloneAt(brokerage: Brokerage, customerGuid: string | undefined, since: number) {
  const at = Math.max(since, customerGuid ? activeUntil(brokerage, customerGuid) : 0) + A_MOMENT;
  return at <= brokerage.now() ? at : undefined;
}
