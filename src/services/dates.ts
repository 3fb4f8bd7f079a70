import { now } from '#/core/now';

/** A date, milliseconds since the epoch, or a text such as the server's "2024-05-01 08:30:00". */
export type Time = Date | number | string;

/** Parts below 10 are two-digit texts, the others numbers. */
type Countdown = [days: Part, hours: Part, minutes: Part, seconds: Part];
type Part = string | number;

const DAY_MS = 86_400_000;
const WEEKDAYS = '日一二三四五六';
const LOCAL_TIME = /^(\d{4})[-/](\d{1,2})(?:[-/](\d{1,2}))?(?:[ T](\d{1,2}):(\d{1,2})(?::(\d{1,2}))?(?:\.\d+)?)?$/;

/** Fills "yyyy-MM-dd hh:mm:ss" and the like; "h" counts to 23, "q" is the quarter, "S" the milliseconds. */
export function formatDateTime(date: unknown, pattern: string): string {
  if (!(date instanceof Date) || Number.isNaN(date.getTime())) return '';
  const fields: [RegExp, number][] = [
    [/M+/, date.getMonth() + 1],
    [/d+/, date.getDate()],
    [/h+/, date.getHours()],
    [/m+/, date.getMinutes()],
    [/s+/, date.getSeconds()],
    [/q+/, Math.floor(date.getMonth() / 3) + 1],
    [/S/, date.getMilliseconds()],
  ];
  return fields.reduce(
    (text, [field, value]) => text.replace(field, (run) => (run.length > 1 ? twoDigits(value) : String(value))),
    pattern.replace(/y+/, (run) => String(date.getFullYear()).slice(-run.length)),
  );
}

/** The same for a time as the server writes it; a missing or unreadable one gives the empty text. */
export function formatServerTime(time: string | null | undefined, pattern: string): string {
  return formatDateTime(toDateTime(time), pattern);
}

/** The local date of a server's text, or the empty text when there is none to read. */
export function toDateTime(text: string | null | undefined): Date | '' {
  const time = millisecondsOf(text);
  return Number.isNaN(time) ? '' : new Date(time);
}

/** NaN for what cannot be read. Texts are taken apart here because the phones' script engine may not read them. */
export function millisecondsOf(time: Time | null | undefined): number {
  if (typeof time !== 'string') return Number(time ?? Number.NaN);
  const match = LOCAL_TIME.exec(time.trim());
  if (!match) return Date.parse(time);
  const [, year, month, day = 1, hour = 0, minute = 0, second = 0] = match;
  return new Date(Number(year), Number(month) - 1, +day, +hour, +minute, +second).getTime();
}

/** Now plus so many days, written as the server writes times. */
export function addDate(days: number): string {
  const date = new Date();
  date.setDate(date.getDate() + days);
  return formatDateTime(date, 'yyyy-MM-dd hh:mm:ss');
}

/** A duration as "00:mm:ss". The minutes are never folded into hours. */
export function formatTime(duration: number | string | null | undefined): string {
  return `00:${covertTime(Number.parseInt(String(duration), 10) || 0)}`;
}

/** Whole seconds as "mm:ss"; 100 minutes read "100:00". */
export function covertTime(seconds: number): string {
  return `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
}

/** The time left until `target`. With `isSeconds` the target is a number of seconds, of which `elapsedMs` are over. */
export function timeClock(target: Time | null | undefined, isSeconds = false, elapsedMs = 0): Countdown {
  const leftMs = isSeconds ? Number(target) * 1000 - elapsedMs : millisecondsOf(target) - now();
  if (!target || Number.isNaN(leftMs)) return ['00', '00', '00', 0];
  const { days, hours, minutes, seconds } = split(leftMs);
  const part = (value: number) => (value < 10 ? twoDigits(value) : value);
  return [part(days), part(hours), part(minutes), part(seconds)];
}

/** The time that has passed since `time`. */
export function justTime(time: Time): Record<'days' | 'hours' | 'minutes' | 'seconds', string> {
  const { days, hours, minutes, seconds } = split(Date.now() - millisecondsOf(time));
  return { days: twoDigits(days), hours: twoDigits(hours), minutes: twoDigits(minutes), seconds: twoDigits(seconds) };
}

/** The label of a message's or a session's time: the longer ago, the coarser. */
export function formatDate(time: Time | null | undefined, short = false): string {
  const moment = millisecondsOf(time);
  if (Number.isNaN(moment)) return '';
  const forms = stringifyDate(moment, short);
  const daysBeforeToday = (midnightOf(now()) - moment) / DAY_MS;
  if (daysBeforeToday < 0) return forms.withHour;
  if (daysBeforeToday < 1) return forms.withLastDay;
  if (daysBeforeToday < 7) return forms.withDay;
  return daysBeforeToday < 30 ? forms.withMonth : forms.withYear;
}

export function stringifyDate(time: Date | number, short = false) {
  const date = new Date(time);
  const withHour = formatDateTime(date, 'hh:mm');
  const withTime = (day: string) => (short ? day : `${day} ${withHour}`);
  return {
    withYear: formatDateTime(date, short ? `dd/MM/${date.getFullYear() - 2000}` : 'yyyy/MM/dd'),
    withMonth: withTime(formatDateTime(date, 'MM-dd')),
    withDay: withTime(`星期${WEEKDAYS[date.getDay()]}`),
    withLastDay: withTime('昨天'),
    withHour,
    thatDay: midnightOf(time),
  };
}

function midnightOf(time: Date | number): number {
  return new Date(time).setHours(0, 0, 0, 0);
}

function split(durationMs: number) {
  const seconds = durationMs > 0 ? Math.floor(durationMs / 1000) : 0;
  return {
    days: Math.floor(seconds / 86_400),
    hours: Math.floor(seconds / 3600) % 24,
    minutes: Math.floor(seconds / 60) % 60,
    seconds: seconds % 60,
  };
}

export function twoDigits(value: number | string): string {
  return String(value).padStart(2, '0');
}
