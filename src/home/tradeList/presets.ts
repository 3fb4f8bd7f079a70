/*
 * Turns the route's parameters into the trade and the labelled filter groups with which the list
 * opens.
 */
import { RENT } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { copyTags } from '#/ui/filter/filterItem';
import type { Presets } from '#/ui/filter/presets';

type Params = RouteParams['rentHouseList'];

const SHARED = 2;

export function tradeOf({ tradeType }: Params): number {
  return Number(tradeType) || RENT;
}

/** What is chosen when the list opens, beside its trade and the name that is searched for. */
export function openingOf(params: Params): Presets {
  const { defaultPropertyType, level, rentType, houseType, rentLeaseTerms, lat, lng, room } = params;
  const isSale = tradeOf(params) !== RENT;
  const tags = copyTags(params.defaultTags);
  const presets: Presets = {
    排序: { sort: params.defaultSort || 0 },
    房屋类型: given({ houseType: houseType || (isSale && defaultPropertyType) }),
    房源等级: given({ level: isSale && level }),
    [rentType === SHARED ? '合租' : '整租']: given({ rentType }),
    租期: given({ rentLeaseTerms }),
    附近: given({ lat, lng }),
    户型: given({ room }),
  };
  const name = params.title || tags.join('、');
  // The tags join a group that already has this name instead of replacing it: with the title 户型
  // and `room` 2 the result is `户型: { room: 2, tags }`.
  return { ...presets, [name]: { ...presets[name], tags } };
}

function given(fields: Record<string, unknown>): Record<string, unknown> {
  // Drops falsy values, so the `false` that `isSale && level` yields for a rental leaves 房源等级 an
  // empty group.
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value));
}
