import * as read from '#/core/readers';
import type { ChosenCity } from '#/core/records/city';
import { type RealHouse, SALE } from '#/core/records/house';
import type { EstateHousesParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { getItem } from '#/core/storedItems';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { RealHouseService } from '#/services/api/RealHouseService';
import { cityAround } from '#/services/chosenCity';
import { KeptCity } from '#/ui/city/KeptCity';
import { getSellParams } from '#/ui/filter/builders';
import { ListFilter } from '#/ui/filter/ListFilter';
import { presetValues } from '#/ui/filter/presets';
import { createSearchObject } from '#/ui/filter/writers';
import { type PageRequest, Paging } from '#/ui/paging';

/** The features that a list for sale asks for from its first request on. For rent they only mark the filter. */
const SALE_FLAGS = ['existVr', 'quickSale'];
const [SERVERS_ORDER, NEWEST_FIRST] = [0, 1];

export class EstateHouseListModel {
  readonly filter: ListFilter;
  readonly paging: Paging<RealHouse>;
  private readonly kept: KeptCity;
  /** Without a stored choice the request names no city. */
  private readonly storedCity = to(getItem<ChosenCity>(Constants.CHOOSELOCATION));
  private readonly ownCity: ReturnType<typeof cityAround>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly tradeType: number,
    { estateGuid = '', houseGuid = '', cityCode, companyGuid, ...presets }: EstateHousesParams,
  ) {
    const room = read.list(read.number)(presets.room) ?? [];
    const tags = read.list(read.text)(presets.defaultTags) ?? [];
    const flags = SALE_FLAGS.filter((flag) => tradeType === SALE && tags.includes(flag)).map((flag) => [flag, true]);
    this.kept = new KeptCity(visit);
    this.ownCity = cityAround({ cityCode, companyGuid });
    this.paging = new Paging(visit, { request: (page) => this.request(page) });
    this.filter = new ListFilter(visit, {
      query: { tradeType, estateGuid, sort: SERVERS_ORDER, houseGuid, room, ...Object.fromEntries(flags) },
      write: createSearchObject,
      restart: this.paging.restart,
    });

    const buildFilters = async () => {
      const { cityCode, ...scope } = await this.ownCity;
      return getSellParams(cityCode, tradeType, false, tags, { scope });
    };
    void this.filter.load(buildFilters, (items) => presetValues(items, 'room', room));
    void this.paging.refresh();
  }

  /** A pull replaces the chosen sort. */
  readonly refresh = (): void => {
    this.filter.query.sort = this.tradeType === SALE ? NEWEST_FIRST : SERVERS_ORDER;
    void this.paging.pull();
  };

  private async request(page: PageRequest) {
    const [own, [, chosen]] = await Promise.all([this.ownCity, this.storedCity]);
    const place = 'companyGuid' in own ? own : { ...this.kept.place(), cityCode: chosen?.city_code };
    const query = { ...this.filter.query, ...page, ...place };
    const reply = await withLoading('加载中...', RealHouseService.listRealHouseV2(query), { visit: this.visit });
    if (!reply.data?.records) throw { code: 500, msg: '网络错误' };
    return reply;
  }
}
