/*
 * Builds the wording of the house rows: facts, titles, rent units, badges and counts. The
 * functions are pure, take a house record and return text, so the components only place the
 * result. Rows differ in separators and spacing, which is why there are several near-identical
 * facts functions; the exact strings are expected by tests. Most separators travel with the value
 * they belong to, so a missing value takes its separator along.
 */
import type { RealHouse } from '#/core/records/house';
import { RENT } from '#/core/records/house';
import { Constants } from '#/core/settings/Constants';
import { MUST_SEE, readTags } from '../row/tags';
import { chosen, joined, labelled, withUnit } from '../row/wording';

export const MANAGED_RENTAL = '省心租';
export const BOOKABLE_ONLINE = '线上下定';

type Rooms = Pick<RealHouse, 'room' | 'hall' | 'bathRoom'>;

/** A house as the back office describes it in a viewing that waits to be confirmed. */
export interface ProposedHouse extends RealHouse {
  cover?: string;
  square?: number | string;
  floor?: number | string;
  adrress?: string;
}

/** "2室1厅1卫", without the counts that are missing. */
export function roomsText({ room, hall, bathRoom }: Rooms): string {
  return withUnit(room, '室') + withUnit(hall, '厅') + withUnit(bathRoom, '卫');
}

/** A house owned for five years has been owned for two. */
export function houseTags({ tag }: RealHouse): string[] {
  const tags = readTags(tag);
  return tags.includes('满五年') ? tags.filter((text) => text !== '满两年') : tags;
}

/**
 * The sample flat reads '2室1厅1卫/89m²/南 /12/33'. The slash before 12 belongs to the orientation and
 * the one before 33 to the total. An orientation of '未选择' counts as none, and a current floor of 0
 * is left out.
 */
export function compactFacts(house: RealHouse): string {
  const floors = `${house.currentFloor || ''}${labelled('/', house.totalFloor)}`;
  return (
    withUnit(roomsText(house), '/') +
    withUnit(house.buildingArea, 'm²/') +
    withUnit(chosen(house.orientation), ' /') +
    floors
  );
}

/**
 * Joins with nothing, because the units bring their own bars. Floor 12 of 33 ends the text as '12
 * 33层'. `buildingArea` and `square` are separate fields, and each adds its own area.
 */
export function proposedFacts(house: ProposedHouse): string {
  return joined(
    '',
    withUnit(house.room, '室 | '),
    withUnit(house.hall, '厅 | '),
    withUnit(house.bathRoom, '卫 | '),
    withUnit(house.buildingArea, '㎡ | '),
    withUnit(house.square, '㎡ | '),
    house.floor,
    labelled(' ', house.totalFloor, '层'),
  );
}

/**
 * The two blanks in the middle are part of the template, so the text is not empty even for a house
 * without facts.
 */
export function homeRowFacts(house: RealHouse): string {
  return `${withUnit(roomsText(house), ' |')}  ${withUnit(house.buildingArea, 'm² | ')}${withUnit(chosen(house.orientation), ' ')}`;
}

/**
 * Room counts and area are printed as 0 when missing, '0室0厅 I 0m²', unlike the rows that leave
 * them out.
 */
export function feedCardFacts(house: RealHouse): string {
  return joined(' I ', roomsAndHalls(house), `${house.buildingArea || 0}m²`, chosen(house.orientation));
}

export function listCardFacts(house: RealHouse): string {
  return (
    withUnit(roomsText(house), ' |') + withUnit(house.buildingArea, 'm² ') + labelled('|', chosen(house.orientation))
  );
}

export function denseRowTitle(house: RealHouse): string {
  return `${house.title ?? ''} ${roomsAndHalls(house)}`;
}

export function denseRowFacts({ buildingArea, orientation, currentFloor, totalFloor }: RealHouse): string {
  // `??` keeps a ground floor of 0, which `||` would drop. Floor 12 of 33 reads '12(共33层)'.
  const floors = `${currentFloor ?? ''}${labelled('(共', totalFloor, '层)')}`;
  return joined('/', withUnit(buildingArea, 'm²'), chosen(orientation), floors);
}

export function bandCardFacts({ propertyTypeCode, room, hall, buildingArea, orientation }: RealHouse): string {
  // Room counts appear only for a numeric code below 8. With code 8, or none, the sample flat
  // reads '89m²/南' instead of '2室1厅/89m²/南'.
  const isHome = typeof propertyTypeCode === 'number' && propertyTypeCode < 8;
  const rooms = isHome && roomsText({ room, hall });
  return joined('/', rooms, withUnit(buildingArea, 'm²')) + labelled('/', chosen(orientation));
}

export function ownerFacts(house: Rooms & Pick<RealHouse, 'buildingArea' | 'propertyTypeDesc'>): string {
  return roomsText(house) + labelled('  |  ', house.buildingArea, 'm²') + labelled(' |  ', house.propertyTypeDesc);
}

export function rentTitle({ rentType, title }: RealHouse): string {
  return joined('·', rentType, title);
}

/** A room in a shared flat has no room counts; the large card leaves a wider gap in their place. */
export function rentFacts(house: RealHouse, card: 'large' | 'small'): string {
  const area = `${house.buildingArea || 0}m²`;
  const sharedArea = card === 'large' ? `${area} ` : area;
  const size = house.rentType === '合租' ? sharedArea : `${area} | ${roomsAndHalls(house)}`;
  // Only lift type 2 reads 电梯; any other value, a missing one included, reads 步梯. A missing or
  // zero floor becomes '--'.
  return `${size} | ${house.currentFloor || '--'} | ${house.elevatorType === 2 ? '电梯' : '步梯'}`;
}

/**
 * Names the pay mode after the unit, as in '元/月(月付)'; without a mode the brackets go too.
 */
export function rentUnit({ miniRentPayModeType: payMode }: RealHouse): string {
  return `${unitOfPayMode(payMode)}${labelled('(', payMode, ')')}`;
}

export function unitOfPayMode(payMode: string | undefined): string {
  return payMode === '日付' ? '元/日' : '元/月';
}

/** Rentals name their estate only in the mixed feed. */
export function feedCardPlace(house: RealHouse, isRent: boolean, isMixedFeed: boolean): string {
  return joined('·', house.area2, house.area3, (!isRent || isMixedFeed) && house.estateName);
}

/**
 * Looks at the first tag alone, so a good-room tag further back gives no badge. The default stands
 * in when the list is empty.
 */
export function goodRoomBadge([first = '']: string[]): string | undefined {
  return Constants.GOOD_ROOM_TAG.includes(first) ? first : undefined;
}

/**
 * The order decides: the top agent's badge beats the tags, and a managed rental is recognised
 * before rentals are turned away from the good-room badge.
 */
export function feedCardBadge(house: RealHouse, isRent: boolean): string | undefined {
  if (house.houseTopAgent) return '人气好房';
  const tags = readTags(house.tag);
  if (tags[0] === MANAGED_RENTAL) return MANAGED_RENTAL;
  return isRent ? undefined : goodRoomBadge(tags);
}

export function listCardBadge(house: RealHouse): string | undefined {
  // The weights are asked first and win over the tags, for rentals too. After them, must-see is
  // shown only for a house that is not a rental.
  if (house.weightsType === 4) return '礼包房源';
  if (house.weightsType === 5) return '特惠好房';
  return house.tradeType !== RENT && houseTags(house).includes(MUST_SEE) ? MUST_SEE : undefined;
}

/** A count of views or followers on the owner's card. */
export function helperCount(count: number | undefined): string {
  // 1200 followers read '999'; zero and a missing count both read '暂无'.
  return count ? String(Math.min(count, 999)) : '暂无';
}

export function roomsAndHalls({ room, hall }: Rooms): string {
  return `${room || 0}室${hall || 0}厅`;
}
