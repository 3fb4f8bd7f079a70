/*
 * Defines the rows of the house comparison and the two judgements made on them: which value is
 * best and whether all are the same. `houseRows` puts the price rows of the trade in front of the
 * facts common to both. A row with a key can be marked and hidden; `BETTER` gives the direction
 * for each key, and `ComparedKey` is derived from it, so a new compared field needs an entry there
 * first.
 */
import type { ComparableHouse } from '#/core/records/house';
import { RENT } from '#/core/records/house';
import { millisecondsOf } from '#/services/dates';
import { dayOf, withUnit } from '#/ui/row/wording';
import type { TableRow } from '../ComparisonTable';

const LOWER = Math.min;
const HIGHER = Math.max;

/** What is compared, and in which direction a value is better. */
const BETTER = {
  price: LOWER,
  unitPrice: LOWER,
  rentPrice: LOWER,
  room: HIGHER,
  buildingArea: HIGHER,
  decorateCode: HIGHER,
  completeYear: HIGHER,
  onSaleTime: HIGHER,
  estateAveragePrice: LOWER,
  mgtPrice: LOWER,
};

export type ComparedKey = keyof typeof BETTER;

/**
 * `key` names the field that is compared, which may differ from what `text` shows: the decoration
 * is judged by `decorateCode` and displayed as `decorate`.
 */
export interface HouseRow extends TableRow {
  key?: ComparedKey;
  text?(house: ComparableHouse): string | number | undefined;
  look?: 'price' | 'prose';
}

const ROW = { height: 40 };
const TITLE = { height: 40, isTitle: true };
const PRICE = { height: 80, look: 'price' } as const;
const PROSE = { height: 180, look: 'prose' } as const;

const RENT_PRICES: HouseRow[] = [
  { ...PRICE, label: '租价', key: 'rentPrice', text: (house) => withUnit(house.rentPrice, '元/月') },
];

const SALE_PRICES: HouseRow[] = [
  { ...PRICE, label: '总售价', key: 'price', text: (house) => withUnit(house.price, '万') },
  { ...ROW, label: '单价', key: 'unitPrice', text: (house) => withUnit(house.unitPrice, ' 元/平') },
];

const FACTS: HouseRow[] = [
  { ...TITLE, label: '房源信息' },
  { ...ROW, label: '房型', key: 'room', text: ({ room, hall }) => withUnit(room, `室${hall || 0}厅`) },
  { ...ROW, label: '建筑面积', key: 'buildingArea', text: (house) => withUnit(house.buildingArea, ' m²') },
  { ...ROW, label: '朝向', text: (house) => house.orientation },
  { ...ROW, label: '装修', key: 'decorateCode', text: (house) => house.decorate },
  { ...ROW, label: '楼层', text: (house) => house.currentFloor },
  { ...ROW, label: '年代', key: 'completeYear', text: (house) => house.completeYear },
  { ...TITLE, label: '交易属性' },
  { ...ROW, label: '挂牌时间', key: 'onSaleTime', text: (house) => dayOf(house.onSaleTime) },
  { ...TITLE, label: '小区信息' },
  { ...ROW, label: '开发企业', text: (house) => house.devCompany },
  {
    ...ROW,
    label: '挂牌均价',
    key: 'estateAveragePrice',
    text: (house) => withUnit(house.estateAveragePrice, ' 元/平'),
  },
  { ...ROW, label: '物业公司', text: (house) => house.mgtCompany },
  { ...ROW, label: '物业费', key: 'mgtPrice', text: (house) => withUnit(house.mgtPrice, ' 元/平') },
  { ...PROSE, label: '小区亮点', text: (house) => house.brightSpot },
  { ...TITLE, label: '周边配套' },
  { ...PROSE, label: '交通', text: (house) => house.transportation },
  { ...PROSE, label: '小区配套', text: (house) => house.entertainment },
  { ...PROSE, label: '周边配套', text: (house) => house.business },
];

export function houseRows(tradeType: number): HouseRow[] {
  return [{ ...TITLE, label: '价格' }, ...(tradeType === RENT ? RENT_PRICES : SALE_PRICES), ...FACTS];
}

/** Tied houses are all the best. One without a value takes no part. */
export function isBest(key: ComparedKey, house: ComparableHouse, houses: readonly ComparableHouse[]): boolean {
  // A date with a time gives NaN as a number, so it is turned into milliseconds; the other values
  // may be strings, such as '9.5' for 9.5.
  const amountOf = (one: ComparableHouse) => (key === 'onSaleTime' ? millisecondsOf(one[key]) : Number(one[key]));
  // The filter drops missing values, 0 and NaN first: '10', '9.5' and '' leave 10 and 9.5, and the
  // lower, 9.5, is best. If nothing is left, `Math.min` gives Infinity and `Math.max` -Infinity,
  // which no missing value equals, so no house is marked.
  return houses.length > 1 && amountOf(house) === BETTER[key](...houses.map(amountOf).filter(Boolean));
}

/** Missing everywhere counts as the same. The row of the rooms shows the halls too, so these must agree as well. */
export function allAgree(key: ComparedKey, houses: readonly ComparableHouse[]): boolean {
  const shown = (house: ComparableHouse) =>
    key === 'room' ? withUnit(house.room, `/${house.hall || 0}`) : String(house[key] || '');
  // A single house doesn't count as agreeing with itself, so hiding equal rows leaves its table
  // complete.
  return houses.length > 1 && new Set(houses.map(shown)).size === 1;
}
