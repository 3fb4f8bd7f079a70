import { MsgData_ContentType as ContentType } from '#/im/wire/im_pb';
import { dateText } from '../../time';
import {
  ASKS_WHEN,
  agreedWith,
  agreeOn,
  leadViewing,
  NOTHING_AGREED,
  newBooking,
  objectionTo,
  whatStands,
} from '../../viewings/agentSide';
import { appointDateOf } from '../../viewings/records';
import type { Booking, Goods } from '../../viewings/store';
import { coincide, TO_BE_AGREED, timeIn } from '../../viewings/times';
import type { Matter } from '../cards/matter';
import { type Talk, withMatter } from './talk';
import { type Answer, PAPERWORK } from './topics';

// An agent changes a viewing only on a few plain sentences. On all others he says what is agreed, and which those are.

interface Exchange {
  matter: Matter;
  words: string;
  /** What he has written last, in one message or several. */
  asked: string;
  /** The home or project that they talk about. */
  subject?: Goods;
  /** The next one first. */
  agreed: Booking[];
  /** Those of the subject. */
  atHand: Booking[];
}

const ENDS = '，。！？；,.!?;\\s';
const END = `[${ENDS}]`;
const CLAUSE = `[^${ENDS}]*`;
const VIEWING = '(?:看房|预约|带看)';
const CANCELS = `取消(?:${CLAUSE}[的次]|一下|掉)?${VIEWING}|不看了`;
const MOVES = `${VIEWING}${CLAUSE}改到`;
/** Before an order. "我不想买了取消看房" denies only the buying. */
const DENIES = new RegExp(`如果|要是|万一|(?:别|没(?!空|时间)|其[他它]|不(?!好意思|起))[^了${ENDS}]*$`);
/** From the order's clause on. "取消看房，有别的推荐吗" asks about something else. */
const ASKS = new RegExp(`^${CLAUSE}(?:[吗呢?？]|${END}(?:可以|好|行)吗|什么|怎|多[少久]|(.)[不没]\\1|[不没]$)`);

const ARRIVES = new RegExp(
  `(?:^|${END})(?:我们?)?(?:已经)?(?:到|[到在](?:小区|楼下|门口)+)[了啦](?:$|${END}|[你您]在)|^我来[了啦]${END}*$`,
);
const NOW = '您是现在就想看吗？';
const YES = /^(?:[是对嗯好行的啊想要看就，。！,.!\s]|可以|现在)+$/;

const ASKED_FOR_A_TIME = /定个时间|哪天方便/;
const WHEN_TO_COME = '您哪天方便？说个时间，比如“周六下午”，我来安排。';
/** A time, with no more than one says around it. */
const PLAIN =
  /^(?:[今明后天周星期礼拜一二两三四五六七八九十日末月号点半\d:：上中下午早晚全随时都]|[我你您们咱那就在去来过到看房约见想要能空方便可以行好吗吧呢啊的了个次间也请帮给谢，。！？,.!?\s]|大后天|有(?![点约])|定(?!房)|一起|左右|麻烦|没问题|怎么样|(.)[不没]\1)+$/;

/** Means the agreed viewing, whatever home they speak of. */
const TOUCHES = new RegExp(
  `(?:^|${END})(?!${CLAUSE}(?:关注|收藏|贷款|订单|合同|优惠|[税费价]))${CLAUSE}取消|${VIEWING}.*改|[改换].{0,3}时间|时间.{0,3}改|改[期天约到]|` +
    '[来去]不了|不[来去看]了|不想[来去看]|没空(?!调)|没时间|临时有事|迟到|快到了|晚(?:[点十半\\d]|几分)|[几哪什].{0,4}(?<!看)见|约[的好]',
);

/** Nothing when her words are about something else. */
export function answerAboutViewing(words: string, talk: Talk): Answer | undefined {
  return withExchange(
    words,
    talk,
    (exchange) =>
      arrived(exchange) ??
      moved(exchange) ??
      cancelled(exchange) ??
      arranged(exchange) ??
      driven(exchange) ??
      reminded(exchange),
  );
}

/** For words that nothing else has explained: when they name a time, she must not take his answer for a yes to it. */
export function answerAboutTime(words: string, talk: Talk): Answer | undefined {
  return withExchange(words, talk, ({ matter, asked }) => {
    if (!namesTime(words, matter)) return undefined;
    const isAnswer = ASKED_FOR_A_TIME.test(asked) && !new RegExp(PAPERWORK).test(words);
    return isAnswer ? questionAfter(asked) : whatStands(matter);
  });
}

function withExchange(words: string, talk: Talk, answer: (exchange: Exchange) => Answer | undefined) {
  return withMatter(talk, (matter) => {
    const { house, project } = talk;
    const guid = (project ?? house)?.guid;
    const agreed = agreedWith(matter);
    return answer({
      ...{ matter, words, agreed, asked: lastSaid(talk) },
      subject: guid ? { houseGuids: [guid], ofProjects: !!project } : undefined,
      atHand: agreed.filter(({ houseGuids }) => !guid || houseGuids.includes(guid)),
    });
  });
}

function lastSaid({ recent, agent }: Talk): string {
  const isHis = ({ fromGuid }: { fromGuid: string }) => fromGuid === agent.accountGuid;
  const until = recent.findLastIndex(isHis) + 1;
  const from = recent.slice(0, until).findLastIndex((message) => !isHis(message)) + 1;
  const texts = recent.slice(from, until).filter(({ contentType }) => contentType === ContentType.TEXT);
  return texts.map(({ data }) => data).join('');
}

function namesTime(words: string, { time }: Matter): boolean {
  return words.includes('下周') || !!timeIn(words, time, { appointStartDate: dateText(time) });
}

const questionAfter = (asked: string) => (asked.includes(ASKS_WHEN) ? ASKS_WHEN : WHEN_TO_COME);

/** On another day than the agreed one he asks first, and takes the same words again as a yes. */
function arrived({ matter, words, asked, agreed: [next] }: Exchange): Answer | undefined {
  const wasAsked = asked.endsWith(NOW);
  if (!ARRIVES.test(words) && !(wasAsked && YES.test(words))) return undefined;
  const isDue = !next || next.slot === TO_BE_AGREED || next.appointStartDate.startsWith(dateText(matter.time));
  return isDue || wasAsked ? leadViewing(matter) : `我们约的是${appointDateOf(next)}。${NOW}`;
}

function moved({ matter, words, agreed }: Exchange): Answer | undefined {
  const [order, rest = ''] = orderIn(words, MOVES);
  if (!order) return undefined;
  if (!agreed[0]) return NOTHING_AGREED;
  const bookings = meantBy(order, agreed, matter);
  // "周六，下午3点" is one time, "周六，周日没空" two.
  const [time = ''] = PLAIN.test(rest) ? [rest] : rest.split(new RegExp(END));
  const when = bookings[0] && timeIn(time, matter.time, bookings[0]);
  const objection = when ? objectionTo(matter, bookings, when) : '';
  return when && !objection ? agreeOn(matter, bookings, when) : `${objection}${whatStands(matter)}`;
}

function cancelled({ matter, words, agreed }: Exchange): Answer | undefined {
  const [order] = orderIn(words, CANCELS);
  if (!order || words.includes('改到')) return undefined;
  if (!agreed[0]) return order.endsWith('不看了') ? undefined : '您和我没有约好的看房，不用取消。';
  const bookings = meantBy(order, agreed, matter);
  if (!bookings[0]) return whatStands(matter);
  for (const booking of bookings) booking.isCancelled = true;
  const when = bookings[0].slot === TO_BE_AGREED ? '' : `${appointDateOf(bookings[0])}的`;
  return `好的，${when}看房已经取消。您什么时候想看，随时找我。`;
}

/** He has asked for a time, and she names one: for what has none yet, else for what they talk about. */
function arranged({ matter, words, asked, subject, agreed, atHand }: Exchange): Answer | undefined {
  const when = ASKED_FOR_A_TIME.test(asked) && PLAIN.test(words) && timeIn(words, matter.time);
  const isOpen = ({ slot }: Booking) => slot === TO_BE_AGREED;
  const standing = asked.includes(ASKS_WHEN) ? agreed.filter(isOpen) : atHand;
  if (!when || !standing.every(isOpen)) return undefined;
  const goods = standing[0] ? standing : subject && [subject];
  if (!goods) return NOTHING_AGREED;
  const objection = objectionTo(matter, goods, when);
  if (objection) return objection + questionAfter(asked);
  return agreeOn(matter, standing[0] ? standing : goods.map((one) => newBooking(matter, one)), when);
}

function driven({ matter, words, subject, atHand }: Exchange): Answer | undefined {
  if (!/接送.*看房|看房.*接送/.test(words)) return undefined;
  const further = subject ? WHEN_TO_COME : '点输入框旁的“预约看房”选房源和时间，我来安排。';
  return `可以的，全城免费接送。${atHand[0] ? whatStands(matter) : further}`;
}

function reminded({ matter, words, asked, atHand }: Exchange): Answer | undefined {
  const isRefusal = asked.endsWith(NOW) && /^[不没]/.test(words);
  const isTime = PLAIN.test(words) && namesTime(words, matter);
  const isAboutViewing = isTime || new RegExp(`^(?!.*[其别还]).*${VIEWING}`).test(words);
  // He has just spoken of it, though the last card may show another home.
  const isAnswer = isTime && /约的是|约好了/.test(asked);
  const touches = isRefusal || isAnswer || TOUCHES.test(words) || (atHand[0] && isAboutViewing);
  return touches ? whatStands(matter) : undefined;
}

/** The clause up to the order, and all that follows it. Nothing when she denies the order or only asks about it. */
function orderIn(words: string, order: string): string[] {
  const said = new RegExp(`(${CLAUSE}?)(?:${order})`).exec(words);
  if (!said || ASKS.test(words.slice(said.index))) return [];
  const isDenied = DENIES.test(words.slice(0, said.index) + said[1]);
  return isDenied ? [] : [said[0], words.slice(said.index + said[0].length)];
}

/** Those at the time that she names. Nothing while that may mean several times. */
function meantBy(words: string, agreed: Booking[], { time }: Matter): Booking[] {
  const named = agreed.filter((one) => {
    const when = timeIn(words, time, one);
    return !when || coincide(when, one);
  });
  return new Set(named.map(appointDateOf)).size === 1 ? named : [];
}
