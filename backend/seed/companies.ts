import type { CompanySwitches } from '#/core/records/city';
import { localValues } from '#/core/settings/localValues';
import { CHENGDU, type City, EMEISHAN, LESHAN } from './geography';

/** Each company serves one city. The main edition shows all of them, the other two editions only their own. */
export interface Company {
  guid: string;
  headGuid: string;
  name: string;
  /** The platform's name in texts. */
  brand: [prefix: string, suffix: string];
  city: City;
  /** The `USER-MODE` of the edition that is this company's alone. */
  ownEdition?: string;
  /** Begins the numbers of its houses. */
  initials: string;
  switches: Required<CompanySwitches>;
}

const EVERYTHING = {
  freeDesign: true,
  unitedSell: true,
  onlineSign: true,
  live: true,
  moments: true,
  goodRoomSwitch: true,
  welfareSwitch: true,
};

export const HALVERN: Company = {
  guid: localValues.headCompanyGuid,
  headGuid: localValues.headCompanyGuid,
  name: '乐山嘉和Halvern房地产经纪有限公司',
  brand: ['Corvel', '找房'],
  city: LESHAN,
  initials: 'LS',
  switches: EVERYTHING,
};

export const DALVY: Company = {
  guid: localValues.dalvyCompanyGuid,
  headGuid: localValues.dalvyCompanyGuid,
  name: '达维地产经纪（成都）有限公司',
  brand: ['Dalvy', '找房'],
  city: CHENGDU,
  ownEdition: 'app_client_dalvy',
  initials: 'CD',
  switches: { ...EVERYTHING, freeDesign: false, unitedSell: false, welfareSwitch: false },
};

export const MERROW: Company = {
  guid: localValues.merrowCompanyGuid,
  headGuid: localValues.merrowCompanyGuid,
  name: '美洛房产服务有限公司',
  brand: ['Merrow', '找房'],
  city: EMEISHAN,
  ownEdition: 'app_client_merrow',
  initials: 'EM',
  switches: { ...EVERYTHING, onlineSign: false, live: false, moments: false, goodRoomSwitch: false },
};

export const COMPANIES = [HALVERN, DALVY, MERROW];

/** What every house, estate, shop and agent says about whose it is. */
export interface Belonging {
  cityCode: string;
  companyGuid: string;
  headCompanyGuid: string;
  companyName: string;
}

export function belongingTo({ city, guid, headGuid, name }: Company): Belonging {
  return { cityCode: city.code, companyGuid: guid, headCompanyGuid: headGuid, companyName: name };
}

export function companyOfCity(cityCode: string | undefined): Company | undefined {
  return COMPANIES.find((company) => company.city.code === cityCode);
}
