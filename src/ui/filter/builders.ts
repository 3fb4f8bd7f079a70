/*
 * Asks the server what a city's lists can be filtered by and hands the answer to the function that
 * lays out the filters for that kind of list. The functions without a city parameter first look up
 * the chosen city and then call their counterpart that takes a code. The request settings pass
 * through `inCity` and the answer through `offerOf`, so the default city and the failure on an
 * empty answer are the same for all lists.
 */
import type { CompanyScope } from '#/core/records/city';
import type { FilterOptions } from '#/core/records/filters';
import { SALE } from '#/core/records/house';
import { Constants } from '#/core/settings/Constants';
import { CommonService } from '#/services/api/CommonService';
import { NewEstateService } from '#/services/api/NewEstateService';
import { getChooseCityInfo } from '#/services/chosenCity';
import type { FilterItem, OptionValue } from './filterItem';
import { estateFilters, houseFilters, type ListKind, newEstateFilters, shopFilters } from './offeredFilters';

/** Without a `scope` the company in force is asked. */
type SellOptions = Pick<ListKind, 'showRentType'> & { scope?: CompanyScope };

/** The filters of a list of houses for sale or for rent, in the chosen city. */
export async function getSellSearchParams(
  tradeType = SALE,
  showTag = false,
  selectedTags: readonly OptionValue[] = [],
  options: SellOptions = {},
): Promise<FilterItem[]> {
  // The city is awaited first, so a failed lookup rejects before any filters are requested.
  return getSellParams(await chosenCityCode(), tradeType, showTag, selectedTags, options);
}

export async function getSellParams(
  cityCode: string | undefined,
  tradeType = SALE,
  showTag = false,
  selectedTags: readonly OptionValue[] = [],
  { showRentType, scope }: SellOptions = {},
): Promise<FilterItem[]> {
  const offer = await offerOf(CommonService.getSearchParams(inCity(cityCode, scope)));
  return houseFilters(offer, { tradeType, showTag, selectedTags, showRentType });
}

/** The filters of a list of estates, in the chosen city. */
export async function getEstateParams(): Promise<FilterItem[]> {
  return getParams(await chosenCityCode());
}

export async function getParams(cityCode: string | undefined): Promise<FilterItem[]> {
  const offer = await offerOf(CommonService.getSearchEstateParams(inCity(cityCode)));
  return estateFilters(offer);
}

/** The filters of a list of shops and offices, in the chosen city. */
export async function getShopSearchParams(
  tradeType = SALE,
  showTag = false,
  selectedTags: readonly OptionValue[] = [],
): Promise<FilterItem[]> {
  return getShopParams(await chosenCityCode(), tradeType, showTag, selectedTags);
}

/**
 * Without `showTag` the tags are left out altogether and `selectedTags` has no effect, unlike in a
 * list of houses, where they remain a filter.
 */
export async function getShopParams(
  cityCode: string | undefined,
  tradeType = SALE,
  showTag = false,
  selectedTags: readonly OptionValue[] = [],
): Promise<FilterItem[]> {
  const offer = await offerOf(CommonService.getSearchParams(inCity(cityCode)));
  return shopFilters(offer, { tradeType, showTag, selectedTags });
}

/** The filters of a list of new-home projects. */
export async function getNewEstateParams(cityCode: string | undefined, scope?: CompanyScope): Promise<FilterItem[]> {
  const offer = await offerOf(NewEstateService.getSearchParams(inCity(cityCode, scope)));
  return newEstateFilters(offer);
}

async function chosenCityCode(): Promise<string> {
  return (await getChooseCityInfo()).city_code;
}

function inCity(cityCode: string | undefined, scope?: CompanyScope) {
  // `||` lets an empty code fall back to the default as well as a missing one. An undefined
  // `scope` adds nothing to the request.
  return { cityCode: cityCode || Constants.DEFAULT_CITY_CODE, ...scope };
}

/**
 * A rejected request passes through unchanged. An empty object counts as an answer: `houseFilters`
 * then makes nothing but a sort without options.
 */
async function offerOf(request: Promise<{ data?: FilterOptions | null }>): Promise<FilterOptions> {
  const { data } = await request;
  // Callers catch a plain record with `code` and `msg`, not an `Error`.
  if (!data) throw { code: 500, msg: '暂无筛选条件' };
  return data;
}
