/*
 * Maps the route names of the new-home pages to functions that import their screens. A screen's
 * module is asked for when its function is called, not when this table is read, so the imports
 * must stay inside the arrows. `satisfies` checks the table against `ScreenList` and still keeps
 * the exact keys in its type.
 */
import type { ScreenList } from '#/core/screenList';

export const screens = {
  newEstateHome: () => import('./lists/NewEstateHome'),
  newEstateList: () => import('./lists/NewEstateList'),
  travelEstate: () => import('./lists/TravelEstate'),
  newEstateDetail: () => import('./project/NewEstateDetail'),
  newEstateInfo: () => import('./facts/NewEstateInfo'),
  newEstateBuilding: () => import('./facts/NewEstateBuilding'),
  estateActivityList: () => import('./facts/EstateActivityList'),
  newHouseType: () => import('./houseTypes/NewHouseType'),
  newHouseTypeDetail: () => import('./houseTypes/NewHouseTypeDetail'),
  estateDiscount: () => import('./houseTypes/EstateDiscount'),
  houseNewHome: () => import('./rankings/HouseNewHome'),
  houseNewList: () => import('./rankings/HouseNewList'),
  sellEstateHouseList: () => import('./estateHouses/SellEstateHouseList'),
  rentEstateHouseList: () => import('./estateHouses/RentEstateHouseList'),
  registerDev: () => import('./developer/RegisterDev'),
  sellEstateList: () => import('./developer/SellEstateList'),
  messagePage: () => import('./developer/MessagePage'),
  putEstateForm: () => import('./developer/PutEstateForm'),
} satisfies ScreenList;
