import type { CompressedPolyline, MapPoint } from '#/core/records/map';
import { toMap, toServer } from '#/services/coordinates';
import type { Input } from '../api/input';
import type { Point } from '../seed/geography';

// The seed is in BD-09, while a map speaks GCJ-02: positions are converted here, on their way in and out.

export function onMap([lng, lat]: Point): MapPoint {
  const point = toMap({ lng, lat });
  return { lat: Number(point.lat.toFixed(6)), lng: Number(point.lng.toFixed(6)) };
}

export function inSeed(point: MapPoint): Point {
  const { lng, lat } = toServer(point);
  return [lng, lat];
}

/** The `lat` and `lng` of the few calls in which the app sends a position as its map has it. */
export function positionOnMap(input: Input): Point | undefined {
  const [lat, lng] = [input.number('lat'), input.number('lng')];
  return lat && lng ? inSeed({ lat, lng }) : undefined;
}

/** "lat,lng", which more figures may follow. */
export function readPoint(text: string | undefined): Point | undefined {
  const [lat = Number.NaN, lng = Number.NaN] = (text ?? '').split(',').map(Number.parseFloat);
  return Math.abs(lat) <= 90 && Math.abs(lng) <= 180 ? inSeed({ lat, lng }) : undefined;
}

export function compress(line: Point[]): CompressedPolyline {
  const values = line.map(onMap).flatMap(({ lat, lng }) => [lat, lng]);
  return values.map((value, i) => (i < 2 ? value : Math.round((value - (values[i - 2] ?? 0)) * 1e6)));
}
