import { makeObservable, observableRef, runInAction } from 'mobx';
import { log } from '#/core/log';
import type { Agent } from '#/core/records/agent';
import type { HouseSearchQuery } from '#/core/records/filters';
import type { RealHouse } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { EstateService } from '#/services/api/EstateService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { getRecommedAgent } from '#/services/scope';
import { ListFilter } from '#/ui/filter/ListFilter';
import { MOST_TAGS } from '#/ui/filter/offeredFilters';
import type { Presets } from '#/ui/filter/presets';
import { createSearchObject } from '#/ui/filter/writers';
import type { MixedRow } from '#/ui/list/doGroupList';
import { type PageRequest, Paging } from '#/ui/paging';
import { firstPageRows } from '../feedOrder';

const MOST_PINNED = 8;

interface Options {
  tradeType: number;
  /** What is chosen when the list opens. */
  opening: Presets;
  /** The estate's name by which it is searched. */
  text?: string;
  cityCode(): string | undefined;
  /** Whether a first page asks for the customer's agent before its houses. */
  asksAgent?(): boolean | Promise<boolean>;
  /** Whether the city's pinned houses lead it while it is whole. */
  hasPinned?: boolean;
  /** Where the agent stands among the rows; first by default. */
  agentRow?: 'afterPinned' | 'none';
  /** A row to lead a later page. */
  leadOf?(page: number): MixedRow | undefined;
  onPage?(page: number): void;
}

/**
 * What the lists of houses share: filters, pages, and the agent and pinned houses that lead the first one. Pinned houses
 * lead only the whole list of a city and a trade, in the server's own order.
 */
export class HouseList {
  recommendAgent?: Agent;
  readonly filter: ListFilter;
  readonly paging: Paging<RealHouse, MixedRow>;
  private houseTopList: RealHouse[] = [];
  private preparation?: Promise<unknown>;
  private newestFirstPage = 0;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly options: Options,
  ) {
    makeObservable(this, { recommendAgent: observableRef });
    this.paging = new Paging(visit, {
      request: (page) => this.request(page),
      arrange: (houses, page) => this.arrange(houses, page),
      onPage: (_, page) => options.onPage?.(page),
    });
    this.filter = new ListFilter(visit, {
      subject: () => ({ tradeType: options.tradeType, cityCode: options.cityCode() }),
      opening: withPromotions(options.opening),
      text: options.text,
      write: createSearchObject,
      restart: () => this.paging.restart(),
    });
  }

  /** Starts with empty rows. Every first page waits for the preparation, also that of a pull or a filter meanwhile. */
  begin(preparation: Promise<unknown>): void {
    this.preparation = preparation;
    this.paging.restart();
  }

  /** Searches for the name of this estate from now on; where it cannot be had, the list is whole. */
  async loadEstate(estateGuid: string): Promise<void> {
    const [error, reply] = await to(EstateService.getEstateById(estateGuid));
    if (error) log.info('The estate could not be loaded', error);
    this.filter.setText(reply?.data?.name ?? '');
  }

  private async loadHouseTopList(): Promise<void> {
    const request = RealHouseService.getHouseTopList({
      cityCode: this.options.cityCode(),
      tradeType: this.options.tradeType,
    });
    const answer = await this.visit.latest('pinned', to(request));
    if (!answer) return;
    const [error, reply] = answer;
    if (error) log.info('The pinned houses could not be loaded', error);
    else this.houseTopList = rowsOf(reply?.data).slice(0, MOST_PINNED);
  }

  /** District, agent and pinned houses are those of the city that is left. */
  leaveCity(): void {
    this.setAgent(undefined);
    this.houseTopList = [];
    this.filter.leaveCity();
  }

  /** Without an agent in the answer, the former one stays. */
  async loadAgent(): Promise<void> {
    const cityCode = this.options.cityCode();
    const [, agent] = (await this.visit.latest('agent', to(getRecommedAgent({ cityCode })))) ?? [];
    if (agent?.guid) this.setAgent(agent);
  }

  private setAgent(agent: Agent | undefined): void {
    runInAction(() => {
      this.recommendAgent = agent;
    });
  }

  private async request(page: PageRequest) {
    if (page.page === 1 && !(await this.prepareFirstPage())) return undefined;
    return RealHouseService.listRealHouseV2({ ...amongPromotions(this.filter.query), ...page });
  }

  /**
   * The agent comes first, since the houses are asked of her company. The pinned houses are as new as the page that they
   * lead. False when a newer load has taken over.
   */
  private async prepareFirstPage(): Promise<boolean> {
    const turn = ++this.newestFirstPage;
    const isWanted = () => turn === this.newestFirstPage && !this.visit.ended;
    await this.preparation;
    const pinned = this.options.hasPinned && !this.filter.isNarrowed && isWanted() && this.loadHouseTopList();
    if ((await this.options.asksAgent?.()) && isWanted()) await this.loadAgent();
    await pinned;
    return isWanted();
  }

  private arrange(houses: RealHouse[], page: number): MixedRow[] {
    const { agentRow, leadOf } = this.options;
    if (page > 1) {
      const lead = leadOf?.(page);
      return lead ? [lead, ...houses] : houses;
    }
    return firstPageRows<MixedRow, MixedRow, MixedRow>(houses, {
      agent: this.recommendAgent && agentRow !== 'none' ? { type: 'agent' } : undefined,
      pinned: this.filter.isNarrowed ? [] : this.houseTopList,
      pinnedFirst: agentRow === 'afterPinned',
    });
  }
}

/** More tags than the bar lets her choose stand for houses with any of these, which no entry of the bar can say. */
function withPromotions(opening: Presets): Presets {
  const isMany = (tags: unknown) => Array.isArray(tags) && tags.length > MOST_TAGS;
  const presets = Object.entries(opening).map(([name, { tags, ...others }]) => {
    return [name, { ...others, ...(isMany(tags) ? { promotions: tags } : tags !== undefined && { tags }) }];
  });
  return Object.fromEntries(presets);
}

/** What she chooses narrows the promotions: one of them, or another feature. */
function amongPromotions({ promotions, ...query }: HouseSearchQuery): HouseSearchQuery {
  if (!Array.isArray(promotions)) return query;
  const tags = Array.isArray(query.tags) ? query.tags : [];
  return { ...query, tags: tags.some((tag) => promotions.includes(tag)) ? tags : [...promotions, ...tags] };
}
