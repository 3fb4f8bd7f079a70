import type { MapPoint } from '#/core/records/map';
import { MapService } from '#/services/api/MapService';
import { placeOnMap } from '../../map/serverPosition';

/** The last figure of a boundary lets the service look further when it finds nothing within the metres before it. */
const WITHIN_A_WALK = '1000,1';

type Wishes = { count: number; byCategory?: boolean };

/** Asks the map service for the places of a kind nearest to a position of the server; nothing without a position. */
export function placesAround({ lat, lng }: { lat?: number; lng?: number }, kind: string, wishes: Wishes) {
  const centre = placeOnMap(lat, lng);
  return centre && placesNear(centre, kind, wishes);
}

/** The same for a point of the map. */
export function placesNear(centre: MapPoint, kind: string, { count, byCategory }: Wishes) {
  return MapService.getNearbySearch({
    boundary: `nearby(${centre.lat},${centre.lng},${WITHIN_A_WALK})`,
    keyword: kind,
    ...(byCategory && { filter: `category=${kind}` }),
    page_size: count,
    page_index: 1,
  });
}
