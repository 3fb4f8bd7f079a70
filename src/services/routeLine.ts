import type { CompressedPolyline, MapPoint } from '#/core/records/map';

/** The points of one line of a route. The line itself stays as it came, so it can be decoded again. */
export function decodePolyline(polyline: Readonly<CompressedPolyline> | null | undefined): MapPoint[] {
  if (!Array.isArray(polyline) || polyline.length < 2) return [];
  let point: MapPoint = { lat: polyline[0], lng: polyline[1] };
  const points = [point];
  for (let index = 2; index + 1 < polyline.length; index += 2) {
    point = { lat: point.lat + polyline[index] / 1e6, lng: point.lng + polyline[index + 1] / 1e6 };
    points.push(point);
  }
  return points;
}
