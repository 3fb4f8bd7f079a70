import { makeModel } from '#/core/model';
import type { Located } from '#/core/records/city';
import type { ActivityHouseType, EstateHouseTypes } from '#/core/records/newHome';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { NewEstateService } from '#/services/api/NewEstateService';
import { TabbedRows } from '#/ui/detail/TabbedRows';
import { rowsOrNone } from '#/ui/paging';

export const RESIDENTIAL = 2;
const ALL_ROOMS = '0';
const PER_PAGE = 10;

type Tabs = NonNullable<EstateHouseTypes['houseType']>;

/** The house types of a project, under a tab for each room count. */
export class HouseTypeTabs {
  /** The choice is the place of a tab. Every load hands on the tabs of the last one for all rooms. */
  readonly rows: TabbedRows<number, { tabs: Tabs; records: ActivityHouseType[] }>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly estateGuid: string,
    private readonly project: () => Located,
    /** A block that only leads to the list shows the first ten. */
    private readonly extent: 'firstTen' | 'all' = 'firstTen',
  ) {
    this.rows = new TabbedRows(visit, 0, (place) => this.request(place), false);
    makeModel(this);
  }

  get houseTypes(): ActivityHouseType[] {
    return rowsOf(this.rows.value);
  }

  get total(): number {
    return this.tabs[0]?.value ?? 0;
  }

  get titles(): string[] {
    return this.tabs.map(
      ({ name = ALL_ROOMS, value }) => `${String(name) === ALL_ROOMS ? '全部' : `${name}居室`}(${value ?? 0})`,
    );
  }

  private get tabs(): Tabs {
    return this.rows.value?.tabs ?? [];
  }

  /** A house type that can be ordered online shows with its ordering record. */
  private async request(place: number) {
    const { estateGuid } = this;
    const [onOffer, { tabs, plain }] = await Promise.all([
      rowsOrNone(NewEstateService.loadCanOrderHouseType(this.project(), { estateGuid })),
      withLoading('加载中...', this.askForTypes(place), { seconds: 999, visit: this.visit }),
    ]);
    return {
      tabs,
      records: plain.map((houseType) => onOffer.find(({ guid }) => guid === houseType.guid) ?? houseType),
    };
  }

  /** The tab tells how many there are, and so which pages follow the first. */
  private async askForTypes(place: number) {
    const rooms = String(this.tabs[place]?.name ?? ALL_ROOMS);
    const ask = async (page: number) => {
      const query = {
        page,
        itemsPerPage: PER_PAGE,
        propertyType: RESIDENTIAL,
        room: rooms === ALL_ROOMS ? '' : rooms,
        estateGuid: this.estateGuid,
      };
      return (await NewEstateService.getHouseTypeList(this.project(), query)).data;
    };
    const first = await ask(1);
    // Only a list of all rooms counts for every tab.
    const tabs = rooms === ALL_ROOMS ? rowsOf(first?.houseType) : this.tabs;
    const pages = this.extent === 'all' ? Math.ceil((tabs[place]?.value ?? 0) / PER_PAGE) : 1;
    const others = await Promise.all(Array.from({ length: Math.max(pages - 1, 0) }, (_, index) => ask(index + 2)));
    return { tabs, plain: [first, ...others].flatMap((page) => rowsOf(page?.realHouseEstateHouseType)) };
  }
}
