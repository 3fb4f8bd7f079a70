import { isRecord } from './isRecord';

/** The ways in which the servers hand over a page of rows. */
export type PageData<Item> = Item[] | { records?: Item[] | null; list?: Item[] | null } | null | undefined;

/** The rows of a reply: `data` itself, else its `records`, else its `list`, else none. A row that is null is left out. */
export function rowsOf<Item>(data: PageData<Item>): Item[] {
  const candidates = Array.isArray(data) ? [data] : isRecord(data) ? [data.records, data.list] : [];
  return candidates.find((rows) => Array.isArray(rows))?.filter((row) => row != null) ?? [];
}

/** Of the rows with the same key only the first. */
export function eachOnce<Item>(rows: readonly Item[], keyOf: (row: Item) => unknown): Item[] {
  const seen = new Set<unknown>();
  return rows.filter((row) => !seen.has(keyOf(row)) && seen.add(keyOf(row)));
}
