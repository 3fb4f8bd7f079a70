/** A number as servers send it: sometimes as text, sometimes not at all. */
export type Amount = number | string | null | undefined;

const YUAN_PER_WAN = 10_000;
const UNDECIDED = '待定';

/** A price in yuan as "128.50万". */
export function formatSalePrice(yuan: Amount): string {
  return isPrice(yuan) ? `${yuanToWan(yuan).toFixed(2)}万` : UNDECIDED;
}

/** A price that is in 万 already. */
export function notFormatSalePrice(wan: Amount): string {
  return isPrice(wan) ? `${wan}万` : UNDECIDED;
}

/** Only a real number counts as a rent; digits in a text do not. */
export function formatRentPrice(rent: Amount): string {
  return typeof rent === 'number' && isPrice(rent) ? `${rent.toFixed(0)}元/月` : UNDECIDED;
}

/** The whole part, from 1,001 on with thousands separators. What cannot be read shows as nothing. */
export function transforNumber(value: Amount): number | string {
  const whole = Number.parseInt(String(value), 10);
  if (Number.isNaN(whole)) return '';
  return whole > 1000 ? String(whole).replace(/\B(?=(\d{3})+$)/g, ',') : whole;
}

export function getUnitPriceByArea(price: Amount, area: Amount): number | undefined {
  return isPrice(price) && isPrice(area) ? Math.trunc(Number(price) / Number(area)) : undefined;
}

/** With all its decimals: a home at 898,000 yuan costs 89.8万. NaN for what is missing. */
export function yuanToWan(yuan: Amount): number {
  return Number(yuan ?? Number.NaN) / YUAN_PER_WAN;
}

/** Rounded to the fen: 100.07 times 10,000 is not a whole number in floating point. */
export function wanToYuan(wan: number | string): number {
  return Math.round(Number(wan) * YUAN_PER_WAN * 100) / 100;
}

function isPrice(value: Amount): boolean {
  return Number.isFinite(Number(value)) && Number(value) !== 0;
}
