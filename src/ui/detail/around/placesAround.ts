import { MapService } from '#/services/api/MapService';
import { toMap } from '#/services/coordinates';

/** The last figure of a boundary lets the service look further when it finds nothing within the metres before it. */
const WITHIN_A_WALK = '1000,1';

/** Asks the map service for the places of a kind nearest to a position of the server; nothing without a position. */
export function placesAround(
  { lat, lng }: { lat?: number; lng?: number },
  kind: string,
  { count, byCategory }: { count: number; byCategory?: boolean },
) {
  if (!lat || !lng) return undefined;
  const centre = toMap({ lat, lng });
  return MapService.getNearbySearch({
    boundary: `nearby(${centre.lat},${centre.lng},${WITHIN_A_WALK})`,
    keyword: encodeURIComponent(kind),
    ...(byCategory && { filter: `category=${kind}` }),
    page_size: count,
    page_index: 1,
  });
}
