import { observable, runInAction } from 'mobx';
import { fillPath } from '#/core/http/address';
import { HttpClient } from '#/core/http/HttpClient';
import { nimStore } from '#/core/nimStore';
import type { CityCompany, CompanyScope, CompanySwitches, Located } from '#/core/records/city';
import { getCompanyConfig } from '#/core/settings/editions';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { to } from '#/core/to';
import { getChooseCityInfo, getCityCompany, setCompanyGuid } from './chosenCity';

/** For what has no place of its own. */
export const CHOSEN_CITY: Located = {};

/** The city and the company that a request about one thing names, as if that city were the chosen one. */
export interface Place extends CompanyScope {
  cityCode: string;
}

/** Companies of the cities that the customer has met without choosing them, and what they offer. */
const companies = new Map<string, Promise<CityCompany>>();
const offers = observable.map<string, CompanySwitches>({}, { deep: false });

/** Where a thing belongs. What its record leaves open is its city's; the chosen city counts only where nothing else does. */
export async function placeOf(thing: Located): Promise<Place> {
  const { companyGuid, headCompanyGuid } = thing;
  const cityCode = String(thing.cityCode || (await getChooseCityInfo()).city_code);
  const inForce = getCityCompany();
  if (getCompanyConfig().companyGuid) return placeIn(cityCode, inForce);
  if (companyGuid && headCompanyGuid) return placeIn(cityCode, { companyGuid, headCompanyGuid });
  if (isElsewhere(thing))
    return placeIn(cityCode, { ...(await companyOf(cityCode)), ...(companyGuid && { companyGuid }) });
  // The head of another company is no answer.
  return placeIn(cityCode, companyGuid && companyGuid !== inForce.companyGuid ? { companyGuid } : inForce);
}

/**
 * What the company of a thing's city offers its customers. Another city's company is asked first: whoever observes this
 * hears of the answer, and `knowServicesOf` waits for it.
 */
export function servicesOf(thing: Located): CompanySwitches {
  if (!isElsewhere(thing)) return nimStore.companyConfig;
  const known = offers.get(String(thing.cityCode));
  if (!known) void knowServicesOf(thing);
  return known ?? {};
}

/** Never rejects: of a company that does not answer nothing is offered. */
export async function knowServicesOf(thing: Located): Promise<void> {
  if (isElsewhere(thing)) await to(companyOf(String(thing.cityCode)));
}

/** Whether a record is about another city than the one whose company is in force. */
export function isElsewhere({ cityCode }: Located): boolean {
  const { companyCityCode } = nimStore;
  return Boolean(cityCode && companyCityCode) && String(cityCode) !== companyCityCode;
}

/** The company that a link to a thing names. Links do not wait: what names no company counts to the chosen city. */
export function companyGuidOf({ companyGuid }: Located): string {
  return getCompanyConfig().companyGuid || companyGuid || getCityCompany().companyGuid || '';
}

/** What a record hands on of its place to the screen that it opens. */
export function placeFields({ cityCode, companyGuid, headCompanyGuid }: Located): Located {
  return { cityCode, companyGuid, headCompanyGuid };
}

function companyOf(cityCode: string): Promise<CityCompany> {
  const known = companies.get(cityCode);
  if (known) return known;
  const path = fillPath(HttpConfig.LOAD_COMPANY_BY_CITY_CODE, { cityCode });
  const asked = HttpClient.doRequest<CityCompany>(HttpConfig.BASEURL, path, 'GET').then(({ data }) => {
    runInAction(() => offers.set(cityCode, data ?? {}));
    return { companyGuid: data?.cityCompanyGuid || data?.headCompanyGuid, headCompanyGuid: data?.headCompanyGuid };
  });
  companies.set(cityCode, asked);
  asked.catch(() => companies.delete(cityCode));
  return asked;
}

function placeIn(cityCode: string, company: CompanyScope): Place {
  const scope = {};
  setCompanyGuid(scope, company);
  return { cityCode, ...scope };
}
