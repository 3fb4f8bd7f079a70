import { recommendAgents } from '../agents/agents';
import { type Call, forAnyone } from '../api/operation';
import { pageOf, rowsOf } from '../api/paging';
import { highestFirst, lowestFirst } from '../lists';
import { requireAgent } from '../market';
import { companyAsked } from '../scope';
import { askingPrice, type House, SALE } from '../seed/house';
import { houseFilterOptions } from './filterOptions';
import { searchHouses } from './search';

const MOST_PINNED = 3;

const pageOfHouses = (call: Call) => pageOf(searchHouses(call), call.input);

export const houseListOperations = [
  forAnyone.get('/real/customer/realhouse/parameter/v2', (call) => houseFilterOptions(companyAsked(call))),

  forAnyone.post('/real/customer/realhouse/page/v2', pageOfHouses),
  forAnyone.get('/real/customer/realhouse/page', pageOfHouses),
  forAnyone.get('/real/customer/realhouse/page/estate/house', pageOfHouses),
  forAnyone.get('/real/customer/realhouse/recommend', pageOfHouses),
  forAnyone.get('/real/customer/realhouse/card', (call) => rowsOf(searchHouses(call), call.input)),

  forAnyone.get('/real/house/customer/houseTOP/houseTopList', (call) =>
    searchHouses(call)
      .filter((house) => house.houseTopAgent)
      .slice(-MOST_PINNED),
  ),
  forAnyone.get('/real/customer/realhouse/hotEstate', (call) => rowsOf(hottestFirst(forSale(call)), call.input)),
  forAnyone.get('/real/customer/realhouse/lowDownPayment', (call) =>
    rowsOf(lowestFirst(forSale(call), askingPrice), call.input),
  ),
  forAnyone.get('/real/customer/view/realhouse/other/customer/log', (call) =>
    pageOf(hottestFirst(searchHouses(call)), call.input),
  ),
  forAnyone.get('/real/customer/realhouse/recommendHouse', (call) => ({
    ...pageOf(hottestFirst(searchHouses(call)), call.input),
    agentSimpleInfoVo: recommendAgents(call)[0],
  })),

  forAnyone.get('/house/customer/agent/house', (call) => {
    const agent = requireAgent(call.brokerage, call.input.text('agentGuid'));
    return pageOf(
      searchHouses(call).filter((house) => house.agent === agent),
      call.input,
    );
  }),
  forAnyone.get('/real/customer/realhouse/store', (call) => {
    const agent = requireAgent(call.brokerage, call.input.text('agentGuid'));
    const ofShop = searchHouses(call).filter((house) => house.agent.departmentGuid === agent.departmentGuid);
    return rowsOf(
      highestFirst(ofShop, (house) => Number(house.agent === agent)),
      call.input,
    );
  }),
];

function forSale(call: Call): House[] {
  return searchHouses(call).filter((house) => house.tradeType === SALE);
}

function hottestFirst(houses: House[]): House[] {
  return highestFirst(houses, (house) => house.hotCount);
}
