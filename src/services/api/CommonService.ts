/*
 * Loads the options for the search filters, sends SMS codes, and looks up shops, cities and
 * companies. The five SMS senders share one request shape and one base and differ in their
 * endpoint, so picking the right sender is what ties a code to its purpose.
 * `getNeighborhoodDepartment` keeps the place apart from the query, as the last argument of
 * `call`, and searches within 2000 metres under an empty name unless told otherwise.
 */
import type { Department } from '#/core/records/agent';
import type { CityCompany, CityTrees, Located } from '#/core/records/city';
import type { FilterOptions } from '#/core/records/filters';
import { call, get, post } from '../call';
import type { AnyFields, InCity, Near, OfAgent, OfTrade } from './params';

/** `code` is what the customer read in the picture `uuid`. */
export type SmsCodeRequest = { mobile?: string; code?: string; uuid?: string };

/** Filter options, SMS codes, shops and cities. */
export const CommonService = {
  getSearchParams: get<InCity & OfTrade, FilterOptions>('HOUSE_PARAMETER_GET_V2', { scope: true }),
  getSearchEstateParams: get<InCity, FilterOptions>('ESTATE_PARAMETER_GET', { scope: true }),
  getShopParams: get<InCity & OfTrade, FilterOptions>('HOUSE_PARAMETER_SHOP'),

  sendLoginCode: post<SmsCodeRequest>('CORVEL_LOGIN_SEND_CODE', { base: 'WECHATURL' }),
  sendRegisteCode: post<SmsCodeRequest>('CORVEL_REGIST_SEND_CODE', { base: 'WECHATURL' }),
  sendResetPasswordCode: post<SmsCodeRequest>('CORVEL_RESETPASS_SEND_CODE', { base: 'WECHATURL' }),
  sendVerificationCode: post<SmsCodeRequest>('SEND_VERIFIVATION_CODE', { base: 'WECHATURL' }),
  sendBindNewMobileCode: post<SmsCodeRequest>('SEND_BINDW_NEW_MOBILE_CODE', { base: 'WECHATURL' }),

  /** `distance` is in metres. */
  getNeighborhoodDepartment: (
    place: Located,
    lat: Near['lat'],
    lng: Near['lng'],
    page: number,
    itemsPerPage: number,
    distance = 2000,
    departmenName = '',
  ) =>
    call<Department[]>(
      'GET',
      'ORGANIZE_NEIGHBORHOOD_GET',
      { lat, lng, page, itemsPerPage, distance, departmenName },
      { scope: true, city: true },
      place,
    ),
  // Takes no arguments and resolves to the typed `CityTrees`, whereas `getCityTree` accepts free
  // fields and declares no reply type.
  getAllCityTree: () => call<CityTrees>('GET', 'ALL_CITY_TREE'),
  getCityTree: get<AnyFields>('CITY_TREE'),
  getCityCodeByCityName: get<InCity, { name?: string }>('BY_CITY_CODE_FOR_NAME'),
  getCompanyByCityCode: get<InCity, CityCompany>('LOAD_COMPANY_BY_CITY_CODE'),

  pushCall: post<OfAgent & { realHouseEstateGuid?: string; realHouseGuid?: string }>('PUSH_CALL'),
};
