/*
 * Answers searches, suggestions and route requests out of the seeded cities. Every path goes
 * through one wrapper that checks the key and adds the status. Searches and suggestions pick from
 * the sights of a city, convert them with `placeOf` and cut them with `pageOf`; routes come from
 * `findRoutes`. Points are read into the seed's coordinates, and places leave in the map's.
 */
import type { FastifyInstance } from 'fastify';
import { localValues } from '#/core/settings/localValues';
import { seededGuid } from '../seed/chance';
import { CITIES } from '../seed/geography';
import { metresBetween, placeAt } from '../seed/places';
import { onMap, readPoint } from './positions';
import { findRoutes, TRAVEL_MODES, type TravelMode } from './routes';
import { type Sight, sightsOf } from './sights';

type Query = URLSearchParams;

// The service refuses with HTTP 200 and a status of its own.
const WRONG_KEY = { status: 311, message: 'key格式错误' };
const WRONG_QUERY = { status: 310, message: '请求参数信息有误' };
const NO_ROUTE = { status: 344, message: '查询无结果' };

/** A search that finds nothing and may widen its circle tries these, in metres. */
const WIDER_CIRCLES = [2000, 5000];
const LARGEST_PAGE = 20;

/** Plays the outside map service: places nearby, suggestions and routes, all in GCJ-02. */
export async function mapService(server: FastifyInstance) {
  const answer = (path: string, run: (query: Query) => object) =>
    server.get(path, async (request) => {
      // `request.url` is only a path with its query, which `URL` cannot parse without some base.
      // The host is never contacted.
      const query = new URL(request.url, 'http://map').searchParams;
      if (query.get('key') !== localValues.mapKey) return WRONG_KEY;
      // The result is spread last, so the status and message of a refusal replace those of
      // success.
      return { status: 0, message: 'Success', ...run(query) };
    });

  answer('/place/v1/search', searchNearby);
  answer('/place/v1/suggestion', suggest);
  for (const mode of Object.keys(TRAVEL_MODES) as TravelMode[]) {
    answer(`/direction/v1/${mode}`, (query) => route(mode, query));
  }
}

function searchNearby(query: Query) {
  // "nearby(29.5,103.7,1000,1)" yields the position "29.5,103.7", the radius 1000 and the digit 1.
  // Anything of another form leaves `position` undefined and is refused below.
  const [, position, radius, widens] = query.get('boundary')?.match(/^nearby\(([^,]+,[^,]+),(\d+)(?:,(\d))?\)$/) ?? [];
  const centre = readPoint(position);
  const keyword = query.get('keyword')?.trim();
  if (!centre || !keyword) return WRONG_QUERY;
  const category = query.get('filter')?.replace(/^category=/, '') ?? '';

  const found = sightsOf(placeAt(centre).city)
    .filter((sight) => (sight.category + sight.title).includes(keyword) && sight.category.includes(category))
    .map((sight) => ({ ...placeOf(sight), _distance: Math.round(metresBetween(centre, sight.at)) }))
    .sort((a, b) => a._distance - b._distance);
  // Only a 0 forbids widening; a missing digit allows it. For a radius of 1000 the circles are
  // 1000, 2000 and 5000, and the first with a place in it answers.
  const circles = [Number(radius), ...(widens === '0' ? [] : WIDER_CIRCLES)];
  const inCircles = circles.map((metres) => found.filter((place) => place._distance <= metres));
  return pageOf(inCircles.find((places) => places.length > 0) ?? [], query);
}

/** Places whose name or address holds the text come first, then those that the text itself names. */
function suggest(query: Query) {
  const keyword = query.get('keyword')?.trim();
  if (!keyword) return WRONG_QUERY;
  // The region may run on after the city's name. If no city fits, or no region is given, all
  // cities are searched.
  const city = CITIES.find(({ name }) => query.get('region')?.startsWith(name));
  // The rank is the position of the first test that holds, or -1 for none. The last test strips
  // district and house number: 市中区嘉州大道88号 becomes 嘉州大道, so the longer text 嘉州大道地铁口 still finds it.
  const fit = ({ title, address, category, at }: Sight) =>
    [
      title.includes(keyword) || keyword.includes(title),
      (address + category).includes(keyword),
      keyword.includes(address.replace(/^.+[区县]|^.+街道|\d+号$/g, '')) || keyword.includes(placeAt(at).area.name),
    ].indexOf(true);

  const found = (city ? [city] : CITIES)
    .flatMap(sightsOf)
    .map((sight) => ({ sight, rank: fit(sight) }))
    .filter(({ rank }) => rank >= 0)
    .sort((a, b) => a.rank - b.rank || Number(!a.sight.isProminent) - Number(!b.sight.isProminent));
  return pageOf(
    found.map(({ sight }) => placeOf(sight)),
    query,
  );
}

/**
 * An unreadable end is a broken query; two readable ends without a way between them are an empty
 * result.
 */
function route(mode: TravelMode, query: Query) {
  const [from, to] = ['from', 'to'].map((end) => readPoint(query.get(end) ?? undefined));
  if (!from || !to) return WRONG_QUERY;
  const routes = findRoutes(mode, from, to);
  return routes.length > 0 ? { result: { routes } } : NO_ROUTE;
}

function placeOf({ title, address, category, at }: Sight) {
  return { id: seededGuid(title, ...at), title, address, category, location: onMap(at) };
}

function pageOf<Place>(places: Place[], query: Query) {
  // Missing, unreadable and zero values fall back on the usual one, and negative values become 1.
  // A `page_size` of 50 is cut to 20, so page 3 starts at place 40.
  const counted = (name: string, usual: number) => Math.max(Math.trunc(Number(query.get(name))) || usual, 1);
  const size = Math.min(counted('page_size', 10), LARGEST_PAGE);
  const start = (counted('page_index', 1) - 1) * size;
  // `count` is the number of all places found, not of those on this page.
  return { count: places.length, data: places.slice(start, start + size) };
}
