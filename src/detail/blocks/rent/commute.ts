/*
 * Turns two map lookups into short sentences for the location card. The commute is a chain: a
 * saved address raises a counter, the counter reloads the address, and the new address reloads the
 * route. Any gap in that chain ends in an empty string.
 */
import { useEffect, useReducer } from 'react';
import { on } from '#/core/events';
import { useLoader } from '#/core/loader';
import type { Estate } from '#/core/records/estate';
import type { CommonAddress, Route } from '#/core/records/map';
import { MapService } from '#/services/api/MapService';
import { placesAround } from '#/ui/detail/around/placesAround';
import { placeOnMap } from '#/ui/map/serverPosition';
import { pointOfAddress, readCommonAddress, routeEnds } from '../../commute/commonAddress';

const LONGEST_NAME = 10;

/** How far the estate is from its nearest bus stop, in words; empty while none is known. */
export function useBusStop(estate: Estate): string {
  const { value } = useLoader(() => placesAround(estate, '公交站', { count: 1 }), { about: [estate.guid] });
  const stop = value?.[0];
  return stop?.title ? `距${stop.title}直线${stop._distance ?? '--'}m` : '';
}

/** The way by public transport to the customer's common address, in words; empty without address or route. */
export function useCommute(estate: Estate): string {
  // The number itself means nothing; a change of it makes the loader below read the address again.
  const [saves, countSave] = useReducer((count: number) => count + 1, 0);
  useEffect(() => on('loadAddress', countSave), []);

  // Wrapped in data because the loader unpacks a reply of that shape.
  const address = useLoader(async () => ({ data: await readCommonAddress() }), { about: [saves] }).value;
  // The address is part of what the route is about, so a route to the previous goal is not shown
  // beside the new name.
  const route = useLoader(() => askRoute(estate, address), { about: [estate.guid, address] }).value;
  return commuteText(address?.setAddressName, route);
}

/**
 * If either end has no position, the request is skipped and the result holds no route.
 */
async function askRoute({ lat, lng }: Estate, address: CommonAddress | null | undefined) {
  const start = placeOnMap(lat, lng);
  const goal = pointOfAddress(address);
  const reply = start && goal && (await MapService.getTransitRoute(routeEnds(start, goal)));
  return { data: reply?.result?.routes?.[0] };
}

function commuteText(goal: string | undefined, { distance, duration }: Route = {}): string {
  if (!goal || !duration) return '';
  const length = distance ? `共${distanceText(distance)}` : '';
  return `去往${goal.slice(0, LONGEST_NAME)}${length},公共交通${duration}分钟`;
}

/**
 * The limit is exclusive: 1000 gives "1000m" and 1001 gives "1.00km".
 */
function distanceText(metres: number): string {
  return metres > 1000 ? `${(metres / 1000).toFixed(2)}km` : `${metres}m`;
}
