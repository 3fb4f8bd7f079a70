/*
 * Answers the public requests about deposit activities on new homes: the list, one activity by its
 * estate or house type, its rooms, and its deposit as a product. The activities themselves are
 * fixed seed data; whether one is over and which rooms are free is worked out at every request
 * from the brokerage's clock and orders, so nothing is stored here. Room statuses lead to the
 * counts per house type, and those counts go into the summary of an activity.
 */
import Big from 'big.js';
import type { ActivityHouseType, ActivityRoom, DepositActivity, EstateOrderActivity } from '#/core/records/newHome';
import { refuse } from '../api/envelope';
import { type Call, forAnyone } from '../api/operation';
import { rowsOf } from '../api/paging';
import { inScope } from '../api/scope';
import type { Brokerage } from '../brokerage';
import { houseTypesOf } from '../seed/newHomes/details';
import { ACTIVITIES, type Activity, type HouseType, type OfferedRoom, ROOM_STATUS } from '../seed/orders/activities';
import { DAY, SECOND, startOfDay } from '../time';
import { claimOfRoom } from './newOrders';
import { standingOf } from './order';
import { ordersOf } from './store';

/**
 * A status code is the place in this list, as `roomRecord` reads it, so the order of the texts
 * must follow `ROOM_STATUS`.
 */
const ROOM_TEXTS = ['', '可售', '已预订', '已售'];
const FEW_LEFT = 6;

/** Deposit activities and their rooms. */
export const activityOperations = [
  forAnyone.get('/real/estate/activity/customer/activityList', (call) => {
    const offered = ACTIVITIES.filter(({ project }) => inScope([project], call).length > 0);
    // Summaries are made only for the rows that are returned, since each one searches the orders
    // for every room of its activity.
    return rowsOf(offered, call.input).map((activity) => summaryOf(call.brokerage, activity));
  }),

  forAnyone.get('/real/estate/activity/customer/getActivityByEstate', (call) => {
    const activity = activityOfProject(call);
    return activity && summaryOf(call.brokerage, activity);
  }),

  forAnyone.get('/real/estate/activity/customer/getActivityHouseType', (call) => {
    const activity = activityOfProject(call);
    // An activity that is over gives an empty list here, while `summaryOf` goes on listing its
    // house types with a countdown of 0.
    return activity && !isOver(call.brokerage, activity) ? houseTypesOn(call.brokerage, activity) : [];
  }),

  forAnyone.get('/real/estate/activity/customer/getActivityByHouseType', ({ input }): DepositActivity | undefined => {
    for (const activity of ACTIVITIES) {
      // The first activity with a room of this type answers. A type without a room in an activity
      // finds nothing, even if the project has it.
      const room = activity.rooms.find(({ houseType }) => houseType.guid === input.text('houseTypeGuid'));
      const { guid, title, tips, description, deposit } = activity;
      if (room) return { guid, title, tips, description, deposit, ...pricesOf(activity, room.houseType) };
    }
    return undefined;
  }),

  forAnyone.get('/real/estate/activity/customer/allActivityEstateRoomModels', ({ brokerage, input }) => {
    // An unknown activity gives an empty list of rooms, not the 404 of `requireActivity`.
    const rooms = ACTIVITIES.find(({ guid }) => guid === input.text('activityGuid'))?.rooms ?? [];
    const ofType = rooms.filter(({ houseType }) => houseType.guid === input.text('houseTypeGuid'));
    return { rooms: ofType.map((room) => roomRecord(brokerage, room)) };
  }),

  forAnyone.get('/real/product/activity', (call) => {
    const { productGuid, title, deposit, tips } = requireActivity(call);
    return { guid: productGuid, name: `${title}定金`, salePrice: deposit, description: tips };
  }),
];

export function requireActivity({ input }: Call): Activity {
  return ACTIVITIES.find(({ guid }) => guid === input.text('activityGuid')) ?? refuse('该活动不存在', 404);
}

export function isOver(brokerage: Brokerage, activity: Activity): boolean {
  // The moment of the end itself already counts as over.
  return endOf(brokerage, activity) <= brokerage.now();
}

function endOf(brokerage: Brokerage, { daysLeft }: Activity): number {
  // Days count from the start of the day on which the brokerage began, not from its hour: begun at
  // 15:00 with `daysLeft` 2, an activity ends 33 hours later, at midnight.
  return startOfDay(brokerage.begunAt) + daysLeft * DAY;
}

/** An unpaid order reserves its room until it lapses. */
export function statusOfRoom(brokerage: Brokerage, room: OfferedRoom): number {
  const claim = claimOfRoom(room);
  // An order and its room meet in the `claim`. Without an open order the room has the status that
  // the seed gives it.
  const open = ordersOf(brokerage).find((order) => order.claim === claim && standingOf(order) !== 'closed');
  if (!open) return room.statusAtSalesOffice;
  return standingOf(open) === 'paid' ? ROOM_STATUS.sold : ROOM_STATUS.reserved;
}

function activityOfProject({ input }: Call): Activity | undefined {
  return ACTIVITIES.find(({ project }) => project.guid === input.text('estateGuid'));
}

function summaryOf(brokerage: Brokerage, activity: Activity): EstateOrderActivity {
  return {
    estateName: activity.project.name,
    description: activity.tips,
    beginning: !isOver(brokerage, activity),
    countdown: Math.max(0, Math.floor((endOf(brokerage, activity) - brokerage.now()) / SECOND)),
    houseTypeItems: houseTypesOn(brokerage, activity).map(({ remainCount = 0, ...houseType }) => ({
      ...houseType,
      remainCount,
      tag: remainCount <= FEW_LEFT ? '热抢' : undefined,
    })),
  };
}

function houseTypesOn(brokerage: Brokerage, activity: Activity): ActivityHouseType[] {
  // Worked out once for all house types, as each status takes a search through the orders.
  const free = activity.rooms.filter((room) => statusOfRoom(brokerage, room) === ROOM_STATUS.free);
  // Starts from the project's house types and not from the rooms, so a type with no free room
  // stays in the list with a count of 0.
  return houseTypesOf(activity.project).map((houseType) => {
    const remainCount = free.filter((room) => room.houseType.guid === houseType.guid).length;
    return {
      ...houseType,
      ...pricesOf(activity, houseType),
      houseTypeGuid: houseType.guid,
      remainCount,
      qiang: remainCount > 0,
    };
  });
}

function pricesOf({ discount }: Activity, { price }: HouseType) {
  // The price counts in units of 10,000 and the discount in single ones: 15000 off a price of
  // 120.3 is -1.5 + 120.3 = 118.8. Big keeps such decimals exact.
  return { originalPrice: price, activityTotalPrice: new Big(discount).div(-10_000).plus(price).toNumber() };
}

function roomRecord(brokerage: Brokerage, room: OfferedRoom): ActivityRoom {
  // Takes `houseType` and the sales office's status out of what the app gets; the status worked
  // out from the orders goes in instead.
  const { houseType, statusAtSalesOffice, ...place } = room;
  const statusCode = statusOfRoom(brokerage, room);
  return { ...place, statusCode, statusDesc: ROOM_TEXTS[statusCode] };
}
