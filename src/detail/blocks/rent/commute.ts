import { useEffect, useReducer } from 'react';
import { on } from '#/core/events';
import type { Estate } from '#/core/records/estate';
import type { CommonAddress, Route } from '#/core/records/map';
import { Constants } from '#/core/settings/Constants';
import { getItem } from '#/core/storedItems';
import { MapService } from '#/services/api/MapService';
import { toMap } from '#/services/coordinates';
import { placesAround } from '#/ui/detail/around/placesAround';
import { useLoaded } from '#/ui/detail/useLoaded';

export const COMMON_ADDRESS_KEY = `${Constants.SET_ADDRESS_DATA}_COMMON`;
const LONGEST_NAME = 10;

/** How far the estate is from its nearest bus stop, in words; empty while none is known. */
export function useBusStop(estate: Estate): string {
  const { reply } = useLoaded(() => placesAround(estate, '公交站', { count: 1 }), [estate], 'empty');
  const stop = reply?.data?.[0];
  return stop?.title ? `距${stop.title}直线${stop._distance ?? '--'}m` : '';
}

/** The way by public transport to the customer's common address, in words; empty without address or route. */
export function useCommute(estate: Estate): string {
  const [saves, countSave] = useReducer((count: number) => count + 1, 0);
  useEffect(() => on('loadAddress', countSave), []);

  const address = useLoaded(() => getItem<CommonAddress>(COMMON_ADDRESS_KEY), [saves], 'empty').reply;
  const { reply } = useLoaded(() => askRoute(estate, address), [estate, address], 'empty');
  return commuteText(address?.setAddressName, reply?.result?.routes?.[0]);
}

function askRoute({ lat, lng }: Estate, address: CommonAddress | null | undefined) {
  const goal = [address?.lat, address?.lng].map((degrees) => Number.parseFloat(String(degrees)));
  if (!lat || !lng || !goal.every(Boolean)) return undefined;
  const start = toMap({ lat, lng });
  return MapService.getTransitRoute({ from: `${start.lat},${start.lng}`, to: goal.join(',') });
}

function commuteText(goal: string | undefined, { distance, duration }: Route = {}): string {
  if (!goal || !duration) return '';
  const length = distance ? `共${distanceText(distance)}` : '';
  return `去往${goal.slice(0, LONGEST_NAME)}${length},公共交通${duration}分钟`;
}

function distanceText(metres: number): string {
  return metres > 1000 ? `${(metres / 1000).toFixed(2)}km` : `${metres}m`;
}
