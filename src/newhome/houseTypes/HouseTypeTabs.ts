import { makeModel } from '#/core/model';
import type { ActivityHouseType, EstateHouseTypes } from '#/core/records/newHome';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { NewEstateService } from '#/services/api/NewEstateService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { TabbedRows } from '#/ui/detail/TabbedRows';
import { rowsOrNone } from '#/ui/paging';

export const RESIDENTIAL = 2;
const ALL_ROOMS = '0';

type Tabs = NonNullable<EstateHouseTypes['houseType']>;

/** The first ten house types of a project, under a tab for each room count. */
export class HouseTypeTabs {
  /** The choice is the place of a tab. Every load hands on the tabs of the first. */
  readonly rows: TabbedRows<number, { tabs: Tabs; records: ActivityHouseType[] }>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly estateGuid: string,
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
    return this.tabs.map(({ name, value }) => `${String(name) === ALL_ROOMS ? '全部' : `${name}居室`}(${value ?? 0})`);
  }

  private get tabs(): Tabs {
    return this.rows.value?.tabs ?? [];
  }

  /** A house type that can be ordered online shows with its ordering record. */
  private async request(place: number) {
    const { estateGuid, tabs } = this;
    const rooms = String(tabs[place]?.name ?? ALL_ROOMS);
    const query = {
      page: 1,
      itemsPerPage: 10,
      propertyType: RESIDENTIAL,
      room: rooms === ALL_ROOMS ? '' : rooms,
      estateGuid,
    };
    const [onOffer, { data }] = await Promise.all([
      rowsOrNone(
        getChooseCityInfo().then(({ city_code: cityCode }) =>
          NewEstateService.loadCanOrderHouseType({ estateGuid, cityCode }),
        ),
      ),
      withLoading('加载中...', NewEstateService.getHouseTypeList(query), { seconds: 999, visit: this.visit }),
    ]);
    const plain = rowsOf(data?.realHouseEstateHouseType);
    return {
      tabs: tabs.length > 0 ? tabs : rowsOf(data?.houseType),
      records: plain.map((houseType) => onOffer.find(({ guid }) => guid === houseType.guid) ?? houseType),
    };
  }
}
