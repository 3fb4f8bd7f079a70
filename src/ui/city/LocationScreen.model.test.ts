/*
 * Tests how the city picker's model loads its lists, finds the phone's position and passes on a
 * choice. Each test opens a picker on a scripted stack of screens, with a scripted server and a
 * mocked position, and then checks what was announced, stored and requested and which screen is in
 * front. The `server`, `screens` and `heard` variables are renewed before each test, so no test
 * relies on another's.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { on, removeAllListeners } from '#/core/events';
import { pop } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { getItem, setItem } from '#/core/storedItems';
import { getLocation } from '#/services/position';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { getCityLists } from './cityLists';
import { type CityPurpose, LocationModel } from './LocationScreen.model';

// The automatic mock returns undefined until beforeEach gives getLocation an answer.
jest.mock('#/services/position');

/**
 * The same city in two shapes: CHENGDU as the server lists it, CHOSEN as choseCity passes it on,
 * with cityCode renamed to city_code.
 */
const CHENGDU = { cityCode: '156510100', city: '成都', lat: 30.66, lng: 104.07 };
const CHOSEN = { city_code: '156510100', city: '成都', lat: 30.66, lng: 104.07 };

let server: ReturnType<typeof scriptServer>;
let screens: ReturnType<typeof openScreens>;
/**
 * Keeps announcements in the order they came, so a missing, doubled or misdirected one shows in a
 * single comparison.
 */
let heard: [by: string, city: unknown, company?: string][];

/**
 * Settling lets the requests begun by the constructor finish before a test acts on the picker.
 */
async function openPicker(type?: CityPurpose['type']) {
  const chooseData = (city: unknown) => heard.push(['chooseData', city]);
  const picker = new LocationModel(screens.visit('location', { type }), { type, chooseData });
  await settle();
  return picker;
}

beforeEach(async () => {
  // The clock starts an hour before midnight, so that the first test can cross it with one step.
  jest.useFakeTimers({ now: new Date(2026, 2, 1, 23, 0) });
  const city = { city_code: '156511181', city: '乐山市', district: '峨眉山市' };
  jest.mocked(getLocation).mockResolvedValue({ city, result: { ad_info: city } });
  // Emptied storage keeps city lists and a chosen city of an earlier test from being found.
  await AsyncStorage.clear();
  nimStore.reset();
  screens = openScreens();
  server = scriptServer();
  server.answer(Path.ALL_CITY_TREE, { cityTree: [{ pinYin: 'C', cities: [CHENGDU] }], popularCityTree: [CHENGDU] });
  server.answer(Path.LOAD_COMPANY_BY_CITY_CODE, { guid: 'settings', headCompanyGuid: 'company' });
  heard = [];
  on('getChooseCity', (city) => heard.push(['getChooseCity', city]));
  // The company is read at the moment of the event, which proves it was in the store before
  // listeners heard of the city.
  on('chooseLocationCall', (city) => heard.push(['chooseLocationCall', city, nimStore.cityCompany.companyGuid]));
});

afterEach(() => {
  jest.clearAllTimers();
  // Listeners left over would write to `heard` in the next test as well and double its entries.
  removeAllListeners();
});

test('the cities are downloaded once until midnight', async () => {
  await openPicker();
  pop();
  expect((await openPicker()).cities.value?.hot).toEqual([CHENGDU]);
  expect(server.requestsTo(Path.ALL_CITY_TREE)).toHaveLength(1);

  // An hour in milliseconds moves the clock from 23:00 to 0:00, where the kept lists run out and a
  // second request is due.
  jest.advanceTimersByTime(3_600_000);
  await openPicker(1);
  expect(server.requestsTo(Path.ALL_CITY_TREE)).toHaveLength(2);
});

// Columns: type, what is told, what is stored, the screen in front. '1' as text behaves like no
// type, because choseCity compares strictly with numbers. Type 3 returns before the visit is
// closed, so the picker stays in front.
test.each([
  [undefined, ['chooseLocationCall', CHOSEN, 'company'], CHOSEN, 'homePage'],
  ['1', ['chooseLocationCall', CHOSEN, 'company'], CHOSEN, 'homePage'],
  [2, ['getChooseCity', CHOSEN], null, 'homePage'],
  [3, ['chooseData', CHOSEN], null, 'location'],
])('with the type %j the first tap counts and tells %j', async (type, told, stored, front) => {
  const picker = await openPicker(type);
  picker.chooseListed(CHENGDU);
  // The second tap comes before the first has finished, and is ignored because chosenCode is set
  // ahead of any waiting.
  await settle(() => picker.chooseListed({ cityCode: '156511100', city: '乐山' }));

  expect(heard).toEqual([told]);
  expect(await getItem(Constants.CHOOSELOCATION)).toEqual(stored);
  expect(screens.front().key).toBe(front);
  // The server is told of the city whatever the type, and just once, for the first tap.
  expect(server.requestsTo(Path.UPDATE_CITY).map(({ body }) => body)).toEqual([{ cityCode: CHENGDU.cityCode }]);
});

test('of two choices under way only the newest counts, also when the customer has left', async () => {
  // Held requests let the test answer in an order of its own.
  const companies = server.hold(Path.LOAD_COMPANY_BY_CITY_CODE);
  const picker = await openPicker();
  expect(picker.gpsText).toBe('乐山市-峨眉山市');
  picker.chooseListed(CHENGDU);
  // chooseLocated does not look at chosenCode, so it starts a second choice while the first still
  // waits for its company.
  await settle(picker.chooseLocated);
  pop();
  // With another screen in front, closing the picker's visit must not take that screen away.
  screens.visit('mapHouse');
  // The newer choice is answered first. The older one then finds the counter moved on, so
  // moveAppTo returns false without storing or announcing.
  await companies[1]?.answer({ guid: 'settings', headCompanyGuid: 'newer' });
  await companies[0]?.answer({ guid: 'settings', headCompanyGuid: 'older' });

  // A located city has no coordinates here; toEqual passes over the undefined lat and lng in the
  // event.
  const located = { city_code: '156511181', city: '乐山市' };
  expect(heard).toEqual([['chooseLocationCall', located, 'newer']]);
  expect(await getItem(Constants.CHOOSELOCATION)).toEqual(located);
  expect(screens.front().key).toBe('mapHouse');
});

test('a refused position is told, and no city passes for the one where she is', async () => {
  // A stored city is present on purpose: the reason for the failure has to come before it in
  // gpsText, and it must not count as located.
  await setItem(Constants.CHOOSELOCATION, CHOSEN);
  jest.mocked(getLocation).mockRejectedValue({ msg: '您已拒绝定位授权' });
  const picker = await openPicker();
  await settle(picker.chooseLocated);
  expect([picker.gpsText, picker.isLocated, heard]).toEqual(['您已拒绝定位授权', false, []]);
});

// Three broken shapes: no data, an object in place of the list, and a group whose cities are no
// list.
test.each([null, { cityTree: {} }, { cityTree: [{ cities: 7 }] }])('a city tree of %j is not kept', async (data) => {
  server.answer(Path.ALL_CITY_TREE, data);
  expect((await getCityLists()).citys).toEqual([]);
  // The second call gets the good tree, which shows that the broken answer was not kept and a new
  // request was made.
  server.answer(Path.ALL_CITY_TREE, { cityTree: [{ pinYin: 'C', cities: [CHENGDU] }] });
  expect((await getCityLists()).citys).toHaveLength(1);
});
