/*
 * Answers which public facilities lie around a position on the app's map. The position is
 * converted to the seed's coordinates, the sights of the city found there are narrowed to those
 * within reach, and the rest are ranked, thinned out and paged.
 */
import type { PublicFacility } from '#/core/records/estate';
import { refuse } from '../api/envelope';
import { forAnyone } from '../api/operation';
import { pageOf } from '../api/paging';
import { lowestFirst } from '../lists';
import type { Point } from '../seed/geography';
import { metresBetween, placeAt } from '../seed/places';
import { positionOnMap } from './positions';
import { ESTATE, type Sight, sightsOf } from './sights';

const REACH_METRES = 1500;
/** The room that one name takes on the app's map, in degrees. */
const LABEL = { wide: 0.0038, high: 0.0013 };

export const facilityOperations = [
  forAnyone.get('/house/customer/publicsupport', ({ input }) => {
    // A coordinate of zero counts as missing too.
    const centre = positionOnMap(input) ?? refuse('缺少位置信息');
    const facilities = facilitiesAround(centre).map(
      ({ title, at: [lng, lat] }): PublicFacility => ({ name: title, lat, lng }),
    );
    return pageOf(facilities, input);
  }),
];

/** The best known first, then the nearest; one whose name would cover another's is left out. */
function facilitiesAround(centre: Point): Sight[] {
  const distance = ({ at }: Sight) => metresBetween(centre, at);
  const near = sightsOf(placeAt(centre).city).filter((it) => it.category !== ESTATE && distance(it) <= REACH_METRES);
  // The centre holds the first label, so a place right on top of it is not listed.
  const taken = [centre];
  // Prominent sights all measure 0 and so keep the order of `sightsOf`. `push` returns the new
  // length, which is never 0, so the filter keeps a place and records it in one go.
  return lowestFirst(near, (sight) => (sight.isProminent ? 0 : distance(sight))).filter(
    ({ at }) => taken.every((other) => areApart(at, other)) && taken.push(at),
  );
}

function areApart([lng, lat]: Point, [otherLng, otherLat]: Point): boolean {
  // Clear on one axis is enough: 0.002 degrees of longitude would overlap, but 0.0015 of latitude
  // exceeds 0.0013.
  return Math.abs(lng - otherLng) > LABEL.wide || Math.abs(lat - otherLat) > LABEL.high;
}
