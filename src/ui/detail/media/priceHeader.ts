import type { Located } from '#/core/records/city';
import type { Estate } from '#/core/records/estate';
import type { RealHouse, RentRoom } from '#/core/records/house';
import { getActivityInfo } from '#/services/text/companyTexts';
import { BOOKABLE_ONLINE, MANAGED_RENTAL, unitOfPayMode } from '#/ui/house/houseTexts';
import { readTags } from '#/ui/row/tags';

/** The kinds of page, their `houseType`. */
export const HOUSE_PAGE = 1;
export const PROJECT_PAGE = 2;
export const ESTATE_PAGE = 3;

/** A house's `rentTypeCode`. */
export const WHOLE_RENTAL = 1;
export const SHARED_RENTAL = 2;

/** What the head of a page reads of its house, estate or project. */
export type HeadRecord = Located &
  Pick<Estate, 'name' | 'area2' | 'geographicAreaName'> &
  Pick<
    RealHouse,
    | 'guid'
    | 'houseId'
    | 'vrUrl'
    | 'tag'
    | 'houseTopAgent'
    | 'rentTypeCode'
    | 'rentPrice'
    | 'trueRentPrice'
    | 'miniRentPayModeType'
  >;

const POPULAR = { left: '人气好房', right: ['全城热卖', '甄选好房', '高性价比'] };

export function activityTitleOf(house: HeadRecord) {
  return house.houseTopAgent ? POPULAR : getActivityInfo(readTags(house.tag)[0])?.activityTitle;
}

export function isManaged(house: HeadRecord): boolean {
  return readTags(house.tag).includes(MANAGED_RENTAL);
}

export function isManagedWhole(house: HeadRecord): boolean {
  return isManaged(house) && house.rentTypeCode === WHOLE_RENTAL;
}

export function canOrderOnline(house: HeadRecord): boolean {
  return readTags(house.tag).includes(BOOKABLE_ONLINE);
}

/** The rent and the words after it; `fullRent` and `discount` only for a house that is let for less than it lists. */
export function rentOf(house: HeadRecord, room?: RentRoom) {
  const { rentPrice = 0, trueRentPrice = 0 } = house;
  const payMode = room ? room.paymentModeList?.[0]?.payMode : house.miniRentPayModeType;
  const isReduced = !room && trueRentPrice > 0 && rentPrice > trueRentPrice;
  return {
    rent: String(trueRentPrice || '--'),
    terms: `${unitOfPayMode(payMode)}${payMode ? `(${payMode})` : ''}${house.rentTypeCode === SHARED_RENTAL ? '起' : ''}`,
    ...(isReduced && { fullRent: rentPrice, discount: Number((rentPrice - trueRentPrice).toFixed(2)) }),
  };
}

/** What stands at the right end of a rent house's price. */
export function offerOf(house: HeadRecord, room?: RentRoom): 'consult' | 'orderMark' | 'orderTile' | undefined {
  if (room) return 'orderTile';
  if (house.rentTypeCode === SHARED_RENTAL && isManaged(house)) return 'consult';
  if (!canOrderOnline(house)) return undefined;
  return house.rentTypeCode === SHARED_RENTAL ? 'orderMark' : 'orderTile';
}
