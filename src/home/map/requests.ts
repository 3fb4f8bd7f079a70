import type { CompanyScope } from '#/core/records/city';
import type { RegionNode } from '#/core/records/filters';
import { rowsOf } from '#/core/rows';
import { EstateService } from '#/services/api/EstateService';
import { NewEstateService } from '#/services/api/NewEstateService';
import { getNewEstateParams, getSellParams } from '#/ui/filter/builders';
import type { PageRequest } from '#/ui/paging';
import type { FoundEstate, MapTab } from './tabs';

/** What the customer is looking at. The position is the map's own, and goes to the server as it is. */
export type MapSearch = {
  tradeType: number;
  sort: number;
  region?: string;
  latitude?: number;
  longitude?: number;
  estateGuid?: string;
  estateName?: string;
};

/** The city that the map opened in, with its company. */
type Place = CompanyScope & { cityCode?: string };

export type MapQuery = MapSearch & Place;

/** The city with its districts, as the tab's filter bar would offer it. */
export async function askRegionTree(tab: MapTab, { cityCode, ...scope }: Place): Promise<RegionNode[]> {
  const filters = await (tab.isNewHomes
    ? getNewEstateParams(cityCode, scope)
    : getSellParams(cityCode, tab.params.tradeType, false, [], { scope }));
  return (filters.find(({ key }) => key === 'region' || key === 'city')?.data ?? []) as RegionNode[];
}

/** The estates around the searched position, or all projects of the city. */
export async function askEstates(
  tab: MapTab,
  { latitude, longitude, tradeType, region = '', estateName = '' }: MapSearch,
  place: Place,
): Promise<FoundEstate[]> {
  const { data } = await (tab.isNewHomes
    ? askProjects({ ...place, page: 1, itemsPerPage: 100 }, { region, estateName })
    : EstateService.listEstateByPoint({
        lat: latitude,
        lng: longitude,
        distant: 3,
        region,
        tradeType,
        page: 1,
        itemsPerPage: 30,
        ...place,
        name: estateName,
      }));
  return rowsOf<FoundEstate>(data);
}

/** Projects that are on sale, or soon will be. */
export function askProjects(query: Partial<MapQuery> & PageRequest, { region, estateName }: Partial<MapSearch>) {
  const wishes = { sellState: [1, 2], sort: 0, name: estateName ?? '', area2: region ?? '' };
  return NewEstateService.getNewEstatePageV2({ ...query, ...wishes });
}
