/*
 * Turns a stored booking into the records that the viewing routes return, without changing it.
 * `stopsOf` resolves each kept guid to a house or a new-home project, and `openStopsOf` takes out
 * the homes that were traded before the viewing. The order record and the status text build on the
 * open stops, while the item list shows every stop that was found.
 */
import type { TakeLookOrderItem, ViewingOrder, ViewingStop } from '#/core/records/viewing';
import type { Brokerage } from '../brokerage';
import { findHouse, isOffMarket } from '../market';
import { seededGuid } from '../seed/chance';
import type { Belonging } from '../seed/companies';
import { floorBand, type House, RENT } from '../seed/houses/house';
import { NEW_HOMES, type NewHome } from '../seed/newHomes/projects';
import { timeText } from '../time';
import { type Booking, isToCome, type Stage } from './store';
import { TO_BE_AGREED, type When } from './times';

/** `status` stays 0 for as long as the order waits for the customer's answer. */
const STAGES: Record<Stage, { status: number; appointType: number; statusCode: number; statusDesc: string }> = {
  proposed: { status: 0, appointType: 1, statusCode: 0, statusDesc: '待确认' },
  booked: { status: 1, appointType: 1, statusCode: 1, statusDesc: '未带看' },
  shown: { status: 0, appointType: 2, statusCode: 1, statusDesc: '待确认带看' },
  finished: { status: 2, appointType: 2, statusCode: 2, statusDesc: '带看完成' },
};

export const stateOf = ({ stage }: Booking) => STAGES[stage];

/** A stop has a guid of its own, beside that of its house. */
export const stopGuid = (booking: Booking, houseGuid: string) => seededGuid('stop', booking.guid, houseGuid);

export function orderRecord(brokerage: Brokerage, booking: Booking): ViewingOrder {
  // Address and rent flag come from the first open stop, so with none left the address is
  // undefined and `rentOrder` is false.
  const stops = openStopsOf(brokerage, booking);
  const { status, appointType } = stateOf(booking);
  return {
    guid: booking.guid,
    agentGuid: booking.agentGuid,
    ...{ status, appointType, statusDesc: statusOf(brokerage, booking) },
    appointDate: appointDateOf(booking),
    address: stops[0]?.address,
    orderType: orderTypeOf(booking),
    rentOrder: stops[0]?.tradeType === RENT,
    houseVos: booking.ofProjects ? [] : stops,
    estateVos: booking.ofProjects ? stops : [],
  };
}

export function itemRecords(brokerage: Brokerage, booking: Booking): TakeLookOrderItem[] {
  const { agentGuid, appointDate, orderType, rentOrder } = orderRecord(brokerage, booking);
  // Traded stops stay in this list. In a finished order, those the customer did not confirm as
  // viewed still read as not shown.
  return stopsOf(brokerage, booking).map((stop) => ({
    ...stop,
    ...{ agentGuid, appointDate, orderType, rentOrder },
    cover: stop.coverImage,
    status: booking.stage === 'finished' && stop.finishStatus ? '已带看' : '未带看',
    orderStatus: stateOf(booking).statusCode,
  }));
}

export const orderTypeOf = ({ ofProjects }: Booking) => (ofProjects ? 2 : 1);

/** A time that is to be agreed names no day. */
export function appointDateOf({ appointStartDate, slot }: When): string {
  if (slot === TO_BE_AGREED) return slot;
  // With a slot, the hour gives way to the words: "2024-05-01 12:00" in the afternoon slot becomes
  // "2024-05-01 下午（12:00--18:00）". Without one, the stored text is returned unchanged.
  return slot ? `${appointStartDate.slice(0, 10)} ${slot}` : appointStartDate;
}

/** In words. */
export function statusOf(brokerage: Brokerage, booking: Booking): string {
  return openStopsOf(brokerage, booking).length > 0 ? stateOf(booking).statusDesc : '房源已成交';
}

/** A home that is gone before she has seen it is left out. */
export function openStopsOf(brokerage: Brokerage, booking: Booking) {
  // Once the viewing is shown or finished, a traded home stays, so a later sale does not empty a
  // past order.
  return stopsOf(brokerage, booking).filter(({ traded }) => !(traded && isToCome(booking)));
}

export function stopsOf(brokerage: Brokerage, booking: Booking): (ViewingStop & Belonging)[] {
  return booking.houseGuids.flatMap((houseGuid) => {
    const house = findHouse(brokerage, houseGuid);
    const project = NEW_HOMES.find(({ guid }) => guid === houseGuid);
    // A house goes before a project with the same guid. A project gets no `traded` mark here, and
    // a guid that matches neither is skipped.
    const stop = house
      ? { ...houseStop(house), traded: isOffMarket(brokerage, house) }
      : project && projectStop(project);
    if (!stop) return [];
    const finishStatus = booking.viewedGuids.includes(houseGuid);
    // The time belongs to the whole order, so a stop that was not viewed carries it too; only
    // `finishStatus` tells them apart.
    const finishTime = booking.finishedAt ? timeText(booking.finishedAt) : undefined;
    return { ...stop, guid: stopGuid(booking, houseGuid), houseGuid, finishStatus, finishTime };
  });
}

/** Viewings carry every price in yuan, a rent too. */
export function houseStop(house: House) {
  // Taking these four out keeps them from reaching the record through `facts`.
  const { agent, rentPrice, buildingArea, unitPrice, ...facts } = house;
  // A sale price is kept in units of ten thousand yuan: 85.5 becomes 855000. Rounding removes
  // floating-point remainders, and a missing price becomes 0.
  const price = house.tradeType === RENT ? rentPrice : Math.round((house.price ?? 0) * 10_000);
  return { ...facts, price, square: buildingArea, floor: `${floorBand(house)} |` };
}

function projectStop({ propertyType, ...project }: NewHome) {
  return { ...project, title: project.name, tag: project.tags, price: project.averagePrice };
}
