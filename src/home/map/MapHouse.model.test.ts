/*
 * Plays the customer's way through the house map against a scripted server, with no real map.
 * Camera moves are recorded in an array, and camera stops, marker taps and passing time are played
 * by hand. Requests for estates, projects and houses are held until a test answers them, which
 * lets answers arrive late, fail or overtake one another. The tests then compare marker texts,
 * camera moves, the sheet and what was asked.
 */
import { emit } from '#/core/events';
import { pop } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { removeItem, setItem } from '#/core/storedItems';
import { toMap } from '#/services/coordinates';
import type { MapCamera } from '#/ui/map/mapContent';
import { toasts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { MapHouseModel } from './MapHouse.model';
import { MAP_TABS, type MapTab } from './tabs';

/**
 * The tabs are taken by their place in MAP_TABS. The first, which is skipped here, is the one the
 * model starts with.
 */
const [, RENT_TAB, NEW_HOME_TAB] = MAP_TABS as readonly MapTab[] as [MapTab, MapTab, MapTab];
const CITY = { name: '乐山', value: 'city', latitude: 29.56, longitude: 103.76 };
/**
 * The third district has no position, so the tests expect no marker for it.
 */
const DISTRICTS = [
  { name: '市中区', value: 'middle', latitude: 29.58, longitude: 103.75 },
  { name: '沙湾区', value: 'south', latitude: 29.41, longitude: 103.55 },
  { name: '无处', value: 'nowhere' },
];
const HERE = { lat: 29.6, lng: 103.7 };
/**
 * The garden has a price and counts and the tower has none, which covers both forms of the label.
 */
const garden = { guid: 'garden', name: '花园', lat: 29.59, lng: 103.74, price: 8000, saleCount: 3, rentCount: 2 };
const tower = { guid: 'tower', name: '高楼', lat: 29.57, lng: 103.73 };

// The promise is returned so that jest waits for the removal; a city stored by one test would
// otherwise decide where the next map opens.
beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  return removeItem(Constants.CHOOSELOCATION);
});

/**
 * Opens the map and waits until the city and its regions have been dealt with. The held requests
 * are indexed in the order in which they were sent, so `estates[1]` is the second load.
 */
async function open({ hasRegions = true } = {}) {
  const server = scriptServer();
  // Without regions the two paths get no answer, and the request for the region tree fails.
  for (const path of hasRegions ? [HttpConfig.HOUSE_PARAMETER_GET_V2, HttpConfig.NEW_ESTATE_PARAMS] : []) {
    server.answer(path, { region: [{ ...CITY, children: DISTRICTS }] });
  }
  server.answer(HttpConfig.MAP_FIND_ESTATE_AERA, [{ value: 'middle', saleCount: 40, rentCount: 7, newEstateCount: 2 }]);
  const screens = openScreens();
  const map = new MapHouseModel(screens.visit('mapHouse'));
  const moves: MapCamera[] = [];
  map.attachMap({ moveCamera: (camera) => moves.push(camera) });
  const scene = {
    server,
    screens,
    map,
    moves,
    estates: server.hold(HttpConfig.ESTATE_POINT_LIST_GET),
    projects: server.hold(HttpConfig.NEW_ESTATE_PAGE_LIST_V2),
    houses: server.hold(HttpConfig.REALHOUSE_GET_V2),
    estateHouses: server.hold(HttpConfig.SAME_ESTATE_HOUSE_LIST),
    texts: () => map.markers.map(({ text, detail }) => [text, detail].filter(Boolean).join('/')),
    // Several ids are pressed one after the other without waiting in between, so the second tap
    // comes before the camera has reported any stop.
    tap: (...ids: string[]) => settle(() => ids.forEach(map.onMarkerPress)),
    stopAt: (zoom: number) => map.onCameraStop({ target: HERE, zoom }),
    wait: (ms: number) => settle(() => jest.advanceTimersByTime(ms)),
  };
  await settle();
  return scene;
}

test('from the city over a district to an estate and its houses', async () => {
  const { map, moves, estates, estateHouses, texts, tap } = await open();
  expect(texts()).toEqual(['乐山']);
  await tap('city');
  expect(texts()).toEqual(['市中区/40套', '沙湾区']);

  await tap('middle');
  const { lat, lng } = toMap({ lat: 29.58, lng: 103.75 });
  expect(estates[0]?.query).toMatchObject({ lat: `${lat}`, lng: `${lng}`, region: 'middle', tradeType: '2' });
  await estates[0]?.answer({ records: [garden, tower, { guid: 'unplaced' }] });
  // The third estate has no position and is dropped. The tower has no count, which reads as 0套.
  expect(texts()).toEqual(['花园    均价8000元 3套', '高楼    0套']);

  await tap('garden');
  // One flight for each step: to the city at 12, to the first estate found at 17, and to the
  // tapped estate at 20.
  expect(moves).toEqual([
    { target: toMap(CITY), zoom: 12 },
    { target: toMap(garden), zoom: 17 },
    { target: toMap(garden), zoom: 20 },
  ]);
  expect(map.sheet).toMatchObject({ heading: '花园', facts: ' I 在售3套 均价8000元/平' });
  expect(estateHouses[0]?.query).toMatchObject({ estateGuid: 'garden', tradeType: '2', page: '1' });
  // Just the chosen estate is coloured.
  expect(map.markers.map(({ color }) => Boolean(color))).toEqual([true, false]);
});

// The stop at 12 belongs to the flight that the first tap started. It must not undo the second
// tap, or the heading would lose its district.
test('a district that is tapped while the camera still flies to the districts stays chosen', async () => {
  const { map, estates, texts, tap, stopAt } = await open();
  await tap('city', 'middle');
  stopAt(12);
  await estates[0]?.answer({ records: [tower] });
  stopAt(17);
  await settle(map.listHouses);
  expect([texts(), map.sheet?.heading]).toEqual([['高楼    0套'], '乐山-市中区房源']);
});

// Each round stops twice, and the second stop calls off the wait of the first, so two rounds send
// two requests. The garden is in both answers and is shown once.
test('estates add up while the map is panned, each once', async () => {
  const { map, moves, estates, stopAt, wait } = await open();
  for (const records of [[garden], [garden, tower]]) {
    stopAt(16);
    stopAt(16);
    await wait(1000);
    await estates.at(-1)?.answer({ records });
  }
  expect(estates).toHaveLength(2);
  expect(map.markers.map(({ id }) => id)).toEqual(['garden', 'tower']);
  expect(moves).toEqual([]);
});

// The first stop at 12 brings the districts and a camera move, which is cleared away. From then on
// the four stops must cause no move and, within the one second of waiting, a single load.
test('who zooms in step by step stays where she is, and sees estates from 15 on', async () => {
  const { moves, estates, texts, stopAt, wait } = await open();
  stopAt(12);
  moves.length = 0;
  for (const zoom of [13, 14, 15, 16]) stopAt(zoom);
  await wait(1000);
  await estates[0]?.answer({ records: [garden] });
  expect([texts(), moves]).toEqual([['花园    均价8000元 3套'], []]);

  // Going back to 10 calls off the load that the stop at 16 was waiting for, so the count of
  // requests stays at 1.
  stopAt(16);
  stopAt(10);
  await wait(1000);
  expect([texts(), estates.length]).toEqual([['乐山'], 1]);
});

// The load of the sale tab is still open when the tab changes. Its answer is given last, and must
// not put the garden among the projects.
test('estates that come after a change of tab are not shown as projects', async () => {
  const { map, estates, projects, texts, tap } = await open();
  await tap('city', 'middle');
  await settle(() => map.onChangeTab(NEW_HOME_TAB));
  await tap('city');
  expect(texts()).toEqual(['市中区/2个', '沙湾区']);
  await tap('middle');
  expect(projects[0]?.body).toMatchObject({ area2: 'middle', itemsPerPage: 100, sellState: [1, 2] });
  await projects[0]?.answer([{ ...tower, propertyTypeDesc: '住宅', totalPrices: 90 }]);
  await estates[0]?.answer({ records: [garden] });
  expect(texts()).toEqual(['高楼    (住宅类)90万/套']);
});

// Sale and rent read their numbers from the same reply: 40 and 7 for the same district. The change
// of tab therefore sends no second request for counts.
test('the rent tab uses the counts it has, and goes back to the city', async () => {
  const { server, map, moves, texts, tap } = await open();
  await settle(() => map.onChangeTab(RENT_TAB));
  expect(moves).toEqual([{ target: toMap(CITY), zoom: 10 }]);
  await tap('city');
  expect(texts()[0]).toBe('市中区/7套');
  expect(server.requestsTo(HttpConfig.MAP_FIND_ESTATE_AERA)).toHaveLength(1);
});

// The regions are asked for three times, on opening and at both changes of tab, and each time for
// the company of the first city.
test('after another city has been chosen, the regions are still those of the company that the map opened with', async () => {
  nimStore.update({ cityCompany: { companyGuid: 'leshan' } });
  const { map, server } = await open();
  emit('chooseLocationCall', { city_code: '156510100', city: '成都' });
  nimStore.update({ cityCompany: { companyGuid: 'chengdu' }, companyCityCode: '156510100' });
  server.answer(HttpConfig.LOAD_COMPANY_BY_CITY_CODE, { cityCompanyGuid: 'leshan' });
  await settle(() => map.onChangeTab(RENT_TAB));
  await settle(() => map.onChangeTab(NEW_HOME_TAB));

  const asked = [HttpConfig.HOUSE_PARAMETER_GET_V2, HttpConfig.NEW_ESTATE_PARAMS].flatMap((path) =>
    server.requestsTo(path),
  );
  expect(asked.map(({ query }) => query.companyGuid)).toEqual(['leshan', 'leshan', 'leshan']);
});

test('the list of an area carries the city and no estate, and keeps its query while the map moves', async () => {
  const { map, estates, houses, tap, stopAt } = await open();
  await tap('city', 'middle');
  await estates[0]?.answer({ records: [garden] });
  await settle(map.listHouses);
  await houses[0]?.answer({ records: Array.from({ length: 10 }, (_, i) => ({ guid: `${i}` })) });
  // The camera goes back to the zoom of the districts between two pages. Page 2 still asks for
  // 'middle', as the query was put together once, when the sheet opened.
  stopAt(12);
  await settle(map.sheet?.paging.loadMore);
  expect(map.sheet?.heading).toBe('乐山-市中区房源');
  expect(houses[1]?.body).toMatchObject({ cityCode: Constants.DEFAULT_CITY_CODE, region: 'middle', page: 2 });
  expect(houses[1]?.body).not.toHaveProperty('estateGuid');
});

// The pick comes while a district is still loading, so that answer is dropped. The picked record
// says 9 for sale and the later load says 3; the sheet must show 3, even when it is opened again
// from the estate that was picked.
test('an estate found by name has its houses listed under its own name, and its neighbours around it', async () => {
  const { map, moves, estates, estateHouses, tap, stopAt, wait } = await open();
  await tap('city', 'middle');
  emit('refreshMapEmit', { ...garden, saleCount: 9 });
  await estates[0]?.answer({ records: [{ ...tower, guid: 'late' }] });
  expect(moves.at(-1)).toEqual({ target: toMap(garden), zoom: 16 });
  stopAt(16);
  await wait(1000);
  expect(estates[1]?.query).toMatchObject({ name: '', region: '' });
  await estates[1]?.answer({ records: [garden, tower] });
  expect(map.markers.map(({ id }) => id)).toEqual(['garden', 'tower']);
  expect(map.sheet?.facts).toBe(' I 在售3套 均价8000元/平');

  map.closeSheet();
  await settle(map.listHouses);
  expect(map.sheet).toMatchObject({ heading: '花园', facts: ' I 在售3套 均价8000元/平' });
  expect(estateHouses.map(({ query }) => query.estateGuid)).toEqual(['garden', 'garden']);
});

// The sheet belongs to the map's model, so it is still there after the tour has been opened and
// left.
test('an estate with a tour lists its houses like any other, and leads to the tour and back', async () => {
  const { screens, map, estateHouses } = await open();
  await settle(() => emit('refreshMapEmit', { ...garden, vrUrl: 'https://tours.test/1' }));
  expect(estateHouses).toHaveLength(1);
  map.sheet?.openTour?.();
  expect(screens.front()).toEqual({ key: 'vrTour', params: { url: 'https://tours.test/1', estateGuid: 'garden' } });
  pop();
  expect(map.sheet?.heading).toBe('花园');
});

// Without a position there is no target to fly to, but the houses can still be asked for by guid.
test('a pick without a position opens the sheet and moves nothing', async () => {
  const { map, moves, estateHouses } = await open();
  await settle(() => emit('refreshMapEmit', { guid: 'unplaced', name: '老院' }));
  expect([map.sheet?.heading, moves]).toEqual(['老院', []]);
  expect(estateHouses[0]?.query.estateGuid).toBe('unplaced');
});

test.each([
  ['its region', true, CITY],
  [
    'the default centre when its region fails',
    false,
    { lat: Constants.DEFAULT_CITY_LAT, lng: Constants.DEFAULT_CITY_LNG },
  ],
])('a city without a position opens at %s', async (_, hasRegions, centre) => {
  // The city has to be stored before the map opens, as the model reads it on being made. It
  // carries no position, so the centre comes from the first region or, failing that, from the
  // default.
  await setItem(Constants.CHOOSELOCATION, { city_code: '156510100', city: '成都' });
  expect((await open({ hasRegions })).map.centre).toEqual(toMap(centre));
});

// Three tries in a row: a request that fails, an answer with nothing in it, and one that succeeds.
// After the first two the districts must take taps again.
test('when the estates of a district do not come, or it has none, the districts are back for another tap', async () => {
  const { estates, texts, tap } = await open();
  await tap('city', 'middle');
  await estates[0]?.drop();
  await tap('south');
  await estates[1]?.answer({ records: [] });
  expect(toasts().at(-1)).toBe('没有搜索到任何信息');
  await tap('middle');
  await estates[2]?.answer({ records: [tower] });
  expect(texts()).toEqual(['高楼    0套']);
});
