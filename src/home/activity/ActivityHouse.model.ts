/*
 * Lists the houses of a promotion under three tabs and connects the reader with the agent of a
 * house. The tab supplies the request, and the page adds its kept place and weight types to it.
 * The first request waits until the kept city is read; after that, choosing a tab restarts the
 * list. Both ways to an agent share one path, which finds the agent and then runs the action
 * given.
 */
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { HouseSearchQuery } from '#/core/records/filters';
import type { RealHouse } from '#/core/records/house';
import { SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { PageData } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showInfo } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { afterLogin } from '#/services/loginGuard';
import { callMerchant } from '#/services/phone';
import { getAppConfig } from '#/services/text/companyTexts';
import { KeptCity } from '#/ui/city/KeptCity';
import { askDiscount } from '#/ui/house/askDiscount';
import { type PageRequest, Paging } from '#/ui/paging';
import { readTags } from '#/ui/row/tags';

interface ActivityTab {
  title: string;
  icon: string;
  ask(query: HouseSearchQuery): Promise<{ data?: PageData<RealHouse> }>;
}

/**
 * The first two requests are bare references called as `ask` of the tab, so they must not count on
 * `this` being the service. The third wraps its call to add the tag.
 */
export const ACTIVITY_TABS = [
  { title: '热销好盘', icon: 'hot', ask: RealHouseService.getHotEstate },
  { title: '低首付盘', icon: 'sale', ask: RealHouseService.getLowDownPaymentHouse },
  { title: 'VR看房', icon: 'vr', ask: (query) => RealHouseService.listRealHouseV2({ ...query, tags: ['VR'] }) },
] as const satisfies ActivityTab[];

/** The houses of a promotion, and the two ways to reach the agent of each. */
export class ActivityHouseModel {
  current: ActivityTab = ACTIVITY_TABS[0];
  /** Only the first page is ever shown. */
  readonly paging: Paging<RealHouse>;
  private readonly kept: KeptCity;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['activityHouse'],
  ) {
    // `askFor` reads the current tab when it is called, so one Paging serves all the tabs.
    this.paging = new Paging(visit, { itemsPerPage: 30, request: (page) => this.askFor(page) });
    this.kept = new KeptCity();
    makeModel(this);
    // An earlier start would ask before the kept place is known. If the page has been left in the
    // meantime, nothing is asked.
    this.kept.isRead.then<unknown>(() => visit.ended || this.paging.restart());
  }

  /**
   * Without an index this looks up -1, which an array does not have, so the result is undefined
   * rather than the first picture.
   */
  get headerPicture(): string | undefined {
    return getAppConfig()?.[this.params.index ?? -1]?.priceImg;
  }

  /**
   * The tab has to change before the restart, because the new request is built from `current`.
   * Choosing the same tab again keeps the rows and sends nothing.
   */
  chooseTab(tab: ActivityTab): void {
    if (tab === this.current) return;
    this.current = tab;
    this.paging.restart();
  }

  showMore(): void {
    const defaultTags = [...Constants.GOOD_ROOM_TAG];
    afterLogin(() => push('rentHouseList', { title: 'vu好房', defaultTags, tradeType: SALE, showLive: true }));
  }

  /**
   * Login comes first, so the agent is not looked up for a guest. The first tag of the house names
   * the promotion to ask about, or an empty text if it has none.
   */
  consultOnline(house: RealHouse): void {
    afterLogin(() =>
      this.withAgentOf(house, (agent) => askDiscount(this.visit, agent, house, readTags(house.tag)[0] ?? '')),
    );
  }

  /**
   * Unlike the online way, this one does not go through the login.
   */
  consultByPhone(house: RealHouse): void {
    this.withAgentOf(house, callMerchant);
  }

  private askFor(page: PageRequest) {
    const query = { ...page, ...this.kept.place(), weightsType: this.params.weightsType };
    return withLoading('加载中···', this.current.ask(query), { seconds: 999, visit: this.visit });
  }

  private withAgentOf(house: RealHouse, action: (agent: Agent) => Promise<void>): void {
    // Both ways use the one key. The callback also awaits the action, so its promise covers the
    // whole consultation and not just the search for the agent.
    this.visit.once('consult', async () => {
      const request = AgentCustomerService.getGoodRoomAgent(house, { houseGuid: house.guid });
      // `to` returns a failure as a value, so a failed request and a reply without an agent end in
      // the same notice below: the message of the error if there is one, otherwise the default
      // text.
      const [error, reply] = await to(withLoading('加载中...', request, { seconds: 999, visit: this.visit }));
      // The page may have been left during the request; then neither the action nor the notice
      // should follow.
      if (this.visit.ended) return;
      if (reply?.data?.guid) await action(reply.data);
      else showInfo(error?.msg || '暂无经纪人!', 1.5);
    });
  }
}
