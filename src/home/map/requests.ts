import type { CompanyScope } from '#/core/records/city';
import type { RegionNode } from '#/core/records/filters';
import type { MapPoint } from '#/core/records/map';
import { rowsOf } from '#/core/rows';
import { EstateService } from '#/services/api/EstateService';
import { NewEstateService } from '#/services/api/NewEstateService';
import { getNewEstateParams, getSellParams } from '#/ui/filter/builders';
import type { PageRequest } from '#/ui/paging';
import type { FoundEstate, MapTab } from './tabs';

/** The city that the map opened in, with its company. */
type Place = CompanyScope & { cityCode?: string };

/** Whose houses a sheet lists. The position is the map's own, and goes to the server as it is. */
export type SheetQuery = Place & {
  tradeType: number;
  sort: number;
  region: string;
  latitude?: number;
  longitude?: number;
  estateGuid?: string;
  estateName: string;
};

/** The city with its districts, as the tab's filter bar would offer it. */
export async function askRegionTree(tab: MapTab, { cityCode, ...scope }: Place): Promise<RegionNode[]> {
  const filters = await (tab.isNewHomes
    ? getNewEstateParams(cityCode, scope)
    : getSellParams(cityCode, tab.params.tradeType, false, [], { scope }));
  return (filters.find(({ key }) => key === 'region' || key === 'city')?.data ?? []) as RegionNode[];
}

/** The estates around a position, or all projects; of one region or, with the empty text, of any. */
export async function askEstates(tab: MapTab, at: MapPoint, region: string, place: Place): Promise<FoundEstate[]> {
  const { data } = await (tab.isNewHomes
    ? askProjects({ ...place, page: 1, itemsPerPage: 100 }, { region })
    : EstateService.listEstateByPoint({
        lat: at.lat,
        lng: at.lng,
        distant: 3,
        region,
        ...tab.params,
        page: 1,
        itemsPerPage: 30,
        ...place,
        name: '',
      }));
  return rowsOf<FoundEstate>(data);
}

/** Projects that are on sale, or soon will be. */
export function askProjects(
  query: Partial<SheetQuery> & PageRequest,
  { region, estateName = '' }: { region: string; estateName?: string },
) {
  const wishes = { sellState: [1, 2], sort: 0, name: estateName, area2: region };
  return NewEstateService.getNewEstatePageV2({ ...query, ...wishes });
}
