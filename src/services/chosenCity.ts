import { isRecord } from '#/core/isRecord';
import { log } from '#/core/log';
import { nimStore } from '#/core/nimStore';
import type { ChosenCity, CityCompany, CompanyScope } from '#/core/records/city';
import { Constants } from '#/core/settings/Constants';
import { getCompanyConfig } from '#/core/settings/editions';
import { getItem } from '#/core/storedItems';
import { to } from '#/core/to';

/** The city that the customer picked; until then, and when the store cannot be read, the default one. */
export async function getChooseCityInfo(): Promise<ChosenCity> {
  return (await readChosenCity()) ?? defaultCity();
}

/** The same for a form that must not guess: nothing when the store cannot be read. */
export async function readChosenCity(): Promise<ChosenCity | undefined> {
  const [error, stored] = await to(getItem(Constants.CHOOSELOCATION));
  if (error) log.warn('The chosen city could not be read', error);
  else if (!stored) return defaultCity();
  return isCity(stored) ? stored : undefined;
}

/** The company that requests are about; empty while none is known. An edition with its own company never leaves it. */
export function getCityCompany(): CityCompany {
  const { companyGuid } = getCompanyConfig();
  const company = nimStore.cityCompany ?? {};
  return companyGuid ? { ...company, companyGuid, headCompanyGuid: companyGuid } : company;
}

/** Where to ask for what lies around a house or an estate: its own city, which need not be the chosen one. */
export async function cityAround({ cityCode, companyGuid }: { cityCode?: string } & CompanyScope = {}) {
  const { city_code: chosen } = await getChooseCityInfo();
  return cityCode && cityCode !== chosen ? { cityCode, companyGuid } : { cityCode: chosen };
}

/** Writes the scope of a company into the parameters of a request, unless they name one or none is known. */
export function setCompanyGuid(params: CompanyScope, company: CompanyScope = getCityCompany()): void {
  if (params.companyGuid || !('companyGuid' in company)) return;
  params.companyGuid = company.companyGuid || '';
  params.headCompanyGuid = company.headCompanyGuid || '';
  params.parentCompanyGuid = company.headCompanyGuid || '';
}

/** Whether a house, agent or shop belongs to the head company of the chosen city. Two unknown ones are the same. */
export function isSameCompany(record: { headCompanyGuid?: string } | null | undefined): boolean {
  return (record?.headCompanyGuid ?? undefined) === (getCityCompany().headCompanyGuid ?? undefined);
}

/** Whether the brokerage itself serves the chosen city, and not a partner. */
export function isLS(): boolean {
  return getCityCompany().headCompanyGuid === Constants.HEADER_COMPANY_GUID;
}

function defaultCity(): ChosenCity {
  return {
    city_code: Constants.DEFAULT_CITY_CODE,
    city: Constants.DEFAULT_CITY_NAME,
    lat: Constants.DEFAULT_CITY_LAT,
    lng: Constants.DEFAULT_CITY_LNG,
  };
}

function isCity(stored: unknown): stored is ChosenCity {
  return isRecord(stored) && Boolean(stored.city_code);
}
