import { emit } from '#/core/events';
import { isRecord } from '#/core/isRecord';
import { log } from '#/core/log';
import type { CommonAddress, MapPoint } from '#/core/records/map';
import { getPersonalItem, setPersonalItem } from '#/core/session/personalItems';
import { Constants } from '#/core/settings/Constants';
import { to } from '#/core/to';
import { isOnEarth } from '#/ui/map/mapContent';

/** Where the customer goes every day; nothing until they have said so. */
export async function readCommonAddress(): Promise<CommonAddress | undefined> {
  const [error, stored] = await to(getPersonalItem(Constants.COMMON_ADDRESS));
  if (error) log.info('The common address could not be read', error);
  return isRecord(stored) ? stored : undefined;
}

/** Tells whether it could be stored. The pages that show it hear of it only then, as they read the store. */
export async function saveCommonAddress(address: CommonAddress): Promise<boolean> {
  const isSaved = await setPersonalItem(Constants.COMMON_ADDRESS, address);
  if (isSaved) emit('loadAddress');
  return isSaved;
}

export function pointOfAddress(address: CommonAddress | null | undefined): MapPoint | undefined {
  const point = { lat: Number(address?.lat), lng: Number(address?.lng) };
  return isOnEarth(point) ? point : undefined;
}

/** The ends of a route, as the map service wants them. */
export function routeEnds(from: MapPoint, goal: MapPoint) {
  return { from: `${from.lat},${from.lng}`, to: `${goal.lat},${goal.lng}` };
}
