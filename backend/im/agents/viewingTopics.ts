import { MsgData_ContentType as ContentType } from '#/im/wire/im_pb';
import { dateText } from '../../time';
import {
  ASKS_WHEN,
  agreedWith,
  agreeOn,
  leadViewing,
  NOTHING_AGREED,
  newBooking,
  OR_CANCEL,
  objectionTo,
  placesOf,
  whatStands,
} from '../../viewings/agentSide';
import { appointDateOf } from '../../viewings/records';
import type { Booking, Goods } from '../../viewings/store';
import { coincide, dayIn, TO_BE_AGREED, timeIn, windowOf } from '../../viewings/times';
import type { Matter } from '../cards/matter';
import { answersAbout, namesIn, withoutNames } from './enquiries';
import { type Talk, withMatter } from './talk';
import { type Answer, PAPERWORK, TO_SEE } from './topics';

// An agent changes a viewing only on a few plain sentences. On all else that touches it he says what stands, and names them.

const CANCELS = /取消.*(?:看房|预约|带看)|不看了/;
const MOVES = /(?:看房|预约|带看)[^不别没]*改到/;
const ARRIVES =
  /^(?:[你您]好)?(?:我们?)?(?:已经)?[到在](?:小区|楼下|门口)*[了啦](?:[哦啊呀]|[你您]在哪[里儿呢]*[?？]?)?$/;
const DENIES = /[不别没]|其他|另.*套/;
const ASKS = /[吗呢怎?？]|(?<![这那])么|哪(?!天)|多少|几点|如[果何]|要是|的话|(.)不\1/;
const CLAUSE_END = /[，。！；～,.!;~\s]+/;

/** His question for a time, to the end of what he said. */
const ASKED_FOR_A_TIME = /您(?:定个时间|哪天方便).*/;
/** Whoever says more than a time may be busy then, or mean something else. */
const ONLY_A_TIME =
  /^(?:可以|方便|有空|有时间|没问题|左右|下班后|麻烦[你您]了|想(?!想)|[今明后大这下个周星期礼拜一二两三四五六七八九十日天末月号点钟半\d:：上中午早晚全随时都预约看房见我们你您那就在过来去请麻烦谢吧吗呢的好行，。！？,.!?\s])+$/;

const TOUCHES =
  /取消(?!关注|收藏)|推迟|延期|改[到期天]|看房.*改|[改换].{0,3}时间|时间.{0,3}改|[来去]不了|不[来去]了|不[想来去]+看|不看房|没空(?!调)|没时间|临时有事|约[的好]|几点见|哪.{0,2}见面|迟到|堵车了(?!吗)|(?:其[他它]|别的)(?:看房)?时间|(?:提前|晚(?![上高])).{0,6}(?:到|分钟)/;

const SAY_IT_AGAIN = '您现在就想看的话，再说一声“我到了”。';

interface Exchange {
  matter: Matter;
  said: string;
  /** What she has said, without the names of places. */
  words: string;
  talk: Talk;
  /** What he has written last, in one message or several. */
  asked: string;
  /** The home or project that they talk about. */
  subject?: Goods;
  /** The next one first. */
  agreed: Booking[];
  /** Whether one of those to come is for the subject, or, without a subject, whether there is any. */
  isAtHand: boolean;
}

/** Nothing when her words are about something else. */
export function answerAboutViewing(said: string, talk: Talk, hasOtherWish: boolean): Answer | undefined {
  return withMatter(talk, (matter) => {
    const exchange = exchangeOf(said, talk, matter);
    const ordered = arrived(exchange) ?? moved(exchange) ?? cancelled(exchange) ?? arranged(exchange);
    return ordered ?? reminded(exchange, hasOtherWish);
  });
}

/**
 * For words that nothing else has explained: when they name a day, she must not take his answer for a yes to it. To an
 * hour without a day he asks again.
 */
export function answerAboutTime(words: string, talk: Talk): Answer | undefined {
  return withMatter(talk, (matter) => {
    const { asked, isAtHand } = exchangeOf(words, talk, matter);
    const [question] = ASKED_FOR_A_TIME.exec(asked) ?? [];
    const namesTime = timeIn(words, matter.time, { appointStartDate: dateText(matter.time) });
    if (question && namesTime && !isAtHand && !PAPERWORK.test(words)) return question;
    return dayIn(words, matter.time) ? whatStands(matter) : undefined;
  });
}

function exchangeOf(said: string, talk: Talk, matter: Matter): Exchange {
  const { guid } = talk.project ?? talk.house ?? {};
  const subject = guid ? { houseGuids: [guid], ofProjects: !!talk.project } : undefined;
  const agreed = agreedWith(matter);
  return {
    ...{ matter, said, words: withoutNames(said, talk), talk, subject, agreed, asked: lastSaid(talk) },
    isAtHand: agreed.some((one) => isAhead(one, matter) && isFor(subject, one)),
  };
}

const isAhead = (one: Booking, { time }: Matter) => (windowOf(one)?.[1] ?? 0) > time;
const isFor = (subject: Goods | undefined, { houseGuids }: Booking) =>
  !subject || subject.houseGuids.every((guid) => houseGuids.includes(guid));

function lastSaid({ recent, agent }: Talk): string {
  const isHis = ({ fromGuid }: { fromGuid: string }) => fromGuid === agent.accountGuid;
  const until = recent.findLastIndex(isHis) + 1;
  // A card that she has sent since ends what they were about.
  if (recent.slice(until).some(({ contentType }) => contentType === ContentType.HOUSE)) return '';
  const from = recent.slice(0, until).findLastIndex((message) => !isHis(message)) + 1;
  const texts = recent.slice(from, until).filter(({ contentType }) => contentType === ContentType.TEXT);
  return texts.map(({ data }) => data).join('');
}

/** On another day than the agreed one she has to say it twice. */
function arrived({ matter, words, asked, agreed: [next] }: Exchange): Answer | undefined {
  const hasCome =
    words.split(CLAUSE_END).some((clause) => ARRIVES.test(clause)) || /^我来[了啦][。！!～~]*$/.test(words);
  if (!hasCome) return undefined;
  const isDue = !next || next.slot === TO_BE_AGREED || next.appointStartDate.startsWith(dateText(matter.time));
  if (isDue || asked.endsWith(SAY_IT_AGAIN)) return leadViewing(matter);
  return `我们约的是${appointDateOf(next)}。${SAY_IT_AGAIN}`;
}

function moved(exchange: Exchange): Answer | undefined {
  const { matter, words, agreed } = exchange;
  const [order, further = ''] = orderIn(words, MOVES);
  if (!order) return undefined;
  if (agreed.length === 0) return NOTHING_AGREED;
  const [which = '', day = ''] = order.split('改到');
  const bookings = meantBy(which, ledTo(order, exchange), matter);
  // "周六，下午3点" is one time, "周六，下午没空" is not.
  const isOneTime = ONLY_A_TIME.test(further) && !dayIn(further, matter.time);
  const when = bookings[0] && timeIn(isOneTime ? day + further : day, matter.time, bookings[0]);
  const objection = when && objectionTo(matter, bookings, when);
  return when && !objection ? agreeOn(matter, bookings, when) : `${objection ?? ''}${whatStands(matter, !!objection)}`;
}

function cancelled(exchange: Exchange): Answer | undefined {
  const { matter, said, words, agreed, subject } = exchange;
  const [order] = orderIn(words, CANCELS);
  if (!order || words.includes('改到')) return undefined;
  if (agreed.length === 0) return order.includes('取消') ? '您和我没有约好的看房，不用取消。' : undefined;
  const bookings = meantBy(order, ledTo(order, exchange), matter);
  // "这套不看了" may be about the home of the last card, "棕榈泉那套不看了" is not.
  const isUnnamed = words.includes('套') && said.split(CLAUSE_END).includes(order);
  if (!bookings[0] || (isUnnamed && !agreed.some((one) => isFor(subject, one)))) return whatStands(matter);
  for (const booking of bookings) booking.isCancelled = true;
  const when = bookings[0].slot === TO_BE_AGREED ? '' : `${appointDateOf(bookings[0])}的`;
  return `好的，${when}看房已经取消，我跟${bookings[0].ofProjects ? '售楼部' : '业主'}说一声。您什么时候想看，随时找我。`;
}

/** He has asked for a time, and she names one: for a booking without one, or for what they talk about. */
function arranged({ matter, words, asked, subject, agreed, isAtHand }: Exchange): Answer | undefined {
  const [question] = ASKED_FOR_A_TIME.exec(asked) ?? [];
  const when = question && ONLY_A_TIME.test(words) && timeIn(words, matter.time);
  const unsettled = agreed.find(({ slot }) => slot === TO_BE_AGREED) ?? agreed.find((one) => !isAhead(one, matter));
  const open = question?.startsWith(ASKS_WHEN) ? unsettled : undefined;
  const goods = open ?? (isAtHand ? undefined : subject);
  if (!when || !goods) return undefined;
  const objection = objectionTo(matter, [goods], when);
  return objection ? objection + question : agreeOn(matter, [open ?? newBooking(matter, goods)], when);
}

function reminded(exchange: Exchange, hasOtherWish: boolean): Answer | undefined {
  const { matter, said, words, talk, asked, agreed, isAtHand } = exchange;
  const wantsToSee =
    TO_SEE.test(words) &&
    answersAbout(words, talk).every((answer) => typeof answer === 'string' && ASKED_FOR_A_TIME.test(answer));
  // "周五看房还有什么要带的吗" asks for no other home.
  const isHeard = wantsToSee && (!hasOtherWish || /接送|^(?:.[^想])?看房|还有[^房]{0,3}看房/.test(words));
  // He has just spoken of it, though the last card may show another home.
  const isMeant = isAtHand || (asked.includes(OR_CANCEL) && agreed.some((one) => isAhead(one, matter)));
  const stands = TOUCHES.test(words) || (isMeant && isHeard) ? whatStands(matter) : undefined;
  if (stands) return words.includes('接送') ? `可以的，全城免费接送。${stands}` : stands;
  if (!wantsToSee || hasOtherWish || talk.card || agreed.length === 0) return undefined;
  // Without a card at hand she means the viewing that she has missed, or that has no time yet.
  const leadsThere = (one: Booking) => namesIn(said, talk).every((name) => placesOf(matter, one).includes(name));
  const asksForIt = /[看约见]|可以/.test(words) || ONLY_A_TIME.test(words);
  return asksForIt && agreed.every(leadsThere) ? ASKS_WHEN : undefined;
}

/** The clause with the order, and those after it. None when she denies the order, or only asks or supposes. */
function orderIn(words: string, order: RegExp): string[] {
  const clauses = words.split(CLAUSE_END);
  const at = clauses.findIndex((clause) => order.test(clause));
  const [before = ''] = clauses[at]?.split(order) ?? [];
  return at < 0 || DENIES.test(before) || ASKS.test(words) ? [] : clauses.slice(at);
}

/** Where the clause with the order names places, those that lead nowhere else. */
function ledTo(order: string, { matter, said, words, talk, agreed }: Exchange): Booking[] {
  // "除了棕榈泉都不看了"
  if (/除了|[除以之]外/.test(words)) return [];
  const clauses = said.split(CLAUSE_END).filter((clause) => withoutNames(clause, talk) === order);
  const named = namesIn(clauses.join(), talk);
  return agreed.filter((one) => named.length === 0 || placesOf(matter, one).every((place) => named.includes(place)));
}

/** Those at the time that she names, before those that only overlap it. Nothing while that may mean several times. */
function meantBy(words: string, agreed: Booking[], { time }: Matter): Booking[] {
  const namedFor = (one: Booking) => timeIn(words, time, one) ?? one;
  const named = agreed.filter((one) => namedFor(one) === one || coincide(namedFor(one), one));
  const exact = named.filter((one) => `${windowOf(namedFor(one))}` === `${windowOf(one)}`);
  const meant = named.filter((one) => exact.includes(one) || !exact.some((other) => coincide(one, other)));
  return new Set(meant.map(appointDateOf)).size === 1 ? meant : [];
}
