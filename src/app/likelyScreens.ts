import { on } from '#/core/events';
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
  'newEstateDetail',
];

/** After its houses have come, the line belongs to the home tab's pictures for so long. */
const PICTURES_MS = 1500;

/** Fetches their code one by one while the customer looks at the home tab. The returned function calls it off. */
export function fetchLikelyScreens(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const stopListening = on('homeTabLoaded', () => {
    // The development bundler would have to compile them first.
    if (!__DEV__) timer ??= setTimeout(fetchAll, PICTURES_MS);
  });
  return () => {
    stopListening();
    clearTimeout(timer);
  };
}

/** What fails here is fetched when its screen opens. */
async function fetchAll(): Promise<void> {
  for (const key of LIKELY) await to(fetchScreen(key));
}
