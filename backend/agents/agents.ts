/*
 * Answers the app's questions about agents: searching them, looking one up and recommending some
 * for a house, an estate or a city. Everything is read from the brokerage's market and nothing is
 * written to it. Many paths share one handler, above all recommendAgents, whose first result also
 * serves the operations that want a single agent. A change to its order or its empty cases
 * therefore shows in all of those places.
 */
import type { Agent, WatchingAgent } from '#/core/records/agent';
import { refuse } from '../api/envelope';
import { type Call, forAnyone } from '../api/operation';
import { pageOf } from '../api/paging';
import { inScope } from '../api/scope';
import { inRegionAsked } from '../cities/regions';
import { highestFirst } from '../lists';
import { findAgent, marketOf, requireAgent, requireHouse } from '../market';
import { findProject } from '../newHomes/newHomes';
import { inOrder, type Order } from '../search/conditions';
import type { StaffAgent } from '../seed/agents/agents';
import { seedViewings } from '../seed/houses/history';
import { askingPrice, PROMOTIONS } from '../seed/houses/house';

/**
 * Used when the request names no limit, and also when it names 0.
 */
const USUALLY_RECOMMENDED = 3;
const ESTATE_EXPERT = 1;

/**
 * The same code is offered by the parameter operation and looked up when a search is sorted, so a
 * new order needs only a row here.
 */
const ORDERS: Order<StaffAgent>[] = [
  { name: '成交量从高到低', code: 1, measure: (agent) => agent.dealCount },
  { name: '综合评分从高到低', code: 2, measure: (agent) => agent.score },
  { name: '服务客户从多到少', code: 3, measure: (agent) => agent.servingCustomer },
  { name: '从业年限从长到短', code: 4, measure: (agent) => agent.serviceYear },
];

const agentOfPath = ({ brokerage, input }: Call) => requireAgent(brokerage, input.text('guid'));

export const agentOperations = [
  forAnyone.get('/auth/realhouse/agent/find', (call) =>
    pageOf(searchAgents(marketOf(call.brokerage).agents, call), call.input),
  ),
  forAnyone.get('/auth/realhouse/agent/parameter', () => ({
    sort: ORDERS.map(({ name, code }) => ({ name, value: code, key: code })),
  })),

  forAnyone.get('/auth/realhouse/agent/:guid', agentOfPath),
  forAnyone.get('/auth/agent/:guid', agentOfPath),
  forAnyone.get('/auth/agent/account/:guid', agentOfPath),
  forAnyone.post('/auth/realhouse/agent', ({ brokerage, input }) =>
    input
      .texts('items')
      .map((guid) => findAgent(brokerage, guid))
      .find(Boolean),
  ),
  forAnyone.get('/auth/realhouse/agent/room', ({ brokerage, input }) => {
    // Only a fallback: an agent found by agentGuid wins over the one with this agentId.
    const byId = marketOf(brokerage).agents.find((agent) => agent.agentId === input.number('agentId'));
    return findAgent(brokerage, input.text('agentGuid')) ?? byId;
  }),
  forAnyone.get('/real/house/order/agent/countOrderItem', viewingsLed),

  forAnyone.get('/auth/citiesSet/cityCode/agent', (call) => recommendAgents(call)[0]),
  forAnyone.get('/real/customer/realhouse/room/house/watching', agentOnDuty),
  forAnyone.get('/real/customer/goodHouse/goodRoomAgent', activityAgent),
  forAnyone.post('/real/customer/realhouse/agent/recommendV3', recommendAgents),
  forAnyone.get('/house/customer/house/estate/agent/recommend', recommendAgents),
  forAnyone.get('/real/estate/customer/agent/recommend', recommendAgents),
  forAnyone.get('/real/estate/customer/agent/recommendV2', recommendAgents),
  forAnyone.get('/real/customer/realhouse/optimization/agent', recommendAgents),
];

function viewingsLed({ brokerage, input }: Call): number {
  const agent = requireAgent(brokerage, input.text('agentGuid'));
  const { houses, agents } = marketOf(brokerage);
  // Viewings are drawn up only for the houses of the agent's own shop. Each viewing names who led
  // it, and that decides the count, not the agent of the house: 40 earlier viewings and 3 led here
  // make 43.
  const ofShop = houses
    .filter((house) => house.agent.departmentGuid === agent.departmentGuid)
    .flatMap((house) => seedViewings(house, agents, brokerage.now()));
  return agent.earlierViewings + ofShop.filter(({ agentVO }) => agentVO.guid === agent.guid).length;
}

/** A few in a hundred of her customers are asking at any time. */
function agentOnDuty(call: Call): WatchingAgent {
  // The list is empty for a house that its owner sells directly, hence the refusal.
  const agent = recommendAgents(call)[0] ?? refuse('暂无经纪人');
  // Rounded up, so an agent with any customers has at least one watching: 30 customers give 1.2,
  // shown as 2. Without customers it is 0.
  return { ...agent, watchingCount: Math.ceil((agent.servingCustomer ?? 0) * 0.04) };
}

/** Nobody serves the dearest special offer of a city. */
function activityAgent({ brokerage, input }: Call): Agent | undefined {
  const house = requireHouse(brokerage, input.text('houseGuid'));
  const specialOffers = marketOf(brokerage).houses.filter(
    ({ cityCode, weightsType }) => cityCode === house.cityCode && weightsType === PROMOTIONS.特惠好房,
  );
  // Compares objects, not guids, so requireHouse must hand out the very object that the market
  // lists. A house that is no special offer can never be the first of them and keeps its agent.
  return house === highestFirst(specialOffers, askingPrice)[0] ? undefined : house.agent;
}

export function searchAgents(agents: StaffAgent[], call: Call): StaffAgent[] {
  const { input } = call;
  const name = input.text('name') ?? '';
  const shop = input.text('departmentGuid');
  // The text may be any part of the agent's name, mobile number or shop name. The shop filter
  // applies only when the request names a shop.
  const found = inScope(agents, call).filter(
    (agent) =>
      [agent.name, agent.mobile, agent.departmentName].some((text) => text.includes(name)) &&
      (!shop || agent.departmentGuid === shop),
  );
  return inOrder(found, ORDERS, input);
}

/** For a house or an estate, the staff of the shop that looks after it; else the best of the region or the city. */
export function recommendAgents(call: Call): Agent[] {
  const { brokerage, input } = call;
  const { houses, estates, shops, agents } = marketOf(brokerage);
  const house = houses.find(({ guid }) => guid === input.text('houseGuid'));
  if (house?.isOwnerDirect) return [];
  // The estate of the house goes before an estateGuid sent along with it.
  const estate = estates.find(({ guid }) => guid === (house?.estateGuid ?? input.text('estateGuid')));
  const localShops = shops.filter(inRegionAsked(input)).map((shop) => shop.guid);
  const project = findProject(input.text('estateGuid'));
  // The estateGuid may name a new-home project instead. Then the staff of the project's company
  // stand in for those of the scope asked for, still limited to shops in the region.
  const ofCity = project ? agents.filter((agent) => agent.companyGuid === project.companyGuid) : inScope(agents, call);
  const candidates = estate
    ? agents.filter((agent) => agent.departmentGuid === estate.departmentGuid)
    : ofCity.filter((agent) => localShops.includes(agent.departmentGuid));
  // Infinity lifts the house's own agent above any score: with colleagues at 4.9 and 4.7 she comes
  // first even at 4.2. The comparison is by identity, so the copies may be made only after
  // sorting. Copying also keeps manType out of the market's shared agents.
  return highestFirst(candidates, (agent) => (agent === house?.agent ? Infinity : agent.score))
    .slice(0, input.number('limitCount') || USUALLY_RECOMMENDED)
    .map((agent, place) => ({ ...agent, manType: estate && place === 0 ? ESTATE_EXPERT : 0 }));
}
