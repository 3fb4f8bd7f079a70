import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { isLoggedIn } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { RealHouse } from '#/core/records/house';
import { RENT, SALE } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { SessionStorage } from '#/core/session/SessionStorage';
import { to } from '#/core/to';
import { RealHouseService } from '#/services/api/RealHouseService';
import { getRecommedAgent } from '#/services/scope';
import { Paging } from '#/ui/paging';
import { estatePages, type FeedRow, housePages, recommendationPages } from './feedPages';

const NEW_HOMES = 3;
/** For top houses the number of new homes means sale and rent together. */
const BOTH_TRADES = 3;
const MOST_TOP_HOUSES = 8;

/** `value` is the trade type of the tab's requests and of its search page. */
export const feedTabs = [
  { name: '推荐', value: SALE, key: 0 },
  { name: '二手房', value: SALE, key: 1 },
  { name: '新房', value: NEW_HOMES, key: 2 },
  { name: '租房', value: RENT, key: 3 },
] as const;

export type FeedTab = (typeof feedTabs)[number];

type FeedPaging = Pick<
  Paging<unknown, FeedRow>,
  'rows' | 'noMore' | 'hasFailed' | 'isLoading' | 'loadMore' | 'retry' | 'reload' | 'clear'
>;

/** The two columns of the home tab. Every refresh makes a new loader, so an earlier one's answer shows nowhere. */
export class HomeFeed {
  tab: FeedTab = feedTabs[0];
  cityCode?: string;
  recommendAgent?: Agent;
  houseTopList: RealHouse[] = [];
  private paging?: FeedPaging;
  private areTopHousesMissing = false;

  /** `onCustomer` is told whenever a tab of houses is loaded for somebody who has logged in. */
  constructor(
    private readonly visit: ScreenVisit,
    private readonly onCustomer: () => void,
  ) {
    makeModel(this);
    visit.onLateReturn(this.catchUp);
  }

  get data(): FeedRow[] {
    return this.paging?.rows ?? [];
  }

  get noMore(): boolean {
    return Boolean(this.paging?.noMore);
  }

  /** Asks for a page that has failed again. */
  get retry(): (() => Promise<void>) | undefined {
    return this.paging?.hasFailed ? this.paging.retry : undefined;
  }

  /** Drops all that belongs to the city before, answers on their way included. Nothing is asked yet. */
  moveTo(cityCode: string): void {
    this.cityCode = cityCode;
    this.houseTopList = [];
    this.visit.forget('tab');
    this.visit.forget('topHouses');
    this.clear();
  }

  async loadHouseTopList(tradeType: number = BOTH_TRADES): Promise<void> {
    if (!this.cityCode) return;
    const request = RealHouseService.getHouseTopList({ cityCode: this.cityCode, tradeType });
    const answer = await this.visit.latest('topHouses', to(request));
    if (!answer) return;
    const [error, reply] = answer;
    if (error) log.info('The top houses could not be loaded', error);
    runInAction(() => {
      if (!error) this.houseTopList = rowsOf(reply.data).slice(0, MOST_TOP_HOUSES);
      this.areTopHousesMissing = Boolean(error);
    });
  }

  async repeatFailedTopHouses(): Promise<void> {
    if (this.areTopHousesMissing) await this.loadTopHousesOfTab();
  }

  async handleTabNav(tab: FeedTab): Promise<void> {
    if (tab === this.tab) return;
    this.tab = tab;
    this.clear();
    const isWanted = await this.visit.latest(
      'tab',
      this.loadTopHousesOfTab().then(() => true),
    );
    if (isWanted) await this.onRefresh();
  }

  /** Empties the feed, then loads the customer's agent and the first page of the selected tab. */
  async onRefresh(): Promise<void> {
    if (!this.cityCode) return;
    this.clear();
    const answer = await this.visit.latest('agent', to(this.loadAgent()));
    if (answer) await this.loadFirstPage(answer[1]);
  }

  /** Loads all that she has read again, once she has logged in or has another agent. She keeps her place. */
  async renew(): Promise<void> {
    const { paging } = this;
    if (!paging || this.data.length === 0) return this.onRefresh();
    const answer = await this.visit.latest('agent', to(this.loadAgent()));
    if (!answer) return;
    this.recommendAgent = answer[1];
    await paging.reload();
  }

  async loadMore(): Promise<void> {
    await this.paging?.loadMore();
  }

  private clear(): void {
    this.visit.forget('agent');
    // A dropped loader that has failed would go on trying.
    this.paging?.clear();
    this.paging = undefined;
    this.recommendAgent = undefined;
  }

  /** The customer keeps her place, and finds today's prices there. */
  private async catchUp(): Promise<void> {
    const { paging } = this;
    if (!paging || paging.isLoading || this.data.length === 0) return;
    await this.loadTopHousesOfTab();
    if (paging === this.paging) await paging.reload();
  }

  private async loadTopHousesOfTab(): Promise<void> {
    const { key, value } = this.tab;
    if (value !== NEW_HOMES) await this.loadHouseTopList(key === 0 ? BOTH_TRADES : value);
  }

  private async loadAgent(): Promise<Agent | undefined> {
    if (this.tab.value !== NEW_HOMES) {
      const [, token] = await to(SessionStorage.getAccessToken());
      if (!token) return undefined;
      this.onCustomer();
    }
    return isLoggedIn() ? getRecommedAgent({ cityCode: this.cityCode }) : undefined;
  }

  private loadFirstPage(agent: Agent | undefined): Promise<void> {
    const { key, value } = this.tab;
    this.recommendAgent = agent;
    const houses = () => (key === 0 ? recommendationPages(this) : housePages(this, value));
    const paging =
      value === NEW_HOMES
        ? new Paging(this.visit, { ...estatePages(this), ages: false })
        : new Paging(this.visit, { ...houses(), ages: false });
    this.paging = paging;
    return paging.refresh();
  }
}
