import { nimStore } from '../nimStore';
import { Constants } from '../settings/Constants';
import { getItem, removeItem, setItem } from '../storedItems';
import { Draft } from './drafts';

const PERSONAL_KEYS = [
  Constants.REAL_NAME_STATUS,
  Constants.COMMON_ADDRESS,
  Constants.ESTATE_COMPAER,
  Constants.SEARCH_HISTORY,
  ...Constants.MAP_HISTORIES,
] as const;

/**
 * What the phone keeps of whoever uses it: where she works, what she has looked for. A customer's lies beside her drafts
 * and outlives a login that expires. A guest's lies under its plain key, and is hers once she logs in.
 */
type PersonalKey = (typeof PERSONAL_KEYS)[number];

/** May reject. */
export async function getPersonalItem<T = unknown>(key: PersonalKey): Promise<T | null> {
  if (!isCustomer()) return getItem<T>(key);
  const own = new Draft<T>(key);
  const kept = await own.read();
  if (kept !== undefined) return kept;
  const guests = await getItem<T>(key);
  if (guests !== null && (await own.save(guests))) await removeItem(key);
  return guests;
}

/** Tells whether it did, and never rejects. */
export function setPersonalItem(key: PersonalKey, value: object): Promise<boolean> {
  return isCustomer() ? new Draft(key).save(value) : setItem(key, value);
}

/** What a guest has left and no customer has taken over since would be the next one's. */
export function forgetPersonalItems(): void {
  // A guest whose request is refused is led to the login page, too, and logs in with what she has looked for.
  if (!isCustomer()) return;
  for (const key of PERSONAL_KEYS) void removeItem(key);
}

function isCustomer(): boolean {
  return Boolean(nimStore.currentUserInfo.guid);
}
