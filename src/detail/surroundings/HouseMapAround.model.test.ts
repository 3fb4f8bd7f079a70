/*
 * Checks what the map of the surroundings asks for and which markers it derives from the answers.
 * Both searches are held open by the scripted server, so a test decides when each reply arrives
 * and in which order. Opening a page returns the model along with the requests caught so far.
 */
import type { RouteParams } from '#/core/routes';
import { TencentMapConfig } from '#/core/settings/config';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toMap } from '#/services/coordinates';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { HouseMapAroundModel } from './HouseMapAround.model';
import { housePOI, type SurroundingsTab } from './tabs';

const house = { latitude: 29.593, longitude: 103.753 };
const SCHOOLS = housePOI[1] as SurroundingsTab;

async function open(params: RouteParams['houseMapAround']) {
  const server = scriptServer();
  const places = server.hold(TencentMapConfig.NEARBY_SEARCH);
  const estates = server.hold(HttpConfig.GET_NEAR_HOUSE);
  const around = new HouseMapAroundModel(openScreens().visit('houseMapAround'), params);
  await settle();
  return { around, places, estates };
}

// The position comes from the route and may be text: "2" is read as a number. A missing one, 7 and
// -1 match no tab and fall back to the first.
test.each([
  [undefined, '交通'],
  ['2', '医疗'],
  [7, '交通'],
  [-1, '交通'],
])('position %s asks for %s', async (position, keyword) => {
  const { places } = await open({ ...house, position });
  const { lat, lng } = toMap(house);
  const boundary = `nearby(${Number(lat.toFixed(6))},${Number(lng.toFixed(6))},1000,1)`;
  expect(places[0]?.query).toMatchObject({ keyword, boundary, page_size: '6' });
});

test('only the newest tab counts, and the current one is not asked again', async () => {
  const { around, places } = await open(house);
  // The second choice finds its tab already current. That makes two requests in all: the one on
  // opening and one for the schools.
  await settle(() => [SCHOOLS, SCHOOLS].forEach(around.choose));
  expect(places).toHaveLength(2);
  const location = { lat: 29.5, lng: 103.7 };
  await places[1]?.answer([{ title: '一中', location }]);
  // The reply for the first tab comes last and must not replace the schools. The marker skipped
  // below is the house itself.
  await places[0]?.answer([{ title: '车站', location }]);
  expect(around.markers.slice(1)).toMatchObject([{ text: '一中', at: location, icon: SCHOOLS.icon }]);
});

test('estates are asked for by the position of the server, and drawn at that of the map', async () => {
  const { around, estates } = await open({ ...house, position: 6 });
  expect(estates[0]?.query).toMatchObject({ lat: '29.593', lng: '103.753', itemsPerPage: '6' });
  const garden = { name: '花园', lat: 29.59, lng: 103.74 };
  // The second estate has no coordinates, so it gets no marker.
  await estates[0]?.answer({ records: [garden, { name: '老院' }] });
  expect(around.markers.slice(1)).toMatchObject([{ text: '花园', at: toMap(garden) }]);
});

test('a house without a position has no map and no places', async () => {
  // Zero for both coordinates counts as no position, and no search is sent.
  const { around, places } = await open({ latitude: 0, longitude: 0 });
  expect([around.centre, around.found.value, places]).toEqual([undefined, { places: [] }, []]);
});
