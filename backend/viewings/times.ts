import type { House } from '../seed/houses/house';
import { DAY, dateText, HOUR, startOfDay } from '../time';
import type { Booking } from './store';

/** A time as a booking keeps it. A slot in words goes before the hour, which then stands for nothing. */
export type When = Pick<Booking, 'appointStartDate' | 'slot'>;

export const TO_BE_AGREED = '时间另行商议';

const LASTS = 2 * HOUR;
/** The slots as the app writes them. `key` is that of a house's open slots. */
const SLOTS = [
  { name: '全天', words: '随时看房', from: 9, until: 22, key: '' },
  { name: '上午', words: '12:00前', from: 9, until: 12, key: '1' },
  { name: '下午', words: '12:00--18:00', from: 12, until: 18, key: '2' },
  { name: '晚上', words: '18:00后', from: 18, until: 22, key: '3' },
] as const;
type Slot = (typeof SLOTS)[number];
const [WHOLE_DAY] = SLOTS;

/** From when to when the two can meet; of a time that is to be agreed nothing. */
export function windowOf(when: When): [from: number, until: number] | undefined {
  if (when.slot === TO_BE_AGREED) return undefined;
  const day = startOfDay(Date.parse(`${when.appointStartDate.slice(0, 10)}T00:00`));
  const slot = slotOf(when);
  if (slot) return [day + slot.from * HOUR, day + slot.until * HOUR];
  const from = Date.parse(when.appointStartDate.replace(' ', 'T'));
  return [from, from + LASTS];
}

/** Nobody can agree on it any more. */
export function hasPassed(when: When, now: number): boolean {
  const [from, until] = windowOf(when) ?? [now, now];
  return (slotOf(when) ? until : from) < now;
}

/** How long until it begins, or since it ended; 0 while it is on. */
export function distanceTo(when: When, now: number): number {
  const [from, until] = windowOf(when) ?? [Infinity, Infinity];
  return Math.max(from - now, now - until, 0);
}

/** Whether whoever names the one may mean the other: "周六下午" can be 15:30 on that day. */
export function coincide(one: When, other: When): boolean {
  const [from, until] = windowOf(one) ?? [Infinity, Infinity];
  const [otherFrom, otherUntil] = windowOf(other) ?? [Infinity, Infinity];
  return from < otherUntil && otherFrom < until;
}

/** When the sales office of a project receives visitors. */
export function isInOfficeHours(when: When): boolean {
  return new Date(windowOf(when)?.[0] ?? 0).getHours() < 18;
}

/** Whether the owner lets viewers in then. */
export function isOpenAt({ openDaysParam = [], openDayTimeSlotParam = [] }: House, when: When): boolean {
  const [from] = windowOf(when) ?? [];
  if (from === undefined) return true;
  const weekday = String(new Date(from).getDay() || 7);
  const key = (slotOf(when) ?? slotAt(new Date(from).getHours())).key;
  const isOpen = (open: { key?: string }[], wanted: string) =>
    !wanted || open.length === 0 || open.some((one) => one.key === wanted);
  return isOpen(openDaysParam, weekday) && isOpen(openDayTimeSlotParam, key);
}

/**
 * The time that somebody names: "明天下午3点", "下周六上午", "1月5号". What the words leave open stays as it `stood`, and
 * without that a day alone is the whole day. Nothing when they name none.
 */
export function timeIn(words: string, now: number, stood?: When): When | undefined {
  const day = dayIn(words, now) ?? (stood?.slot === TO_BE_AGREED ? undefined : stood?.appointStartDate.slice(0, 10));
  // "晚上好" is a greeting.
  const slot = SLOTS.find(({ name }) => new RegExp(`(?:${SPOKEN[name]})(?!好(?![吗的不]))`).test(words));
  const hour = hourIn(words, slot);
  if (!day || (!dayIn(words, now) && !slot && !hour)) return undefined;
  if (hour) return { appointStartDate: `${day} ${hour}`, slot: undefined };
  if (slot || !stood || stood.slot === TO_BE_AGREED) return { ...inSlot(day, slot ?? WHOLE_DAY) };
  return { appointStartDate: day + stood.appointStartDate.slice(10), slot: stood.slot };
}

const SPOKEN: Record<Slot['name'], string> = {
  全天: '全天|随时|(?<![午上])都可以|(?<![午上])都行',
  上午: '上午|早上|早晨',
  下午: '中午|下午',
  晚上: '晚上|傍晚|今晚|明晚|下班后',
};
const DAYS_AHEAD: [said: RegExp, days: number][] = [
  [/大后天/, 3],
  [/后天/, 2],
  [/明[天早晚日]/, 1],
  [/今[天晚早日]/, 0],
];
const DIGITS = '零一二三四五六七八九十';
/** Neither "六三点" of "周六三点" nor "一点" of "大一点". */
const HOUR_SAID =
  /((?<!\d)(?:1?\d|2[0-3])|十[一二]?|(?<=^|[午上晨天日末一二三四五六号\s])一|[二两三四五六七八九])[点:：](半|[0-5]\d)?/;

/** The day that the words name, as "YYYY-MM-DD". */
export function dayIn(words: string, now: number): string | undefined {
  const ahead = DAYS_AHEAD.find(([said]) => said.test(words))?.[1];
  if (ahead !== undefined) return dateText(now + ahead * DAY);

  const [, next, weekday] = /(?<!一)(下)?个?(?:周|星期|礼拜)+([一二三四五六日天末])/.exec(words) ?? [];
  if (weekday) {
    const today = new Date(now).getDay() || 7;
    const wanted = '一二三四五六日'.indexOf(weekday.replace('天', '日').replace('末', '六')) + 1;
    return dateText(now + (next ? 7 - today + wanted : (wanted - today + 7) % 7) * DAY);
  }

  const [, month, date] = /(?:(\d{1,2})月)?(\d{1,2})[日号](?![线楼])/.exec(words) ?? [];
  if (!date) return undefined;
  const day = new Date(startOfDay(now));
  const thisOrNext = day.getMonth() + (/下个?月/.test(words) ? 1 : 0);
  day.setMonth(month ? Number(month) - 1 : thisOrNext, Number(date));
  if (day.getDate() !== Number(date)) return undefined;
  // A date that has gone by is meant in the next month, or the next year.
  if (day.getTime() < startOfDay(now)) day.setMonth(day.getMonth() + (month ? 12 : 1));
  return dateText(day.getTime());
}

function hourIn(words: string, slot: Slot | undefined): string | undefined {
  const [, said, minutes] = HOUR_SAID.exec(words) ?? [];
  if (!said) return undefined;
  const named = Number(said) || [...said.replace('两', '二')].reduce((sum, digit) => sum + DIGITS.indexOf(digit), 0);
  const isAfternoon = slot && !words.includes('中午') ? slot.from >= 12 : named < 8;
  const hour = named + (isAfternoon && named < 12 ? 12 : 0);
  return `${String(hour).padStart(2, '0')}:${minutes === '半' ? '30' : (minutes ?? '00')}`;
}

function inSlot(day: string, { name, words, from }: Slot): When {
  return { appointStartDate: `${day} ${from === 18 ? '18:00' : '12:00'}`, slot: `${name}（${words}）` };
}

const slotOf = ({ slot }: When) => SLOTS.find(({ name }) => slot?.startsWith(name));
const slotAt = (hour: number) => SLOTS.find(({ key, until }) => key && hour < until) ?? WHOLE_DAY;
