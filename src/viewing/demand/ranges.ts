import type { CustomerVerifyDetail } from '#/core/records/viewing';
import { priceRegexp } from '#/services/text/inputChecks';
import { isSameText } from '#/services/text/texts';

export type Range = 'Price' | 'Square' | 'FirstPay';

export const isToRent = (demand: CustomerVerifyDetail) => demand.Trade === '租房';
export const priceLabel = (demand: CustomerVerifyDetail) => (isToRent(demand) ? '期望租价' : '期望总价');

/** The first bound that is no proper number, by its name. An empty one passes. */
export function faultyBound(demand: CustomerVerifyDetail): string | undefined {
  const isProper = (bound: number | string | undefined) => priceRegexp(String(Number(bound ?? 0)));
  for (const [range, label] of rangesOf(demand)) {
    if (!isProper(demand[`${range}Max`])) return `${label}最大值`;
    if (!isProper(demand[`${range}Min`])) return `${label}最小值`;
  }
  return undefined;
}

/** Bounds in the wrong order change places, but only when both are given: "from 100" must not become "up to 100". */
export function withOrderedBounds(demand: CustomerVerifyDetail): CustomerVerifyDetail {
  const ordered = { ...demand };
  for (const [range] of rangesOf(demand)) {
    const [min, max] = [demand[`${range}Min`], demand[`${range}Max`]];
    if ((max ?? '') === '' || !(Number(min) > Number(max))) continue;
    ordered[`${range}Min`] = max;
    ordered[`${range}Max`] = min;
  }
  return ordered;
}

/** Servers write an empty bound as 0, and numbers as numbers. */
export function isSameDemand(one: CustomerVerifyDetail, other: CustomerVerifyDetail): boolean {
  const bounds = rangesOf(one).flatMap(([range]) => [`${range}Min`, `${range}Max`] as const);
  const texts = ['PropertyUsage', 'CountType', 'CustIntent', 'PayMentStyle', 'Remark'] as const;
  return (
    bounds.every((bound) => Number(one[bound] ?? 0) === Number(other[bound] ?? 0)) &&
    texts.every((text) => isSameText(one[text], other[text])) &&
    one.Area?.SId === other.Area?.SId
  );
}

function rangesOf(demand: CustomerVerifyDetail): [Range, label: string][] {
  const ranges: [Range, string][] = [
    ['Price', priceLabel(demand)],
    ['Square', '面积'],
  ];
  return isToRent(demand) ? ranges : [...ranges, ['FirstPay', '期望首付']];
}
