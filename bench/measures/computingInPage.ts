/*
 * Times four synchronous jobs in the page on large inputs and returns their milliseconds; the
 * items made by the first job, once filled in, are the input of the second.
 */
import type { FilterOptions } from '#/core/records/filters';
import { toMap } from '#/services/coordinates';
import { decodePolyline } from '#/services/routeLine';
import { optionsOf } from '#/ui/filter/filterItem';
import { houseFilters } from '#/ui/filter/offeredFilters';
import { createSearchObject } from '#/ui/filter/writers';

/** Runs in the browser. Each job is timed on its first run, as a customer meets it. */
export function timeJobs(offer: FilterOptions) {
  const line = [29.56, 103.76, ...Array.from({ length: 2 * 4999 }, (_, index) => (index % 7) * 30 - 80)];
  const places = Array.from({ length: 10_000 }, (_, index) => ({ lat: 29.5 + index / 1e5, lng: 103.7 + index / 1e5 }));

  const [filters, items] = timed(() => houseFilters(offer, { tradeType: 2, showTag: true }));
  // Filled in outside the clock, so that the next job meets multiple-choice items with all their
  // values chosen; an option without a value adds nothing.
  for (const item of items.filter(({ type }) => type === 'multi_choose')) {
    item.value = optionsOf(item).flatMap(({ value }) => value ?? []);
  }
  const [query] = timed(() => createSearchObject(items));
  const [route] = timed(() => decodePolyline(line));
  const [positions] = timed(() => places.map(toMap));
  return { filters, query, route, positions };
}

/**
 * The job must be synchronous: given a promise, the clock would stop before its work was done.
 */
function timed<Result>(job: () => Result): [ms: number, result: Result] {
  const start = performance.now();
  const result = job();
  return [performance.now() - start, result];
}
