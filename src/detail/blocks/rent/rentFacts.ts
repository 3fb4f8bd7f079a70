/*
 * Turns the record of a rented house, or of one of its rooms, into the labels, values and marks
 * that a rental page can draw. The functions keep no state and change nothing they are given, so
 * they can be called in any order. A missing text mostly becomes '--', while a missing yes-or-no
 * fact reads as 无. The room's fact list and its one-line summary share the private helpers at the
 * end, so the two word bathroom and window alike.
 */
import { isRecord } from '#/core/isRecord';
import { readJson } from '#/core/readJson';
import type { RealHouse, RentRoom } from '#/core/records/house';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { FURNITURE_ITEMS } from '#/ui/detail/tables';
import { roomsAndHalls } from '#/ui/house/houseTexts';
import { readTags } from '#/ui/row/tags';
import { chosen, withUnit } from '#/ui/row/wording';

export type LabelledFact = [label: string, value: string];

/**
 * The keys are matched whole against a house's tags, and their order here is the order of the
 * marks on the page.
 */
const FEATURE_MARKS = Object.entries({
  省心租: 'rent_house',
  随时看房: 'show_house',
  VR: 'vr',
  房主活跃: 'active',
  房主自荐: 'recommend',
  直播房源: 'video',
  押一付一: 'deposit_1',
  押一付三: 'deposit_3',
}).map(([name, file]) => ({ name, icon: `${IMAGE_ICON_URL}/app_icon_house_detail_${file}.png` }));

export function keyFigures(house: RealHouse, room?: RentRoom): [value: string, caption: string][] {
  // When this is an empty text the slash goes too, so currentFloor 3 reads just `3`.
  const floors = withUnit(house.totalFloor, '层');
  return [
    [roomsAndHalls(house), `${house.rentTypeDesc ?? ''}房型`],
    [`${house.buildingArea || '--'}m²`, '建筑面积'],
    [chosen(room ? room.direction : house.orientation) || '--', '朝向'],
    [`${house.currentFloor ?? '--'}${floors && `/${floors}`}`, '楼层'],
  ];
}

/** Of the two deposit terms only the easier one is shown. */
export function featureMarks(house: RealHouse) {
  const tags = readTags(house.tag);
  const shown = tags.includes('押一付一') ? tags.filter((tag) => tag !== '押一付三') : tags;
  // Filtering the marks, not the tags, keeps the table's order and skips tags without an icon:
  // 押一付三, VR and 押一付一 yield VR, then 押一付一.
  return FEATURE_MARKS.filter(({ name }) => shown.includes(name));
}

export function houseFacts(house: RealHouse): LabelledFact[] {
  return [
    ['装修', house.decorate || '--'],
    ['电梯', has(house.elevatorType === 2)],
    ['年代', house.period || '--'],
    ['小区', house.estateName || '--'],
  ];
}

export function roomFacts(room: RentRoom): LabelledFact[] {
  return [
    ['装修', room.decorate || '--'],
    ['卫生间', bathroomOf(room)],
    ['电梯', has(room.haveElevator)],
    ['饭厅', has(room.haveDineroom)],
    ['窗户', has(room.haveWindow)],
    ['厨房', has(room.haveKitchen)],
  ];
}

export function roomSummary(room: RentRoom): string {
  const facing = withUnit(chosen(room.direction), '卧·');
  const ascent = room.haveElevator ? '电梯' : '步梯';
  // With washroom unset, a window, a lift and square 20, the part after the facing is
  // `独卫·有窗·电梯·20㎡`.
  return `${facing}${bathroomOf(room)}·${has(room.haveWindow)}窗·${ascent}·${room.square || '--'}㎡`;
}

/** All twelve items, those that are there first. A house names its own in a text or a list. */
export function furnitureOf(house?: RealHouse, room?: RentRoom) {
  // A given room decides alone: if its list is missing, nothing counts as present and the house is
  // not consulted. On a text `includes` finds part of it, on a list a whole entry.
  const named = (room ? room.ancillaryFacilityList : house?.realHouseExtension?.ancillaryFacilitys) ?? [];
  const items = FURNITURE_ITEMS.map((item) => ({ ...item, isPresent: named.includes(item.name) }));
  return [...items.filter((item) => item.isPresent), ...items.filter((item) => !item.isPresent)];
}

export function highlightsOf(room: RentRoom): string[] {
  // Anything but an array gives no highlights, and entries that are not records are skipped. A
  // missing Field or Value leaves its place blank.
  const highlights = readJson(room.highlights);
  if (!Array.isArray(highlights)) return [];
  return highlights.filter(isRecord).map(({ Field, Value }) => `【${Field ?? ''}】${Value ?? ''}`);
}

function bathroomOf(room: RentRoom): string {
  return room.washroom ? '公卫' : '独卫';
}

function has(isThere: boolean | undefined): string {
  return isThere ? '有' : '无';
}
