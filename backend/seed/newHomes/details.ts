import type { BuildingModel, EstateFormInfo, EstateHouseType } from '#/core/records/newHome';
import { floorPlan } from '../../files/addresses';
import { sum } from '../../lists';
import { DAY, startOfDay, timeText } from '../../time';
import { Chance, seededGuid } from '../chance';
import type { NewHome } from './projects';

const DEVELOPERS = ['嘉瑞', '川宏', '锦岚', '蜀阳', '澜庭'];
const WAITING = 2;

/** A project that is not on sale yet has told little: no management, no dates, no house types, no buildings. */
const isAnnouncedOnly = (project: NewHome) => project.sellState === WAITING;

export function informationOf(project: NewHome, now: number): EstateFormInfo {
  const chance = new Chance(`information ${project.name}`);
  const developer = chance.pick(DEVELOPERS);
  const realHouseEstateVo = {
    ...project,
    devCompany: `${developer}置业有限公司`,
    buildingTypeDesc: chance.pick(['板楼', '板塔结合']),
    decorateDesc: project.tags.includes('精装交付') ? '精装' : '毛坯',
  };
  if (isAnnouncedOnly(project)) return { realHouseEstateVo };

  const buildings = buildingsOf(project);
  const totalHouse = sum(buildings.map((building) => building.totalHouse)) + chance.whole(30, 60) * 12;
  const buildArea = Math.round((totalHouse * (project.minBuildingArea + project.maxBuildingArea)) / 2);
  const carsPerHome = chance.pick([1, 1.2, 1.5]);
  const inDays = (days: number) => timeText(startOfDay(now) + days * DAY);
  return {
    realHouseEstateVo,
    realHouseEstateMgtVo: {
      managementCompany: `${developer}物业服务有限公司`,
      managementPrice: chance.pick([1.8, 2.2, 2.6]),
      heatingTypeDesc: '自采暖',
      waterSupplyTypeDesc: '民水',
      powerSupplyTypeDesc: '民电',
      carportRatio: `1:${carsPerHome}`,
      carport: Math.round(totalHouse * carsPerHome),
      floorArea: Math.round(buildArea / chance.between(1.8, 2.8)),
      buildArea,
      greeningRate: chance.pick([30, 35]),
      totalHouse,
      buildingNumber: buildings.length + chance.whole(3, 6),
    },
    realHouseEstateSellInfoVo: {
      sellAddress: `${project.address}营销中心`,
      firstSellTime: inDays(-chance.whole(30, 400)),
      recentlyDeliveryTime: inDays(chance.whole(120, 700)),
    },
  };
}

/** From the project's smallest home to its largest. */
export function houseTypesOf(project: NewHome) {
  if (isAnnouncedOnly(project)) return [];
  const { guid, minBuildingArea: smallest, maxBuildingArea: largest, averagePrice } = project;
  const fewestRooms = Number(project.rooms.split('/')[1]);
  const between = largest - smallest > 35 ? [Math.round((smallest + largest) / 2)] : [];
  return [smallest, ...between, largest].map((area, serial) => {
    const rooms = serial === 0 ? fewestRooms : fewestRooms + 1;
    const baths = area < 100 ? 1 : 2;
    return {
      guid: seededGuid('house type', guid, serial),
      estateGuid: guid,
      room: rooms,
      hall: 2,
      bathRoom: baths,
      buildingArea: area,
      price: Math.round((area * averagePrice) / 10_000),
      propertyTypeDesc: project.propertyTypeDesc,
      coverImage: floorPlan({ rooms, halls: 2, baths, area }, serial),
    } satisfies EstateHouseType;
  });
}

/** The homes of the last building have not been released yet. */
export function buildingsOf(project: NewHome) {
  if (isAnnouncedOnly(project)) return [];
  const chance = new Chance(`buildings ${project.name}`);
  const count = chance.whole(3, 5);
  return Array.from({ length: count }, (_, serial) => {
    const units = chance.whole(1, 3);
    return {
      guid: seededGuid('building', project.guid, serial),
      name: String(serial + 1),
      units,
      totalHouse: serial === count - 1 ? 0 : units * 4 * chance.whole(11, 26),
    } satisfies BuildingModel;
  });
}
