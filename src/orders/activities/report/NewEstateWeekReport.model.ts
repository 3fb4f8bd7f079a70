/*
 * Loads the projects of a city in three themed sections and lets the customer change the city. The
 * constructor looks up the chosen city and hands it to `show`, which stores it and restarts the
 * loader; a pick from the sheet takes the same path. The loader's request reads `location` when it
 * runs, so the city must be stored before the restart. Each section also carries the parameters
 * for opening its full list in the same city.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { City } from '#/core/records/city';
import type { HouseSearchQuery } from '#/core/records/filters';
import type { NewEstate } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { NewEstateService } from '#/services/api/NewEstateService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { getCityLists } from '#/ui/city/cityLists';
import { submit } from '#/ui/form/submit';
import { showActionSheet } from '#/ui/sheet/showActionSheet';

type ReportCity = Partial<Pick<City, 'city' | 'cityCode'>>;

/** `more` is what the full list is opened with. */
const SECTIONS = [
  {
    title: '活动楼盘',
    request: (query: HouseSearchQuery) => NewEstateService.getNewEstatePageV2({ ...query, activityEstate: true }),
    more: { params: { title: '活动楼盘', activityEstate: true } },
  },
  {
    title: '新上楼盘',
    request: (query: HouseSearchQuery) => NewEstateService.getNewEstatePageV2({ ...query, sort: 4, firstTime: 3 }),
    more: { params: { title: '新上楼盘' }, labelKey: 'sort', labelName: '最近开盘', labelValue: '4', firstTime: 3 },
  },
  {
    title: '活跃楼盘',
    request: (query: HouseSearchQuery) => NewEstateService.getHotSale({ ...query, limit: 10 }),
    more: { params: { title: '活跃楼盘', type: 1 } },
  },
];

export interface ReportSection {
  title: string;
  projects: NewEstate[];
  fullList: RouteParams['newEstateList'];
}

export class NewEstateWeekReportModel {
  location: ReportCity = {};
  /** Those that have projects. */
  readonly sections: Loader<ReportSection[]>;

  constructor(private readonly visit: ScreenVisit) {
    this.sections = new Loader(visit, () => requestSections(this.location), { lazy: true, ages: 'slowly' });
    makeModel(this);
    getChooseCityInfo().then(({ city, city_code }) => this.show({ city, cityCode: city_code }));
  }

  pickCity(): Promise<void> {
    // The work is keyed by 'cities' on the visit, as the list must be fetched before the sheet can
    // open.
    return this.visit.once('cities', async () => {
      // Popular cities are offered if there are any, otherwise the cities of all groups in one
      // flat list.
      const served = getCityLists().then(({ hot, citys }) => ({
        data: hot[0] ? hot : citys.flatMap(({ cities }) => rowsOf(cities)),
      }));
      const cities = (await submit('加载中···', served, { visit: this.visit }))?.data ?? [];
      // The customer may have left while the cities were loading, and the sheet must not open over
      // another page.
      if (cities.length === 0 || !this.visit.isFront) return;
      const names = cities.map(({ city }) => city);
      // The sheet answers with a position, so `names` must keep the order of `cities`.
      showActionSheet(names, '请选择热门城市', (_, place) => this.show(cities[place] ?? {}));
    });
  }

  private show(city: ReportCity): void {
    // Picking the city already shown keeps the loaded sections and sends nothing.
    if (city.cityCode === this.location.cityCode) return;
    this.location = city;
    this.sections.restart();
  }
}

/**
 * Asks for the three sections side by side and keeps the order of SECTIONS, whichever answers
 * first. Promise.all rejects as soon as one request fails, so there is no report with a part
 * missing. Sections without projects are filtered out, and the result may be an empty array.
 */
async function requestSections({ cityCode }: ReportCity) {
  const query = { page: 1, itemsPerPage: 10, sellState: [1, 2], cityCode };
  const sections = await Promise.all(
    SECTIONS.map(async ({ title, request, more }) => ({
      title,
      projects: rowsOf((await request(query)).data),
      fullList: { ...more, cityCode },
    })),
  );
  return { data: sections.filter(({ projects }) => projects.length > 0) };
}
