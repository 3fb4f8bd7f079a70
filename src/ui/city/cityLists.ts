import { isRecord } from '#/core/isRecord';
import { readJson } from '#/core/readJson';
import type { City, CityGroup, CompanyBrandConfig } from '#/core/records/city';
import { rowsOf } from '#/core/rows';
import { Constants } from '#/core/settings/Constants';
import { getCompanyConfig } from '#/core/settings/editions';
import { getItem, removeItem, setItem } from '#/core/storedItems';
import { to } from '#/core/to';
import { AccountService } from '#/services/api/AccountService';
import { CommonService } from '#/services/api/CommonService';

const DAY_MS = 86_400_000;

export interface CityLists {
  citys: CityGroup[];
  hot: City[];
}

/** The cities that the customer can choose: those of all companies, or of the edition's own. */
export function getCityLists(): Promise<CityLists> {
  const { companyGuid } = getCompanyConfig();
  return companyGuid ? getCompanyCitys(companyGuid) : getCityTree();
}

/** All cities by their initial, and the hot ones. They are downloaded once a day. */
async function getCityTree(): Promise<CityLists> {
  const [, cache] = await to(getItem<CityLists & { date?: number }>(Constants.GET_ALL_CITY));
  const cached = listsOf(cache?.citys, cache?.hot);
  if (cached.citys.length > 0 && Number(cache?.date) > Date.now()) return cached;

  const { data } = await CommonService.getAllCityTree();
  const lists = listsOf(data?.cityTree, data?.popularCityTree);
  if (lists.citys.length === 0) return lists;
  setItem(Constants.GET_ALL_CITY, { ...lists, date: new Date().setHours(0, 0, 0, 0) + DAY_MS - 1 });
  removeItem(Constants.SET_ADDRESS_DATA);
  return lists;
}

function listsOf(groups: CityGroup[] | undefined, hot: City[] | undefined): CityLists {
  return { citys: rowsOf(groups).filter(({ cities }) => rowsOf(cities).length > 0), hot: rowsOf(hot) };
}

/** The cities of an edition's own company, as one group without a letter. */
async function getCompanyCitys(companyGuid: string): Promise<CityLists> {
  const { data } = await AccountService.getCompanyConfig({ companyGuid });
  return { citys: [{ pinYin: '', cities: citiesOfCompany(data) }], hot: [] };
}

/** None when the company names no cities or their text cannot be read. */
export function citiesOfCompany(config: CompanyBrandConfig | undefined): City[] {
  const cities = readJson(config?.citys);
  return Array.isArray(cities) ? cities.filter((city) => isRecord(city) && city.cityCode) : [];
}
