import { HttpClient } from '#/core/http/HttpClient';
import type { PlacesReply, RoutesReply } from '#/core/records/map';
import { TencentMapConfig } from '#/core/settings/config';

type PlacePage = { keyword: string; page_size: number; page_index: number };
/** `boundary` is "nearby(lat,lng,1000,1)" and `filter` "category=…". */
type NearbyQuery = PlacePage & { boundary: string; filter?: string };
/** Each end is "lat,lng". */
type RouteQuery = { from: string; to: string };

/** The outside map service. Positions are GCJ-02. Its own refusals resolve too, as a reply without places or routes. */
export const MapService = {
  getNearbySearch: ask<NearbyQuery, PlacesReply>(TencentMapConfig.NEARBY_SEARCH),
  getSearchSuggestion: ask<PlacePage & { region?: string }, PlacesReply>(TencentMapConfig.SEARCH_SUGGESTION),
  getTransitRoute: ask<RouteQuery, RoutesReply>(TencentMapConfig.TRANSIT_ROUTE),
  getDriveRoute: ask<RouteQuery, RoutesReply>(TencentMapConfig.DRIVING_ROUTE),
  getWalkeRoute: ask<RouteQuery, RoutesReply>(TencentMapConfig.WALKE_ROUTE),
  getBicyleRoute: ask<RouteQuery, RoutesReply>(TencentMapConfig.BICYLE_ROUTE),
};

function ask<Query extends object, Reply>(path: string) {
  return (query: Query) => {
    const entries = HttpClient.obj2Map({ ...query, key: TencentMapConfig.KEY });
    return HttpClient.doRequest(TencentMapConfig.BASE_URL, path, 'GET', entries) as Promise<Reply>;
  };
}
