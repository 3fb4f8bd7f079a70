/*
 * Turns the records read from notices into the strings that cards print, without keeping any
 * state. The shared wording helpers drop a missing value together with its unit or label, so
 * partial records leave no stray text. Whether an owned house is let or for sale decides both its
 * price wording and whether a unit price appears. Demands and rankings instead fill certain gaps
 * with a visible placeholder.
 */
import { formatDateTime, millisecondsOf, type Time } from '#/services/dates';
import { type Amount, transforNumber, yuanToWan } from '#/services/money';
import { roomsText } from '#/ui/house/houseTexts';
import { joined, labelled, NO_DATA, withUnit } from '#/ui/row/wording';
import type { OrderStatusNotice, OwnedHouse, Ranked, StatedDemand } from './notices';

const MISSING = '--';

/**
 * The key type admits undefined so that a notice without a type can be looked up directly; it
 * finds nothing and ends as an empty title.
 */
const OWNER_SERVICE_TITLES = new Map<number | undefined, string>([
  [3, 'VR房源拍摄成功'],
  [4, '钥匙存管成功'],
]);

export function noticeDay(time: Time | undefined): string {
  return formatDateTime(new Date(millisecondsOf(time)), 'yyyy年MM月dd日');
}

export function noticeMinute(time: Time | undefined): string {
  return formatDateTime(new Date(millisecondsOf(time)), 'yyyy-MM-dd hh:mm');
}

export function estateOrderFacts(order: OrderStatusNotice): string {
  return joined('  ', order.buildingArea, roomsText(order));
}

export function houseOrderFacts(order: OrderStatusNotice): string {
  return joined('  ', estateOrderFacts(order), order.orientation, labelled('￥', yuanToWan(order.housePrice), '万'));
}

export function ownerServiceTitle(type: number | undefined): string {
  return OWNER_SERVICE_TITLES.get(type) ?? '';
}

export function isLet({ Trade }: OwnedHouse): boolean {
  return Trade === '出租';
}

export function servedHouseLines(house: OwnedHouse) {
  // Each separator is passed as the unit of the value before it, so a missing Square takes its own
  // bar away and the outer join adds nothing.
  return {
    title: joined(' ', house.EstateName, ownedRooms(house)),
    facts: joined(
      '',
      withUnit(house.Square, '㎡  |  '),
      withUnit(house.Direction, '  |  '),
      withUnit(house.Decoration, '  | '),
      house.Usage,
    ),
    price: isLet(house) ? withUnit(house.RentPrice, '元/月') : withUnit(house.Price, '万'),
    unitPrice: isLet(house) ? '' : withUnit(house.Untprice, '元/平'),
  };
}

export function listingTaskLines(house: OwnedHouse) {
  const { EstateName, Square, Direction, Decoration, Usage, HasElevator } = house;
  const build = [ownedRooms(house), withUnit(Square, '㎡'), Direction, Decoration, Usage, HasElevator && '带电梯'];
  // Only the price that fits the trade counts: a let house with Price 60 but no RentPrice shows
  // the no-data text. The unit price is cut and grouped, so 7200.9 reads 7,200元/平.
  return {
    title: joined(' · ', EstateName, ...build),
    price: (isLet(house) ? labelled('租价', house.RentPrice, '元/月') : withUnit(house.Price, '万')) || NO_DATA,
    unitPrice: isLet(house) ? '' : withUnit(transforNumber(house.Untprice), '元/平'),
  };
}

export function demandFacts(demand: StatedDemand): [label: string, value: string][] {
  const buys = demand.Trade === '买房';
  return [
    [buys ? '期望总价:' : '期望租价:', range(demand.FirstPayMin, demand.FirstPayMax, buys ? '万' : '元/月')],
    ['物业类型:', demand.Usage || MISSING],
    ['面积:', range(demand.SquareMin, demand.SquareMax, 'm²')],
    ['居室:', demand.CountType || MISSING],
  ];
}

export function rankedEstateLines(estate: Ranked) {
  const district = estate.area3 || estate.area2 || estate.area1;
  return {
    facts: joined(' I ', district, estate.estateUsage, withUnit(estate.completeYear, '建成 ')),
    offers: joined(' I ', labelled('在售', estate.saleCount, '套'), labelled('在租', estate.rentCount, '套')),
  };
}

export function rankedHouseFacts(house: Ranked): string {
  // Here area1 is not consulted and the estate name is the last resort, so area1 市 with estateName
  // 绿心 gives 绿心.
  const district = house.area3 || house.area2 || house.geographicAreaName || house.estateName;
  const floors = joined(' ', house.currentFloor, labelled('共', house.totalFloor, '层'));
  return joined(' I ', district, floors, house.orientation);
}

export function hotItems(hot: Ranked): [label: string, value: string | undefined][] {
  return [
    ['热门商圈', hot.area3 || hot.area2 || hot.area1 || hot.geographicAreaName || MISSING],
    ['热门小区', hot.estateName],
    ['热门房源', hot.title],
    ['热门户型', roomsText(hot)],
  ];
}

function ownedRooms({ Room, Hall, BathRoom }: OwnedHouse): string {
  return roomsText({ room: Room, hall: Hall, bathRoom: BathRoom });
}

function range(low: Amount, high: Amount, unit: string): string {
  // Both bounds must be truthy for the closed form: 50 and 80 give 50-80万. A low bound of 900
  // alone gives 900元/月以上, a high bound of 90 alone gives 90m²以下, and neither gives the dashes.
  if (low && high) return `${low}-${high}${unit}`;
  return withUnit(low, `${unit}以上`) || withUnit(high, `${unit}以下`) || MISSING;
}
