import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Agent, Department } from '#/core/records/agent';
import type { DealNews, MainEstateHouse } from '#/core/records/house';
import type { PagedRecords } from '#/core/records/paging';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { getChooseCityInfo } from '#/services/chosenCity';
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
  private cityCode = '';

  constructor(
    private readonly visit: ScreenVisit,
    readonly shop: Agent,
  ) {
    const { departmentGuid } = shop;
    const firstTen = () => ({ departmentGuid, page: 1, itemsPerPage: 10, cityCode: this.cityCode });
    const lazy = { lazy: true };
    this.service = new Loader(
      visit,
      () => AgentCustomerService.loadShopServiceInfo({ guid: departmentGuid, cityCode: this.cityCode }),
      lazy,
    );
    this.estates = new Loader(visit, () => AgentCustomerService.loadMainEstate(firstTen()), lazy);
    this.agents = new Loader(visit, () => AgentCustomerService.loadShopAgent(firstTen()), lazy);
    this.deals = new Paging(visit, {
      request: (page) => {
        const request = AgentCustomerService.loadDeal({ ...firstTen(), ...page });
        return page.page === 1 ? request : withLoading('加载中...', request, { visit });
      },
    });
    makeModel(this);
    getChooseCityInfo().then(({ city_code }) => this.load(city_code));
  }

  openEstates(): void {
    push('mainHouseList', { departmentGuid: this.shop.departmentGuid });
  }

  openAgents(): void {
    const { departmentGuid, departmentName } = this.shop;
    if (departmentGuid && departmentName) push('agentList', { isDepartment: true, departmentGuid, departmentName });
  }

  private load(cityCode: string): void {
    this.cityCode = cityCode;
    for (const section of [this.service, this.estates, this.agents]) section.reload();
    this.visit.after(PLACEHOLDER_MS, this.reveal);
  }

  private reveal(): void {
    this.start = true;
    this.deals.refresh();
  }
}
