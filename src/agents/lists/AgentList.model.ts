import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import type { SortOption } from '#/core/records/filters';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { chosenOption, type FilterItem } from '#/ui/filter/filterItem';
import { type PageRequest, type Paging, rowsOrNone } from '#/ui/paging';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';
import { pagingWithToast } from '../pagingWithToast';

const DEFAULT_SORT = 2;

export class AgentListModel {
  readonly chosen: FollowedCity;
  readonly paging: Paging<Agent>;
  searchItems = [sortItem([])];
  typed = '';
  /** The text last handed over with "搜索", so that every page belongs to the same search. */
  private name = '';
  private sort: number | string = '';

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['agentList'],
  ) {
    this.paging = pagingWithToast(visit, (page) => this.request(page));
    this.chosen = followChosenCity(visit, (_, previous) => (previous ? this.paging.restart() : this.loadSorts()));
    makeModel(this);
  }

  type(text: string): void {
    this.typed = text;
  }

  search(): void {
    this.name = this.typed.trim();
    if (this.chosen.city) this.paging.restart();
  }

  sortBy([item]: FilterItem[]): void {
    this.sort = chosenOption(item).key || 0;
    if (this.chosen.city) this.paging.restart();
  }

  private async loadSorts(): Promise<void> {
    const offer = AgentCustomerService.getAgentListSortParams().then(({ data }) => ({ data: data?.sort }));
    const options = await rowsOrNone(offer);
    if (!this.visit.ended) this.startWith(sortItem(options));
  }

  private startWith(item: FilterItem): void {
    this.searchItems = [item];
    this.sort = chosenOption(item).value === undefined ? '' : DEFAULT_SORT;
    this.paging.refresh();
  }

  private request(page: PageRequest) {
    const { isDepartment, departmentGuid = '' } = this.params;
    const query = { ...page, sort: this.sort };
    return isDepartment
      ? AgentCustomerService.loadShopAgent(this.params, { departmentGuid, ...query })
      : AgentCustomerService.getAgentList({ ...query, cityCode: this.chosen.city?.city_code, name: this.name });
  }
}

/** The default order stands first and is chosen; without one, none is. */
function sortItem(options: SortOption[]): FilterItem {
  const usual = options.find(({ value }) => Number(value) === DEFAULT_SORT);
  return {
    key: 'sort',
    name: '排序',
    title: '选择排序',
    type: 'single_choose',
    isCustom: true,
    visable: false,
    value: usual ?? {},
    selectedData: {},
    data: usual ? [usual, ...options.filter((option) => option !== usual)] : options,
  };
}
