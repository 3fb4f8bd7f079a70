/*
 * Makes up the past services of agents and converts them into the records that the app reads.
 * `demoServices` takes its rows from a fixed table, `ratedServices` derives them from an agent's
 * first score; both leave the hour, the customer's number and the words of a rating to
 * `pastService`. Whether an unrated service can still be rated is not stored but worked out from
 * `now` on reading.
 */
import { RATING_LEVELS, ratingTags, ServiceStatus } from '#/core/records/ratings';
import { DAY, HOUR, startOfDay } from '../../time';
import { Chance, inTurn, seededGuid } from '../chance';
import type { StaffAgent } from './agents';

/** Something that an agent has done for a customer, who may rate it for a while. */
export interface Service {
  guid: string;
  agentGuid: string;
  /** The order that it belongs to. */
  refGuid?: string;
  typeCode: number;
  at: number;
  customerMobile: string;
  /**
   * Stays absent until the customer has rated; `serviceRecord` then decides between open and
   * expired.
   */
  rating?: { level: number; content: string; tags: string[] };
}

export const VIEWING = 1;
export const CHAT = 2;
const LISTING = 5;
const SIGNING = 6;
const RATABLE_FOR = 30 * DAY;

/**
 * Chats have no remarks because neither seeding function below creates one.
 */
const KINDS: Record<number, { type: string; role: string; remarks: string[] }> = {
  [VIEWING]: {
    type: '带看',
    role: '购房客户',
    remarks: [
      '提前把三套房的路线排好了，一个下午就看完，优缺点都如实讲。',
      '对小区和周边学校很熟，问什么都答得上来。',
      '下雨天还准时到，看完也没有催着做决定。',
      '推荐的房子基本都符合我们的要求，省了很多时间。',
      '',
    ],
  },
  [CHAT]: { type: '在线咨询', role: '咨询客户', remarks: [] },
  [LISTING]: {
    type: '房源委托',
    role: '业主',
    remarks: ['每次带看后都会反馈客户的意见，定价建议也很中肯。', '照片拍得用心，挂出去一周就有人来看。', ''],
  },
  [SIGNING]: {
    type: '签约',
    role: '成交客户',
    remarks: ['合同逐条解释，税费算得清清楚楚。', '贷款和过户全程陪同，每一步都提前通知。'],
  },
};
/**
 * Used for three stars or fewer, whatever the kind of service.
 */
const MIXED_REMARKS = ['整体还行，就是回复有时比较慢。', '时间改了两次，希望下次安排得紧凑些。'];

/** The demo customer's year: which of her agents, what, how many days ago, and how she rated it. */
const DEMO_YEAR: [agent: number, typeCode: number, daysAgo: number, level?: number][] = [
  [0, VIEWING, 1],
  [1, LISTING, 4],
  [0, VIEWING, 9, 5],
  [2, SIGNING, 12],
  [1, VIEWING, 41, 4],
  [0, VIEWING, 58],
  [2, VIEWING, 75],
  [0, SIGNING, 130, 5],
  [3, VIEWING, 152, 3],
  [0, LISTING, 210, 4],
  ...[4, 5, 6, 7, 8, 9, 10].map((agent): [number, number, number, number?] => [
    agent,
    VIEWING,
    150 + agent * 20,
    agent % 3 ? 4 + (agent % 2) : undefined,
  ]),
];

export function demoServices(customer: { guid: string; phone: string }, agents: StaffAgent[], now: number): Service[] {
  // The spread comes first so that the customer's own phone replaces the drawn number. Unrated
  // rows from 1, 4 and 12 days ago are still open to rating, while those from 58 and 75 days ago
  // have expired.
  return DEMO_YEAR.map(([agent, typeCode, daysAgo, level], i) => ({
    ...pastService(`demo ${i}`, inTurn(agents, agent), typeCode, startOfDay(now) - daysAgo * DAY, level),
    refGuid: i === 0 ? seededGuid('viewing', customer.guid) : undefined,
    customerMobile: customer.phone,
  }));
}

/** What other customers have said of an agent, newest first. Their stars average to the agent's first score. */
export function ratedServices(agent: StaffAgent, now: number): Service[] {
  // A newcomer starts with a score of 0 and has no ratings to show.
  if (!agent.firstScore) return [];
  const chance = new Chance(`ratings ${agent.guid}`);
  // An agent with 3 years and a score of 4.6 gets 9 + 3 * 2 = 15 services. Of their 75 stars, 0.4
  // * 15 = 6 are withheld, and 69 / 15 is 4.6 again. Listing the turns twice lets one turn lose up
  // to two stars.
  const turns = Array.from({ length: 9 + agent.serviceYear * 2 }, (_, turn) => turn);
  // Nobody withholds more than two stars.
  const withheld = chance.some([...turns, ...turns], Math.round((5 - agent.firstScore) * turns.length));
  return turns.map((turn) => {
    const level = 5 - withheld.filter((by) => by === turn).length;
    // Turn 0 falls 2 to 10 days ago, turn 1 13 to 21. These spans do not overlap, so the list is
    // newest first without sorting; a spread of more than 10 days would break that.
    const day = startOfDay(now) - (2 + turn * 11 + chance.whole(0, 8)) * DAY;
    return pastService(`${agent.guid} ${turn}`, agent, chance.pick([VIEWING, VIEWING, LISTING, SIGNING]), day, level);
  });
}

/** A service as the app reads it. */
export function serviceRecord({ guid, typeCode, at, customerMobile, rating }: Service, now: number) {
  // After exactly 30 days a service is still open.
  const unrated = now - at > RATABLE_FOR ? ServiceStatus.expired : ServiceStatus.open;
  // The phone number keeps its first three and last four digits. The tags go out as JSON text and
  // not as an array.
  return {
    guid,
    typeCode,
    type: KINDS[typeCode]?.type,
    role: KINDS[typeCode]?.role,
    status: rating ? ServiceStatus.rated : unrated,
    customerMobile: `${customerMobile.slice(0, 3)}****${customerMobile.slice(-4)}`,
    level: rating?.level,
    levelContent: RATING_LEVELS.find(({ level }) => level === rating?.level)?.title,
    content: rating?.content,
    tag: rating && JSON.stringify(rating.tags),
  };
}

function pastService(name: string, agent: StaffAgent, typeCode: number, day: number, level?: number): Service {
  const chance = new Chance(`service ${name}`);
  // Called last in the object below, after the hour and the number are drawn, so that giving a
  // service a level does not alter those two. Three stars ask for one tag, five for three.
  const ratingAt = (level: number) => ({
    level,
    content: chance.pick(level > 3 ? (KINDS[typeCode]?.remarks ?? ['']) : MIXED_REMARKS),
    tags: chance.some(ratingTags(typeCode, level), level - 2),
  });
  // Half of 19 to 35 puts the service between 9:30 and 17:30, on the hour or half hour; `day` must
  // therefore be the start of a day. The phone number has 1 + 2 + 8 = 11 digits.
  return {
    guid: seededGuid('service', name),
    agentGuid: agent.guid,
    typeCode,
    at: day + (chance.whole(19, 35) / 2) * HOUR,
    customerMobile: `1${chance.pick([35, 38, 59, 77, 81, 89])}${chance.whole(10_000_000, 99_999_999)}`,
    rating: level ? ratingAt(level) : undefined,
  };
}
