import type { MapPoint } from '#/core/records/map';
import { toMap } from '#/services/coordinates';
import { isOnEarth } from './mapContent';

/** Web pages hand numbers over as text. */
type Degrees = number | string | null | undefined;

/** Where a position of the API server lies on the map; nothing for one that is missing or unusable. */
export function placeOnMap(lat: Degrees, lng: Degrees): MapPoint | undefined {
  const place = { lat: Number(lat), lng: Number(lng) };
  return isOnEarth(place) ? toMap(place) : undefined;
}
