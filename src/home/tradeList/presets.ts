import type { HouseSearchQuery } from '#/core/records/filters';
import { RENT } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { copyTags, type FilterItem } from '#/ui/filter/filterItem';
import { findFilter, presetOption, presetSort, presetValues } from '#/ui/filter/presets';

type Params = RouteParams['rentHouseList'];

const SHARED = 2;

export function tradeOf({ tradeType }: Params): number {
  return Number(tradeType) || RENT;
}

/** The query with which the list opens. */
export function firstQuery(params: Params): HouseSearchQuery {
  const { defaultPropertyType, level, rentType, houseType, rentLeaseTerms, lat, lng, room } = params;
  const tradeType = tradeOf(params);
  return {
    tradeType,
    estateName: params.searchKey || '',
    sort: params.defaultSort || 0,
    tags: copyTags(params.defaultTags),
    ...(tradeType !== RENT && given({ houseType: defaultPropertyType, level })),
    ...given({ rentType, houseType, rentLeaseTerms, lat, lng, room }),
  };
}

/** Shows in the filter bar what that query has chosen. */
export function presetFilters(items: FilterItem[], params: Params): void {
  presetSort(items, params.defaultSort);
  if (tradeOf(params) !== RENT) {
    presetOption(items, 'houseType', params.defaultPropertyType || undefined);
    return;
  }
  for (const key of ['houseType', 'rentLeaseTerms', 'room'] as const) presetValues(items, key, params[key]);
  const rooms = findFilter(items, 'room');
  if (rooms) rooms.selectedData = { name: params.rentType === SHARED ? '合租' : '整租', value: params.rentType };
}

function given(fields: Record<string, unknown>): Record<string, unknown> {
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value));
}
