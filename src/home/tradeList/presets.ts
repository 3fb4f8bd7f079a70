import type { HouseSearchQuery } from '#/core/records/filters';
import { RENT } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { copyTags, type FilterItem } from '#/ui/filter/filterItem';
import { findFilter } from '#/ui/filter/presets';

type Params = RouteParams['rentHouseList'];

const SHARED = 2;

export function tradeOf({ tradeType }: Params): number {
  return Number(tradeType) || RENT;
}

/** What is chosen when the list opens, beside its trade and the name that is searched for. */
export function openingOf(params: Params): HouseSearchQuery {
  const { defaultPropertyType, level, rentType, houseType, rentLeaseTerms, lat, lng, room } = params;
  return {
    sort: params.defaultSort || 0,
    tags: copyTags(params.defaultTags),
    ...(tradeOf(params) !== RENT && given({ houseType: defaultPropertyType, level })),
    ...given({ rentType, houseType, rentLeaseTerms, lat, lng, room }),
  };
}

/** Whole or shared rent stands beside the rooms, so the bar cannot find it by its name. */
export function presetRentType(items: FilterItem[], { rentType }: Params): void {
  const rooms = findFilter(items, 'room');
  if (rooms && rentType) rooms.selectedData = { name: rentType === SHARED ? '合租' : '整租', value: rentType };
}

function given(fields: Record<string, unknown>): Record<string, unknown> {
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value));
}
