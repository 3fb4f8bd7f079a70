/*
 * Builds the deposit activities once, at load, by joining DEPOSIT_PLANS to the projects by name; a
 * plan whose name matches no project yields nothing. Each activity carries its rooms, which
 * roomsOf lays out over the released buildings.
 */
import { Chance, seededGuid } from '../chance';
import { buildingsOf, houseTypesOf, isReleased } from '../newHomes/details';
import { NEW_HOMES, type NewHome } from '../newHomes/projects';
import { DEPOSIT_PLANS } from './products';

export const ROOM_STATUS = { free: 1, reserved: 2, sold: 3 } as const;

/**
 * Has to stand above ACTIVITIES, which calls roomsOf at load. No project in DEPOSIT_PLANS has
 * villas, whose buildings have only four floors.
 */
const FLOORS = [3, 4, 5, 6, 7, 8];

export type HouseType = ReturnType<typeof houseTypesOf>[number];
export type Activity = (typeof ACTIVITIES)[number];
export type OfferedRoom = ReturnType<typeof roomsOf>[number];

/** The activities in which a room of a new project is reserved with a deposit. */
export const ACTIVITIES = Object.entries(DEPOSIT_PLANS).flatMap(([name, [deposit, discount, daysLeft]]) =>
  NEW_HOMES.filter((project) => project.name === name).map((project) => ({
    guid: seededGuid('deposit activity', name),
    productGuid: seededGuid('product', 'deposit', name),
    project,
    deposit,
    discount,
    daysLeft,
    title: `${name}线上认购`,
    tips: `定金${deposit}元，总价立减${discount / 10_000}万`,
    description: `支付定金后为您保留所选房源7天，请携带身份证到${name}营销中心签约，定金计入首付款。签约前可申请全额退款，每位客户限订一套。`,
    rooms: roomsOf(project),
  })),
);

/** Two doors on each of a few floors for every house type. Some have gone at the sales office already. */
function roomsOf(project: NewHome) {
  const chance = new Chance(`rooms on offer ${project.name}`);
  const buildings = buildingsOf(project).filter(isReleased);
  return houseTypesOf(project).flatMap((houseType, serial) => {
    // House types take the buildings in turn. With no released building the index is NaN, so the
    // lookup gives undefined and the type has no rooms.
    const building = buildings[serial % buildings.length];
    if (!building) return [];
    // Keeps two types in one building from sharing a door: with two buildings and four types,
    // types 0 and 1 get doors 1 and 2, types 2 and 3 get doors 3 and 4. A third type in the same
    // building would repeat doors 3 and 4.
    const firstDoor = serial < buildings.length ? 1 : 3;
    return FLOORS.flatMap((floor) =>
      [firstDoor, firstDoor + 1].map((door) => ({
        guid: seededGuid('room', houseType.guid, floor, door),
        activityItemGuid: seededGuid('activity item', houseType.guid, floor, door),
        houseType,
        currentFloor: floor,
        houseNo: `${floor}0${door}`,
        buildingGuid: building.guid,
        buildingName: `${building.name}栋`,
        unitGuid: seededGuid('unit', building.guid, 1),
        unitName: '1单元',
        statusAtSalesOffice: chance.pick([1, 1, 1, 1, 1, 2, 3, 3]),
      })),
    );
  });
}
