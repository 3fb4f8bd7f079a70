/*
 * Builds five sales and three leases for the demo customer in a ladder of later and later stages.
 * `free` narrows the market to homes in Leshan that have no registered owner and are not in
 * `taken`, and each status then takes a house of its own. An order is created with a time in the
 * past, paid where its stage calls for it, and only then given its final status and contract
 * number. A stage for which no house is found is dropped, so the result can be shorter than the
 * lists.
 */
import type { Brokerage } from '../../brokerage';
import { marketOf } from '../../market';
import { newLeaseOrder, newSaleOrder } from '../../orders/newOrders';
import {
  closeLease,
  type Draft,
  type HouseOrder,
  markPaid,
  moveTo,
  RENT_STATUS,
  type SaleStatus,
  setDeadline,
} from '../../orders/order';
import { ownerOf } from '../../owner/register';
import { DAY, HOUR } from '../../time';
import { seededGuid } from '../chance';
import { DEMO_CUSTOMER, OTHER_CUSTOMER } from '../customers';
import { LESHAN } from '../geography';
import { type House, isHome, RENT, SALE } from '../houses/house';
import { seedRooms } from '../houses/rooms';
import { termsOfRoom } from '../orders/leaseTerms';

const SALES: SaleStatus[] = ['未下定房东确认', '已下定房东确认', '实名认证', '预览合同', '签约完成'];
const LEASES = [RENT_STATUS.toSign, RENT_STATUS.signed, RENT_STATUS.void];

/** The demo customer's orders from the owner's consent on. The second customer is the owner. */
export function answeredOrders(brokerage: Brokerage, taken: { houseGuid?: string }[]): HouseOrder[] {
  const { houses, withdrawn } = marketOf(brokerage);
  // The filters have made a new array by then, so `reverse` leaves the market's own list in its
  // order.
  const free = (among: House[], trade: number) =>
    among
      .filter((house) => house.cityCode === LESHAN.code && house.tradeType === trade && isHome(house))
      .filter((house) => !ownerOf(brokerage, house) && !taken.some(({ houseGuid }) => houseGuid === house.guid))
      .reverse();
  const placing = (name: string | number, ago: number) => ({
    guid: seededGuid('answered order', name),
    buyerGuid: DEMO_CUSTOMER.guid,
    time: brokerage.now() - ago,
  });
  // Paid at the order's own `changedAt` rather than now, so that an old order does not show a
  // payment of today.
  const pay = (order: Draft<HouseOrder>) =>
    markPaid(order, { prepayId: seededGuid('prepayment', order.guid), fen: order.dueFen, time: order.changedAt });

  const onOffer = free(houses, SALE).filter((house) => !house.onlineOrderConfigVo);
  const sales = SALES.flatMap((status, i) => {
    // A completed sale needs a house already withdrawn from the market. The others take places 30
    // to 33 of those on offer.
    const house = status === '签约完成' ? free(withdrawn, SALE)[0] : onOffer[30 + i];
    if (!house) return [];
    const offer = { dealPrice: Math.round((house.price ?? 0) * 0.97), validHour: 48, payWay: '商贷', tax: '买方' };
    const order = newSaleOrder(placing(status, 6 * HOUR + i * 2 * DAY), house, {
      ...offer,
      sellerGuid: OTHER_CUSTOMER.guid,
    });
    // The first status comes before the deposit, so that order stays unpaid.
    if (i > 0) pay(order);
    setDeadline(order, brokerage.now() + 2 * DAY);
    return Object.assign(order, { status, contractNo: i > 2 ? `MM${260_201 + i}` : undefined });
  });

  // Rooms, since the rest of a shared flat stays on offer.
  const shared = free(houses, RENT).filter((house) => house.depositStatus && seedRooms(house).length > 0);
  const leases = LEASES.flatMap((status, i) => {
    const house = shared[i];
    const room = house && seedRooms(house)[0];
    const lease = room && {
      ownerGuid: OTHER_CUSTOMER.guid,
      terms: termsOfRoom(room),
      rentHouseWay: '年租',
      payWay: '季付',
      room,
    };
    const order = house && lease && newLeaseOrder(placing(status, (3 + i * 200) * DAY), house, lease);
    if (!order) return [];
    pay(order);
    // A void lease has to be signed first: it is closed a hundred days after that, so the one
    // placed 403 days ago ended about 303 days ago.
    moveTo(order, status === RENT_STATUS.toSign ? status : RENT_STATUS.signed, order.changedAt);
    if (status === RENT_STATUS.void) closeLease(order, 'void', order.changedAt + 100 * DAY);
    return Object.assign(order, { contractNo: `ZL${260_301 + i}` });
  });
  return [...sales, ...leases];
}
