/*
 * Defines what the estate comparison shows and when two estates count as equal. `SECTIONS` lists
 * the rows in the order of the table, built by `own` for fields of the estate itself and by
 * `detail` for those in a loaded part. From the same list come the keys that `checkSameValues`
 * tests, so a new row with a key joins the check by itself. The remaining functions turn values
 * into display texts, with placeholders for what is empty or still loading.
 */
import type { BuildingModel, ComparedEstate, EstateFormInfo, EstateHouseType } from '#/core/records/newHome';
import { formatServerTime } from '#/services/dates';
import { transforNumber } from '#/services/money';
import { labelled, withUnit } from '#/ui/row/wording';

const UNKNOWN = '--';
/**
 * Has to stand above `SECTIONS`: `detail` reads it as a default while that list is being built.
 */
const NO_INFORMATION = '暂无信息';
const SELL_STATES: Record<number, string> = { 1: '在售', 2: '待售', 3: '售罄' };

/** An estate with all that the comparison loads for it. */
export interface DetailedEstate extends ComparedEstate {
  /**
   * Absent until its request has answered; an empty list is an answer with nothing in it.
   */
  houseTypes?: EstateHouseType[];
  building?: BuildingModel[];
  info?: EstateFormInfo['realHouseEstateVo'];
  property?: EstateFormInfo['realHouseEstateMgtVo'];
  sellInfo?: EstateFormInfo['realHouseEstateSellInfoVo'];
}

/**
 * `agree` goes through the same three names, so a further part has to be added there too.
 */
type Detail = 'info' | 'property' | 'sellInfo';
type Value = string | number;

/** A row of the table. One with a `key` takes part in the check for same values. */
export type Parameter = { label: string; key?: string } & (
  | { look: 'text'; text(estate: DetailedEstate): string }
  | { look: 'averagePrice' | 'houseTypes' }
);

/**
 * A section's index is its number in the menu, the rows and `chooseTab`, so reordering changes
 * what those numbers mean. Rows without a key, such as house types and buildings, are not compared
 * and stay when equal rows are hidden.
 */
export const SECTIONS: { name: string; parameters: Parameter[] }[] = [
  {
    name: '价格信息',
    parameters: [
      { label: '均价', key: 'averagePrice', look: 'averagePrice' },
      { label: '总价(户型)', look: 'houseTypes' },
    ],
  },
  {
    name: '基础信息',
    parameters: [
      detail('建筑结构', 'info', 'buildingTypeDesc', { fallback: '' }),
      { label: '面积', key: 'areas', look: 'text', text: ({ areas }) => `建面${areas ?? ''}㎡` },
      own('产权', 'useLimitDesc'),
      detail('装修', 'info', 'decorateDesc', { fallback: '' }),
      detail('开盘时间', 'sellInfo', 'firstSellTime', { write: asDate('yyyy.MM.dd'), fallback: '' }),
      detail('交房时间', 'sellInfo', 'recentlyDeliveryTime', { write: asDate('yyyy年MM月dd日'), fallback: '' }),
      own('区域位置', 'regionDesc'),
      own('地址', 'address'),
      detail('车位配比', 'property', 'carportRatio'),
    ],
  },
  {
    name: '楼栋信息',
    parameters: [
      {
        label: '在售楼栋',
        look: 'text',
        // One line per building, since the row height is reckoned by splitting at line breaks. An
        // empty list joins to an empty text and so falls through to `noneOf`.
        text: ({ building }) => building?.map(buildingLine).join('\n') || noneOf(building),
      },
    ],
  },
  {
    name: '物业信息',
    parameters: [
      detail('物业公司', 'property', 'managementCompany'),
      detail('物业类型', 'info', 'propertyTypeDesc'),
      detail('物业费', 'property', 'managementPrice', { write: (price) => `${price}元/㎡/月` }),
      detail('供暖方式', 'property', 'heatingTypeDesc'),
      detail('供水类型', 'property', 'waterSupplyTypeDesc'),
      detail('供电类型', 'property', 'powerSupplyTypeDesc'),
    ],
  },
  {
    name: '更多信息',
    parameters: [
      detail('楼盘别名', 'info', 'name'),
      detail('开发商', 'info', 'devCompany'),
      detail('售楼处地址', 'sellInfo', 'sellAddress', { fallback: '' }),
      detail('占地面积', 'property', 'floorArea', { write: asArea }),
      detail('建筑面积', 'property', 'buildArea', { write: asArea }),
      detail('绿化率', 'property', 'greeningRate', { write: (rate) => `${rate}%` }),
      detail('规划户数', 'property', 'totalHouse'),
      detail('规划楼栋', 'property', 'buildingNumber'),
      detail('规划车位', 'property', 'carport'),
    ],
  },
];

const realHouseKey = SECTIONS.flatMap(({ parameters }) => parameters.flatMap(({ key }) => key ?? []));

/** For each key, whether all estates agree on it. */
export function checkSameValues(estates: readonly DetailedEstate[]): Record<string, boolean> {
  // Tests each pair once: for rates of 30, 30 and 35 the first pair agrees and the next fails. A
  // single estate has no pairs and agrees on everything.
  const allAgree = (key: string) =>
    estates.every((one, index) => estates.slice(index + 1).every((other) => agree(one, other, key)));
  return Object.fromEntries(realHouseKey.map((key) => [key, allAgree(key)]));
}

/** Stands in for what is empty, or has not come. */
export function noneOf(details: unknown): string {
  return details === undefined ? UNKNOWN : NO_INFORMATION;
}

export function getSellStateDesc({ sellState = 0 }: ComparedEstate): string | undefined {
  return SELL_STATES[sellState];
}

export function houseTypeTexts({ room, hall, bathRoom, buildingArea, price }: EstateHouseType) {
  return {
    layout: withUnit(room, '室') + withUnit(hall, '厅') + withUnit(bathRoom, '卫'),
    area: labelled('建面', buildingArea, 'm²'),
    price: labelled('约', price, '万/套'),
  };
}

/** The estates' own records decide where either has the key, even empty; else their details do. */
function agree(one: DetailedEstate, other: DetailedEstate, key: string): boolean {
  // One address empty and the other `凤凰路` differ here, whatever the details say.
  if (key in one || key in other) return read(one, key) === read(other, key);
  const details: Detail[] = ['info', 'property', 'sellInfo'];
  // `|| ''` makes undefined, 0 and an empty text equal, just as `detail` shows the same fallback
  // for them.
  return details.every((name) => (read(one[name], key) || '') === (read(other[name], key) || ''));
}

function own(label: string, key: 'useLimitDesc' | 'regionDesc' | 'address'): Parameter {
  return { label, key, look: 'text', text: (estate) => estate[key] || NO_INFORMATION };
}

function detail<Name extends Detail>(
  label: string,
  name: Name,
  key: keyof NonNullable<DetailedEstate[Name]> & string,
  { write = String, fallback = NO_INFORMATION }: { write?: (value: Value) => string; fallback?: string } = {},
): Parameter {
  // A greening rate of 30 reads `30%`. A rate of 0 reads `暂无信息`, and `--` stands there until
  // `property` has been set. Rows with an empty fallback stay blank in both cases.
  function text(estate: DetailedEstate) {
    const value = read(estate[name], key);
    if (value) return write(value);
    return fallback && !(name in estate) ? UNKNOWN : fallback;
  }
  return { label, key, look: 'text', text };
}

function read(record: object | undefined, key: string): Value | undefined {
  return (record as Record<string, Value> | undefined)?.[key];
}

/**
 * Name 5 with 2 units and 120 homes reads `5栋2单元 ( 120户)`; with 0 units the middle part is left
 * out.
 */
function buildingLine({ name, units, totalHouse }: BuildingModel): string {
  return `${name ?? ''}栋${withUnit(Number(units), '单元')} ( ${totalHouse ?? '--'}户)`;
}

function asDate(pattern: string) {
  return (time: Value) => formatServerTime(String(time), pattern);
}

function asArea(area: Value): string {
  return `${transforNumber(area)} ㎡`;
}
