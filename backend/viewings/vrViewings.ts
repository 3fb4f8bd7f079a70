/*
 * Records the tours a customer takes by voice and lists them again as a log. A post puts a bare
 * record of guids and a time at the head of the customer's list; the log turns these records into
 * full rows only when it is read. House and agent are therefore looked up twice, once on recording
 * and again for the log.
 */
import type { VrViewing as VrRecord } from '#/core/records/viewing';
import { customerState } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { type Call, forCustomer } from '../api/operation';
import { rowsOf } from '../api/paging';
import { inEdition } from '../api/scope';
import { newGuid } from '../guid';
import { findAgent, findHouse, isOffMarket, marketOf, requireHouse } from '../market';
import { seededGuid } from '../seed/chance';
import type { Belonging } from '../seed/companies';
import { isDemo } from '../seed/customers';
import { demoHouses } from '../seed/houses/demoHouses';
import { HOUR, timeText } from '../time';
import { houseStop } from './records';

/** A tour by voice, of a house or of a new-home project. */
interface VrViewing {
  guid: string;
  houseGuid?: string;
  estateGuid?: string;
  agentGuid?: string;
  /**
   * On the brokerage's clock, and turned into text only for the log. The seeded tours lie 26 hours
   * back for i = 0 and 121.3 for i = 1.
   */
  at: number;
}

/** The latest first. */
const vrViewingsOf = customerState('vrViewings', ({ brokerage, customer }): VrViewing[] =>
  (isDemo(customer) ? demoHouses(marketOf(brokerage), 2, 1) : []).map((house, i) => ({
    guid: seededGuid('vr viewing', i),
    houseGuid: house.guid,
    agentGuid: house.agent.guid,
    at: brokerage.now() - (26 + i * 95.3) * HOUR,
  })),
);

export const vrViewingOperations = [
  forCustomer.post('/wechat/vrTakeLook', (call) => {
    const { brokerage, input } = call;
    const [houseGuid, estateGuid] = [input.text('houseGuid'), input.text('estateGuid')];
    if (!houseGuid && !estateGuid) refuse('请选择房源或楼盘', 400);
    // A tour of a project alone goes on without a house, and then has no house's agent to fall
    // back on below.
    const house = houseGuid ? requireHouse(brokerage, houseGuid) : undefined;
    const agent = findAgent(brokerage, input.text('agentGuid')) ?? house?.agent;
    const viewing = { guid: newGuid(), houseGuid, estateGuid, agentGuid: agent?.guid, at: brokerage.now() };
    // Put in front, which keeps the list's order without sorting.
    vrViewingsOf(call).unshift(viewing);
    return viewing.guid;
  }),

  forCustomer.get('/real/customer/realhouse/vrTakeLookLog', (call) => {
    // The empty array makes flatMap drop a tour that recordOf gives no row for.
    const records = vrViewingsOf(call).flatMap((viewing) => recordOf(call, viewing) ?? []);
    return rowsOf(inEdition(records, call), call.input);
  }),
];

/** The log shows houses only. */
function recordOf(
  { brokerage }: Call,
  { guid, houseGuid, agentGuid, at }: VrViewing,
): (VrRecord & Belonging) | undefined {
  const house = findHouse(brokerage, houseGuid);
  const agent = findAgent(brokerage, agentGuid);
  // A tour whose house or agent is not found stays in the customer's state and is only left out of
  // the log.
  if (!house || !agent) return undefined;
  const { name: agentName, avatar: agentAvatar, mobile: agentMobile, score: agentScore, companyName } = agent;
  const guide = { agentGuid, agentName, agentAvatar, agentMobile, agentScore, companyName };
  const traded = isOffMarket(brokerage, house);
  // The tour's own guid stands after the spreads, so it wins over a field of that name from the
  // house.
  return { ...houseStop(house), ...guide, guid, houseGuid, traded, createTime: timeText(at) };
}
