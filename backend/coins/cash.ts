/*
 * Runs a game in which a customer collects 100 yuan with the help of friends. Each customer has at
 * most one round, kept in cashOf, and roundOf decides whether it still counts. A friend's help
 * adds an amount, and the help that fills the round calls payCash, which either pays or leaves the
 * round waiting for a bound WeChat. Payouts go into one list shared by all customers.
 */
import type { CashHelpRecord, CashPayoutRecord, CashRewardActivity } from '#/core/records/rewards';
import { invitedCodeOf } from '../accounts/accounts';
import { customerState, type Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { type Call, forAnyone, forCustomer } from '../api/operation';
import { pageOf } from '../api/paging';
import { companyAsked } from '../api/scope';
import { type Brokerage, lastingState } from '../brokerage';
import { face } from '../files/addresses';
import { text } from '../im/contents';
import { post } from '../im/post';
import { sum } from '../lists';
import { Chance } from '../seed/chance';
import { isDemo } from '../seed/customers';
import { DAY, HOUR, timeText } from '../time';
import { inviterOfCode } from './invitations';

// Amounts are kept in fen.
const GOAL = 10_000;
/**
 * The opening amount is not counted here, so a full round holds seven helps.
 */
const FRIENDS_NEEDED = 6;
const ROUND_LASTS = 3 * DAY;
const DEMO_FRIENDS = ['阿敏', '爱吃跷脚牛肉的小陈同学', '老周'];
const PAYEES = [
  '嘉州小鱼',
  '向日葵',
  '峨眉山下的猫',
  '大渡河',
  '一只努力攒首付的柠檬',
  '晴天',
  '张公桥吃货',
  '青衣江畔',
];

interface Help {
  name: string;
  avatar?: string;
  fen: number;
}

/** One try at the goal. Its first help is the customer's own opening amount. */
interface Round {
  /** Only for a sum that is not full. */
  expiresAt: number;
  helps: Help[];
  isPaid?: boolean;
}

/**
 * A demo customer starts with three friends' help already in, so three more are missing. Others
 * have no round until they ask for one.
 */
const cashOf = customerState('cashRounds', (owner): { round?: Round } => {
  if (!isDemo(owner.customer)) return {};
  const round = newRound(owner);
  for (const name of DEMO_FRIENDS) addHelp(round, name);
  return { round };
});

/** The latest first. */
const payoutsOf = lastingState('cashPayouts', (brokerage): CashPayoutRecord[] =>
  PAYEES.map((nickName, place) => ({
    nickName,
    avatar: face(300 + place, place % 2 ? 'female' : 'male'),
    friend: place === 1,
    peopleCount: FRIENDS_NEEDED,
    updateTime: timeText(brokerage.now() - (place * 17 + 3) * HOUR),
  })),
);

export const cashOperations = [
  forCustomer.post('/shop/cashReward', (call): CashRewardActivity => {
    if (!companyAsked(call).switches.welfareSwitch) refuse('本期活动已结束，敬请期待下一期', 404);
    // Asking again keeps a running round, and also a full one that is not yet paid. Only a paid or
    // expired round gives way to a new one.
    const round = roundOf(call) ?? newRound(call);
    cashOf(call).round = round;
    return {
      currentAmount: collected(round) / 100,
      expireTime: isFull(round) ? undefined : timeText(round.expiresAt),
      userCount: friendsMissing(round),
    };
  }),

  forCustomer.get('/shop/cashReward/help/page', (call) => {
    const { name, avatar } = call.customer;
    // Reads the stored round directly, so the helps of a paid or expired one can still be listed.
    // The first help is shown with the customer's present name and avatar.
    const helps = (cashOf(call).round?.helps ?? []).map((help, place): CashHelpRecord => {
      const friend = place === 0 ? { name, avatar } : help;
      return { identifyName: friend.name, identifyAvatar: friend.avatar, amount: help.fen / 100 };
    });
    // Reversed last, because place 0 above must be the opening amount. The array is a fresh one
    // from map, so the stored order stays.
    return pageOf(helps.reverse(), call.input);
  }),
  forCustomer.get('/shop/cashReward/withdrawn', ({ brokerage, input }) => pageOf(payoutsOf(brokerage), input)),
  forCustomer.get('/shop/cashReward/identifyCode', ({ customer }) => ({
    code: invitedCodeOf(customer),
    content: '我正在领100元现金，就差你这一下了，帮我点一点：',
  })),

  // Sent by the invitation's web page, on which a friend is known by the name in WeChat.
  forAnyone.post('/shop/cashReward/help', help),
];

/** What the web page of an invitation shows. */
export function cashInvitation(brokerage: Brokerage, code: string | undefined) {
  const customer = inviterOfCode(brokerage, code);
  const round = customer && roundOf({ brokerage, customer });
  // An unknown code gives undefined. Without a round that counts, missing is undefined; for a full
  // but unpaid round it is 0.
  return customer && { name: customer.name, missing: round && (GOAL - collected(round)) / 100 };
}

function help({ brokerage, input }: Call): number {
  const customer = inviterOfCode(brokerage, input.text('code')) ?? refuse('邀请不存在');
  const round = roundOf({ brokerage, customer });
  if (!round || isFull(round)) refuse('这一轮已经结束了');
  const name = input.requiredText('name', '请填写您的微信昵称');
  // The opening help carries the customer's name, so a friend with that same name is refused too.
  if (round.helps.some((earlier) => earlier.name === name)) refuse('您已经帮过TA了');

  const fen = addHelp(round, name);
  // The help must be added first, as payCash checks for itself that the round is full.
  if (isFull(round)) payCash({ brokerage, customer });
  return fen / 100;
}

/** Pays a full sum into the customer's WeChat. Until one is bound, it waits for her. */
export function payCash(owner: Owner): void {
  const { brokerage, customer } = owner;
  const round = roundOf(owner);
  // Makes a repeated call harmless: a paid round no longer comes out of roundOf.
  if (!round || !isFull(round)) return;
  const tell = (news: string) => post(brokerage, 'corvelrobot', customer.accountGuid, text(news));
  // The round stays full and unpaid, and a full round does not expire, so a later call can still
  // pay it.
  if (!customer.wechatOpenId) {
    tell(`您邀请${FRIENDS_NEEDED}名好友攒满了100元现金，在“天天领现金”绑定微信后即可到账。`);
    return;
  }
  round.isPaid = true;
  const { name: nickName, avatar } = customer;
  const updateTime = timeText(brokerage.now());
  payoutsOf(brokerage).unshift({ nickName, avatar, friend: false, peopleCount: FRIENDS_NEEDED, updateTime });
  tell(`您邀请${FRIENDS_NEEDED}名好友获得100元现金，微信打款已到账。`);
}

/** Nothing once it has been paid, or has expired before it was full. */
function roundOf(owner: Owner): Round | undefined {
  const { round } = cashOf(owner);
  return round && !round.isPaid && (isFull(round) || round.expiresAt > owner.brokerage.now()) ? round : undefined;
}

function newRound({ brokerage, customer: { guid, name, avatar } }: Owner): Round {
  // Opens with 60 to 75 yuan, which leaves 25 to 40 for the friends.
  const fen = new Chance(`cash of ${guid}`).whole(6000, 7500);
  return { expiresAt: brokerage.now() + ROUND_LASTS, helps: [{ name, avatar, fen }] };
}

/** Each friend adds about an equal part of what is missing, the last one all of it. */
function addHelp(round: Round, name: string): number {
  const chance = new Chance(name);
  // After an opening of 7000 fen, 3000 are missing from six friends, so the part is 500 and the
  // first friend adds 350 to 650. With two friends missing, the next takes at most 65% of the
  // rest, so the last one still has something to add and brings the sum to exactly 10000.
  const part = (GOAL - collected(round)) / friendsMissing(round);
  const fen = friendsMissing(round) === 1 ? part : Math.round(part * chance.between(0.7, 1.3));
  round.helps.push({ name, avatar: face(chance.whole(400, 500), chance.pick(['female', 'male'] as const)), fen });
  return fen;
}

const collected = ({ helps }: Round) => sum(helps.map(({ fen }) => fen));
/**
 * The 1 stands for the opening amount: four helps leave 7 - 4 = 3 friends.
 */
const friendsMissing = ({ helps }: Round) => FRIENDS_NEEDED + 1 - helps.length;
/**
 * Goes by the number of helps, which agrees with the sum because the last friend adds all that is
 * missing.
 */
const isFull = (round: Round) => friendsMissing(round) === 0;
