/*
 * Runs the model on a mocked clock with scripted replies. Facilities are asked for at once, while
 * the centre waits for the timer, so the two are checked apart. A place without coordinates must
 * cause neither a centre nor a request.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toMap } from '#/services/coordinates';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { MapPublicSupportModel } from './MapPublicSupport.model';

const shop = { latitude: 29.593, longitude: 103.753, estateName: '门店' };
const school = { name: '一中', lat: 29.59, lng: 103.74 };

beforeEach(() => jest.useFakeTimers());

test('the map comes after a second, with the facilities of the request that succeeded', async () => {
  const asked = scriptServer().hold(HttpConfig.GET_PUBLIC_SUPPORT);
  const support = new MapPublicSupportModel(openScreens().visit('mapPublicSupport'), shop);
  await settle();
  expect(asked[0]?.query.lat).toBe(`${toMap(shop).lat}`);
  await asked[0]?.answer({ records: [school] });
  // The first reply is already in, but the centre waits for the clock.
  expect(support.centre).toBeUndefined();

  await settle(() => jest.advanceTimersByTime(1000));
  // The timer sends this second request. Its refusal must leave the school from the first reply on
  // the map.
  await asked[1]?.refuse();
  expect(support.markers).toMatchObject([
    { text: '一中', at: toMap(school) },
    { text: '门店', at: toMap(shop) },
  ]);
});

test('a place without a position asks for nothing', async () => {
  const { requests } = scriptServer();
  const support = new MapPublicSupportModel(openScreens().visit('mapPublicSupport'), {});
  await settle(() => jest.advanceTimersByTime(1000));
  expect([support.centre, requests]).toEqual([undefined, []]);
});
