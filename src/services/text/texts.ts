import type { Amount } from '../money';

/** "3室"; the unit alone for 0, and nothing for a count that is missing. */
export function formatIntAddDesc(count: Amount, unit: string): string {
  if (count == null || Number.isNaN(count)) return '';
  return Number(count) === 0 ? unit : `${count}${unit}`;
}

export function converToNullString<T>(value: T | null | undefined, fallback = '未知'): T | string {
  return value || fallback;
}

/** A score below 10 with one decimal, cut and not rounded: "4.0", "4.5". */
export function intToFloat<T extends Amount>(score: T): T | string {
  return score && Number(score) < 10 ? `${score}.0`.slice(0, 3) : score;
}

/** The third of the building in which a floor lies: "低层(共18层)". */
export function getFloorHeight(floor: Amount, totalFloors: Amount): string {
  const [current, total] = [Number(floor), Number(totalFloors)];
  if (!current || !total) return '楼层未知';
  const third = current * 3 <= total ? '低层' : current * 3 <= total * 2 ? '中层' : '高层';
  return `${third}(共${total}层)`;
}

export function replaceMobile(mobile: string | null | undefined): string {
  return String(mobile || '').replace(/^(\d{3})\d{4}(\d{4})$/, '$1****$2');
}

/** The text without any white space. */
export function formatString(text: string | null | undefined): string {
  return (text ?? '').replace(/\s/g, '');
}

/** Whether a text is the one that she has sent: servers drop blanks and line breaks around it. */
export function isSameText(one: string | null | undefined, other: string | null | undefined): boolean {
  return formatString(one) === formatString(other);
}

/** The entries of a list in one text; the empty text for anything else. */
export function arr2Str(list: unknown, separator: string): string {
  return Array.isArray(list) ? list.join(separator) : '';
}
