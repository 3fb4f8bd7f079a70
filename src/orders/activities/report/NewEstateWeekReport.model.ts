import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { HouseSearchQuery } from '#/core/records/filters';
import type { NewEstate } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { NewEstateService } from '#/services/api/NewEstateService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { showActionSheet } from '#/ui/sheet/showActionSheet';

interface City {
  city?: string;
  cityCode?: string;
}

const HOT_CITIES = [
  { city: '重庆市', cityCode: '156500000' },
  { city: '峨眉山市', cityCode: '156511181' },
  { city: '乐山市', cityCode: '156511100' },
  { city: '眉山市', cityCode: '156511700' },
  { city: '成都市', cityCode: '156510100' },
];

/** `more` is what the full list is opened with. */
const SECTIONS = [
  {
    title: '活动楼盘',
    request: (query: HouseSearchQuery) => NewEstateService.getNewEstatePageV2({ ...query, activityEstate: true }),
    more: { activityEstate: true },
  },
  {
    title: '新上楼盘',
    request: (query: HouseSearchQuery) => NewEstateService.getNewEstatePageV2({ ...query, sort: 4, firstTime: 3 }),
    more: { labelKey: 'sort', labelName: '最近开盘', labelValue: '4', firstTime: 3 },
  },
  {
    title: '活跃楼盘',
    request: (query: HouseSearchQuery) => NewEstateService.getHotSale({ ...query, limit: 10 }),
    more: { type: 1 },
  },
];

export interface ReportSection {
  title: string;
  projects: NewEstate[];
  fullList: RouteParams['newEstateList'];
}

export class NewEstateWeekReportModel {
  location: City = {};
  /** Those that have projects. */
  readonly sections: Loader<ReportSection[]>;

  constructor(visit: ScreenVisit) {
    this.sections = new Loader(visit, () => requestSections(this.location), { lazy: true });
    makeModel(this);
    getChooseCityInfo().then(({ city, city_code }) => this.show({ city, cityCode: city_code }));
  }

  pickCity(): void {
    const names = HOT_CITIES.map(({ city }) => city);
    showActionSheet(names, '请选择热门城市', (_, place) => this.show(HOT_CITIES[place] ?? {}));
  }

  private show(city: City): void {
    if (city.cityCode === this.location.cityCode) return;
    this.location = city;
    this.sections.restart();
  }
}

async function requestSections({ cityCode }: City) {
  const query = { page: 1, itemsPerPage: 10, sellState: [1, 2], cityCode };
  const sections = await Promise.all(
    SECTIONS.map(async ({ title, request, more }) => ({
      title,
      projects: rowsOf((await request(query)).data),
      fullList: { params: { title, ...more } },
    })),
  );
  return { data: sections.filter(({ projects }) => projects.length > 0) };
}
