import type { NewEstate } from '#/core/records/newHome';
import { photo } from '../../files/addresses';
import { Chance, seededGuid } from '../chance';
import { belongingTo, type Company, DALVY, HALVERN, MERROW } from '../companies';
import { findPlot, metresToBank, placeNamed, regionOf } from '../places';

// biome-ignore format: a few projects to a line
const PROJECTS: [Company, [name: string, area: string][]][] = [
  [HALVERN, [
    ['三江云著', '老城区'], ['嘉州天樾', '张公桥'], ['澜山悦府', '肖坝'], ['青江樾', '青江新区'], ['凌云台', '岷江东岸'],
    ['锦江春晓', '柏杨'], ['翠湖天宸', '通江'], ['苏稽里', '青江新区'], ['江语城', '竹根镇'], ['沫若书院', '沫若广场'],
    ['青衣澜庭', '漹城'], ['绿心璟园', '肖坝'], ['东岸观澜', '岷江东岸'], ['九峰雅苑', '岷江东岸'],
  ]],
  [DALVY, [['锦官云庭', '春熙路'], ['浣花樾府', '草堂'], ['天府星澜', '桐梓林'], ['芙蓉上院', '宽窄巷子'], ['望江宸院', '东湖']]],
  [MERROW, [['峨秀云栖', '峨秀湖'], ['清音山居', '城北'], ['报国春晓', '报国寺'], ['金顶雅筑', '名山路']]],
];
const TAGS = ['品牌房企', '近学校', '公园旁', '低密度', '精装交付', '人车分流'];
/** New homes cost this much more than the second-hand ones around them. */
const PREMIUM = 1.15;

export type NewHome = ReturnType<typeof project>;

export const NEW_HOMES = PROJECTS.flatMap(([company, rows]) =>
  rows.map(([name, area], serial) => project(company, name, area, serial)),
);

function project(company: Company, name: string, areaName: string, serial: number) {
  const chance = new Chance(name);
  const plot = findPlot(placeNamed(areaName), chance);
  const averagePrice = Math.round((plot.area.priceLevel * PREMIUM * chance.between(0.95, 1.1)) / 100) * 100;
  const minBuildingArea = chance.whole(78, 105);
  const maxBuildingArea = minBuildingArea + chance.whole(25, 48);
  const priceOf = (area: number) => Math.round((area * averagePrice) / 10_000);
  const isSmall = minBuildingArea < 90;
  const trueTags = [
    ...TAGS,
    ...(isSmall ? ['小户型'] : []),
    ...(metresToBank(plot.city, plot.at) < 600 ? ['江景房'] : []),
  ];
  const record = {
    guid: seededGuid('new home', name),
    name,
    regionDesc: `${plot.district.name}-${plot.area.name}`,
    address: plot.address,
    lng: plot.at[0],
    lat: plot.at[1],
    propertyType: 2,
    propertyTypeDesc: '住宅',
    ...(serial % 6 === 4 ? { sellState: 2, sellStateDesc: '待售' } : { sellState: 1, sellStateDesc: '在售' }),
    useLimitDesc: '70年',
    averagePrice,
    totalPrices: priceOf(minBuildingArea),
    maxTotalPrice: priceOf(maxBuildingArea),
    minBuildingArea,
    maxBuildingArea,
    areas: `${minBuildingArea}-${maxBuildingArea}`,
    rooms: isSmall ? '/2/3' : '/3/4',
    tags: chance.some(trueTags, 3),
    coverImage: photo('building', serial + 3),
  } satisfies NewEstate;
  return { ...record, ...belongingTo(company), ...regionOf(plot) };
}
