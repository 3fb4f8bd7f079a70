/*
 * Maps the route names of the home area to functions that load their screens, so a screen's code
 * is fetched when its function is called and not at the start.
 */
import type { ScreenList } from '#/core/screenList';

/**
 * Checked with satisfies, which keeps the exact keys and the type of each screen instead of
 * widening them to ScreenList.
 */
export const screens = {
  // Every start shows it, so it comes with the first bundle.
  homePage: async () => require('./homeTab/HomePage'),
  location: () => import('./Location'),
  searchPage: () => import('./search/SearchPage'),
  sellHouseList: () => import('./saleList/SellHouseList'),
  rentHouseList: () => import('./tradeList/RentHouseList'),
  rentHouseListNew: () => import('./rentHome/RentHouseListNew'),
  estateList: () => import('./estateList/EstateList'),
  demandHouse: () => import('./demand/DemandHouse'),
  houseCardList: () => import('./houseCard/HouseCardList'),
  editHouseCard: () => import('./houseCard/EditHouseCard'),
  activityHouse: () => import('./activity/ActivityHouse'),
  freeDesign: () => import('./freeDesign/FreeDesign'),
  mapHouse: () => import('./map/MapHouse'),
  newSearchPage: () => import('./map/nameSearch/NewSearchPage'),
} satisfies ScreenList;
