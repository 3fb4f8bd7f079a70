/** A copy, highest first. Rows that tie keep their order. */
export function highestFirst<T>(rows: readonly T[], measure: (row: T) => number | string): T[] {
  // Swapping the arguments gives the descending order; reversing an ascending sort would turn the
  // ties around as well.
  return rows.toSorted((a, b) => compare(measure(b), measure(a)));
}

export function lowestFirst<T>(rows: readonly T[], measure: (row: T) => number | string): T[] {
  return rows.toSorted((a, b) => compare(measure(a), measure(b)));
}

export function removeWhere<T>(rows: T[], goes: (row: T) => boolean) {
  // Refilled in place, so whoever holds this array sees the change. The filter has finished before
  // `splice` empties it.
  rows.splice(0, rows.length, ...rows.filter((row) => !goes(row)));
}

export function groupBy<T, Key>(rows: readonly T[], keyOf: (row: T) => Key): Map<Key, T[]> {
  const groups = new Map<Key, T[]>();
  for (const row of rows) groups.set(keyOf(row), [...(groups.get(keyOf(row)) ?? []), row]);
  return groups;
}

export function sum(amounts: number[]): number {
  return amounts.reduce((total, amount) => total + amount, 0);
}

function compare(a: number | string, b: number | string): number {
  // Gives 1, 0 or -1 for numbers and strings alike, where subtraction would yield NaN for words.
  return Number(a > b) - Number(a < b);
}
