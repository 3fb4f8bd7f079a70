import type { CompressedPolyline, MapPoint } from '#/core/records/map';

/** The points of one line of a route. The line itself stays as it came, so it can be decoded again. */
export function decodePolyline(polyline: Readonly<CompressedPolyline> | null | undefined): MapPoint[] {
  if (!Array.isArray(polyline) || polyline.length < 2) return [];
  const points = new Array<MapPoint>(Math.floor(polyline.length / 2));
  let [lat, lng] = polyline;
  points[0] = { lat, lng };
  for (let index = 1; index < points.length; index++) {
    lat += polyline[2 * index] / 1e6;
    lng += polyline[2 * index + 1] / 1e6;
    points[index] = { lat, lng };
  }
  return points;
}
