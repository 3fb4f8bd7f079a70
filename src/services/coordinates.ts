// Three systems meet here: satellites give WGS-84, maps and the app's own positions use GCJ-02, and the API server
// keeps BD-09. The single transforms differ in the order of their arguments: screens use `toMap` and `toServer`.

export interface Point {
  lat: number;
  lng: number;
}

type Degrees = number | string;

/** A place under either pair of names that servers and phones use. */
type Place = { lat: Degrees; lng: Degrees } | { latitude: Degrees; longitude: Degrees };

const { PI, abs, atan2, cos, sin, sqrt } = Math;
const X_PI = (PI * 3000) / 180;
// The Krasovsky ellipsoid
const SEMI_MAJOR_AXIS = 6378245;
const ECCENTRICITY_SQUARED = 0.006693421622965943;

/** Where a house, estate or shop of the server lies on a map. */
export function toMap(place: Place): Point {
  return 'lat' in place ? bd_decrypt(+place.lng, +place.lat) : bd_decrypt(+place.longitude, +place.latitude);
}

/** A position of the phone or of a map, as the server wants it. */
export function toServer(place: Place): Point {
  return 'lat' in place ? gcj2bd(+place.lat, +place.lng) : gcj2bd(+place.latitude, +place.longitude);
}

/** GCJ-02 to BD-09. */
export function gcj2bd(lat: number, lng: number): Point {
  const z = sqrt(lng * lng + lat * lat) + 0.00002 * sin(lat * X_PI);
  const theta = atan2(lat, lng) + 0.000003 * cos(lng * X_PI);
  return { lng: z * cos(theta) + 0.0065, lat: z * sin(theta) + 0.006 };
}

/** GCJ-02 to BD-09, longitude first. */
export function bd_encrypt(lng: number, lat: number): Point {
  return gcj2bd(lat, lng);
}

/** BD-09 to GCJ-02, longitude first. */
export function bd_decrypt(lng: number, lat: number): Point {
  const x = lng - 0.0065;
  const y = lat - 0.006;
  const z = sqrt(x * x + y * y) - 0.00002 * sin(y * X_PI);
  const theta = atan2(y, x) - 0.000003 * cos(x * X_PI);
  return { lng: z * cos(theta), lat: z * sin(theta) };
}

/** WGS-84 to GCJ-02. Every place is shifted, also outside China. */
export function wgs2gcj(lat: number, lng: number): Point {
  const radians = (lat / 180) * PI;
  const m = 1 - ECCENTRICITY_SQUARED * sin(radians) ** 2;
  const meridianRadius = (SEMI_MAJOR_AXIS * (1 - ECCENTRICITY_SQUARED)) / (m * sqrt(m));
  const parallelRadius = (SEMI_MAJOR_AXIS / sqrt(m)) * cos(radians);
  return {
    lng: lng + (transformLon(lng - 105, lat - 35) * 180) / (parallelRadius * PI),
    lat: lat + (transformLat(lng - 105, lat - 35) * 180) / (meridianRadius * PI),
  };
}

/** WGS-84 to BD-09. */
export function gpsToBaidu(lat: number, lng: number): Point {
  return toServer(wgs2gcj(lat, lng));
}

/** WGS-84 to GCJ-02, longitude first on both sides. */
export function wgs84togcj02(lng: Degrees, lat: Degrees): [lng: number, lat: number] {
  const shifted = wgs2gcj(Number(lat), Number(lng));
  return [shifted.lng, shifted.lat];
}

export function transformLat(x: number, y: number): number {
  const slope = -100 + 2 * x + 3 * y + 0.2 * y * y + 0.1 * x * y + 0.2 * sqrt(abs(x));
  return slope + ((ripples(x, y) + 160 * sin((y * PI) / 12) + 320 * sin((y * PI) / 30)) * 2) / 3;
}

export function transformLon(x: number, y: number): number {
  const slope = 300 + x + 2 * y + 0.1 * x * x + 0.1 * x * y + 0.1 * sqrt(abs(x));
  return slope + ((ripples(x, x) + 150 * sin((x * PI) / 12) + 300 * sin((x * PI) / 30)) * 2) / 3;
}

function ripples(x: number, along: number): number {
  return 20 * sin(6 * x * PI) + 20 * sin(2 * x * PI) + 20 * sin(along * PI) + 40 * sin((along * PI) / 3);
}
