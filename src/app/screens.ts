/*
 * Joins the screen lists of all rooms into one table from route key to screen, and derives the
 * list of route keys from it. The lists are spread in turn, so a key that stood in two of them
 * would take its screen from the later one.
 */
import { screens as account } from '#/account/screens';
import { screens as agents } from '#/agents/screens';
import { screens as chat } from '#/chat/screens';
import type { RouteKey } from '#/core/routes';
import type { ScreenList } from '#/core/screenList';
import { screens as deals } from '#/deals/screens';
import { screens as detail } from '#/detail/screens';
import { screens as home } from '#/home/screens';
import { screens as newhome } from '#/newhome/screens';
import { screens as orders } from '#/orders/screens';
import { screens as owner } from '#/owner/screens';
import { screens as rewards } from '#/rewards/screens';
import { screens as video } from '#/video/screens';
import { screens as viewing } from '#/viewing/screens';

/** Pages shown by every room. */
const ui = {
  // The import waits inside a function, so building the table does not load the page.
  articleView: () => import('#/ui/web/ArticleViewScreen'),
  myWebView: () => import('#/ui/web/MyWebViewScreen'),
} satisfies ScreenList;

/**
 * This keeps the lists apart by room, while `screens` below merges them. Neither is derived from
 * the other, so a new room must be entered in both.
 */
export const screensByRoom = {
  ui,
  account,
  home,
  detail,
  chat,
  newhome,
  agents,
  viewing,
  orders,
  deals,
  owner,
  video,
  rewards,
};

/** Required, so that a route key without a screen does not compile. */
export const screens: Required<ScreenList> = {
  ...ui,
  ...account,
  ...home,
  ...detail,
  ...chat,
  ...newhome,
  ...agents,
  ...viewing,
  ...orders,
  ...deals,
  ...owner,
  ...video,
  ...rewards,
};

export const ROUTE_KEYS = Object.keys(screens) as RouteKey[];
