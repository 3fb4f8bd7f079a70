import { isRecord } from '#/core/isRecord';
import { readJson } from '#/core/readJson';
import type { ViewingStop } from '#/core/records/viewing';
import { newGuid } from '../guid';
import { type Card, type Matter, wantedHomes } from '../im/cards/matter';
import { action, type Content } from '../im/contents';
import { entrustGuidOf } from '../seed/viewings';
import { DAY, dateText } from '../time';
import { newOrderNumber } from './bookings';
import { signedEntrustAddress } from './entrusts';
import { appointDateOf, openStopsOf } from './records';
import { type Booking, bookingsOf, findBooking, keepBooking, type Stage } from './store';
import { distanceTo, TO_BE_AGREED } from './times';

// What an agent says and sends about viewings. A card that needs a viewing in some stage sets one up.

export const proposal: Card = (matter) => reservationCard('请确认本次看房安排', viewingAt(matter, 'proposed'));

export const pastViewing: Card = (matter) => reservationCard('请确认本次带看记录', viewingAt(matter, 'shown'));

export const onSite: Card = (matter) => onSiteCard(viewingAt(matter, 'shown'));

export const entrustBefore: Card = (matter) => entrustCard('看房前请先签署带看委托书', 1, viewingAt(matter, 'booked'));

/** A paper that she has signed before the viewing asks for no second signature. */
export const entrustAfter: Card = (matter) => {
  const booking = viewingAt(matter, 'shown');
  return signedEntrustAddress(matter, booking)
    ? onSiteCard(booking)
    : entrustCard('请核对带看房源并签署委托书', 2, booking);
};

export const ratingRequest: Card = (matter) => {
  const orderGuid = viewingAt(matter, 'finished').guid;
  return action('请为本次服务打分', { orderGuid, type: 1, typeDesc: '带看' }, 'serviceEvaluation');
};

/** The answer to the customer's card of a new booking; nothing for any other card. */
export function confirmBooking(matter: Matter, extension: string | undefined): string | undefined {
  const card = readJson(extension);
  const booking = isRecord(card) && card.action === 'houseReservation' && findBooking(matter, String(card.orderGuid));
  if (!booking) return undefined;
  if (booking.slot === TO_BE_AGREED) return `收到您的看房预约。${ASKS_WHEN}我去和业主约。`;
  return `已经和业主约好了：${appointmentOf(matter, booking)}。${movedTo(booking)}到了跟我说一声“我到了”。`;
}

/** Her earlier viewing has lost a home to this one. */
export function movedTo({ movedFrom }: Booking): string {
  return movedFrom && movedFrom.slot !== TO_BE_AGREED ? `原来约在${appointDateOf(movedFrom)}的那套，改到这次看。` : '';
}

/** Ends the question to which she names a time. */
export const ASKS_WHEN = '您哪天方便？说个时间，比如“周六下午”，';

export function appointmentOf({ brokerage }: Matter, booking: Booking): string {
  const stops = openStopsOf(brokerage, booking);
  const count = `${stops.length}${booking.ofProjects ? '个楼盘' : '套'}`;
  return `${appointDateOf(booking)}，一共${count}，我在${placeOf(booking, stops)}等您`;
}

function placeOf({ ofProjects }: Booking, [first]: ViewingStop[]): string {
  return ofProjects ? `${first?.title ?? ''}售楼部` : `${first?.estateName ?? '小区'}门口`;
}

/** What the two have agreed on, the next one first. When all its homes are gone there is nothing left to see. */
export function agreedWith(matter: Matter): Booking[] {
  const since = dateText(matter.time - 3 * DAY);
  const open = bookingsOf(matter).filter(
    (one) =>
      one.agentGuid === matter.agent.guid &&
      one.stage === 'booked' &&
      one.appointStartDate >= since &&
      openStopsOf(matter.brokerage, one).length > 0,
  );
  return open.sort((one, other) => distanceTo(one, matter.time) - distanceTo(other, matter.time));
}

export const NOTHING_AGREED = '我这边没有您要看的房源。点输入框旁的“预约看房”选房源和时间，我来安排。';

/** The customer has come: the agent shows the homes of the viewing that is due, and asks to have that confirmed. */
export function leadViewing(matter: Matter): string | (string | Content)[] {
  const [booking] = agreedWith(matter);
  if (!booking) return NOTHING_AGREED;
  const houseGuids = openStopsOf(matter.brokerage, booking).map(({ houseGuid }) => houseGuid);
  Object.assign(booking, { stage: 'shown', houseGuids, viewedGuids: houseGuids, shownAt: matter.time });
  return ['看到您了，这边请。看完麻烦您点下面的卡片确认一下。', onSiteCard(booking)];
}

function onSiteCard(booking: Booking): Content {
  return reservationCard('请现场确认本次带看', booking, { type: 2, pageType: 1 });
}

/** Leads to what has been agreed, as the card of her own booking does. */
export function agreedCard(header: string, booking: Booking): Content {
  return reservationCard(header, booking, { type: 2 });
}

function reservationCard(header: string, { guid, orderItemNo }: Booking, mode = {}): Content {
  return action('预约看房', { action: 'houseReservation', header, orderGuid: guid, orderItemNo, ...mode });
}

function entrustCard(header: string, pageType: number, booking: Booking): Content {
  booking.contractGuid ??= entrustGuidOf(booking.guid);
  const { guid: orderGuid, orderItemNo, contractGuid: contractId } = booking;
  return action('请签署看房委托', { action: 'houseTakeEntrust', header, pageType, contractId, orderGuid, orderItemNo });
}

function latest(matter: Matter, stage: Stage): Booking | undefined {
  const since = dateText(matter.time - 3 * DAY);
  return bookingsOf(matter).find(
    (one) =>
      one.agentGuid === matter.agent.guid && one.stage === stage && !one.ofProjects && one.appointStartDate >= since,
  );
}

function viewingAt(matter: Matter, stage: Stage): Booking {
  const standing = latest(matter, stage);
  if (standing) return standing;

  const { brokerage, agent, time } = matter;
  const isPast = stage === 'shown' || stage === 'finished';
  const houseGuids = wantedHomes(matter)
    .slice(0, 3)
    .map(({ guid }) => guid);
  const booking: Booking = {
    guid: newGuid(),
    orderItemNo: newOrderNumber(brokerage),
    agentGuid: agent.guid,
    stage,
    houseGuids,
    viewedGuids: isPast ? houseGuids.slice(0, 2) : [],
    appointStartDate: isPast ? dateText(time) : `${dateText(time + DAY)} 15:00`,
    shownAt: isPast ? time : undefined,
    finishedAt: stage === 'finished' ? time : undefined,
  };
  return keepBooking(matter, booking);
}
