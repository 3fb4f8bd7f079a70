/*
 * Turns the wishes of a search call into filters and orders for lists of any row type. Some
 * functions work on the rows themselves, while `within` and `withinAny` return a test for the
 * caller to apply. A wish that is left out generally narrows nothing.
 */
import type { Input } from '../api/input';
import { highestFirst, lowestFirst } from '../lists';
import type { Point } from '../seed/geography';
import { metresBetween } from '../seed/places';
import { AGE_BANDS, NO_LIMIT } from './options';

export interface Order<T> {
  name: string;
  code: number;
  /** The highest comes first; without it the rows stay as they are. */
  measure?: (row: T) => number | string;
  saleOnly?: boolean;
}

export function inOrder<T>(rows: T[], orders: Order<T>[], input: Input): T[] {
  // An unknown code, or an order without a measure, returns the same array and not a copy.
  const measure = orders.find(({ code }) => code === input.number('sort'))?.measure;
  return measure ? highestFirst(rows, measure) : rows;
}

/** Every word must stand in one of the texts. */
export function matchesWords(search: string | undefined, texts: (string | undefined)[]): boolean {
  if (!search) return true;
  // Joining with a space keeps a word from matching across the end of one text and the start of
  // the next. Parts of words do match.
  const text = texts.join(' ').toLowerCase();
  return search
    .toLowerCase()
    .split(/\s+/)
    .every((word) => text.includes(word));
}

export function within<T>(low: number | undefined, high: number | undefined, measure: (row: T) => number) {
  // Zero, a missing bound and `NO_LIMIT` all mean no upper bound. Both bounds are inclusive.
  const highest = !high || high === NO_LIMIT ? Infinity : high;
  return (row: T) => measure(row) >= (low ?? 0) && measure(row) <= highest;
}

/** Ranges are texts such as "50-80". */
export function withinAny<T>(ranges: string[], measure: (row: T) => number) {
  // "50-80" gives 50 to 80, "200-99999" 200 and above, and "0-50" anything up to 50, as a bound of
  // 0 turns into undefined.
  const wishes = ranges.map((range) => {
    const [low, high] = range.split('-').map((bound) => Number(bound) || undefined);
    return within(low, high, measure);
  });
  // With no ranges the result is undefined and not a test, so the caller must check before
  // filtering.
  return wishes.length > 0 ? (row: T) => wishes.some((wish) => wish(row)) : undefined;
}

export function isOfAge(completeYear: number, band: number, now: number): boolean {
  // Counts calendar years: a house of 2019 is 5 in 2024 and fits bands 1 to 4, which overlap. A
  // year still to come gives a negative age and fits none.
  const age = new Date(now).getFullYear() - completeYear;
  return AGE_BANDS.some(({ value, from, to }) => value === band && age >= from && age <= to);
}

export function positionAsked(input: Input): Point | undefined {
  const lng = input.number('lng');
  const lat = input.number('lat');
  // A coordinate of 0 counts as missing. Longitude comes first in a `Point`.
  return lng && lat ? [lng, lat] : undefined;
}

/** Those that are on the map, nearest first when the call names a position. */
export function around<T extends { lng?: number; lat?: number }>(
  estates: T[],
  centre: Point | undefined,
  reach = Infinity,
): T[] {
  // Rows without a latitude drop out even when no centre is given; `reach` then plays no part.
  const placed = estates.filter((estate) => estate.lat !== undefined);
  if (!centre) return placed;
  const distance = (estate: T) => metresBetween(centre, [estate.lng ?? 0, estate.lat ?? 0]);
  return lowestFirst(placed, distance).filter((estate) => distance(estate) <= reach);
}
