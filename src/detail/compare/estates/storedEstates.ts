import { isRecord } from '#/core/isRecord';
import type { ComparedEstate } from '#/core/records/newHome';
import { getPersonalItem, setPersonalItem } from '#/core/session/personalItems';
import { Constants } from '#/core/settings/Constants';
import { isGone, to } from '#/core/to';
import { NewEstateService } from '#/services/api/NewEstateService';
import { placeFields } from '#/services/place';

export const RESIDENTIAL = 2;

/** The marks of a `ComparedEstate`. */
export const UNTICKED = 0;
export const TICKED = 1;
export const ALREADY_LISTED = 2;

/** The kept comparison list: only which projects they are, since what is known of them changes. May reject. */
export async function readStoredEstates(): Promise<ComparedEstate[]> {
  return estatesIn(await getPersonalItem(Constants.ESTATE_COMPAER));
}

/** Each once, at the first of its places. */
export function storeEstates(estates: ComparedEstate[]): Promise<boolean> {
  const kept = estates.filter((estate, index) => !holds(estates.slice(0, index), estate));
  return setPersonalItem(
    Constants.ESTATE_COMPAER,
    kept.map((estate) => ({ guid: estate.guid, ...placeFields(estate) })),
  );
}

/** What a project is today; nothing once it has been taken off the app. */
export async function loadProject(estate: ComparedEstate): Promise<ComparedEstate | undefined> {
  const query = { estateGuid: estate.guid, propertyType: RESIDENTIAL };
  const [failure, reply] = await to(NewEstateService.getNewEstateDetail(estate, query));
  if (failure && !isGone(failure)) throw failure;
  return reply?.data && { ...placeFields(estate), ...reply.data, guid: estate.guid };
}

/** The records of a list that comes from the store or with a route, which a web page may have opened. */
export function estatesIn(list: unknown): ComparedEstate[] {
  return Array.isArray(list) ? list.filter(isRecord) : [];
}

export function holds(estates: readonly ComparedEstate[], { guid }: ComparedEstate): boolean {
  return estates.some((estate) => estate.guid === guid);
}

export function without<Estate extends ComparedEstate>(estates: readonly Estate[], { guid }: ComparedEstate): Estate[] {
  return estates.filter((estate) => estate.guid !== guid);
}
