import { isRecord } from '#/core/isRecord';
import type { ComparedEstate } from '#/core/records/newHome';
import { getPersonalItem, setPersonalItem } from '#/core/session/personalItems';
import { Constants } from '#/core/settings/Constants';

/** The marks of a `ComparedEstate`. */
export const UNTICKED = 0;
export const TICKED = 1;
export const ALREADY_LISTED = 2;

/** The comparison list kept on the device. Rejects when what is stored is no list. */
export async function readStoredEstates(): Promise<ComparedEstate[]> {
  const stored = (await getPersonalItem(Constants.ESTATE_COMPAER)) ?? [];
  if (!Array.isArray(stored)) throw new Error('The stored estates are no list');
  return estatesIn(stored);
}

export function storeEstates(estates: ComparedEstate[]): Promise<boolean> {
  return setPersonalItem(Constants.ESTATE_COMPAER, estates);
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
