/*
 * Checks the coordinate transforms on one point against fixed values, first from WGS-84 to GCJ-02,
 * then from GCJ-02 to BD-09 and back.
 */
import { bd_encrypt, toMap, toServer, wgs2gcj, wgs84togcj02 } from './coordinates';

const [lat, lng] = [29.566132, 103.768902];
const near = (lat: number, lng: number, digits = 6) => ({
  lat: expect.closeTo(lat, digits),
  lng: expect.closeTo(lng, digits),
});

test('a satellite position is shifted onto the map, in either order of arguments', () => {
  const shifted = wgs2gcj(lat, lng);
  expect(shifted).toEqual(near(29.5633786, 103.7711097));
  expect(wgs84togcj02(String(lng), String(lat))).toEqual([shifted.lng, shifted.lat]);
});

test.each([
  ['a point', toServer({ lat, lng })],
  ['a position', toServer({ latitude: lat, longitude: lng })],
  ['texts', toServer({ lat: String(lat), lng: String(lng) })],
  ['longitude first', bd_encrypt(lng, lat)],
])('%s goes to the server and comes back', (_, onServer) => {
  expect(onServer).toEqual(near(29.5721178, 103.7754199));
  // bd_decrypt only approximates the inverse of gcj2bd, so the way back is held to five digits
  // instead of six.
  expect(toMap(onServer)).toEqual(near(lat, lng, 5));
});
