import { push } from '#/core/navigation';
import type { HouseSearchQuery } from '#/core/records/filters';
import { type RealHouse, SALE } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import { OnlineOrderService } from '#/services/api/OnlineOrderService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { companion } from '#/services/herAgents';
import { getNewEstateParams, getSellSearchParams } from '#/ui/filter/builders';
import type { FilterItem } from '#/ui/filter/filterItem';
import { createNewEstateSearch, createSearchObject } from '#/ui/filter/writers';

export const OFFERS_PER_PAGE = 5;

/** A row of either list. Which kind it is, the page knows. */
export type OfferedHome = RealHouse | NewEstate;

/** What differs between the two kinds of homes that can be ordered with earnest money. */
export interface OfferKind {
  isNewHouse: boolean;
  list(query: HouseSearchQuery): Promise<{ data?: OfferedHome[] }>;
  filters(): Promise<FilterItem[]>;
  queryOf(items: FilterItem[]): HouseSearchQuery;
  /** `showActivityHouse`: with what the activity offers. */
  open(home: OfferedHome, showActivityHouse?: boolean): void;
  /** Opens the page on which the earnest money is paid. */
  order(home: OfferedHome): void;
}

export const HOUSES: OfferKind = {
  isNewHouse: false,
  list: (query) => OnlineOrderService.loadSecondList({ ...query, tradeType: SALE }),
  filters: () => getSellSearchParams(SALE),
  queryOf: (items) => createSearchObject(items),
  open: ({ guid }, showActivityHouse) =>
    push('houseDetail', { guid, tradeType: SALE, showActivityHouse, ...companion() }),
  order: (home) => HOUSES.open(home, true),
};

export const PROJECTS: OfferKind = {
  isNewHouse: true,
  list: (query) => OnlineOrderService.loadNewList(query),
  filters: async () => getNewEstateParams((await getChooseCityInfo()).city_code),
  queryOf: (items) => createNewEstateSearch(items),
  open: ({ guid, cityCode }, showActivityHouse) =>
    push('newEstateDetail', { estateGuid: guid, cityCode, showActivityHouse, ...companion() }),
  order: ({ guid, cityCode }) =>
    push('newHouseType', { estateGuid: guid, cityCode, showActivityHouse: true, ...companion() }),
};
