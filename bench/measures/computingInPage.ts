import { toMap } from '#/services/coordinates';
import { decodePolyline } from '#/services/routeLine';
import type { FilterItem } from '#/ui/filter/filterItem';
import { createSearchObject } from '#/ui/filter/writers';

const FILTERS = ['price', 'area', 'room', 'tags', 'decorate', 'floor', 'houseType', 'estateAge', 'elevatorType'];

/** Runs in the browser. Each job is timed on its first run, as a customer meets it. */
export function timeJobs() {
  const line = [29.56, 103.76, ...Array.from({ length: 2 * 4999 }, (_, index) => (index % 7) * 30 - 80)];
  const places = Array.from({ length: 10_000 }, (_, index) => ({ lat: 29.5 + index / 1e5, lng: 103.7 + index / 1e5 }));
  const filters = FILTERS.map(
    (key): FilterItem => ({ key, name: key, title: key, type: 'multi_choose', data: [], value: ['50-80', '80-120'] }),
  );
  return {
    route: timed(() => decodePolyline(line)),
    positions: timed(() => places.map(toMap)),
    query: timed(() => createSearchObject({}, filters)),
  };
}

function timed(job: () => unknown): number {
  const start = performance.now();
  job();
  return performance.now() - start;
}
