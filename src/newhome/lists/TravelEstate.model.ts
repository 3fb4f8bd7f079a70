/*
 * Lists holiday projects for one city or for all, with a tree of cities to choose from. The chosen
 * city is not part of the filter bar's choices: the filter's subject reads it whenever a query is
 * built, so changing it and restarting the paging is enough, and a search keeps it. City tree,
 * filter items and first page load independently of each other.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { City, CityTrees } from '#/core/records/city';
import type { NewEstate } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { CommonService } from '#/services/api/CommonService';
import { NewEstateService } from '#/services/api/NewEstateService';
import { companion } from '#/services/herAgents';
import { CHOSEN_CITY } from '#/services/place';
import { getNewEstateParams } from '#/ui/filter/builders';
import { ListFilter } from '#/ui/filter/ListFilter';
import { createNewEstateSearch, NO_UPPER_BOUND } from '#/ui/filter/writers';
import { Paging } from '#/ui/paging';
import { agentScope, presetOf, readListOptions } from './projectQuery';

export const TITLE = '旅居地产';
const ALL_CITIES = '';

export class TravelEstateModel {
  /** The city that is listed; without one, all are. */
  city?: City;
  readonly cities: Loader<CityTrees>;
  readonly filter: ListFilter;
  readonly paging: Paging<NewEstate>;

  constructor(visit: ScreenVisit, params: RouteParams['travelEstate']) {
    const tag = readListOptions(params.params)?.tag;
    const { preset, bounds } = presetOf(params, NO_UPPER_BOUND);
    this.cities = new Loader(visit, () => CommonService.getAllCityTree());
    this.paging = new Paging(visit, {
      request: (page) => {
        const request = NewEstateService.loadTravelEstateV2({ ...this.filter.query, ...page });
        return withLoading('加载中...', request, { visit });
      },
    });
    // A later entry replaces an earlier one of the same label, so a preset named 排序 would take the
    // place of the default sort 3.
    this.filter = new ListFilter(visit, {
      subject: () => ({
        cityCode: this.city?.cityCode ?? ALL_CITIES,
        tag: [''],
        ...bounds,
        ...agentScope(CHOSEN_CITY),
      }),
      opening: { 排序: { sort: 3 }, ...(tag && { [tag]: { tag: [tag] } }), ...preset },
      write: createNewEstateSearch,
      nameField: 'name',
      restart: this.paging.restart,
    });
    makeModel(this);

    void this.paging.refresh();
    // The region item is taken out, which leaves the place to the city cards.
    void this.filter.load(() =>
      getNewEstateParams(ALL_CITIES).then((items) => items.filter(({ key }) => key !== 'region')),
    );
  }

  /** A tap on the city that is listed brings all cities back. */
  chooseCity(city: City): void {
    // Set before the restart, whose request reads it. Tapping emei lists emei, and tapping it
    // again leaves undefined, hence all cities.
    this.city = city.cityCode === this.city?.cityCode ? undefined : city;
    void this.paging.restart();
  }

  open({ guid, cityCode }: NewEstate): void {
    // A project without a city code of its own opens under the listed city, if there is one.
    push('newEstateDetail', { estateGuid: guid, cityCode: cityCode ?? this.city?.cityCode, ...companion() });
  }
}
