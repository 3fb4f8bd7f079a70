/*
 * Builds drafts of unpaid orders as plain objects: nothing here stores an order, compares it with
 * others or takes money. The builders start from one common base, which turns an amount in yuan
 * into the fen due and sets the claim and a deadline, then spread fields of the house or house
 * type over it. Sequence matters there, since a later field replaces an earlier one of the same
 * name.
 */
import Big from 'big.js';
import type { RentOrderConfig } from '#/core/records/onlineOrder';
import type { OnlineOrderConfig } from '#/core/records/order';
import type { StaffAgent } from '../seed/agents/agents';
import { addressOf, type House } from '../seed/houses/house';
import type { NewHome } from '../seed/newHomes/projects';
import type { Activity, HouseType, OfferedRoom } from '../seed/orders/activities';
import { agencyFeeOf } from '../seed/orders/leaseTerms';
import { HOUSE_PRODUCT, OFFER_PRODUCT } from '../seed/orders/products';
import { HOUR, MINUTE, timeText } from '../time';
import {
  type Draft,
  fenOf,
  type LeaseOrder,
  type ProductOrder,
  RENT_STATUS,
  type SaleOrder,
  SHOP_KIND,
  SHOP_STATUS,
} from './order';

// Unpaid orders of every kind, made from the brokerage's own records: for the operations and the seed alike.

const TIME_TO_PAY = 30 * MINUTE;
/**
 * A daily lease counts as one month. An unlisted term reads as undefined in spite of the declared
 * type, and newLeaseOrder tests for that.
 */
const TERM_MONTHS: Record<string, number> = { 日租: 1, 月租: 1, 季租: 3, 年租: 12 };
const PAYMENT_MONTHS: Record<string, number> = { 日付: 1, 月付: 1, 季付: 3, 年付: 12 };

/** Who orders, and when. */
export interface Placing {
  guid: string;
  orderNo?: string;
  buyerGuid: string;
  time: number;
  agent?: StaffAgent;
  remark?: string;
}

interface Offer {
  sellerGuid: string;
  /** 万. */
  dealPrice: number;
  validHour: number;
  payWay: string;
  tax: string;
}

/**
 * What falls due is the fixed price of the offer product; the deal price is only recorded. The
 * deadline must follow the spread of booked to replace its half hour, and expiredTime is its text,
 * so both change together, as in setDeadline.
 */
export function newSaleOrder(placing: Placing, house: House, offer: Offer): Draft<SaleOrder> {
  const deadline = placing.time + offer.validHour * HOUR;
  return {
    ...booked(placing, house.cityCode, OFFER_PRODUCT.salePrice, `sale/${house.guid}`),
    ...houseFields(placing, house),
    ...offer,
    kind: 'sale',
    status: '我要还价',
    deadline,
    expiredTime: timeText(deadline),
    listedPrice: house.price,
    payPrice: OFFER_PRODUCT.salePrice,
    aliasName: addressOf(house),
    square: house.buildingArea,
    squareUse: house.useArea,
  };
}

interface Lease {
  ownerGuid: string;
  terms: RentOrderConfig;
  rentHouseWay: string;
  payWay: string;
  room?: { roomId?: number | string; title?: string; photoList?: string[] };
  /** The signed lease that this one continues, on the same deposit. */
  renews?: LeaseOrder;
}

/** Nothing when the house is not let on this term or for this way to pay. */
export function newLeaseOrder(placing: Placing, house: House, lease: Lease): Draft<LeaseOrder> | undefined {
  const { terms, rentHouseWay, payWay, room, ownerGuid } = lease;
  const term = terms.LeaseTermList?.find(({ Name }) => Name === rentHouseWay);
  const payMonth = PAYMENT_MONTHS[payWay];
  const month = TERM_MONTHS[rentHouseWay];
  // A payment may not cover more than the term: 年付 on 季租 would be 12 months against 3 and yields
  // nothing. A rent of zero counts as not let.
  if (!term?.Rent || !payMonth || !terms.PaymentModeList?.includes(payWay) || !month || payMonth > month) {
    return undefined;
  }

  const rent = new Big(term.Rent);
  const agencyFee = agencyFeeOf(term.Rent, month);
  // Due for the whole term at once, however often the rent is paid: 100 a month on 年租 adds 1200.
  // usedFen later counts it as earned month by month.
  const propertyFee = new Big(terms.PropertyFeePayer === '甲方' ? 0 : (terms.PropertyFee ?? 0)).times(month);
  // A renewal pays no pledge, as that of the earlier lease stands for it. A deposit of 0 in the
  // terms falls through to the one of the term.
  const cashPledge = lease.renews ? 0 : terms.Deposit || term.depositMoney || 0;
  // With a rent of 1000, 季付 on 年租, an agency fee of 500, a property fee of 1200 and a pledge of
  // 2000, this is 3000 + 500 + 1200 + 2000 = 6700.
  const totalPrice = rent.times(payMonth).plus(agencyFee).plus(propertyFee).plus(cashPledge).toNumber();
  // Undefined parts join as empty ones, so a whole house claims lease/guid//. A renewal adds the
  // guid of the lease before it, which keeps its claim apart while that one is still paid. Its
  // start is provisional: beginTerm sets the real days at signing.
  return {
    ...booked(placing, house.cityCode, totalPrice, ['lease', house.guid, room?.roomId, lease.renews?.guid].join('/')),
    ...houseFields(placing, house),
    ...{ ownerGuid, rentHouseWay, payWay, month, payMonth, cashPledge, totalPrice },
    kind: 'rent',
    status: RENT_STATUS.unpaid,
    renews: lease.renews?.guid,
    houseStartTime: lease.renews?.houseExpireTime,
    orderNo: placing.orderNo,
    houseTitle: room?.title ?? house.title,
    houseCoverImage: room?.photoList?.[0] ?? house.coverImage,
    isCotenancy: room !== undefined,
    roomId: room?.roomId,
    rentPrice: term.Rent,
    agencyFee,
    propertyFee: propertyFee.toNumber(),
  };
}

export function newDeposit(placing: Placing, activity: Activity, room: OfferedRoom): Draft<ProductOrder> {
  const { project, deposit, title, tips, description } = activity;
  const houseName = `${room.buildingName}${room.unitName}${room.houseNo}`;
  return {
    ...productOrder(placing, SHOP_KIND.deposit, project.cityCode, deposit, claimOfRoom(room)),
    ...houseTypeFields(project, room.houseType),
    activityGuid: activity.guid,
    title: `${project.name} ${houseName}`,
    houseName,
    activityTitle: title,
    activityTips: tips,
    userAgreement: description,
    onlineOrderConfigVo: {
      activityTitle: '定金锁房',
      paymentAmount: deposit,
      discountAmount: activity.discount,
      productGuid: activity.productGuid,
    },
  };
}

/**
 * Identical for every order of one room, so two customers compete for the same claim.
 */
export function claimOfRoom({ activityItemGuid }: OfferedRoom): string {
  return `room/${activityItemGuid}`;
}

/**
 * The price is turned from 万 into yuan, so 50 becomes 500000, and has to follow shopHouseFields,
 * which sets the raw figure.
 */
export function newHouseProduct(placing: Placing, house: House): Draft<ProductOrder> {
  const { guid: productGuid, salePrice, discountAmount, name, tips, description } = HOUSE_PRODUCT;
  return {
    ...productOrder(placing, SHOP_KIND.houseProduct, house.cityCode, salePrice, `product/${house.guid}`),
    ...shopHouseFields(house),
    price: new Big(house.price ?? 0).times(10_000).toNumber(),
    activityTitle: name,
    activityTips: tips,
    description,
    onlineOrderConfigVo: { activityTitle: name, paymentAmount: salePrice, discountAmount, productGuid },
  };
}

/**
 * An offer without an amount makes an order of 0 yuan. The offer goes in uncopied, so a later
 * change to it shows in the order.
 */
export function newHouseEarnest(placing: Placing, house: House, offer: OnlineOrderConfig): Draft<ProductOrder> {
  const yuan = offer.paymentAmount ?? 0;
  return {
    ...productOrder(placing, SHOP_KIND.houseEarnest, house.cityCode, yuan, `earnest/${house.guid}`),
    ...shopHouseFields(house),
    onlineOrderConfigVo: offer,
  };
}

/** A house type has many homes, so every customer may hold one voucher for it. */
export function newHouseTypeEarnest(
  placing: Placing,
  project: NewHome,
  houseType: HouseType,
  offer: OnlineOrderConfig,
): Draft<ProductOrder> {
  const claim = `earnest/${houseType.guid}/${placing.buyerGuid}`;
  return {
    ...productOrder(placing, SHOP_KIND.houseTypeEarnest, project.cityCode, offer.paymentAmount ?? 0, claim),
    ...houseTypeFields(project, houseType),
    onlineOrderConfigVo: offer,
  };
}

/**
 * Both lists are new on each call, because markPaid and closeOrder push into them. An amount of
 * 199 yuan becomes 19900 fen.
 */
function booked({ guid, buyerGuid, time }: Placing, cityCode: string, yuan: number, claim: string) {
  const deadline = time + TIME_TO_PAY;
  return {
    guid,
    buyerGuid,
    cityCode,
    claim,
    deadline,
    dueFen: fenOf(yuan),
    changedAt: time,
    payments: [],
    refunds: [],
  };
}

/**
 * The amount serves twice, as fen for WeChat and as deposit in yuan, whichever kind of product it
 * is. Only the listed fields of the agent are taken over, as withoutBooks does not strip nested
 * records.
 */
function productOrder(placing: Placing, orderTypeCode: number, cityCode: string, yuan: number, claim: string) {
  const { agent } = placing;
  return {
    ...booked(placing, cityCode, yuan, claim),
    kind: 'shop' as const,
    statusCode: SHOP_STATUS.unpaid,
    orderTypeCode,
    orderNo: placing.orderNo,
    time: timeText(placing.time),
    deposit: yuan,
    quantity: 1,
    customerRemark: placing.remark,
    agentSimpleInfoVo: agent && {
      ...{ guid: agent.guid, accountGuid: agent.accountGuid, avatar: agent.avatar, mobile: agent.mobile },
      ...{ name: agent.name, trueName: agent.trueName, departmentName: agent.departmentName },
    },
  };
}

function houseFields({ agent }: Placing, house: House) {
  const { guid, houseId, houseNo, title, coverImage, estateName } = house;
  const { guid: agentGuid, mobile: agentMobile } = agent ?? house.agent;
  return {
    ...{ houseId, houseNo, estateName, agentGuid, agentMobile },
    ...{ houseGuid: guid, houseTitle: title, houseCoverImage: coverImage },
  };
}

function shopHouseFields(house: House) {
  const { title, coverImage, estateGuid, estateName, room, hall, bathRoom, buildingArea, orientation, price } = house;
  return {
    ...{ title, coverImage, estateGuid, estateName, room, hall, bathRoom, buildingArea, orientation, price },
    houseGuid: house.guid,
    averagePrice: house.unitPrice,
    geographicAreaName: house.area3,
    tradeTypeValue: house.tradeType,
  };
}

/**
 * Size and price come from the house type, the place and averagePrice from its project.
 */
function houseTypeFields(project: NewHome, houseType: HouseType) {
  const { coverImage, room, hall, bathRoom, buildingArea, price } = houseType;
  return {
    ...{ coverImage, room, hall, bathRoom, buildingArea, price },
    houseTypeGuid: houseType.guid,
    estateGuid: project.guid,
    estateName: project.name,
    averagePrice: project.averagePrice,
    geographicAreaName: project.area3,
    propertyTypeDesc: project.propertyTypeDesc,
  };
}
