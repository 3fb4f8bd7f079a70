/*
 * Maps screen keys to functions that import a screen only when called; `satisfies` checks the map
 * against `ScreenList` and still keeps its exact keys.
 */
import type { ScreenList } from '#/core/screenList';

export const screens = {
  finder: () => import('./Finder'),
  moreVideo: () => import('./list/MoreVideo'),
  videoList: () => import('./feed/VideoList'),
  swiperPage: () => import('./swiper/SwiperPage'),
  videoPlayScreen: () => import('./player/VideoPlayScreen'),
  liveList: () => import('./live/rooms/LiveList'),
  livePlayer: () => import('./live/room/LivePlayer'),
  liveOrder: () => import('./live/booking/LiveOrder'),
  playBackVideo: () => import('./live/replay/PlayBackVideo'),
} satisfies ScreenList;
