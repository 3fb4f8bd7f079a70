/*
 * Runs the two hooks against a scripted server, with the customer's address in the stored items,
 * and compares the finished sentences and the query that was sent. The stored address is removed
 * before each test, so that none inherits it from the one before.
 */
import { act, renderHook } from '@testing-library/react-native';
import { emit } from '#/core/events';
import { Constants } from '#/core/settings/Constants';
import { TencentMapConfig } from '#/core/settings/config';
import { removeItem, setItem } from '#/core/storedItems';
import { toMap } from '#/services/coordinates';
import { scriptServer, settle } from '#test/scriptedServer';
import { useBusStop, useCommute } from './commute';

const estate = { lat: 29.57, lng: 103.76 };
/**
 * Latitude comes first. Converting with toMap makes the tests fail if a hook sends the raw
 * position of the estate.
 */
const onMap = [toMap(estate).lat, toMap(estate).lng].join(',');
/**
 * The name has 14 characters, so the expected texts also prove the cut to 10.
 */
const office = { setAddressName: '乐山市市中区人民政府政务中心', lat: '29.6', lng: '103.75' };

let server: ReturnType<typeof scriptServer>;
const offerRoute = (route: object) =>
  server.respond(TencentMapConfig.TRANSIT_ROUTE, 200, { result: { routes: [route] } });

/**
 * Settles twice because the loads are chained: the route can be asked for only after the address
 * has been read and rendered.
 */
async function shown(useText: (place: typeof estate) => string) {
  const { result } = renderHook(() => useText(estate));
  await act(() => settle());
  await act(() => settle());
  return result;
}

beforeEach(async () => {
  server = scriptServer();
  await removeItem(Constants.COMMON_ADDRESS);
});

// 1000 is still written in metres, as kilometres start above it. A route without a distance just
// loses that part, but one without a duration gives no text at all.
test.each([
  [{ distance: 1000, duration: 12 }, '去往乐山市市中区人民政府共1000m,公共交通12分钟'],
  [{ distance: 1500, duration: 15 }, '去往乐山市市中区人民政府共1.50km,公共交通15分钟'],
  [{ duration: 15 }, '去往乐山市市中区人民政府,公共交通15分钟'],
  [{ distance: 1500 }, ''],
])('the route %j', async (route, text) => {
  await setItem(Constants.COMMON_ADDRESS, office);
  offerRoute(route);
  expect((await shown(useCommute)).current).toBe(text);
  expect(server.requests[0]?.query).toMatchObject({ from: onMap, to: '29.6,103.75' });
});

// Guards against showing the minutes to the old office under the name of a new place.
test.each([
  ['whose route fails', { ...office, setAddressName: '高铁站' }],
  ['without a position', { setAddressName: '高铁站' }],
])('a new address %s does not keep the old minutes', async (_, address) => {
  await setItem(Constants.COMMON_ADDRESS, office);
  offerRoute({ duration: 15 });
  const commute = await shown(useCommute);
  expect(commute.current).toContain('15分钟');

  server.drop(TencentMapConfig.TRANSIT_ROUTE);
  await setItem(Constants.COMMON_ADDRESS, address);
  // Storing the address is not enough: the hook reads it again only when this event arrives. The
  // two rounds after it cover the address and then the route.
  await act(() => settle(() => emit('loadAddress')));
  await act(() => settle());
  await act(() => settle());
  expect(commute.current).toBe('');
});

test('the nearest bus stop is sought around the position on the map', async () => {
  server.respond(TencentMapConfig.NEARBY_SEARCH, 200, { data: [{ title: '嘉州长卷', _distance: 86 }] });
  expect((await shown(useBusStop)).current).toBe('距嘉州长卷直线86m');
  expect(server.requests[0]?.query).toMatchObject({ boundary: `nearby(${onMap},1000,1)`, keyword: '公交站' });
});
