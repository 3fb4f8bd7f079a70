/*
 * Pages through the houses of one estate, for sale or for rent, under a filter that starts with
 * the features and rooms the route asks for. The filter's query is merged into each page request,
 * and the filter is given the paging's restart. The city is the route's own, else the kept one,
 * which has to be read before anything is asked for.
 */
import * as read from '#/core/readers';
import type { Agent } from '#/core/records/agent';
import type { Located } from '#/core/records/city';
import { type RealHouse, SALE } from '#/core/records/house';
import type { EstateHousesParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { RealHouseService } from '#/services/api/RealHouseService';
import { HerAgents } from '#/services/herAgents';
import { KeptCity } from '#/ui/city/KeptCity';
import { getSellParams } from '#/ui/filter/builders';
import { ListFilter } from '#/ui/filter/ListFilter';
import type { Presets } from '#/ui/filter/presets';
import { createSearchObject } from '#/ui/filter/writers';
import { type PageRequest, Paging } from '#/ui/paging';

/** The features that a list for sale asks for from its first request on. For rent they only mark the filter. */
const SALE_FLAGS = { existVr: 'VR', quickSale: '急售' };

export class EstateHouseListModel {
  readonly filter: ListFilter;
  readonly paging: Paging<RealHouse>;
  private readonly kept = new KeptCity();
  private readonly hers: HerAgents;

  constructor(
    private readonly visit: ScreenVisit,
    tradeType: number,
    private readonly params: EstateHousesParams,
  ) {
    const { estateGuid = '', houseGuid = '', ...presets } = params;
    this.hers = new HerAgents(visit, params.appointAgent);
    const room = read.list(read.number)(presets.room) ?? [];
    const tags = read.list(read.text)(presets.defaultTags) ?? [];
    // A sale with the tags ['existVr'] gives { VR: { existVr: true } }. For rent nothing passes,
    // and the tags go to getSellParams alone.
    const asked = Object.entries(SALE_FLAGS).filter(([flag]) => tradeType === SALE && tags.includes(flag));
    const flags: Presets = Object.fromEntries(asked.map(([flag, name]) => [name, { [flag]: true }]));
    // The paging comes first because the filter takes its restart at once. The request reads
    // this.filter only when it runs, so both must be set before the refresh below.
    this.paging = new Paging(visit, { request: (page) => this.request(page) });
    this.filter = new ListFilter(visit, {
      subject: () => ({ tradeType, estateGuid, houseGuid, sort: 0, ...this.place() }),
      text: params.searchKey,
      opening: { 户型: { room }, ...flags },
      write: createSearchObject,
      restart: this.paging.restart,
    });

    // The options are built with the city's code, hence the wait for the kept city. The list
    // doesn't wait for these options, which is why its first query relies on the flags above.
    void this.filter.load(async () => {
      await this.kept.isRead;
      return getSellParams(this.place().cityCode, tradeType, false, tags);
    });
    void this.paging.refresh();
  }

  /** Whom the house's page has shown, else whom she came with. */
  get agent(): Agent | undefined {
    return this.params.agent ?? this.hers.companionFor(this.params) ?? undefined;
  }

  /** The estate's own city. */
  private place(): Located {
    const { cityCode } = this.params;
    return cityCode ? { cityCode } : this.kept.place();
  }

  private async request(page: PageRequest) {
    await this.kept.isRead;
    // The page's fields are spread last, so they win over fields of the same name in the filter's
    // query.
    const query = { ...this.filter.query, ...page };
    const reply = await withLoading('加载中...', RealHouseService.listRealHouseV2(query), { visit: this.visit });
    // A reply without records counts as a failure, not as the end of the list. An empty array
    // passes, since it is truthy.
    if (!reply.data?.records) throw { code: 500, msg: '网络错误' };
    return reply;
  }
}
