/*
 * Turns an online order, with the facts or the room that belong to it, into the data from which a
 * sale contract or a lease is drawn up, and adjusts the links of the signing service. The
 * functions keep no state and change none of their arguments; today's date is the one outside
 * input, used where an order names no start or end. Money is reckoned in decimals and becomes a
 * plain number at the very end.
 */
import Big from 'big.js';
import { list, number, record, text } from '#/core/readers';
import type { RealHouse, RentRoom } from '#/core/records/house';
import type {
  CotenancyParams,
  OnlineHouseOrder,
  RentOrderConfig,
  SaleContractRequest,
} from '#/core/records/onlineOrder';
import { rowsOf } from '#/core/rows';
import { ESIGN_LINK_HOST, ESIGN_OPEN_HOST } from '#/core/settings/config';
import { formatDateTime, toDateTime } from '#/services/dates';
import { wanToYuan } from '#/services/money';
import type { PropertyFacts } from '#/ui/order/bidding/biddingProps';

// biome-ignore format: a table
const FACILITY_FIELDS = {
  BedCount: '床、床垫', IceBoxCount: '冰箱', WRCount: '衣柜', ACCount: '空调', TTCount: '茶几', CarpetCount: '地毯',
  TDCount: '餐桌餐椅', DrawCount: '挂画', SofaCount: '沙发', DeskCount: '书桌', TVCount: '电视', GPCount: '绿植',
  WMCount: '洗衣机', BJCount: '摆件', HeaterCount: '热水器', SmartLockCount: '智能锁', GasStoveCount: '燃气灶', LMCount: '油烟机',
};

/**
 * Gives each entry a text name and a numeric amount. Text that cannot be read yields nothing,
 * which the caller turns into an empty list.
 */
const readFacilities = list(record({ Field: text, Value: number }));

/**
 * The deal price is held in units of ten thousand yuan and sent in yuan: 100.07 becomes 1000700,
 * and a missing price becomes 0. Address and door are trimmed before they are joined, since a
 * stray space would keep "302 " from counting as a bare number.
 */
export function saleContractRequest(order: OnlineHouseOrder, facts: PropertyFacts): SaleContractRequest {
  return {
    Trade: '出售',
    Price: wanToYuan(order.dealPrice ?? 0),
    AliasName: wholeAddress(facts.AliasName.trim(), facts.no.trim()),
    Square: facts.Square,
    SquareUse: order.squareUse,
    CertificateNo: facts.CertificateNo,
    PayWay: order.payWay,
    TaxationBear: order.tax,
    HouseId: order.houseId,
    OrderGuid: order.guid,
  };
}

/** A bare number is a house on its street, or a flat in its house. What says more, such as "8幢502", stands as it was typed. */
function wholeAddress(address: string, no: string): string {
  // 嘉州大道 with 302 becomes 嘉州大道302号, while 嘉州大道109号 with 302 becomes 嘉州大道109号302室.
  const unit = address.endsWith('号') ? '室' : '号';
  return `${address}${no}${/^\d+$/.test(no) ? unit : ''}`;
}

export function buildCotenancyParams(
  order: OnlineHouseOrder,
  room: RentRoom | undefined,
  house: Pick<RealHouse, 'address'> | undefined,
): CotenancyParams {
  // Big keeps decimals exact, so 35 × 0.08 gives 2.8 with no binary residue. A missing or
  // unreadable rent counts as 0.
  const rent = new Big(number(order.rentPrice) ?? 0);
  const months = number(order.month) ?? 0;
  const facilities = readFacilities(room?.orderFacilitys) ?? [];
  // One count for each known facility, 0 where the room does not list it. The name must match the
  // table to the letter, and the first of several equal names wins.
  const counts = Object.entries(FACILITY_FIELDS).map(([key, name]) => [
    key,
    facilities.find(({ Field }) => Field === name)?.Value ?? 0,
  ]);
  // The unit of MonthCount follows rentHouseWay and that of Rent follows payWay, so the two are
  // chosen independently. ServiceChargeA divides last, so that a rounded quotient is not
  // multiplied afterwards. TotalAmount is one rent plus the agencyFee of the order, such as 300 +
  // 288 = 588.
  return {
    CertificateAddress: house?.address ?? '',
    HouseRoomSeq: room?.no,
    StartDate: printedDay(toDateTime(order.houseStartTime) || monthsFromToday(0)),
    EndDate: printedDay(toDateTime(order.houseExpireTime) || monthsFromToday(months)),
    MonthCount: `${months}${order.rentHouseWay === '日租' ? '日' : '月'}`,
    PaymentMode: order.payWay,
    Rent: `${rent}${order.payWay === '日付' ? '元/日' : '元/月'}`,
    ServiceChargeA: rent.times(months).times(4).div(30).toNumber(),
    ServiceChargeB: rent.times(months).times('0.08').toNumber(),
    TotalAmount: rent.plus(number(order.agencyFee) ?? 0).toNumber(),
    Deposit: order.cashPledge,
    ...(Object.fromEntries(counts) as Record<keyof typeof FACILITY_FIELDS, number>),
  };
}

/** A payment mode goes with the lease term at its position. */
export function rentConfigOfRoom(room: RentRoom | undefined): RentOrderConfig {
  // Modes without a term are dropped during the pairing and not before it, as removing them
  // earlier would shift the positions. Both lists below come from these pairs and so keep the same
  // length and order.
  const terms = rowsOf(room?.paymentModeList).flatMap((mode, position) => {
    const Name = room?.leaseTermList?.[position]?.value;
    return Name ? { ...mode, Name, Rent: mode.minRentPrice } : [];
  });
  return { PaymentModeList: terms.map(({ payMode }) => payMode), LeaseTermList: terms };
}

/** The address to open for a signed document. */
export function exchangeHost(link: string, from = ESIGN_LINK_HOST, to = ESIGN_OPEN_HOST): string {
  // An empty host must leave the link alone, because replacing an empty string would put the new
  // host in front of it. The replacement is a function so that a $ in the new host is taken
  // literally.
  return from ? link.replace(from, () => to) : link;
}

/** The address to open for a signing page. */
export function rewriteSignLink(link: string): string {
  return exchangeHost(link.replace('sign_verify_way=10', 'sign_verify_way=1'));
}

function printedDay(date: Date | ''): string {
  return formatDateTime(date, 'yyyy年MM月dd日');
}

/** A month after 31 January is the last day of February. */
function monthsFromToday(months: number): Date {
  const today = new Date();
  // Day 0 of a month is the last day of the month before. From 31 January 2027 with one month this
  // is 28 February, and the smaller of 31 and 28 is printed. Months beyond December roll over into
  // the next year.
  const lastDay = new Date(today.getFullYear(), today.getMonth() + months + 1, 0);
  return new Date(lastDay.getFullYear(), lastDay.getMonth(), Math.min(today.getDate(), lastDay.getDate()));
}
