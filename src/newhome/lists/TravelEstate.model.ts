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
import { CHOSEN_CITY } from '#/services/place';
import { getNewEstateParams } from '#/ui/filter/builders';
import { ListFilter } from '#/ui/filter/ListFilter';
import { createNewEstateSearch, NO_UPPER_BOUND } from '#/ui/filter/writers';
import { Paging } from '#/ui/paging';
import { agentScope, presetOf, readListOptions } from './projectQuery';

export const TITLE = '旅居地产';
const ALL_CITIES = '';

export class TravelEstateModel {
  /** The marked card. A filter search leaves it marked, although it lists all cities again. */
  cityName?: string = undefined;
  searchKey = '';
  readonly cities: Loader<CityTrees>;
  readonly filter: ListFilter;
  readonly paging: Paging<NewEstate>;

  constructor(visit: ScreenVisit, params: RouteParams['travelEstate']) {
    const tag = [readListOptions(params.params)?.tag ?? ''];
    const opening = { sort: 3, cityCode: ALL_CITIES, tag, ...presetOf(params, NO_UPPER_BOUND) };
    this.cities = new Loader(visit, () => CommonService.getAllCityTree());
    this.paging = new Paging(visit, {
      request: (page) => {
        const query = { ...this.filter.query, ...page, ...agentScope(CHOSEN_CITY) };
        return withLoading('加载中...', NewEstateService.loadTravelEstateV2(query), { visit });
      },
    });
    this.filter = new ListFilter(visit, {
      query: { ...opening },
      write: (_, items) => createNewEstateSearch({ ...opening }, items),
      nameField: 'name',
      restart: this.paging.restart,
    });
    makeModel(this);

    void this.paging.refresh();
    void this.filter.load(() =>
      getNewEstateParams(ALL_CITIES).then((items) => items.filter(({ key }) => key !== 'region')),
    );
  }

  /** A tap on the city that is listed brings all cities back. */
  chooseCity({ city, cityCode }: City): void {
    const isListed = this.filter.query.cityCode === cityCode;
    this.cityName = isListed ? undefined : city;
    this.filter.query.cityCode = isListed ? ALL_CITIES : cityCode;
    void this.paging.restart();
  }

  type(text: string): void {
    this.searchKey = text;
  }

  searchFor(name: string): void {
    this.searchKey = name;
    this.filter.query.name = name;
    void this.paging.restart();
  }

  open({ guid }: NewEstate): void {
    push('newEstateDetail', { estateGuid: guid, cityCode: this.filter.query.cityCode });
  }
}
