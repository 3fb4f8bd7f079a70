import type { ShareCashActivity } from '#/core/records/rewards';
import { refuse } from '../api/envelope';
import { type Call, type CustomerCall, forAnyone } from '../api/operation';
import { pageOf } from '../api/paging';
import { companyOfEdition } from '../api/scope';
import { type Brokerage, lastingState, state } from '../brokerage';
import { text } from '../im/contents';
import { post } from '../im/post';
import { sum } from '../lists';
import { marketOf } from '../market';
import type { StaffAgent } from '../seed/agents/agents';
import { Chance, inTurn, seededGuid } from '../seed/chance';
import { cityOfCode, LESHAN } from '../seed/geography';
import { type House, isHome } from '../seed/houses/house';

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

interface Activity {
  guid: string;
  agent: StaffAgent;
  title: string;
  /** Whole yuan, like the budget. */
  minPrice: number;
  maxPrice: number;
  budget: number;
  /** Each under a guid of its own. */
  houses: House[];
}

export const activitiesOf = state((brokerage): Activity[] => {
  const { agents, houses } = marketOf(brokerage);
  return agents
    .filter((_, place) => place % EVERY === 0)
    .map((agent, place) => {
      const chance = new Chance(`red envelopes of ${agent.guid}`);
      const minPrice = chance.whole(1, 2);
      return {
        guid: seededGuid('red envelopes', agent.guid),
        agent,
        title: inTurn(TITLES, place),
        minPrice,
        maxPrice: minPrice + chance.whole(2, 6),
        budget: chance.whole(8, 60) * 10,
        houses: houses
          .filter((house) => house.agent.guid === agent.guid && isHome(house))
          .map((house) => ({ ...house, guid: seededGuid('activity house', house.guid) })),
      };
    })
    .filter((activity) => activity.houses.length >= FEWEST_HOUSES);
});

const paymentsOf = lastingState(
  'redEnvelopes',
  (): { activityGuid: string; houseGuid: string; customerGuid: string; yuan: number }[] => [],
);

export const redEnvelopeOperations = [
  forAnyone.get('/shop/activity/enable/now', (call) => {
    const rows = activitiesOf(call.brokerage)
      .filter(({ agent }) => agent.cityCode === cityOf(call))
      .map((activity): ShareCashActivity => {
        const { guid, agent, title, minPrice, maxPrice } = activity;
        return { guid, agentGuid: agent.guid, title, minPrice, maxPrice, balance: left(call.brokerage, activity) };
      });
    return pageOf(rows, call.input);
  }),

  forAnyone.get('/house/customer/agent/house/real/activity', ({ brokerage, input }) => {
    const activity = activitiesOf(brokerage).find(({ guid }) => guid === input.text('activityGuid'));
    return pageOf(activity?.houses ?? refuse('活动已结束'), input);
  }),
];

/** A share of an activity's house to Moments pays once for each house, while the budget lasts. */
export function payRedEnvelope({ brokerage, customer, input }: CustomerCall): void {
  const houseGuid = input.text('houseGuid') ?? '';
  const activity = activitiesOf(brokerage).find(({ houses }) => houses.some(({ guid }) => guid === houseGuid));
  const isToMoments = input.text('shareAssistGuid') !== undefined;
  const payments = paymentsOf(brokerage);
  const wasPaid = payments.some((paid) => paid.houseGuid === houseGuid && paid.customerGuid === customer.guid);
  if (!activity || !isToMoments || !customer.wechatOpenId || wasPaid) return;

  const drawn = new Chance(houseGuid + customer.guid).whole(activity.minPrice, activity.maxPrice);
  const yuan = Math.min(drawn, left(brokerage, activity));
  if (yuan === 0) return;
  payments.push({ activityGuid: activity.guid, houseGuid, customerGuid: customer.guid, yuan });
  const thanks = text(`感谢分享！${yuan}元红包已发放到您的微信零钱。`);
  post(brokerage, activity.agent.accountGuid, customer.accountGuid, thanks);
}

function left(brokerage: Brokerage, { guid, budget }: Activity): number {
  return budget - sum(paymentsOf(brokerage).map((paid) => (paid.activityGuid === guid ? paid.yuan : 0)));
}

/** The request names no city: it is the edition's, or the one that the customer chose last. */
function cityOf({ mode, customer }: Call): string {
  return (companyOfEdition(mode)?.city ?? cityOfCode(customer?.cityCode ?? '') ?? LESHAN).code;
}
