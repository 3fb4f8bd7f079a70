import { push } from '#/core/navigation';
import type { RealHouse } from '#/core/records/house';
import type { PageData } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { RealHouseService } from '#/services/api/RealHouseService';
import { type PageRequest, Paging } from '#/ui/paging';
import { askProjects, type SheetQuery } from './requests';
import type { FoundEstate, MapTab } from './tabs';

/** A house, or on the new-home tab a project. */
export type SheetRow = RealHouse | FoundEstate;

interface Opening {
  tab: MapTab;
  query: SheetQuery;
  /** Whose houses these are; without one they are those of the area. */
  estate?: FoundEstate;
  areaName: string;
}

/** One opening of the map's sheet. It keeps its query, as the map below goes on moving. */
export class HouseSheetModel {
  readonly paging: Paging<SheetRow>;
  /** How far the customer has scrolled, for when she comes back from a house. */
  offset = 0;

  constructor(
    visit: ScreenVisit,
    readonly opening: Opening,
  ) {
    this.paging = new Paging(visit, { request: (page) => this.ask(page) });
    // The project itself is known already.
    if (opening.estate && opening.tab.isNewHomes) this.paging.setRows([opening.estate]);
    this.paging.refresh();
  }

  get heading(): string {
    const { tab, estate, areaName } = this.opening;
    return estate ? (estate.name ?? '') : areaName + (tab.isNewHomes ? '楼盘' : '房源');
  }

  get facts(): string {
    const { tab, estate } = this.opening;
    return estate ? `${estate.address ?? ''} ${tab.offer(estate)}` : '';
  }

  /** Missing without a tour. */
  get openTour(): (() => void) | undefined {
    const { vrUrl: url, guid: estateGuid } = this.opening.estate ?? {};
    return url ? () => push('vrTour', { url, estateGuid }) : undefined;
  }

  keepOffset(offset: number): void {
    this.offset = offset;
  }

  private ask(page: PageRequest): Promise<{ data?: PageData<SheetRow> }> {
    const { tab, estate, query } = this.opening;
    const asked = { ...query, ...page };
    if (tab.isNewHomes) return askProjects(asked, query);
    if (estate) return RealHouseService.getSameHouseByEstatByGuid(asked);
    return RealHouseService.listRealHouseV2(asked);
  }
}
