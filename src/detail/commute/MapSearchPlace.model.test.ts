/*
 * Tests the place search against a mocked position and a scripted server. The helper opens a house
 * page with the search above it and holds back each suggestion request, so a test decides when,
 * and in which order, the answers arrive.
 */
import { TencentMapConfig } from '#/core/settings/config';
import { openDialogs } from '#/platform/dialogs';
import { getLocation } from '#/services/position';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { readCommonAddress } from './commonAddress';
import { MapSearchPlaceModel } from './MapSearchPlace.model';

jest.mock('#/services/position');

const located = { city: {}, result: { ad_info: { city: '成都市' }, formatted_addresses: { recommend: '天府广场' } } };
const office = { title: '公司', location: { lat: 29.5, lng: 103.7 } };

beforeEach(() => jest.useFakeTimers());

/**
 * The position is mocked before the model is built, because building it already starts the search
 * around the customer.
 */
function open(position: ReturnType<typeof getLocation> = Promise.resolve(located)) {
  jest.mocked(getLocation).mockReturnValue(position);
  const asked = scriptServer().hold(TencentMapConfig.SEARCH_SUGGESTION);
  const screens = openScreens();
  const house = screens.visit('houseDetail');
  const search = new MapSearchPlaceModel(screens.visit('mapSearchPlace'));
  const submit = (text: string) =>
    settle(() => {
      search.type(text);
      search.submit();
    });
  return { asked, screens, house, search, submit };
}

test('a typed search goes out whole, in the chosen city, and beats the located one', async () => {
  const { asked, search, submit } = open();
  await settle();
  await submit('3#楼&');
  // The two regions differ on purpose: the located search uses the city of the position, the typed
  // one the chosen city. Unencoded, `#` and `&` would cut the keyword short in a query string.
  expect(asked.map(({ query }) => query)).toMatchObject([
    { keyword: '天府广场', region: '成都市' },
    { keyword: '3#楼&', region: '乐山', key: TencentMapConfig.KEY },
  ]);
  // Answered in reverse order, so the located places arrive last and must still not replace the
  // typed result.
  await asked[1]?.answer([office]);
  await asked[0]?.answer([{ title: '广场' }]);
  expect(search.poisData).toEqual([office]);
});

test('a position that comes after a typed search asks nothing', async () => {
  const { asked, submit } = open(new Promise((resolve) => setTimeout(resolve, 500, located)));
  await submit('公司');
  // Now the position arrives, but the typed query is already set, so the count stays at one.
  await settle(() => jest.advanceTimersByTime(500));
  expect(asked).toHaveLength(1);
});

test('a phone that cannot be located says why', async () => {
  // The rejection is a plain object with `msg`, the field the model shows.
  const { asked } = open(Promise.reject({ msg: '您已拒绝定位授权' }));
  await settle();
  expect(JSON.stringify(openDialogs.toasts)).toContain('您已拒绝定位授权');
  expect(asked).toEqual([]);
});

test('a double tap saves one place, and it is stored before the house page hears of it', async () => {
  const { screens, house, search } = open();
  const heard: unknown[] = [];
  house.listen('loadAddress', async () => heard.push(await readCommonAddress()));
  // Both choices fall in the same tick, so the second comes while the first is still being saved,
  // and only 公司 is heard of.
  await settle(() => [office, { ...office, title: '别处' }].forEach(search.choose));
  expect(heard).toEqual([{ ...office.location, setAddressName: '公司' }]);
  expect(screens.front().key).toBe('houseDetail');
});
