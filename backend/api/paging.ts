import type { Input } from './input';

const USUAL_PAGE_SIZE = 10;

export interface Page<T> {
  records: T[];
  total: number;
  pages: number;
  current: number;
  size: number;
}

/** The page that a request asks for, under any of the names the app has for it. A page or size of -1 means all. */
export function pageOf<T>(rows: readonly T[], input: Input): Page<T> {
  const page = Math.trunc(input.number('page') ?? input.number('pageIndex') ?? 1);
  const asked = Math.trunc(input.number('itemsPerPage') ?? input.number('itemPage') ?? input.number('pageSize') ?? 0);
  const wantsAll = page < 0 || asked < 0;
  const size = (wantsAll ? rows.length : asked) || USUAL_PAGE_SIZE;
  const current = Math.max(page, 1);
  return {
    records: rows.slice((current - 1) * size, current * size),
    total: rows.length,
    pages: Math.ceil(rows.length / size),
    current,
    size,
  };
}

/** For the operations that answer a page as a plain list. */
export function rowsOf<T>(rows: readonly T[], input: Input): T[] {
  return pageOf(rows, input).records;
}
