/*
 * Writes all that an agent says in reply to one message. repliesTo sends text to answerText and
 * other kinds of message to TO_OTHER_KINDS, puts a greeting in front if there has been none, and
 * turns plain strings into text messages. answerText tries its sources in a fixed order, from
 * definite requests to small talk, and the first that has something to say ends the search. The
 * talk supplies the house, project or card in question; of the state used here, the turn of the
 * samples is kept between messages.
 */
import { MsgData_ContentType as ContentType } from '#/im/wire/im_pb';
import { customerState } from '../../accounts/customerState';
import { earningOf } from '../../coins/earnings';
import { TASK } from '../../coins/tasks';
import { inTurn } from '../../seed/chance';
import { RENT, SALE, type Trade } from '../../seed/houses/house';
import { NEW_HOMES, SELL_STATES } from '../../seed/newHomes/projects';
import { confirmBooking } from '../../viewings/agentSide';
import { type Content, cardOf, invitation, text, voice } from '../contents';
import { answersAbout, isEnquiry, withoutNames } from './enquiries';
import { introduction } from './houseTopics';
import { answerOwner } from './ownerTopics';
import { projectIntroduction } from './projectTopics';
import { SAMPLES } from './samples';
import { houseToOffer, questionBeforeCard, type Talk, withMatter } from './talk';
import type { Answer } from './topics';
import { answerAboutTime, answerAboutViewing } from './viewingTopics';

/** Which kind of message she gets next when she names none. */
const turnOf = customerState('sampleTurn', () => ({ next: 0 }));

/**
 * The phrase must come before any opening brace, so the same words inside JSON data do not count
 * as a request for a call.
 */
export const CALL_ME = /^[^{]*(给我.?打|打给我|回个?电)/;
const SEND_ME = /发一[张条个]/;

/** What an agent answers whatever house is at hand. */
const WISHES: [asked: RegExp, answer: (talk: Talk) => Answer][] = [
  [CALL_ME, () => '好的，我马上打给您。'],
  [/电话|手机号|微信|联系方式/, ({ agent }) => `我的手机是${agent.mobile}，微信同号，您随时找我。`],
  [/门店|店在|店里/, ({ agent }) => `我在${agent.departmentName}，每天9点到20点都有人，欢迎来坐坐。`],
  [/领津贴/, housesToShare],
  [
    /接送.*看房/,
    ({ house, project }) =>
      `可以的，全城免费接送。${house || project ? '您哪天方便？说个时间，比如“周六下午”' : '点输入框旁的“预约看房”选房源和时间'}，我来安排。`,
  ],
  [/新房行情|哪些楼盘/, newHomeMarket],
  [/想看的是.*这间/, () => '好的，记下了，到时候先带您看这间。'],
  [/语音/, () => [voice()]],
  [/想租|要租|租房/, (talk) => offer(talk, RENT)],
  [/想买|要买|买房/, (talk) => offer(talk, SALE)],
  [/推荐|其他|其它|别的|类似|还有(?!商量|优惠|时间|空吗).*[房吗]/, (talk) => offer(talk)],
  [/卖房|出售|出租|委托|估价/, () => '可以的。您告诉我小区、户型和楼层，我按最近的成交给您估个价，再约时间上门拍照。'],
];

/** "想买这套，明天能看吗" asks for no other home. */
const TO_SEE_THIS = /(?<![想要]出)[买租售荐]的?[这那][几两]?(?:套|个?房).*看/;

/**
 * The first match wins, so the order matters: "好的，谢谢" is answered as thanks and "好的，再见" as a
 * goodbye, though both begin with 好.
 */
const SMALL_TALK: [said: RegExp, answer: string][] = [
  [/谢|辛苦/, '不客气，应该的。有问题随时找我。'],
  [/再见|拜拜|晚安|考虑|商量/, '好的，不着急，您和家里人商量好了再告诉我。'],
  [/^(好|嗯|行|可以|收到|ok)/i, '好嘞，有新消息我第一时间告诉您。'],
  [/[你您]好|在吗|在不在|hi|hello/i, '在的，您请讲。'],
];

const AT_A_LOSS: Answer[] = [
  '收到。您主要考虑哪个片区，预算大概多少？我帮您挑几套合适的。',
  ['您也可以填一张找房卡，我照着您的需求去找。', invitation()],
  '明白了，我先记下，问清楚了回复您。',
];

/**
 * A kind that is not listed here gets no reply beyond the greeting. For a house card, the question
 * asked just before it is answered along with the introduction.
 */
const TO_OTHER_KINDS: Record<number, (talk: Talk, said: Content) => Answer> = {
  [ContentType.HOUSE]: (talk) => [aboutCard(talk), ...answersAbout(questionBeforeCard(talk) ?? '', talk)],
  [ContentType.IMAGE]: () => '图片收到了，我看一下。',
  [ContentType.ACC]: () => [voice(), '语音听到了，我整理一下再发文字给您。'],
  [ContentType.CARDTEXT]: (talk) => ['找房卡收到了，需求很清楚。', ...offer(talk)],
  [ContentType.ACTIONS]: (talk, { extension }) =>
    withMatter(talk, (matter) => confirmBooking(matter, extension)) ?? '收到，我这就去安排，确认好了马上告诉您。',
};

/** All that the agent writes in answer to one message. */
export function repliesTo(said: Content, talk: Talk): Content[] {
  const { contentType, data } = said;
  const replies = contentType === ContentType.TEXT ? answerText(data, talk) : TO_OTHER_KINDS[contentType]?.(talk, said);
  // An answer may be one string or a list of strings and messages. Flattening one level puts them
  // in a single row after the greeting.
  return [talk.hasGreeted ? [] : greeting(talk), replies ?? []]
    .flat()
    .map((reply) => (typeof reply === 'string' ? text(reply) : reply));
}

function housesToShare({ brokerage, agent: { cityCode }, customer: by }: Talk): string {
  // When there is nothing left to earn today, the agent still offers the houses but promises no
  // allowance.
  const earning = earningOf(brokerage, { task: TASK.shareAgentsHouse, cityCode, by });
  return earning
    ? `没问题，我挑几套发给您。点开房源分享到微信，每次得${earning.most}津贴。`
    : '我挑几套发给您。这几套今天分享没有津贴了，您看看有没有喜欢的。';
}

function greeting({ agent }: Talk): string {
  return `您好，我是${agent.departmentName}的${agent.name}，很高兴为您服务。`;
}

function answerText(said: string, talk: Talk): Answer {
  // Comes first because a request such as 发一张找房卡 names a kind of message, and its words could be
  // taken for a wish or a question further down.
  if (SEND_ME.test(said)) return sample(said, talk);
  // Names are removed before wishes are looked for, so that words in the title of a house do not
  // pass for something she asks.
  const words = withoutNames(said, talk);
  // "想买这套，明天能看吗" would match the wish to buy and bring another house; TO_SEE_THIS holds that back.
  const wish = TO_SEE_THIS.test(words) ? undefined : WISHES.find(([asked]) => asked.test(words));
  // Goes before the wish is granted. The viewing answer is told whether a wish was found, and it
  // reads the message with its names still in it.
  const settled = answerOwner(words, talk) ?? answerAboutViewing(said, talk, !!wish);
  if (settled) return settled;
  if (wish) return wish[1](talk);

  const answers = answersAbout(said, talk);
  if (answers.length > 0) return answers;
  const { house, project, card } = talk;
  // A question that no topic could answer gets a promise to find out, or a request for the house
  // when no card is at hand.
  if (isEnquiry(words))
    return card
      ? `${nameOf(card)}的这个情况我核实一下就回您。您哪天方便，我也可以陪您去现场看看。`
      : '您问的是哪一套？把房源发给我，我给您细说。';
  if ((house || project) && /了解|咨询|介绍|感兴趣|这套|这个房/.test(words))
    return '价格、首付、学校、看房时间，您想先了解哪方面？';
  const settledTime = answerAboutTime(words, talk);
  if (settledTime) return settledTime;
  // The length of the recent talk picks the line, so the fallback can change as the conversation
  // grows.
  return SMALL_TALK.find(([words]) => words.test(said))?.[1] ?? inTurn(AT_A_LOSS, talk.recent.length);
}

function aboutCard({ house, project, card }: Talk): string {
  if (house) return introduction(house);
  if (project) return projectIntroduction(project);
  // Reached when the card leads to neither a house nor a project, such as that of a home already
  // sold.
  return `${nameOf(card)}我了解，${card?.traded ? '已经成交了，我可以帮您找同小区类似的' : '您想先了解哪方面'}。`;
}

function newHomeMarket({ agent }: Talk): string {
  const onSale = NEW_HOMES.filter((it) => it.companyGuid === agent.companyGuid && it.sellState === SELL_STATES.在售);
  const prices = onSale.map(({ averagePrice }) => averagePrice);
  const groupBuys = onSale.filter(({ traits }) => traits.includes('groupBuy')).map(({ name }) => name);
  return `眼下在售的有${onSale.length}个盘，均价从${Math.min(...prices)}到${Math.max(...prices)}元/平。${groupBuys.slice(0, 3).join('、')}正在做团购优惠，在新房页点“新房团购”就能报名。`;
}

function offer(talk: Talk, tradeType?: Trade): (string | Content)[] {
  // Without a trade the choice is left to houseToOffer, which has the talk to go by.
  const house = houseToOffer(talk, tradeType);
  if (!house) return ['眼下没有更合适的，一有新上的我马上发给您。'];
  return [`${house.estateName}有一套${house.room}室的很不错，您看看合不合适。`, cardOf(house, talk.agent)];
}

function sample(said: string, talk: Talk): Answer {
  // The longest name found in the message wins, so a kind whose name contains a shorter one can
  // still be asked for.
  const [named] = Object.keys(SAMPLES)
    .filter((name) => said.includes(name))
    .sort((a, b) => b.length - a.length);
  return [(named ? SAMPLES[named]?.(talk) : nextSample(talk)) ?? '这个我手头暂时没有。'];
}

/** Passes over what she cannot have, such as the contract of somebody who has bought nothing. */
function nextSample(talk: Talk): Content | undefined {
  const kinds = Object.values(SAMPLES);
  // If withMatter gives nothing, the count starts at zero and is not kept, so the search begins
  // with the first kind.
  const turn = withMatter(talk, turnOf) ?? { next: 0 };
  for (const _ of kinds) {
    // The count moves on even when a kind is not to be had. With three kinds, the second
    // unavailable and next at 1, the third is sent and next becomes 3, which leads round to the
    // first. One pass over the kinds is the limit.
    const content = inTurn(kinds, turn.next++)(talk);
    if (content) return content;
  }
  return undefined;
}

function nameOf(card: Talk['card']): string {
  // The fields of a card may hold anything, so a name counts only if it is a string; the estate
  // goes before the title.
  return [card?.estateName, card?.title].find((name) => typeof name === 'string') ?? '这套房';
}
