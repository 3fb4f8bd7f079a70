import type { CoinBalance } from '#/core/records/rewards';

/** A balance that has not come is unknown, not 0. */
export function coinText(coins: CoinBalance | undefined, field: 'balance' | 'currentDay' = 'balance'): string {
  return coins ? String(coins[field] ?? 0) : '--';
}
