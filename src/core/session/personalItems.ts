import { nimStore } from '../nimStore';
import { Constants } from '../settings/Constants';
import { removeItem } from '../storedItems';

/** What the phone keeps of a customer under plain keys. Whatever else is stored about her is listed here too. */
const PERSONAL_KEYS = [
  Constants.REAL_NAME_STATUS,
  Constants.COMMON_ADDRESS,
  Constants.ESTATE_COMPAER,
  Constants.SEARCH_HISTORY,
  ...Constants.MAP_HISTORIES,
];

/** The next customer would read where she works and what she has looked for, and be led into her chat. */
export function forgetPersonalItems(): void {
  // A guest whose request is refused is led to the login page, too, and logs in with what she has looked for.
  if (!nimStore.currentUserInfo.guid) return;
  for (const key of PERSONAL_KEYS) void removeItem(key);
}
