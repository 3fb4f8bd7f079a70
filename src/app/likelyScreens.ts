import type { RouteKey } from '#/core/routes';
import { to } from '#/core/to';
import { fetchScreen } from './ScreenHost';

/** Where customers go from the home tab, the most usual first. */
const LIKELY: RouteKey[] = [
  'sellHouseList',
  'houseDetail',
  'searchPage',
  'rentHouseListNew',
  'setting',
  'message',
  'msgChat',
  'otherMobileLogin',
];

/** Until then the line belongs to the home tab, also a slow one. */
const AFTER_START_MS = 3000;

/** Fetches their code one by one while the customer looks at the home tab. The returned function calls it off. */
export function fetchLikelyScreens(): () => void {
  // The development bundler would have to compile them first.
  if (__DEV__) return () => {};
  const timer = setTimeout(async () => {
    // What fails here is fetched when its screen opens.
    for (const key of LIKELY) await to(fetchScreen(key));
  }, AFTER_START_MS);
  return () => clearTimeout(timer);
}
