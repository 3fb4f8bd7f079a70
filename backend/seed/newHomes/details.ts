/*
 * Derives a project's information, house types, buildings, sales phases and pictures from one
 * NewHome record. Nothing is kept between calls: the Chance keys hold the project's name, so
 * buildingsOf and houseTypesOf can be called again and describe the same project. informationOf
 * adds up the buildings and dates the released ones through phaseOf, while houseTypesIn narrows
 * houseTypesOf to one building. A building is known by its position in the list, on which phaseOf
 * and houseTypesIn both rely.
 */
import type { BuildingModel, EstateFormInfo, EstateHouseType } from '#/core/records/newHome';
import { banner, film, floorPlan, housePhotos, photo } from '../../files/addresses';
import { sum } from '../../lists';
import { Chance, inTurn, seededGuid } from '../chance';
import { tourAddress } from '../estates';
import type { Landmark } from '../geography';
import { metresBetween, nearestLandmark, placeNamed } from '../places';
import { dayFromNow, type NewHome, SELL_STATES, withOpeningDay } from './projects';

/**
 * Taken from what houseTypesOf returns, where `satisfies` checks the shape without widening it, so
 * fields that are filled there need no check for undefined here.
 */
export type HouseType = ReturnType<typeof houseTypesOf>[number];

const DEVELOPERS = ['嘉瑞', '川宏', '锦岚', '蜀阳', '澜庭'];
const SALES_MANAGERS = ['周明远', '何雅琴', '罗志强', '唐晓雯', '彭立新'];
const HOMES_ON_A_LANDING = 4;
const LAYOUT_TAGS = ['南北通透', '动静分区', '全明格局', '观景阳台', '干湿分离', '户型方正'];
const ADVANTAGES = [
  '户型方正，开间大、进深短，客厅连着观景阳台，白天几乎不用开灯。',
  '南北通透，卧室与客厅分处两侧，家人休息和会客互不打扰。',
  '入户有玄关，厨房紧邻餐厅，每个房间都有窗，少有浪费的过道。',
];

/**
 * buildingsOf writes this text and isReleased compares against it, so both have to use the same
 * constant.
 */
const NOT_RELEASED = '待售';

/** A project that is not on sale yet has told little: no management, no dates, no house types, no buildings. */
const isAnnouncedOnly = (project: NewHome) => project.sellState === SELL_STATES.待售;

/**
 * All draws come from one Chance in the order they are written, so a draw added in the middle
 * changes the values after it.
 */
export function informationOf(project: NewHome, now: number): EstateFormInfo {
  const chance = new Chance(`information ${project.name}`);
  const developer = chance.pick(DEVELOPERS);
  const realHouseEstateVo = {
    ...withOpeningDay(project, now),
    ...surroundingsOf(project),
    geographicAreaName: JSON.stringify([project.area1, project.area2, project.area3]),
    devCompany: `${developer}置业有限公司`,
    buildingTypeDesc: chance.pick(['板楼', '板塔结合']),
    decorateDesc: project.tags.includes('精装交付') ? '精装' : '毛坯',
    brightSpot: `${project.area3}板块，${project.tags.join('、')}，主力户型建面${project.areas}m²。`,
  };
  if (isAnnouncedOnly(project)) return { realHouseEstateVo };

  const buildings = buildingsOf(project);
  // The listed buildings are only part of the estate: at least 360 more homes are added here, and
  // a few more buildings in buildingNumber below.
  const totalHouse = sum(buildings.map((building) => building.totalHouse)) + chance.whole(30, 60) * 12;
  // Homes times the mean of the smallest and largest area: 1,000 homes of 80 to 110 m² give 95,000
  // m². At a plot ratio of 2.5, floorArea then becomes 38,000 m².
  const buildArea = Math.round((totalHouse * (project.minBuildingArea + project.maxBuildingArea)) / 2);
  const carsPerHome = chance.pick([1, 1.2, 1.5]);
  const managementPrice = chance.pick([1.8, 2.2, 2.6]);
  const plotRatio = chance.whole(18, 28) / 10;
  // Only the last building is unreleased, so filtering leaves the indexes equal to the building
  // serials that phaseOf expects. The first phase is therefore the oldest and the last one the
  // most recent.
  const phases = buildings.filter(isReleased).map((_, i) => phaseOf(project, i, now));
  return {
    realHouseEstateVo,
    realHouseEstateMgtVo: {
      managementCompany: `${developer}物业服务有限公司`,
      managementPrice,
      heatingTypeDesc: '自采暖',
      waterSupplyTypeDesc: '民水',
      powerSupplyTypeDesc: '民电',
      carportRatio: `1:${carsPerHome}`,
      carport: Math.round(totalHouse * carsPerHome),
      plotRatio,
      floorArea: Math.round(buildArea / plotRatio),
      buildArea,
      greeningRate: chance.pick([30, 35]),
      totalHouse,
      buildingNumber: buildings.length + chance.whole(3, 6),
    },
    realHouseEstateSellInfoVo: {
      sellAddress: `${project.address}营销中心`,
      sellStateDesc: project.sellStateDesc,
      firstSellTime: realHouseEstateVo.firstSellTime,
      recentlySellTime: phases.at(-1)?.firstSellTime,
      recentlyDeliveryTime: phases[0]?.deliveryTime,
      phone: `${placeNamed(project.area3).city.dialCode}-${chance.whole(2_100_000, 2_699_999)}`,
      principal: chance.pick(SALES_MANAGERS),
    },
    realHouseEstateSellLicenceVo: phases.slice(0, 2).map(({ firstSellTime }, i) => {
      // The licence number carries the first four characters of the phase's opening day, so it
      // follows the date given as releaseTime.
      const no = `${project.area1}房预售证第${firstSellTime.slice(0, 4)}${chance.whole(100, 999)}号`;
      const design = { title: '商品房预售许可证', subtitle: no, tint: 'gold', width: 250, height: 150 } as const;
      return { no, releaseTime: firstSellTime, releaseImage: i === 0 ? banner(design) : undefined };
    }),
  };
}

/** From the project's smallest home to its largest. */
export function houseTypesOf(project: NewHome) {
  // Areas rise evenly with the serial, and guid, rooms, baths and price all follow from serial and
  // area. The order of the list is thus part of each house type's identity.
  if (isAnnouncedOnly(project)) return [];
  const { guid, minBuildingArea: smallest, maxBuildingArea: largest, averagePrice } = project;
  // `rooms` starts with a slash: '/2/3' splits into '', '2' and '3', so index 1 is the lower room
  // count.
  const fewestRooms = Number(project.rooms.split('/')[1]);
  // Never below 3, which keeps the divisor `count - 1` in the area formula above zero.
  const count = project.traits.includes('large') ? 12 : largest - smallest > 35 ? 4 : 3;
  return Array.from({ length: count }, (_, serial) => {
    // From 80 to 110 m² with three types: 80, 95 and 110.
    const area = Math.round(smallest + ((largest - smallest) * serial) / (count - 1));
    // The smaller half gets the lower room count. With three types only the first does, with four
    // the first two.
    const rooms = serial < Math.floor(count / 2) ? fewestRooms : fewestRooms + 1;
    const baths = area < 100 ? 1 : 2;
    // Keyed by serial as well, so the draws of one house type do not depend on how many came
    // before it.
    const chance = new Chance(`house type ${project.name} ${serial}`);
    const hasTour = Boolean(project.vrUrl) && serial % 2 === 0;
    return {
      guid: seededGuid('house type', guid, serial),
      estateGuid: guid,
      room: rooms,
      hall: 2,
      bathRoom: baths,
      buildingArea: area,
      price: Math.round((area * averagePrice) / 10_000),
      propertyTypeDesc: project.propertyTypeDesc,
      sellStateDesc: project.sellStateDesc,
      orientationDesc: chance.pick(['南北', '南', '东南']),
      tag: JSON.stringify([...(hasTour ? ['VR看房'] : []), ...chance.some(LAYOUT_TAGS, 3)]),
      parsingAdvantage: inTurn(ADVANTAGES, serial + project.serial),
      introduction: `套内约${Math.round(area * 0.82)}m²，层高3米。客厅开间${chance.whole(38, 46) / 10}米，主卧约${chance.whole(13, 18)}m²${baths > 1 ? '，带独立卫生间' : ''}。`,
      coverImage: floorPlan({ rooms, halls: 2, baths, area }, serial),
      vrUrl: hasTour ? tourAddress(project.serial + serial) : undefined,
      videoUrl: project.videoUrl && serial === 0 ? film(project.serial % 2).url : undefined,
      onlineOrderConfigVo: project.onlineOrderConfigVo,
    } satisfies EstateHouseType;
  });
}

/** The homes of the last building have not been released yet. */
export function buildingsOf(project: NewHome) {
  // An empty list here also leaves roomsOf without buildings for such a project.
  if (isAnnouncedOnly(project)) return [];
  const chance = new Chance(`buildings ${project.name}`);
  const count = chance.whole(3, 5);
  return Array.from({ length: count }, (_, serial) => {
    const units = chance.whole(1, 3);
    // Villas take no draw for their floors. Two units of 20 floors with four homes on a landing
    // make 160 homes.
    const totalFloor = project.traits.includes('villas') ? 4 : chance.whole(11, 26);
    return {
      guid: seededGuid('building', project.guid, serial),
      name: String(serial + 1),
      units,
      totalFloor,
      totalHouse: units * HOMES_ON_A_LANDING * totalFloor,
      sellStateDesc: serial < count - 1 ? project.sellStateDesc : NOT_RELEASED,
    } satisfies BuildingModel;
  });
}

/**
 * Anything but 待售 counts as released, a missing description included.
 */
export function isReleased({ sellStateDesc }: BuildingModel): boolean {
  return sellStateDesc !== NOT_RELEASED;
}

/** When a released building came on sale, and when it is handed over. They follow each other between the opening and today. */
export function phaseOf({ daysOnSale }: NewHome, building: number, now: number) {
  // Each building opens a fifth of the selling time after the one before: with 100 days on sale,
  // building 0 opened 100 days ago, building 1 80 and building 3 40. Handover is 600 days after
  // the opening, so a project on sale for longer than that has buildings handed over in the past.
  const daysAgo = Math.round(daysOnSale * (1 - building / 5));
  return { firstSellTime: dayFromNow(now, -daysAgo), deliveryTime: dayFromNow(now, 600 - daysAgo) };
}

/** Each building has most of the project's house types, as far on sale as itself. */
export function houseTypesIn(project: NewHome, { sellStateDesc }: BuildingModel, building: number): HouseType[] {
  // Building 0 leaves out serials 3, 7 and 11, building 1 leaves out 2, 6 and 10. With only three
  // types, building 0 therefore has them all. The copies keep their guid, so a type is the same
  // one in each building.
  return houseTypesOf(project)
    .filter((_, serial) => (serial + building) % 4 !== 3)
    .map((houseType) => ({ ...houseType, sellStateDesc: sellStateDesc ?? houseType.sellStateDesc }));
}

export function picturesOfProject({ coverImage, serial }: NewHome): [url: string, description: string][] {
  // Without a cover there are no other pictures either, which is the case for `unknown` projects.
  if (!coverImage) return [];
  return [
    [coverImage, '效果图'],
    [photo('project', serial + 3), '效果图'],
    [photo('building', serial), '实景图'],
    [photo('garden', serial), '实景图'],
    [photo('living', serial), '样板间'],
    [photo('bedroom', serial), '样板间'],
  ];
}

/**
 * The floor plan comes first, followed by at most four photos chosen by the type's own area and
 * room counts.
 */
export function picturesOfHouseType(houseType: HouseType): [url: string, description: string][] {
  const { coverImage, room, hall, bathRoom, buildingArea } = houseType;
  const showFlat = housePhotos(buildingArea, { rooms: room, halls: hall, baths: bathRoom });
  return [[coverImage, '户型图'], ...showFlat.slice(0, 4).map(({ url }): [string, string] => [url, '样板间'])];
}

/**
 * Without a position it returns an empty object, so the spread in informationOf adds no fields.
 * Zero would still count as a coordinate.
 */
function surroundingsOf({ lng, lat, area3 }: NewHome) {
  if (lng === undefined || lat === undefined) return {};
  const wayTo = (kind: Landmark['kind']) => {
    const { name, at } = nearestLandmark(placeNamed(area3).city, kind, [lng, lat]);
    // Rounds to hundreds of metres, then divides by ten for one decimal: 1,234 m becomes 12 and
    // then 1.2. The minimum of 1 turns 30 m into 0.1 instead of 0.
    return `距${name}约${Math.max(Math.round(metresBetween([lng, lat], at) / 100), 1) / 10}公里`;
  };
  return {
    transportation: wayTo('station'),
    education: wayTo('school'),
    medicalHealth: wayTo('hospital'),
    peripherals: `${wayTo('mall')}，${wayTo('park')}`,
  };
}
