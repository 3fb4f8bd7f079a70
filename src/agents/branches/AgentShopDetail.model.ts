/*
 * Loads what a shop's page shows: service figures, main estates, agents and a paged list of deals,
 * all asked for with the shop record the page was opened with. The deals wait for a timer, which
 * also lifts the placeholder. The two open methods pass the shop's department and place on to the
 * full lists.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Agent, Department } from '#/core/records/agent';
import type { DealNews, MainEstateHouse } from '#/core/records/house';
import type { PagedRecords } from '#/core/records/paging';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { placeFields } from '#/services/place';
import { getServiceCommitmentConfig } from '#/services/text/companyTexts';
import { Paging } from '#/ui/paging';

const PLACEHOLDER_MS = 1000;

export class AgentShopDetailModel {
  start = false;
  readonly promiseList = getServiceCommitmentConfig().data;
  readonly service: Loader<Department>;
  readonly estates: Loader<MainEstateHouse[][]>;
  readonly agents: Loader<PagedRecords<Agent>>;
  readonly deals: Paging<DealNews>;

  constructor(
    visit: ScreenVisit,
    readonly shop: Agent,
  ) {
    const { departmentGuid } = shop;
    const ages = { ages: 'slowly' } as const;
    // Shared base of the list queries; it is spread into a new object for each request, so no call
    // can alter another's query.
    const firstTen = { departmentGuid, page: 1, itemsPerPage: 10 };
    this.service = new Loader(
      visit,
      () => AgentCustomerService.loadShopServiceInfo(shop, { guid: departmentGuid }),
      ages,
    );
    this.estates = new Loader(visit, () => AgentCustomerService.loadMainEstate(shop, { ...firstTen }), ages);
    this.agents = new Loader(visit, () => AgentCustomerService.loadShopAgent(shop, { ...firstTen }), ages);
    this.deals = new Paging(visit, {
      request: (page) => {
        // The page's own fields come last and win: asking for page 3 replaces the 1 from firstTen.
        const request = AgentCustomerService.loadDeal(shop, { ...firstTen, ...page });
        // The first page goes out without the loading notice; later pages are wrapped in it.
        return page.page === 1 ? request : withLoading('加载中...', request, { visit });
      },
    });
    makeModel(this);
    visit.after(PLACEHOLDER_MS, this.reveal);
  }

  openEstates(): void {
    push('mainHouseList', { departmentGuid: this.shop.departmentGuid, ...placeFields(this.shop) });
  }

  openAgents(): void {
    const { departmentGuid, departmentName } = this.shop;
    // Opens the list only when both guid and name are known.
    if (departmentGuid && departmentName)
      push('agentList', { isDepartment: true, departmentGuid, departmentName, ...placeFields(this.shop) });
  }

  /**
   * Ends the placeholder and asks for the first deals, so no deal is requested before the delay
   * has passed.
   */
  private reveal(): void {
    this.start = true;
    this.deals.refresh();
  }
}
