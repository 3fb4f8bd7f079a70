/*
 * Turns a house record into worded facts for the panel, in the order in which they are shown, with
 * a fallback for missing fields.
 */
import type { RealHouse } from '#/core/records/house';
import { dayOf, withUnit } from '#/ui/row/wording';

type HouseFact = [label: string, value: string, inSmallType?: string];

const UNKNOWN = '未知';
const HAS_LIFT = 2;

/** What the panel over the tour tells of the house, two facts to a row. */
export function houseFacts(house: RealHouse): HouseFact[] {
  const { room, hall, bathRoom, currentFloor, totalFloor } = house;
  // `||` also replaces empty text, as for the price, the period and the estate name, while `??`
  // keeps it. A count of 0 stays 0, so three rooms with nothing else known read '3室0厅0卫'. A lift
  // is claimed for the value 2 alone; a missing one reads '无'.
  return [
    ['售价', withUnit(house.price, '万') || '--', `${house.buildingArea ?? 0} m²`],
    ['户型', `${room ?? 0}室${hall ?? 0}厅${bathRoom ?? 0}卫`],
    ['楼层', `${currentFloor ?? '--'}/共${totalFloor ?? '--'}层`],
    ['装修', house.decorate ?? ''],
    ['用途', house.propertyType ?? ''],
    ['朝向', house.orientation ?? ''],
    ['年代', house.period || UNKNOWN],
    ['电梯', house.elevatorType === HAS_LIFT ? '有' : '无'],
    ['房型', house.houseStructure ?? ''],
    ['挂牌', dayOf(house.onSaleTime) || UNKNOWN],
    ['小区', house.estateName || UNKNOWN],
  ];
}
