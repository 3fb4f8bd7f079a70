/*
 * Starts a brokerage and questions its map service over HTTP. Points are sent in the map's
 * coordinates and converted back with `inSeed`, so that the seed's own distances can judge the
 * answers. One running server serves all the tests, and they only read from it.
 */
import sharp from 'sharp';
import type { PlacesReply, RoutesReply } from '#/core/records/map';
import { localValues } from '#/core/settings/localValues';
import { decodePolyline } from '#/services/routeLine';
import { CHENGDU, CITIES, LESHAN, type Point } from '../seed/geography';
import { metresBetween, PLACES, placeNamed } from '../seed/places';
import { type RunningBrokerage, startBrokerage } from '../server';
import { along, segmentsOf } from './geometry';
import { inSeed, onMap } from './positions';
import { project, TILE_SIZE } from './tiles/sheet';
import { metresToStreet, townOf } from './town';

let running: RunningBrokerage;
beforeAll(async () => {
  running = await startBrokerage({ quiet: true });
});
afterAll(() => running.close());

/**
 * The key is appended with "&", so `path` must already contain a "?". The return type joins both
 * replies, letting a test read `data` or `result` without a cast.
 */
async function ask(path: string, key: string = localValues.mapKey): Promise<PlacesReply & RoutesReply> {
  return (await fetch(`${running.origin}/map/ws${path}&key=${key}`)).json();
}

/**
 * Latitude comes first here, the reverse of a `Point`.
 */
const written = (point: Point) => `${onMap(point).lat},${onMap(point).lng}`;
/**
 * The radius is 1000 m, and the 1 after it lets the service widen the circle when that finds
 * nothing.
 */
const nearby = (at: Point, keyword: string) =>
  `/place/v1/search?boundary=nearby(${written(at)},1000,1)&keyword=${keyword}&page_size=3&page_index=1`;
/**
 * Undefined when the service refuses or finds no route, as such a reply has no `result`.
 */
const routes = async (mode: string, from: Point, to: Point) =>
  (await ask(`/direction/v1/${mode}/?from=${written(from)}&to=${written(to)}`)).result?.routes;
const [HOME, WORK] = [placeNamed('青江新区').area.centre, placeNamed('老城区').area.centre];

test.each(['交通', '教育', '医疗', '购物', '娱乐', '生活', '公交站', '医院', '商超', '运动'])(
  'every estate has places of the kind %s nearby, the nearest first',
  async (keyword) => {
    for (const { at } of CITIES.flatMap((city) => townOf(city).estates)) {
      // The keyword alone would also match titles; the filter insists on the category.
      const { data = [] } = await ask(`${nearby(at, keyword)}&filter=category=${keyword}`);
      const distances = data.map(({ _distance = 0 }) => _distance);
      expect(distances).toEqual(distances.toSorted((a, b) => a - b));
      // A precision of -1 tolerates a difference of less than 5 m. If nothing was found, the
      // fallback at 0, 0 is far from any estate and fails the test.
      expect(metresBetween(at, inSeed(data[0]?.location ?? { lat: 0, lng: 0 }))).toBeCloseTo(distances[0] ?? 0, -1);
    }
  },
);

test('suggestions keep to the region, and also answer an address', async () => {
  const titles = async (query: string) => (await ask(`/place/v1/suggestion?${query}`)).data?.map(({ title }) => title);
  expect((await titles('keyword=实验小学&region=成都市'))?.[0]).toBe('成都市实验小学');
  expect(await titles('keyword=华西医院&region=乐山')).toEqual([]);
  // The query names no page size, so ten is the service's usual page, filled to the end.
  expect(await titles('keyword=市中区嘉州大道&region=乐山市')).toHaveLength(10);
});

test('a wrong key or a broken query gets a status and nothing else', async () => {
  // `toEqual` compares the whole reply, so any stray `data` would fail.
  expect(await ask(nearby(HOME, '医院'), 'other')).toEqual({ status: 311, message: expect.any(String) });
  expect(await ask('/direction/v1/walking/?from=here&to=')).toEqual({ status: 310, message: expect.any(String) });
});

test.each(['driving', 'walking', 'bicycling'])('%s leads from door to door along the streets', async (mode) => {
  const line = decodePolyline((await routes(mode, HOME, WORK))?.[0]?.polyline).map(inSeed);
  // Each fallback is the opposite end: an empty line then fails instead of passing.
  expect(metresBetween(line[0] ?? WORK, HOME)).toBeLessThan(2);
  expect(metresBetween(line.at(-1) ?? HOME, WORK)).toBeLessThan(2);
  // The first and last points are the doors, which may lie off the street. The slice leaves the
  // stretch between them, checked at the middle of each leg.
  for (const leg of segmentsOf(line.slice(1, -1))) expect(metresToStreet(LESHAN, along(leg, 0.5))).toBeLessThan(80);
});

test('a long way by bus has a change, and each stretch begins where the last one ended', async () => {
  const steps = (await routes('transit', HOME, WORK))?.[0]?.steps ?? [];
  const buses = steps.flatMap(({ lines = [] }) => lines);
  expect(new Set(buses.map(({ title }) => title)).size).toBeGreaterThan(1);
  expect(buses.every(({ stations }) => stations?.length)).toBe(true);

  let reached = HOME;
  for (const step of steps) {
    // A ride keeps its polyline in its first line, a walk in the step itself.
    const line = decodePolyline((step.lines?.[0] ?? step).polyline).map(inSeed);
    expect(metresBetween(reached, line[0] ?? [0, 0])).toBeLessThan(2);
    reached = line.at(-1) ?? reached;
  }
});

test('a car reaches every area of its city, but no other city; nobody walks to the next county', async () => {
  for (const { city, area } of PLACES) expect(await routes('driving', city.centre, area.centre)).toBeDefined();
  // Routes are sought only in the city of the starting point.
  expect(await routes('driving', HOME, CHENGDU.centre)).toBeUndefined();
  expect(await routes('walking', WORK, placeNamed('漹城').area.centre)).toBeUndefined();
});

test.each([12, 15, 20])('at zoom %d the river is blue where the seed has it', async (zoom) => {
  // Pixels divided by the tile size give tile numbers; the whole part names the tile and the
  // fraction the spot inside it.
  const [x, y] = project([103.7805, 29.569], zoom).map((pixel) => pixel / TILE_SIZE) as [number, number];
  const answer = await fetch(`${running.origin}/map/tiles/${zoom}/${Math.floor(x)}/${Math.floor(y)}.png`);
  // The picture is read as 512 pixels wide, whatever `TILE_SIZE` is: a fraction of 0.25 falls on
  // pixel 128.
  const spot = { left: Math.floor((x % 1) * 512), top: Math.floor((y % 1) * 512), width: 1, height: 1 };
  // Raw output starts with red, green and blue; the gap skips green.
  const [red = 0, , blue = 0] = await sharp(Buffer.from(await answer.arrayBuffer()))
    .extract(spot)
    .raw()
    .toBuffer();
  expect(blue - red).toBeGreaterThan(40);
});
