import type { Place } from '#/core/records/map';

const LETTERS_IN_A_LINE = 20;

/** As much of the address, in brackets, as the title leaves room for. */
export function addressText({ title, address }: Place): string {
  return address ? `(${address})`.slice(0, Math.max(LETTERS_IN_A_LINE - (title?.length ?? 0), 0)) : '';
}

/** Next door is still 0.1 km. */
export function distanceText({ _distance }: Place): string {
  if (typeof _distance !== 'number') return '';
  const hundredsOfMetres = Math.max(Math.round(_distance / 100), 1);
  return `直线 ${(hundredsOfMetres / 10).toFixed(1)} km`;
}
