/*
 * Feeds the list of agents, either of one shop or of the chosen city, with a sort order and a
 * search by name. The first known city starts the list: the sort options are loaded into the
 * filter, then the first page is requested. Later changes of city, order or name restart the
 * paging, and request() puts the query together from the filter and the city each time.
 */
import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import type { SortOption } from '#/core/records/filters';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { chosenOption, type FilterItem } from '#/ui/filter/filterItem';
import { ListFilter } from '#/ui/filter/ListFilter';
import type { PageRequest, Paging } from '#/ui/paging';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';
import { pagingWithToast } from '../pagingWithToast';

/**
 * Compared with an option's value, and then also used as that option's key.
 */
const DEFAULT_SORT = 2;

export class AgentListModel {
  readonly chosen: FollowedCity;
  readonly filter: ListFilter;
  readonly paging: Paging<Agent>;

  constructor(
    visit: ScreenVisit,
    private readonly params: RouteParams['agentList'],
  ) {
    this.paging = pagingWithToast(visit, (page) => this.request(page));
    this.filter = new ListFilter(visit, {
      subject: () => ({ sort: 0 }),
      opening: { 排序: { sort: '' } },
      // A chosen option without a key is sent as 0.
      write: ([sort]) => (sort ? { sort: chosenOption(sort).key || 0 } : {}),
      nameField: 'name',
      // Before a city is known there is nothing to restart; start() will make the first request.
      restart: () => this.chosen.city && this.paging.restart(),
    });
    // No previous city means that this is the first one. Paging and filter are assigned above
    // because start() uses both.
    this.chosen = followChosenCity(visit, (_, previous) => (previous ? this.paging.restart() : this.start()));
    makeModel(this);
  }

  /** The first page asks for the default order, which only the bar knows. */
  private async start(): Promise<void> {
    // Awaited so that the default order is already in the filter's query when the first page is
    // requested.
    await this.filter.load(async () => {
      const { data } = await AgentCustomerService.getAgentListSortParams();
      return [sortItem(rowsOf(data?.sort), !this.paging.isLoaded)];
    });
    this.paging.refresh();
  }

  private request(page: PageRequest) {
    const { isDepartment, departmentGuid = '' } = this.params;
    // The name is split off because the city's list alone takes it; a shop's agents are requested
    // without it.
    const { name, ...order } = this.filter.query;
    const query = { ...order, ...page };
    return isDepartment
      ? AgentCustomerService.loadShopAgent(this.params, { departmentGuid, ...query })
      : AgentCustomerService.getAgentList({ cityCode: this.chosen.city?.city_code, name, ...query });
  }
}

/** The default order stands first, and is chosen when the list opens. It is asked for by its value, others by their key. */
function sortItem(options: SortOption[], isFirst: boolean): FilterItem {
  const found = options.find(({ value }) => Number(value) === DEFAULT_SORT);
  // A copy with its key replaced. From values 1 and 2 with keys "a" and "b", the second becomes
  // key "2" and moves to the front, so `write` sends "2".
  const usual = found && { ...found, key: String(DEFAULT_SORT) };
  // Without a default among the options they keep their order and nothing is preselected. The
  // filter compares with `found`, as `usual` is a new object and would match none of them.
  return {
    key: 'sort',
    name: '排序',
    title: '选择排序',
    type: 'single_choose',
    value: (isFirst && usual) || {},
    data: usual ? [usual, ...options.filter((option) => option !== found)] : options,
  };
}
