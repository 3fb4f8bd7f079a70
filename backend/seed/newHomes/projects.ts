import type { NewEstate } from '#/core/records/newHome';
import { photo } from '../../files/addresses';
import { Chance, inTurn, seededGuid } from '../chance';
import { belongingTo, type Company, DALVY, HALVERN, MERROW } from '../companies';
import { findPlot, PLACES, regionOf } from '../places';

const PROJECT_NAMES: [Company, string][] = [
  [
    HALVERN,
    '三江云著 嘉州天樾 澜山悦府 青江樾 凌云台 锦江春晓 翠湖天宸 苏稽里 江语城 沫若书院 青衣水岸 绿心璟园 东岸观澜 九峰雅苑',
  ],
  [DALVY, '锦官云庭 浣花樾府 天府星澜 芙蓉上院 望江宸院'],
  [MERROW, '峨秀云栖 清音山居 报国春晓 金顶雅筑'],
];
const TAGS = ['品牌房企', '近学校', '公园旁', '低密度', '精装交付', '人车分流', '江景房', '小户型'];
/** New homes cost this much more than the second-hand ones around them. */
const PREMIUM = 1.15;

export type NewHome = ReturnType<typeof project>;

/** The projects of new homes, dealt to their city's areas in turn. */
export const NEW_HOMES = PROJECT_NAMES.flatMap(([company, names]) =>
  names.split(' ').map((name, serial) => project(company, name, serial)),
);

function project(company: Company, name: string, serial: number) {
  const chance = new Chance(name);
  const places = PLACES.filter(({ city }) => city === company.city);
  const plot = findPlot(inTurn(places, serial), chance);
  const averagePrice = Math.round((plot.area.priceLevel * PREMIUM * chance.between(0.95, 1.1)) / 100) * 100;
  const minBuildingArea = chance.whole(78, 105);
  const maxBuildingArea = minBuildingArea + chance.whole(25, 48);
  const priceOf = (area: number) => Math.round((area * averagePrice) / 10_000);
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
    rooms: minBuildingArea < 90 ? '/2/3' : '/3/4',
    tags: chance.some(TAGS, 3),
    coverImage: photo('building', serial + 3),
  } satisfies NewEstate;
  return { ...record, ...belongingTo(company), ...regionOf(plot) };
}
