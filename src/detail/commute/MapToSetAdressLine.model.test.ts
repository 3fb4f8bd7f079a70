/*
 * Tests the route model against a scripted server, with the usual address kept in real storage
 * calls. Saving an address is what sets the model going, and holding back an answer shows what
 * stays on the screen meanwhile.
 */
import { Constants } from '#/core/settings/Constants';
import { TencentMapConfig } from '#/core/settings/config';
import { removeItem } from '#/core/storedItems';
import { toMap } from '#/services/coordinates';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { saveCommonAddress } from './commonAddress';
import { MapToSetAdressLineModel } from './MapToSetAdressLine.model';
import { linePOI, type TravelMode } from './travelModes';

/**
 * The house's position is text and is expected on the map after toMap, while the saved office is
 * expected unchanged.
 */
const home = { lat: '29.593', lng: '103.753' };
const office = { lat: 29.5, lng: 103.7 };
const BY_CAR = linePOI[1] as TravelMode;
const routes = (count: number) => ({ result: { routes: Array(count).fill({ duration: 9, distance: 800 }) } });

async function open() {
  // A stored address would outlive its test and make the next model ask for routes at once.
  await removeItem(Constants.COMMON_ADDRESS);
  const server = scriptServer();
  // Seven routes are offered, so the five found later show the model's own limit.
  server.respond(TencentMapConfig.TRANSIT_ROUTE, 200, routes(7));
  const commute = new MapToSetAdressLineModel(openScreens().visit('mapToSetAdressLine'), home);
  await settle();
  return { server, commute };
}

const saveOffice = () => settle(() => saveCommonAddress({ ...office, setAddressName: '公司' }));

test('nothing is asked until an address is saved; then five routes lead there', async () => {
  const { server, commute } = await open();
  expect([server.requests, commute.markers.map(({ text }) => text)]).toEqual([[], ['起']]);

  await saveOffice();
  const start = toMap(home);
  expect(server.requests[0]?.query).toMatchObject({ from: `${start.lat},${start.lng}`, to: '29.5,103.7' });
  expect(commute.plans).toHaveLength(5);
  expect(commute.drawn?.points).toEqual([start, office]);
});

test('the cards keep their mode until the answer, and go when it has no route', async () => {
  const { server, commute } = await open();
  await saveOffice();
  const asked = server.hold(TencentMapConfig.DRIVING_ROUTE);
  await settle(() => commute.choose(BY_CAR));
  // The car has been chosen, yet this is still the transit summary, without a distance, because a
  // plan keeps the text made for its own mode.
  expect(commute.drawn?.summary).toBe('9分钟·');
  await asked[0]?.answer();
  expect([commute.plans, commute.drawn]).toEqual([[], undefined]);
});

test('the late answer of an earlier mode is dropped', async () => {
  const { server, commute } = await open();
  const byBus = server.hold(TencentMapConfig.TRANSIT_ROUTE);
  server.respond(TencentMapConfig.DRIVING_ROUTE, 200, routes(1));
  await saveOffice();
  await settle(() => commute.choose(BY_CAR));
  // Had this answer counted, it would have brought no route and left `drawn` undefined.
  await byBus[0]?.answer();
  expect(commute.drawn?.summary).toBe('9分钟·800米');
});
