/*
 * Maps the name of each screen in this part of the app to a function that imports its module.
 * Nothing is loaded until such a function is called, so listing a screen here does not pull in its
 * code.
 */
import type { ScreenList } from '#/core/screenList';

/**
 * The names are the routes that callers push. The check with satisfies compares the table with
 * ScreenList but keeps the exact keys and the type of each import.
 */
export const screens = {
  houseDetail: () => import('./house/HouseDetail'),
  roomDetail: () => import('./room/RoomDetail'),
  estateDetail: () => import('./estate/EstateDetail'),
  imageListViewer: () => import('./viewers/ImageListViewer'),
  vrTour: () => import('./viewers/VrTour'),
  houseFinishList: () => import('./deals/HouseFinishList'),
  takeLookFeedback: () => import('./feedback/TakeLookFeedback'),
  houseMapAround: () => import('./surroundings/HouseMapAround'),
  mapPublicSupport: () => import('./surroundings/MapPublicSupport'),
  mapSearchPlace: () => import('./commute/MapSearchPlace'),
  mapToSetAdressLine: () => import('./commute/MapToSetAdressLine'),
  compareHouse: () => import('./compare/houses/CompareHouse'),
  compareHouseSelect: () => import('./compare/houses/CompareHouseSelect'),
  estateComparison: () => import('./compare/estates/EstateComparison'),
  addEstateList: () => import('./compare/estates/AddEstateList'),
  estateComparisonInfo: () => import('./compare/estates/table/EstateComparisonInfo'),
  riskWarning: () => import('./risk/RiskWarning'),
  timeLine: () => import('./timeline/TimeLine'),
} satisfies ScreenList;
