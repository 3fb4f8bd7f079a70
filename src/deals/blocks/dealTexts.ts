import type { DealOrder, OfflineContract } from '#/core/records/deal';
import { wanToYuan } from '#/services/money';
import { dayOf } from '#/ui/row/wording';

/** An online deal or one of the back office; the two name the same things differently. */
export type AnyDeal = DealOrder & OfflineContract;

const NAMED_WITH_ADDRESS = 4;

export function dealTitle({ statusCode, houseName = '', address = '', HouseName }: AnyDeal): string {
  return statusCode === NAMED_WITH_ADDRESS ? `${houseName}${address}` : houseName || HouseName || '';
}

/** The back office lists even a rent in 万. */
export function listedPrice({ price, Price, Trade }: AnyDeal): number | '--' {
  return price || (Trade === '出租' ? wanToYuan(Price ?? 0) : Price) || '--';
}

export function priceUnit(isLease: boolean): string {
  return isLease ? '元/月' : '万';
}

export function dayText(time: string | undefined): string {
  return dayOf(time) || '--';
}
