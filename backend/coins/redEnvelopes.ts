import type { ShareCashActivity } from '#/core/records/rewards';
import { refuse } from '../api/envelope';
import { type Call, forAnyone } from '../api/operation';
import { pageOf } from '../api/paging';
import { companyOfEdition } from '../api/scope';
import { cityOfCode, LESHAN } from '../seed/geography';
import { activitiesOf, budgetLeft } from './activities';
import { earningOf, giveEnvelope } from './earnings';

export const redEnvelopeOperations = [
  forAnyone.get('/shop/activity/enable/now', (call) => pageOf(activitiesIn(cityOf(call), call), call.input)),

  forAnyone.get('/house/customer/agent/house/real/activity', (call) => {
    const activity = activitiesOf(call.brokerage).find(({ guid }) => guid === call.input.text('activityGuid'));
    if (!activity) refuse('活动已结束');
    return pageOf(
      activity.houses.filter(({ guid }) => envelopeFor(guid, call)),
      call.input,
    );
  }),

  // Sent by the page of a shared project, on which a friend is known by the name in WeChat.
  forAnyone.post('/shop/activity/estate/envelope', ({ brokerage, input }) => {
    const name = input.requiredText('name', '请填写您的微信昵称');
    const envelope = giveEnvelope(brokerage, input.requiredText('estateGuid'), name);
    return envelope?.yuan ?? refuse('您已经领过了，或红包已被领完');
  }),
];

/** Those that still have a house whose share earns something. */
export function activitiesIn(cityCode: string, call: Call): ShareCashActivity[] {
  return activitiesOf(call.brokerage).flatMap((activity) => {
    const { guid, agent, title, shared } = activity;
    const [earning] = shared.flatMap((house) => envelopeFor(house, call) ?? []);
    if (agent.cityCode !== cityCode || !earning) return [];
    const { least: minPrice, most: maxPrice } = earning;
    return { guid, agentGuid: agent.guid, title, minPrice, maxPrice, balance: budgetLeft(call.brokerage, activity) };
  });
}

/** What whoever calls earns by sharing this house or project to Moments. */
export function envelopeFor(shared: string, { brokerage, customer }: Call) {
  return earningOf(brokerage, { shared, by: customer?.guid });
}

/** The request names no city: it is the edition's, or the one that the customer chose last. */
function cityOf({ mode, customer }: Call): string {
  return (companyOfEdition(mode)?.city ?? cityOfCode(customer?.cityCode ?? '') ?? LESHAN).code;
}
