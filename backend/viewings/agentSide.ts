import { isRecord } from '#/core/isRecord';
import { readJson } from '#/core/readJson';
import type { ViewingStop } from '#/core/records/viewing';
import { openTimesText } from '#/ui/detail/booking/times';
import { newGuid } from '../guid';
import { type Card, type Matter, wantedHomes } from '../im/cards/matter';
import { action, type Content } from '../im/contents';
import { findHouse } from '../market';
import { entrustGuidOf } from '../seed/viewings';
import { DAY, dateText } from '../time';
import { addBooking, newOrderNumber } from './bookings';
import { signedEntrustAddress } from './entrusts';
import { appointDateOf, openStopsOf } from './records';
import { type Booking, bookingsOf, findBooking, type Goods, keepBooking, type Stage, settleBooking } from './store';
import { distanceTo, hasPassed, isInOfficeHours, isOpenAt, TO_BE_AGREED, type When } from './times';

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
  if (booking.slot === TO_BE_AGREED) return `收到您的看房预约。${ASKS_WHEN}`;
  return `已经和业主约好了：${appointmentOf(matter, booking)}。${movedTo(booking)}到了跟我说一声“我到了”。`;
}

/** Her earlier viewing has lost a home to this one. */
function movedTo({ movedFrom }: Booking): string {
  return movedFrom && movedFrom.slot !== TO_BE_AGREED ? `原来约在${appointDateOf(movedFrom)}的那套，改到这次看。` : '';
}

/** Of a booking without a time. */
export const ASKS_WHEN = '您哪天方便？说个时间，比如“周六下午”，我去和业主约。';

function appointmentOf({ brokerage }: Matter, booking: Booking): string {
  const stops = openStopsOf(brokerage, booking);
  const count = `${stops.length}${booking.ofProjects ? '个楼盘' : '套'}`;
  return `${appointDateOf(booking)}，一共${count}，我在${placeOf(booking, stops)}等您`;
}

function placeOf({ ofProjects }: Booking, [first]: ViewingStop[]): string {
  return ofProjects ? `${first?.title ?? ''}售楼部` : `${first?.estateName ?? '小区'}门口`;
}

/** The estates or projects that it leads to. */
export function placesOf({ brokerage }: Matter, booking: Booking): string[] {
  return [...new Set(openStopsOf(brokerage, booking).map(({ estateName, title }) => `${estateName ?? title}`))];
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

const TO_CANCEL = '不看了就说“取消看房”。';
export const OR_CANCEL = `，${TO_CANCEL}`;

/**
 * How she changes it stands with it: when he has just refused a time, without an example that may be that very time.
 * Nothing when they have agreed on nothing.
 */
export function whatStands(matter: Matter, hasRefused = false): string | undefined {
  const agreed = agreedWith(matter);
  if (agreed.length === 0) return undefined;
  const [next, ...others] = agreed.filter(({ slot }) => slot !== TO_BE_AGREED);
  if (!next) return `看房时间还没定。${ASKS_WHEN}${TO_CANCEL}`;
  const further = others.map((one) => `，另一次是${appointDateOf(one)}`).join('');
  const which = `请说上是哪个小区或哪天几点的，比如“取消${placesOf(matter, next).join('、')}的看房”。`;
  const open = agreed.length > others.length + 1 ? `还有一次没定时间。${ASKS_WHEN}` : '';
  const toMove = hasRefused ? '要改就换个时间再说一次' : '要改时间就说“看房改到周六下午”';
  return `我们约的是${appointmentOf(matter, next)}${further}。${toMove}${OR_CANCEL}${agreed.length > 1 ? which : ''}${open}`;
}

/** Without a time as yet. */
export function newBooking(matter: Matter, goods: Goods): Booking {
  const { brokerage, agent, time } = matter;
  const open = { appointStartDate: dateText(time), slot: TO_BE_AGREED };
  return addBooking(matter, { orderItemNo: newOrderNumber(brokerage), agentGuid: agent.guid, ...goods, ...open });
}

/** Why they cannot meet then. */
export function objectionTo({ brokerage, time }: Matter, goods: Goods[], when: When): string | undefined {
  if (hasPassed(when, time)) return '这个时间已经过了。';
  if (goods.some(({ ofProjects }) => ofProjects) && !isInOfficeHours(when)) return '售楼部每天9点到18点接待。';
  const houses = goods.flatMap(({ houseGuids }) => houseGuids).flatMap((guid) => findHouse(brokerage, guid) ?? []);
  const closed = houses.find((house) => !isOpenAt(house, when));
  return closed && `“${closed.title}”的业主留的看房时间是${openTimesText(closed)}，那时看不了。`;
}

export function agreeOn(matter: Matter, bookings: Booking[], when: When): (string | Content)[] {
  for (const booking of bookings) settleBooking(matter, Object.assign(booking, { movedFrom: undefined, ...when }));
  const agreed = bookings.map((booking) => `${appointmentOf(matter, booking)}。${movedTo(booking)}`).join('');
  const cards = bookings.map((booking) => reservationCard('看房预约已确认', booking, { type: 2 }));
  return [`约好了：${agreed}到了跟我说一声“我到了”。`, ...cards];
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
