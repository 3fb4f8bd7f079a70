/*
 * Maps the route names of the rewards screens to functions that import their modules, so a
 * screen's code is requested when its function is called. The satisfies clause checks the map
 * against ScreenList but keeps the exact keys in its type.
 */
import type { ScreenList } from '#/core/screenList';

export const screens = {
  welfareAllowance: () => import('./centre/WelfareAllowance'),
  myCoin: () => import('./coins/MyCoin'),
  myCoinUse: () => import('./coins/MyCoinUse'),
  coinQuestion: () => import('./questions/CoinQuestion'),
  houseSetToTop: () => import('./top/HouseSetToTop'),
  scannerScreen: () => import('./scanner/Scanner'),
  posterHouse: () => import('./poster/PosterHouse'),
  pinDuoDuoHome: () => import('./cash/PinDuoDuoHome'),
  pinDuoDuoHelp: () => import('./cash/PinDuoDuoHelp'),
  redBagHouse: () => import('./envelopes/RedBagHouse'),
  agentHouseList: () => import('./envelopes/AgentHouseList'),
} satisfies ScreenList;
