/*
 * Runs the path from the phone's position to a remembered city, with the position mocked and the
 * geocoder's answer scripted. The shift itself is not checked here: the expected coordinates come
 * from the same `wgs2gcj` that the code calls.
 */
import { Constants } from '#/core/settings/Constants';
import { TencentMapConfig } from '#/core/settings/config';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { getItem } from '#/core/storedItems';
import { location } from '#/platform/location';
import { scriptServer } from '#test/scriptedServer';
import { wgs2gcj } from './coordinates';
import { getCurrentPosition, getLocation } from './position';

jest.mock('#/platform/location', () => ({ location: { current: jest.fn() } }));

const coords = Object.freeze({ latitude: 29.6, longitude: 103.5 });
const { lat, lng } = wgs2gcj(coords.latitude, coords.longitude);

/**
 * The answer travels as JSON text inside `result`, which `readWhereabouts` parses. For undefined,
 * `JSON.stringify` gives undefined, so the reply carries no text at all.
 */
function geocode(answer: unknown) {
  const server = scriptServer();
  server.answer(HttpConfig.GETLOCALBYCOORDINATE, { result: JSON.stringify(answer) });
  return server;
}

beforeEach(() => jest.mocked(location.current).mockResolvedValue({ coords }));

test('a position is shifted to where maps have it', async () => {
  expect(await getCurrentPosition()).toEqual({ coords: { latitude: lat, longitude: lng } });
});

// A name must match exactly, as city or as district: 峨眉山市 is found as a district and 眉山市 as a
// city, while the first row matches neither and keeps its code.
test.each([
  ['乐山市', '市中区', 'as sent'],
  ['乐山市', '峨眉山市', '156511181'],
  ['眉山市', '东坡区', '156511700'],
])('a phone in %s %s is remembered with the code %p', async (city, district, city_code) => {
  const server = geocode({ message: 'Success', result: { ad_info: { city, district, city_code: 'as sent' } } });

  expect((await getLocation()).city).toEqual({ city, district, city_code });

  expect(await getItem(Constants.CURRENTLOCATION)).toEqual({ city, district, city_code });
  expect(server.requests[0]?.query.location).toBe(`${TencentMapConfig.BASE_URL}/geocoder/v1/?location=${lat},${lng}`);
});

test.each([
  [undefined, '定位失败'],
  [{ message: 'Success', result: {} }, '定位失败'],
  [{ message: '此key每日调用量已达到上限' }, '此key每日调用量已达到上限'],
])('the geocoder answering %j fails with %p', async (answer, msg) => {
  geocode(answer);
  await expect(getLocation()).rejects.toEqual({ msg });
});
