/*
 * Builds the choices that a company's search screens offer, for sale and for rent. The sort
 * choices come from `HOUSE_ORDERS`, which also holds the measure behind each code. A larger
 * measure ranks first, so the ascending orders negate it: prices of 80 and 120 become -80 and
 * -120, and 80 leads.
 */
import type { FilterOptions } from '#/core/records/filters';
import { regionTree } from '../cities/regions';
import type { Order } from '../search/conditions';
import { AGE_OPTIONS, FLOOR_BANDS, options, ROOMS, ranges, sortOptions } from '../search/options';
import type { Company } from '../seed/companies';
import { CHENGDU } from '../seed/geography';
import { askingPrice, DECORATIONS, type House, LEASE_TERMS, PROMOTIONS, PROPERTY_TYPES } from '../seed/houses/house';

/**
 * The wording doubles as the code that comes back in a search, so changing a label here also
 * changes what the search has to match.
 */
export const SALE_FEATURES = ['VR', '随时看房', '急售', '满五年', '满两年', '新上', '房主自荐'];
const RENT_FEATURES = ['省心租', 'VR', '随时看房', '押一付一', '新上', '房主自荐'];

/** Screens name some of these codes themselves: 1, 6 and 8. */
export const HOUSE_ORDERS: Order<House>[] = [
  { name: '默认排序', code: 0 },
  { name: '最新发布', code: 1, measure: (house) => house.onSaleTime },
  { name: '价格从低到高', code: 6, measure: (house) => -askingPrice(house) },
  { name: '价格从高到低', code: 7, measure: askingPrice },
  { name: '单价从低到高', code: 2, measure: (house) => -(house.unitPrice ?? 0), saleOnly: true },
  { name: '单价从高到低', code: 3, measure: (house) => house.unitPrice ?? 0, saleOnly: true },
  { name: '面积从大到小', code: 4, measure: (house) => house.buildingArea },
  { name: '面积从小到大', code: 5, measure: (house) => -house.buildingArea },
  { name: '人气最高', code: 8, measure: (house) => house.hotCount },
];

/**
 * The company decides by its city and its switches. Without `live` the video filter is undefined,
 * `goodRoomSwitch` adds the names of the promotions to the sale tags, and the rent orders lose the
 * two by unit price.
 */
export function houseFilterOptions({ city, switches }: Company): FilterOptions {
  // Picks the price steps: sale prices run from 100 to 400 万 in Chengdu and from 40 to 150 万
  // elsewhere.
  const isDear = city === CHENGDU;
  const keyed = (tags: string[]) => tags.map((tag) => ({ key: tag, value: tag }));
  return {
    region: regionTree(city),
    price: ranges(isDear ? [100, 150, 200, 300, 400] : [40, 60, 80, 100, 150], '万'),
    rentPrice: ranges(isDear ? [2000, 3000, 4000, 6000] : [800, 1200, 1600, 2000, 3000], '元'),
    area: ranges([50, 70, 90, 110, 140], '㎡'),
    room: options(ROOMS),
    rentType: options({ 整租: 1, 合租: 2 }),
    decorate: options(DECORATIONS),
    rentLeaseTerms: options(LEASE_TERMS),
    elevatorType: options({ 有电梯: 2, 无电梯: 1 }),
    floor: options(FLOOR_BANDS),
    houseType: options(PROPERTY_TYPES),
    estateAge: AGE_OPTIONS,
    existVideo: switches.live
      ? [
          { key: '有直播', value: 1 },
          { key: '无直播', value: 2 },
        ]
      : undefined,
    houseTags: keyed([...SALE_FEATURES, ...(switches.goodRoomSwitch ? Object.keys(PROMOTIONS) : [])]),
    rentHouseTags: keyed(RENT_FEATURES),
    sort: sortOptions(HOUSE_ORDERS),
    rentSort: sortOptions(HOUSE_ORDERS.filter((order) => !order.saleOnly)),
  };
}
