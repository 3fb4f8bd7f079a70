import { MsgData_ContentType as ContentType } from '#/im/wire/im_pb';
import { findHouse } from '../../market';
import { dateText } from '../../time';
import {
  ASKS_WHEN,
  agreedCard,
  agreedWith,
  appointmentOf,
  leadViewing,
  movedTo,
  NOTHING_AGREED,
} from '../../viewings/agentSide';
import { addBooking, newOrderNumber } from '../../viewings/bookings';
import { appointDateOf } from '../../viewings/records';
import type { Booking } from '../../viewings/store';
import { dayIn, hasPassed, isInOfficeHours, isOpenAt, TO_BE_AGREED, timeIn, type When } from '../../viewings/times';
import type { Matter } from '../cards/matter';
import { type Talk, withMatter } from './talk';
import type { Answer } from './topics';

// What the two settle in the chat: when a viewing is, another time for it, that she comes late or not at all.
// A viewing moves or ends at once only on words that cannot mean anything else. On others he asks, and waits for her yes.

/** She may answer a question with a day alone, so what the agent has asked last counts, too. */
interface Exchange {
  matter: Matter;
  words: string;
  asked: string;
  talk: Talk;
  /** The next one first. */
  agreed: Booking[];
}

const TO_WHEN = '的看房，您想改到什么时候？不看了就说“取消看房”。';
const WHICH_TO_MOVE = '您想改哪一次的看房：';
const WHICH_TO_CANCEL = '您想取消哪一次的看房：';
const IS_CANCELLED = '的看房已经取消';
const ASKED_FOR_A_TIME = new RegExp(`定个时间|${ASKS_WHEN}`);

const CANNOT =
  /[去来]不了|不[去来]了(?!解)|没空[去来看](?!手机)|(?<=(?:[今明后]天|[周期拜].|[日号]).{0,5})(?:没空|没时间|(?<!行|方便)不(?:行|方便))/;
const MOVES = new RegExp(
  `时间.{0,3}改|改(?:到|成|在|期|天|约|个?时间|一下时间|(?=[今明后下周星礼上晚\\d]))|换(?:到|成|个?时间|一?天)|推[迟后]|延[期后]|提前(?:到(?=.)|[一半\\d](?!.*到))|重新约|另约|${CANNOT.source}`,
);
const CANCELS =
  /取消(?!关注|收藏).*(?:看房|预约|带看|那次)|(?:看房|预约|带看|那次).*取消(?!关注|收藏)|^.{0,4}取消(?!关注|收藏|了吗).{0,2}$|不(?:想|去|来)?看房?了/;
const KEEPS = /(?:别|不|不用|不要|不会|没|没有|不想|先不)再?(?:取消|推迟|改(?!价))/;
const YES =
  /^(?=.*(?:[是对嗯好行要]|可以|确[定认]|没错))(?:[是对嗯好行要][的啊呀吧]?|可以|确[定认]|没错|麻烦[你您]?|谢谢[你您]?|[,，。！!\s])+$/;
const NO = /^(?:不|别|没有|算了|先不)/;
/** All words of a message that says yes, a time, or that a viewing is to be moved or cancelled, and nothing besides. */
const PLAIN =
  /^(?:[是对嗯好行要请帮给把我你您想就那这了吧的啊呀个次到见成改换约天月日号点半\d一二两三四五六七八九十今明后大:：，。！,.!\s]|可以|确定|确认|没错|麻烦|一下|谢谢|取消|推迟|提前|时间|看房|预约|带看|[下本]?(?:周|星期|礼拜)[一二三四五六日天末]|[早晚]上|早晨|[上中下]午|傍晚|全天|随时|都|钟|有空|有时间|方便|没问题|过[来去]|[来去]看|一起)+$/;
const LATE =
  /迟到|堵车(?!吗)|堵在|[要会得]晚(?!上)|晚(一?点|一?会)[儿再]*[到来过]|晚[\d一二两三四五十半几]+个?(分钟|小时)|提前.*到$/;
const QUESTION = /[吗么呢?？]|什么|几点/;
const ASKS_WHAT_STANDS = /约(?:的|在|好).*(?:几点|什么时候|哪)|几点见|照常|哪.{0,2}(?:见面|集合|碰头)/;
/** Words with which a time may be one for a viewing. */
const ABOUT_COMING = /(?<![进银])[看来去行]|可以|方便|有空|[见吧]$|^那/;
const BUSY = new RegExp(`有事|加班|要上班|出差|${CANNOT.source}`);

/** Nothing when her words are about something else. */
export function answerAboutViewing(words: string, talk: Talk): Answer | undefined {
  return withMatter(talk, (matter) => {
    const exchange = { matter, words, talk, asked: lastAsked(talk), agreed: agreedWith(matter) };
    return (
      begun(exchange) ??
      kept(exchange) ??
      moved(exchange) ??
      cancelled(exchange) ??
      delayed(exchange) ??
      recalled(exchange) ??
      arranged(exchange) ??
      (words.endsWith('见') ? answerAboutTime(words, talk) : undefined)
    );
  });
}

/** For words that nothing else has explained: when they name a time, she must not take his answer for a yes to it. */
export function answerAboutTime(words: string, talk: Talk): Answer | undefined {
  return withMatter(talk, (matter) => {
    const [booking, ...others] = agreedWith(matter);
    if (!booking || others.length > 0) return undefined;
    const isBusy = BUSY.test(words);
    const isForViewing = isBusy || ABOUT_COMING.test(words) || (booking.slot === TO_BE_AGREED && !QUESTION.test(words));
    const when = isForViewing && timeIn(words, matter.time, booking);
    if (!when) return undefined;
    if (isBusy || appointDateOf(when) === appointDateOf(booking)) return whatStands(matter, booking);
    const objection = objectionTo(matter, booking, when);
    if (objection) return [objection, appointDateOf(booking) + TO_WHEN];
    booking.wish = when;
    return moveOf(booking);
  });
}

/** She says that she has come. On another day than the agreed one he asks first, and takes the same words again as a yes. */
export function answerArrival(talk: Talk): Answer | undefined {
  return withMatter(talk, (matter) => {
    const [next] = agreedWith(matter);
    const isDue = !next || next.slot === TO_BE_AGREED || next.appointStartDate.startsWith(dateText(matter.time));
    return isDue || lastAsked(talk) === startOf(next) ? leadViewing(matter) : startOf(next);
  });
}

function lastAsked({ recent, agent }: Talk): string {
  const isHis = ({ fromGuid }: { fromGuid: string }) => fromGuid === agent.accountGuid;
  return recent.findLast((message) => isHis(message) && message.contentType === ContentType.TEXT)?.data ?? '';
}

function begun({ matter, words, asked, agreed: [next] }: Exchange): Answer | undefined {
  const isAgreed = next && asked === startOf(next) && YES.test(words.replace(/(?:现在|马上|就|想|看)+/g, '是'));
  return isAgreed ? leadViewing(matter) : undefined;
}

function kept({ matter, words, asked, agreed }: Exchange): Answer | undefined {
  const isAnswer = agreed.some((booking) => [startOf(booking), moveOf(booking), endOf(booking)].includes(asked));
  const isKept = KEEPS.test(words) || (isAnswer && NO.test(words) && !timeIn(words, matter.time));
  if (!isKept || MOVES.test(words.replace(KEEPS, ''))) return undefined;
  if (agreed.length > 0) return '好的，看房照常，时间不变。';
  return asked.includes(IS_CANCELLED)
    ? '刚才那次已经取消了。点输入框旁的“预约看房”重新选个时间，我来安排。'
    : undefined;
}

function moved({ matter, words, asked, agreed }: Exchange): Answer | undefined {
  const offered = agreed.find((booking) => asked === moveOf(booking));
  const askedAbout = offered ?? agreed.find((booking) => asked === appointDateOf(booking) + TO_WHEN);
  const namesOne = asked.startsWith(WHICH_TO_MOVE);
  const isMove = MOVES.test(words);
  if (!(isMove || askedAbout || namesOne)) return undefined;
  if (agreed.length === 0)
    return timeIn(words, matter.time) && !ASKED_FOR_A_TIME.test(asked) ? NOTHING_AGREED : undefined;

  const [before = '', ...after] = words.split(MOVES);
  const isEnd = CANCELS.test(words);
  const said = namesOne ? undefined : timeIn(after.join('') || (isMove || isEnd ? '' : words), matter.time, agreed[0]);
  if (isEnd && !said) return undefined;
  const booking = (isMove || !askedAbout ? meant(before, agreed, matter) : undefined) ?? askedAbout;
  // On another day than that of a viewing she may be busy.
  if (!booking) return CANNOT.test(words) && dayIn(before, matter.time) ? undefined : WHICH_TO_MOVE + listed(agreed);

  const isAgreed = offered && YES.test(words.replace(/改[吧了]?/, '是'));
  const when = isAgreed ? offered.wish : said && timeIn(after.join('') || words, matter.time, booking);
  const question = appointDateOf(booking) + TO_WHEN;
  if (!when) return askedAbout && !isMove ? undefined : question;

  const objection = objectionTo(matter, booking, when);
  if (objection) return [objection, question];
  if (!isAgreed && !PLAIN.test(words)) {
    booking.wish = when;
    return moveOf(booking);
  }
  Object.assign(booking, { slot: undefined, ...when, wish: undefined });
  return [`好的，改好了：${appointmentOf(matter, booking)}。`, agreedCard('看房时间已更新', booking)];
}

function cancelled({ matter, words, asked, agreed }: Exchange): Answer | undefined {
  const askedAbout = agreed.find((booking) => asked === endOf(booking));
  const isAgreed = askedAbout && YES.test(words.replace(/取消[吧了]?/, '是'));
  const namesOne = asked.startsWith(WHICH_TO_CANCEL) && dayIn(words, matter.time);
  if (!CANCELS.test(words) && !isAgreed && !namesOne) return undefined;
  if (agreed.length === 0) return /看房|预约|带看/.test(words) ? '您和我没有约好的看房，不用取消。' : undefined;

  const booking = isAgreed ? askedAbout : meant(words, agreed, matter);
  if (!booking) return WHICH_TO_CANCEL + listed(agreed);
  const isPlain = PLAIN.test(words) && (namesOne || /看房|预约|带看/.test(words));
  if (!isAgreed && !isPlain) return endOf(booking);
  booking.isCancelled = true;
  return `好的，${appointDateOf(booking)}${IS_CANCELLED}，我跟业主说一声。您什么时候想看，随时找我。`;
}

/** Asks whether she wants what he has understood. */
const startOf = (booking: Booking) => `我们约的是${appointDateOf(booking)}。您是现在就想看吗？`;
const endOf = (booking: Booking) => `您是要取消${appointDateOf(booking)}的看房吗？`;
const moveOf = (booking: Booking) =>
  booking.wish &&
  (booking.slot === TO_BE_AGREED
    ? `您是想约在${appointDateOf(booking.wish)}看房吗？`
    : `您是要把${appointDateOf(booking)}的看房改到${appointDateOf(booking.wish)}吗？`);

function delayed({ words, agreed }: Exchange): Answer | undefined {
  return LATE.test(words) && agreed[0] ? '没关系，路上注意安全。我在约好的地方等您，到了跟我说一声。' : undefined;
}

function recalled({ matter, words, agreed: [next] }: Exchange): Answer | undefined {
  return next && ASKS_WHAT_STANDS.test(words) ? whatStands(matter, next) : undefined;
}

const whatStands = (matter: Matter, booking: Booking) =>
  booking.slot === TO_BE_AGREED
    ? `看房时间还没定。${ASKS_WHEN}我去和业主约。`
    : `我们约的是${appointmentOf(matter, booking)}。要改时间或者不看了，跟我说一声。`;

/** He has asked for a time, and she names one: for a booking without one, or for what they are talking about. */
function arranged({ matter, words, asked, talk, agreed }: Exchange): Answer | undefined {
  const when = ASKED_FOR_A_TIME.test(asked) && !QUESTION.test(words) && timeIn(words, matter.time);
  const { house, project } = talk;
  const open = asked.includes(ASKS_WHEN) ? agreed.find(({ slot }) => slot === TO_BE_AGREED) : undefined;
  const subject =
    open ?? (project ? { ofProjects: true, houseGuids: [project.guid] } : house && { houseGuids: [house.guid] });
  if (!when || !subject) return undefined;
  // It may be the time at which she cannot come, or has something else to do.
  if (!PLAIN.test(words)) return `${ASKS_WHEN}我来安排。`;

  const objection = objectionTo(matter, subject, when);
  if (objection) return `${objection}您另外定个时间，我来安排。`;
  const { brokerage, agent } = matter;
  const isNew = { orderItemNo: newOrderNumber(brokerage), agentGuid: agent.guid };
  const booking = open ? Object.assign(open, when) : addBooking(matter, { ...isNew, ...subject, ...when });
  return [
    `约好了：${appointmentOf(matter, booking)}。${movedTo(booking)}到了跟我说一声“我到了”。`,
    agreedCard('看房预约已确认', booking),
  ];
}

/** The one that is on the day that she names, or the only one. */
function meant(words: string, agreed: Booking[], { time }: Matter): Booking | undefined {
  const day = dayIn(words, time);
  const named = agreed.filter(({ appointStartDate }) => !day || appointStartDate.startsWith(day));
  return named.length === 1 ? named[0] : undefined;
}

function listed(agreed: Booking[]): string {
  return `${agreed.map(appointDateOf).join('，还是')}？`;
}

function objectionTo(
  { brokerage, time }: Matter,
  { houseGuids, ofProjects }: Pick<Booking, 'houseGuids' | 'ofProjects'>,
  when: When,
): string | undefined {
  if (hasPassed(when, time)) return '这个时间已经过了。';
  if (ofProjects) return isInOfficeHours(when) ? undefined : '售楼部每天9点到18点接待。';
  const closed = houseGuids.flatMap((guid) => findHouse(brokerage, guid) ?? []).find((house) => !isOpenAt(house, when));
  const times = closed?.openDayTimeSlotParam?.map(({ value }) => value).join('、');
  return closed && `“${closed.title}”的业主留的看房时间是“${times}”，那时看不了。`;
}
