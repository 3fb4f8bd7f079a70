import { ROUTE_KEYS } from '#/app/screens';
import { attachScreenTree, type OpenScreen, pop, push, reportNavigation, screenId } from '#/core/navigation';
import type { Errand, RouteArguments, RouteKey, RouteParams } from '#/core/routes';
import { ScreenVisit } from '#/core/screen';

let visits: { id: string; visit: ScreenVisit }[] = [];

afterEach(() => {
  for (const { visit } of visits) visit.end();
  visits = [];
});

/** A tree of screens that draws nothing. It starts on the home tab; a screen that closes ends its visits. */
export function openScreens() {
  let screens: OpenScreen[] = [{ id: 'main', key: 'main', tab: 'homePage' }];
  const front = () => screens.at(-1) as OpenScreen;

  attachScreenTree({
    routeKeys: ROUTE_KEYS,
    screens: () => screens,
    show(next) {
      screens = next;
      reportNavigation();
      for (const { id, visit } of visits) if (!next.some((screen) => screen.id === id)) visit.end();
    },
  });

  return {
    /** The route keys of the stack, bottom first. */
    keys: () => screens.map(({ key }) => key),
    /** Route key and parameters of the screen, or the tab, in front. */
    front: () => ({ key: front().tab ?? front().key, params: front().params }),
    /** What the login page in front does once the customer is logged in. */
    finishLogin() {
      const { resume } = front().params as Errand;
      pop();
      return resume?.();
    },
    /** Opens a screen or a tab and gives the visit to make its model with. */
    visit<Key extends RouteKey>(key: Key, params?: RouteParams[Key]): ScreenVisit {
      push(key, ...([params] as RouteArguments<Key>));
      const visit = new ScreenVisit(screenId(front()));
      visits.push({ id: front().id, visit });
      return visit;
    },
  };
}
