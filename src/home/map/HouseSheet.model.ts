import type { RealHouse } from '#/core/records/house';
import type { PageData } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { RealHouseService } from '#/services/api/RealHouseService';
import { type PageRequest, Paging } from '#/ui/paging';
import { askProjects, type MapQuery } from './requests';
import type { FoundEstate, MapTab } from './tabs';

/** A house, or on the new-home tab a project. */
export type SheetRow = RealHouse | FoundEstate;

interface Opening {
  tab: MapTab;
  /** The houses of the query's estate, or those of its area. */
  lists: 'estate' | 'area';
  query: MapQuery;
  /** Heads the sheet; without one the name of the area does. */
  estate?: FoundEstate;
  areaName: string;
}

/** One opening of the map's sheet. It keeps its query, as the map below goes on moving and changing its own. */
export class HouseSheetModel {
  readonly paging: Paging<SheetRow>;
  /** It waits under a tour and has not asked for its rows. */
  isHeldBack = false;

  constructor(
    visit: ScreenVisit,
    readonly opening: Opening,
  ) {
    this.paging = new Paging(visit, { request: (page) => this.ask(page) });
  }

  get heading(): string {
    const { tab, estate, areaName } = this.opening;
    return estate ? (estate.name ?? '') : areaName + (tab.isNewHomes ? '楼盘' : '房源');
  }

  get facts(): string {
    const { tab, estate } = this.opening;
    return estate ? `${estate.address ?? ''} ${tab.offer(estate)}` : '';
  }

  list(): void {
    this.isHeldBack = false;
    this.paging.refresh();
  }

  private ask(page: PageRequest): Promise<{ data?: PageData<SheetRow> }> {
    const { tab, lists, query } = this.opening;
    const { estateGuid, ...area } = query;
    const asked = { ...(lists === 'estate' ? query : area), ...page };
    if (tab.isNewHomes) return askProjects(asked, query);
    if (lists === 'estate') return RealHouseService.getSameHouseByEstatByGuid(asked);
    return RealHouseService.listRealHouseV2(asked);
  }
}
