/*
 * Turns a house record into what the listing screen needs: a text to compare, checks on typed
 * amounts, request bodies, a title, layout options and picture tabs. The functions keep no state
 * and leave the record they are given as it is. What depends on the trade goes through
 * `amountsOf`, so comparison, checks and the verification body agree on which amounts count.
 */
import type { FiledPhoto, HouseVerification, VerifiedHouse } from '#/core/records/owner';
import { rowsOf } from '#/core/rows';
import { Constants } from '#/core/settings/Constants';
import { priceRegexp } from '#/services/text/inputChecks';
import type { Check } from '#/ui/form/checks';
import type { PickerOption } from '#/ui/form/controls/CascadePicker';

/**
 * The labels complete the complaints of `amountChecks`, and the keys make up `AmountField`.
 */
const AMOUNTS = {
  Square: '建筑面积',
  Price: '售价',
  MinPrice: '售底价',
  RentPrice: '租价',
  MinRentPrice: '租底价',
  DepositMoney: '押金',
};

export type AmountField = keyof typeof AMOUNTS;

const SALE_AMOUNTS: AmountField[] = ['Price', 'MinPrice'];
const RENT_AMOUNTS: AmountField[] = ['RentPrice', 'MinRentPrice', 'DepositMoney'];

/** A floor goes down with what she asks. */
const FLOORS: [floor: AmountField, asked: AmountField][] = [
  ['MinPrice', 'Price'],
  ['MinRentPrice', 'RentPrice'],
];

/** Any other `Trade` than these two means both. */
export const isForSale = ({ Trade }: VerifiedHouse) => Trade !== '出租';
export const isForRent = ({ Trade }: VerifiedHouse) => Trade !== '出售';

/** All that an owner can correct, as one text to compare. Servers write nothing as 0, and figures as numbers. */
export function factsOf(record: VerifiedHouse): string {
  // The order is fixed because the result is compared as JSON text, in which the same facts in
  // another order would differ.
  const fields: (keyof VerifiedHouse)[] = [
    ...(['Square', 'CountF', 'CountT', 'CountW', 'PropertyUsage', 'PrpDec', 'PrpDir'] as const),
    ...(['CurrentStatus', 'OwnStatus', 'HasElevator'] as const),
    ...amountsOf(record),
  ];
  // Missing, null, "" and "0" all become 0, and "88.50" becomes 88.5, while a text that is no
  // number stays as it is.
  const plain = (value: unknown) => (Number.isNaN(Number(value || 0)) ? value : Number(value || 0));
  const facts = Object.fromEntries(fields.map((field) => [field, plain(record[field])]));
  // MinPrice 120 beside Price 100 counts as 100. A pair that the trade leaves out is undefined on
  // both sides; NaN compares as false, so no field is added.
  for (const [floor, asked] of FLOORS) if (Number(facts[floor]) > Number(facts[asked])) facts[floor] = facts[asked];
  return JSON.stringify(facts);
}

/** Her recommendation as servers keep it. */
export function commentOf({ OwnerComment = '' }: VerifiedHouse = {}): string {
  return OwnerComment.trim();
}

/** One check for each amount that has an input, in the order of the record's fields. What is as `given` may stand. */
export function amountChecks(record: VerifiedHouse, given: VerifiedHouse = {}): Check[] {
  const typed = ['Square', ...amountsOf(record)];
  // Entries keep the record's own order, and an amount that the record lacks gets no check. One
  // missing from `given` becomes NaN, which equals nothing, so it is checked.
  return Object.entries(record)
    .filter(([field, value]) => typed.includes(field) && Number(value) !== Number(given[field as AmountField]))
    .map(([field, value]) => [priceRegexp(Number(value ?? 0)), `请输入正确的${AMOUNTS[field as AmountField]}`]);
}

export function verificationBody(record: VerifiedHouse): VerifiedHouse {
  const fields: (keyof VerifiedHouse)[] = [
    ...(['HouseId', 'HouseGuid', 'OwnerConfirmId', 'Square', 'PropertyUsage'] as const),
    ...(['CountF', 'CountW', 'CountT', 'CountY', 'PropertyDirection', 'PropertyDecoration'] as const),
    ...(['Trade', 'OwnStatus', 'CurrentStatus', 'HasElevator', 'AgentGuid'] as const),
    ...amountsOf(record),
  ];
  // Two of the fields, PropertyDirection and PropertyDecoration, get their current values only in
  // `ownEditBody`, so the choice is made from its result.
  const whole = ownEditBody(record);
  return Object.fromEntries(fields.map((field) => [field, whole[field]]));
}

export function ownEditBody(record: VerifiedHouse): VerifiedHouse {
  // The spread comes first, so that PrpDir and PrpDec replace what the record held under the
  // longer names.
  return { ...record, PropertyDirection: record.PrpDir, PropertyDecoration: record.PrpDec };
}

export function titleOf({ Title, Params }: VerifiedHouse): string {
  return Title || rowsOf(Params).find(({ Name }) => Name === '外网标题')?.Value || '暂无外网标题，请联系经纪人录入信息';
}

/** Every count of rooms with every count of halls and of bathrooms; nothing when one of the lists is missing. */
export function layoutOptions({ countF, countT, countW }: HouseVerification['paramData'] = {}) {
  if (!Array.isArray(countF) || !Array.isArray(countT) || !Array.isArray(countW)) return undefined;
  const column = (counts: (number | string)[], unit: string, children?: PickerOption[]) =>
    counts.map((value) => ({ value, label: `${value}${unit}`, children }));
  // Built from the inside out, with each level sharing one list of children: 2 rooms, 2 halls and
  // 3 bathrooms offer 12 layouts from 7 options.
  return column(countF, '室', column(countT, '厅', column(countW, '卫')));
}

export interface PictureTab {
  title: 'VR' | '图片' | '户型';
  slides: FiledPhoto[];
}

export function pictureTabs({ Photos, VRUrl }: VerifiedHouse): PictureTab[] {
  const plans = rowsOf(Photos).filter(({ Type }) => Type === '户型');
  // A photo without a `Type` counts as a picture.
  const pictures = rowsOf(Photos).filter(({ Type }) => Type !== '户型');
  // The VR tab has a single slide, the first picture or else the default one. A record with a tour
  // and only a floor plan gives VR and 户型.
  const tabs: PictureTab[] = [
    { title: 'VR', slides: VRUrl ? [pictures[0] ?? { PhotoUrl: Constants.DEFAULT_HOUSE }] : [] },
    { title: '图片', slides: pictures },
    { title: '户型', slides: plans },
  ];
  return tabs.filter(({ slides }) => slides.length > 0);
}

function amountsOf(record: VerifiedHouse): AmountField[] {
  return [...(isForSale(record) ? SALE_AMOUNTS : []), ...(isForRent(record) ? RENT_AMOUNTS : [])];
}
