/*
 * Finds estates with second-hand homes by guid, name, filters or map position, and counts them by
 * region. The paged lists resolve to `Estates`, while `listEstateByPageV2` and
 * `getRecommendEstate` give bare arrays, so moving a caller from one variant to another also
 * changes how the reply is read.
 */
import type { Estate, RegionCount, SearchSuggestions } from '#/core/records/estate';
import type { HouseSearchQuery } from '#/core/records/filters';
import type { NewEstate } from '#/core/records/newHome';
import type { PagedRecords, PageQuery } from '#/core/records/paging';
import { call, get, getOf, post } from '../call';
import type { CityPage, InCity, Near, OfTrade } from './params';

type Estates = PagedRecords<Estate>;
/**
 * The query for the map's list: a city page and a trade type, joined with a position and an
 * optional distance, region or name.
 */
type MapQuery = CityPage & Near & OfTrade & { distant?: number; region?: string; name?: string };

/** Estates with second-hand homes. */
export const EstateService = {
  // One of the few calls here without `scope`; the guid alone selects the estate.
  getEstateById: (guid?: string) => call<Estate>('GET', 'ESTATE_GET_BYUD', { guid }),
  listEstateByName: get<CityPage & OfTrade & { estateName?: string }, Estates>('ESTATE_LIST_GET', { scope: true }),
  listEstateByPage: get<HouseSearchQuery, Estates>('ESTATE_LIST_PAGE', { scope: true }),
  /** The recommended estates that head the list. */
  listEstateByPageV2: get<InCity, Estate[]>('ESTATE_LIST_PAGE_V2', { scope: true }),
  listEstateByPageV3: post<HouseSearchQuery, Estates>('ESTATE_LIST_PAGE_V3', { scope: true }),
  listEstateByPoint: get<MapQuery, Estates>('ESTATE_POINT_LIST_GET', { scope: true }),
  getRecommendEstate: getOf<PageQuery & Near, NewEstate[]>('RECOMMEND_CUSTOMER_ESTATE', { city: true }),
  findEstateArea: get<InCity & OfTrade, RegionCount[]>('MAP_FIND_ESTATE_AERA', { scope: true }),
  loadSearchPageEstate: post<InCity, SearchSuggestions>('/customer/house/estate/searchPageEstate', {
    base: 'APIURL',
    scope: true,
  }),
};
