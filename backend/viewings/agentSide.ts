import { isRecord } from '#/core/isRecord';
import { readJson } from '#/core/readJson';
import { newGuid } from '../guid';
import { type Card, type Matter, wantedHomes } from '../im/cards/matter';
import { action, type Content } from '../im/contents';
import { entrustGuidOf } from '../seed/viewings';
import { DAY, dateText } from '../time';
import { newOrderNumber } from './bookings';
import { appointDateOf, stopsOf } from './records';
import { type Booking, bookingsOf, findBooking, type Stage } from './store';

// What an agent says and sends about viewings. A card that needs a viewing in some stage sets one up.

export const proposal: Card = (matter) => reservationCard('请确认本次看房安排', viewingAt(matter, 'proposed'));

export const pastViewing: Card = (matter) => reservationCard('请确认本次带看记录', viewingAt(matter, 'shown'));

export const onSite: Card = (matter) => onSiteCard(viewingAt(matter, 'shown'));

export const entrustBefore: Card = (matter) => entrustCard('看房前请先签署带看委托书', 1, viewingAt(matter, 'booked'));

export const entrustAfter: Card = (matter) => entrustCard('请核对带看房源并签署委托书', 2, viewingAt(matter, 'shown'));

export const ratingRequest: Card = (matter) => {
  const orderGuid = viewingAt(matter, 'finished').guid;
  return action('请为本次服务打分', { orderGuid, type: 1, typeDesc: '带看' }, 'serviceEvaluation');
};

/** The answer to the customer's card of a new booking; nothing for any other card. */
export function confirmBooking(matter: Matter, extension: string | undefined): string | undefined {
  const card = readJson(extension);
  const booking = isRecord(card) && card.action === 'houseReservation' && findBooking(matter, String(card.orderGuid));
  if (!booking) return undefined;
  const stops = stopsOf(matter.brokerage, booking);
  const place = stops[0]?.estateName ?? '小区';
  return `已经和业主约好了：${appointDateOf(booking)}，一共${stops.length}套，我在${place}门口等您。到了跟我说一声“我到了”。`;
}

/** The customer has come: the agent shows the homes of their latest booking, and asks to have that confirmed. */
export function leadViewing(matter: Matter): string | (string | Content)[] {
  const booking = latest(matter, 'booked');
  if (!booking) return '我这边还没有您的预约。点输入框旁的“预约看房”选个时间，我来安排。';
  Object.assign(booking, { stage: 'shown', viewedGuids: [...booking.houseGuids], shownAt: matter.time });
  return ['看到您了，这边请。看完麻烦您点下面的卡片确认一下。', onSiteCard(booking)];
}

function onSiteCard(booking: Booking): Content {
  return reservationCard('请现场确认本次带看', booking, { type: 2, pageType: 1 });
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
  bookingsOf(matter).unshift(booking);
  return booking;
}
