import { type Brokerage, lastingState, state } from '../brokerage';
import { marketOf } from '../market';
import type { StaffAgent } from '../seed/agents/agents';
import { Chance, inTurn, seededGuid } from '../seed/chance';
import { type House, isHome } from '../seed/houses/house';
import { NEW_HOMES } from '../seed/newHomes/projects';

const TITLES = [
  '分享好房领红包',
  '周末看房红包雨',
  '学区好房转发有礼',
  '业主急售，转发就领现金红包',
  '',
  '江景房分享季',
];
const FEWEST_HOUSES = 3;
/** Of the agents, every so many runs an activity. */
const EVERY = 4;

/** Gives each person one red envelope for each thing that they share to Moments, while the budget lasts. */
export interface ShareActivity {
  guid: string;
  cityCode: string;
  /** The account that thanks whoever has shared. */
  host: string;
  /** Whole yuan, like the budget. */
  minPrice: number;
  maxPrice: number;
  budget: number;
  /** What is shared: a project, or an agent's houses under guids of their own. */
  shared: string[];
}

interface AgentActivity extends ShareActivity {
  agent: StaffAgent;
  title: string;
  houses: House[];
}

/** Those that agents run with their own houses. */
export const activitiesOf = state((brokerage): AgentActivity[] => {
  const { agents, houses } = marketOf(brokerage);
  return agents
    .filter((_, place) => place % EVERY === 0)
    .map((agent, place) => {
      const chance = new Chance(`red envelopes of ${agent.guid}`);
      const minPrice = chance.whole(1, 2);
      const own = houses
        .filter((house) => house.agent.guid === agent.guid && isHome(house))
        .map((house) => ({ ...house, guid: seededGuid('activity house', house.guid) }));
      return {
        guid: seededGuid('red envelopes', agent.guid),
        cityCode: agent.cityCode,
        host: agent.accountGuid,
        agent,
        title: inTurn(TITLES, place),
        minPrice,
        maxPrice: minPrice + chance.whole(2, 6),
        budget: chance.whole(8, 60) * 10,
        houses: own,
        shared: own.map(({ guid }) => guid),
      };
    })
    .filter((activity) => activity.houses.length >= FEWEST_HOUSES);
});

const PROJECT_ACTIVITIES = NEW_HOMES.flatMap(({ guid, cityCode, traits }): ShareActivity | never[] => {
  const budget = traits.includes('redEnvelope') ? 2000 : traits.includes('formerRedEnvelope') ? 0 : undefined;
  if (budget === undefined) return [];
  const shared = [guid];
  return {
    guid: seededGuid('share activity', guid),
    cityCode,
    host: 'corvelrobot',
    minPrice: 1,
    maxPrice: 88,
    budget,
    shared,
  };
});

export function activityAbout(brokerage: Brokerage, guid: string): ShareActivity | undefined {
  return [...activitiesOf(brokerage), ...PROJECT_ACTIVITIES].find(({ shared }) => shared.includes(guid));
}

export function budgetLeft(brokerage: Brokerage, { guid, budget }: ShareActivity): number {
  return envelopesOf(brokerage).reduce((left, paid) => (paid.activityGuid === guid ? left - paid.yuan : left), budget);
}

interface Envelope {
  activityGuid: string;
  shared: string;
  /** A customer's guid, or the WeChat name of a friend who has followed a shared link. */
  payee: string;
  yuan: number;
}

/** All that have been given. */
export const envelopesOf = lastingState('envelopes', (): Envelope[] => []);
