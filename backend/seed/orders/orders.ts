/*
 * Fills the order list with examples of each kind by running the regular order constructors and
 * then giving each order its fate. seedOrders picks the houses, and OrderSeed pairs them with
 * fates by position. Inside it, placing supplies identity and time, and add applies the fate and
 * stores the order. Both depend on how many orders exist already, so the order of the calls fixes
 * guids and numbers.
 */
import type { Brokerage } from '../../brokerage';
import { highestFirst } from '../../lists';
import { marketOf } from '../../market';
import { landlordOf } from '../../orders/landlords';
import {
  newDeposit,
  newHouseEarnest,
  newHouseProduct,
  newHouseTypeEarnest,
  newLeaseOrder,
  newSaleOrder,
  type Placing,
} from '../../orders/newOrders';
import { closeOrder, type Draft, markPaid, type Order, SHOP_STATUS } from '../../orders/order';
import { ownerOf } from '../../owner/register';
import { DAY, dateText, HOUR, MINUTE } from '../../time';
import type { StaffAgent } from '../agents/agents';
import { inTurn, seededGuid } from '../chance';
import { DEMO_CUSTOMER, OTHER_CUSTOMER } from '../customers';
import { answeredOrders } from '../deals/orders';
import { LESHAN } from '../geography';
import { type House, isHome, RENT, SALE } from '../houses/house';
import { seedRooms } from '../houses/rooms';
import { houseTypesOf } from '../newHomes/details';
import { ACTIVITIES, ROOM_STATUS } from './activities';
import { termsOfHouse, termsOfRoom } from './leaseTerms';

/** What became of a seeded order. */
type Fate = 'unpaid' | 'paid' | 'cancelled' | 'expired' | 'refunded';

/** Keeps the ordered houses off the first pages of the lists, where there is then something to order. */
const SKIPPED = 120;
const WHOLE = 1;
const SHARED = 2;

/** The demo customer's orders of every kind, and the second customer's on her own houses. */
export function seedOrders(brokerage: Brokerage): Order[] {
  const homes = marketOf(brokerage).houses.filter((house) => house.cityCode === LESHAN.code && isHome(house));
  // Drops the first 120 and the last 20 of a trade, which leaves nothing if there are 140 or
  // fewer.
  const others = (trade: number) => homes.filter((house) => house.tradeType === trade).slice(SKIPPED, -20);
  const seed = new OrderSeed(brokerage);

  // Houses with an online offer are left out here because seed.products uses them.
  seed.offers(
    others(SALE).filter((house) => !house.onlineOrderConfigVo),
    DEMO_CUSTOMER.guid,
    ['unpaid', 'paid', 'cancelled', 'expired'],
  );
  // Here the demo customer is the seller, so she has offers to answer as well as her own.
  seed.offers(
    homes.filter((house) => house.tradeType === SALE && ownerOf(brokerage, house)?.guid === DEMO_CUSTOMER.guid),
    OTHER_CUSTOMER.guid,
    ['paid', 'unpaid'],
  );
  const bookable = others(RENT).filter((house) => house.depositStatus);
  const ofType = (code: number) => bookable.filter((house) => house.rentTypeCode === code);
  seed.leases(ofType(WHOLE), ['unpaid', 'paid', 'cancelled', 'expired']);
  seed.leases(ofType(SHARED), ['paid']);
  seed.products(others(SALE).filter((house) => house.onlineOrderConfigVo));
  // answeredOrders receives the seeded orders, so it has to come after all the seeding calls.
  return highestFirst([...seed.orders, ...answeredOrders(brokerage, seed.orders)], (order) => order.changedAt);
}

/**
 * Collects the orders in one growing list, whose length also serves as the counter for the next
 * guid and number.
 */
class OrderSeed {
  readonly orders: Order[] = [];

  constructor(private readonly brokerage: Brokerage) {}

  /**
   * One house for each fate, ending early when the houses run out. The first two offers are one
   * and two hours old, since add does not extend the deadline of an unpaid sale. The later ones
   * are two and three days old, so the expired one is past its 48 hours.
   */
  offers(houses: House[], buyerGuid: string, fates: Fate[]) {
    for (const [i, fate] of fates.entries()) {
      const house = houses[i];
      if (!house) return;
      const order = newSaleOrder(this.placing(i < 2 ? (i + 1) * HOUR : i * DAY, buyerGuid), house, {
        sellerGuid: landlordOf(this.brokerage, house, buyerGuid),
        dealPrice: Math.round((house.price ?? 0) * 0.95),
        validHour: 48,
        payWay: inTurn(['商贷', '一次性', '公积金贷款'], i),
        tax: inTurn(['买方', '买方', '卖方'], i),
      });
      this.add(order, fate);
    }
  }

  leases(houses: House[], fates: Fate[]) {
    for (const [i, fate] of fates.entries()) {
      const house = houses[i];
      if (!house) return;
      const [room] = seedRooms(house);
      // A house with rooms is let by its first room, on that room's terms; otherwise the terms of
      // the whole house apply, or none. If no order results, its fate is skipped and no serial is
      // used up.
      const order = newLeaseOrder(this.placing(HOUR + i * DAY), house, {
        ownerGuid: landlordOf(this.brokerage, house, DEMO_CUSTOMER.guid),
        terms: room ? termsOfRoom(room) : (termsOfHouse(house) ?? {}),
        rentHouseWay: inTurn(['季租', '年租'], i),
        payWay: inTurn(['月付', '季付'], i),
        room,
      });
      if (order) this.add(order, fate);
    }
  }

  products(houses: House[]) {
    const fates: Fate[] = ['unpaid', 'paid', 'cancelled', 'paid', 'refunded'];
    for (const [i, fate] of fates.entries()) {
      const house = inTurn(houses, i);
      const placing = this.placing(HOUR + i * 2 * DAY, DEMO_CUSTOMER.guid, i === 2 ? undefined : house.agent);
      const order = this.add(newHouseEarnest(placing, house, house.onlineOrderConfigVo ?? {}), fate);
      // add returns the very object it stored, so this changes the order in the list. It comes
      // after the payment has been marked.
      if (i === 3) order.statusCode = SHOP_STATUS.used;
    }
    for (const [i, fate] of (['paid', 'unpaid', 'expired'] as const).entries()) {
      // Starts after the houses used for earnest money above, at index 5.
      this.add(newHouseProduct(this.placing(2 * HOUR + i * DAY), inTurn(houses, fates.length + i)), fate);
    }

    // The first activity is left for her to take part in.
    for (const [i, fate] of (['paid', 'unpaid', 'expired'] as const).entries()) {
      // The expired order falls on index 3, 嘉州天樾, whose plan has no days left.
      const activity = inTurn(ACTIVITIES, i + 1);
      const room = activity.rooms.find(({ statusAtSalesOffice }) => statusAtSalesOffice === ROOM_STATUS.free);
      const placing = { ...this.placing(3 * HOUR + i * DAY), remark: i === 0 ? '周末到店签约' : undefined };
      if (room) this.add(newDeposit(placing, activity, room), fate);
    }
    for (const [i, fate] of (['paid', 'expired'] as const).entries()) {
      // Indexes 1 and 2 are projects that also take earnest money, so both have an offer.
      const { project } = inTurn(ACTIVITIES, i + 1);
      const placing = this.placing((3 + i) * DAY, DEMO_CUSTOMER.guid, inTurn(houses, i).agent);
      const offer = project.onlineOrderConfigVo;
      if (offer) this.add(newHouseTypeEarnest(placing, project, inTurn(houseTypesOf(project), 1), offer), fate);
    }
  }

  /**
   * Each order has to be added before the next is placed, or both would get the same serial. The
   * second order, placed with two hours, is 2 hours and 14 minutes old, and its number ends in
   * 10015838 after the date.
   */
  private placing(ago: number, buyerGuid: string = DEMO_CUSTOMER.guid, agent?: StaffAgent): Placing {
    const serial = this.orders.length + 1;
    const time = this.brokerage.now() - ago - serial * 7 * MINUTE;
    const orderNo = `${dateText(time).replaceAll('-', '')}${10_000_000 + serial * 7919}`;
    return { guid: seededGuid('order', serial), orderNo, buyerGuid, time, agent };
  }

  private add<Kept extends Order>(order: Draft<Kept>, fate: Fate): Draft<Kept> {
    // Taken before the payment is marked, so a refund is closed exactly one hour after it was
    // paid.
    const time = order.changedAt + MINUTE;
    // A refunded order passes through here first and is then closed like a cancelled one; the
    // payment is what sets them apart.
    if (fate === 'paid' || fate === 'refunded') {
      markPaid(order, { prepayId: seededGuid('prepayment', order.guid), fen: order.dueFen, time });
    }
    // Open orders stay open long enough to be tried.
    if (fate === 'unpaid' && order.kind !== 'sale') order.deadline = this.brokerage.now() + 20 * HOUR;
    // Closed at its own deadline, not at the present time.
    if (fate === 'expired') closeOrder(order, 'expired', order.deadline);
    if (fate === 'cancelled' || fate === 'refunded') closeOrder(order, 'cancelled', time + HOUR);
    this.orders.push(order);
    return order;
  }
}
