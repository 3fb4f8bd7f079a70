/*
 * Words the facts of a house for sale as pairs of text, reading the record without changing it and
 * filling most gaps with '--' or NO_DATA.
 */
import type { RealHouse } from '#/core/records/house';
import { roomsAndHalls } from '#/ui/house/houseTexts';
import { dayOf, NO_DATA, withUnit } from '#/ui/row/wording';

type Labelled = [string, string];

/**
 * Compared strictly, so any other elevatorType, a missing one included, reads as 无.
 */
const HAS_LIFT = 2;

/** Each value with its caption. */
export function keyFigures(house: RealHouse): Labelled[] {
  return [
    [withUnit(house.price, '万') || '--', '挂牌价'],
    [roomsAndHalls(house), '房型'],
    [`${house.buildingArea || '--'}m²`, '建筑面积'],
  ];
}

/** Each label with its value: the left column, then the right. */
export function factColumns(house: RealHouse): [Labelled[], Labelled[]] {
  // Floor 3 of 18 reads `3(共18层)`; a missing number leaves its place blank. A missing bathRoom
  // counts as 0.
  return [
    [
      ['单价：', withUnit(house.unitPrice, ' 元/m²') || NO_DATA],
      ['楼层：', `${house.currentFloor ?? ''}(共${house.totalFloor ?? ''}层)`],
      ['用途：', house.propertyType || '--'],
      ['年代：', house.period || '--'],
      ['挂牌：', dayOf(house.onSaleTime) || '--'],
    ],
    [
      ['户型：', `${roomsAndHalls(house)}${house.bathRoom ?? 0}卫`],
      ['装修：', house.decorate || '--'],
      ['朝向：', house.orientation || '--'],
      ['电梯：', house.elevatorType === HAS_LIFT ? '有' : '无'],
      ['房型：', house.houseStructure || '--'],
    ],
  ];
}
