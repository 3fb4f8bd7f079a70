import { formatServerTime } from '#/services/dates';

type Value = string | number | null | undefined;

export const NO_DATA = '暂无数据';

/** The value with its unit; nothing at all when the value is missing or 0. */
export function withUnit(value: Value, unit: string): string {
  return value ? `${value}${unit}` : '';
}

/** The value after its label; nothing at all when the value is missing or 0. */
export function labelled(label: string, value: Value, unit = ''): string {
  return value ? `${label}${value}${unit}` : '';
}

export function joined(separator: string, ...values: (Value | false)[]): string {
  return values.filter(Boolean).join(separator);
}

/** The back office writes "未选择" where nothing was chosen. */
export function chosen(text: string | null | undefined): string {
  return text && text !== '未选择' ? text : '';
}

export function dayOf(time: string | undefined): string {
  return formatServerTime(time, 'yyyy-MM-dd');
}
