/*
 * Builds links to owner screens from one house entrusted by the demo customer, filling in the
 * house, its agent and its position. Two of the screens need no parameters.
 */
import type { Brokerage } from '../brokerage';
import type { ScreenLink } from '../pages/html';
import { inTurn } from '../seed/chance';
import { DEMO_CUSTOMER } from '../seed/customers';
import { allEntrustments } from './register';

/** The owner's screens that only a web page or a scanned code opens, for the demo customer. */
export function ownerLinks(brokerage: Brokerage): ScreenLink[] {
  const own = allEntrustments(brokerage).filter(({ customerGuid }) => customerGuid === DEMO_CUSTOMER.guid);
  const { houseId, agent, companyGuid, lng, lat } = inTurn(own, 0).house;
  // The coordinate is longitude first, then latitude, and it is the house's own, so the agent
  // appears to stand at the door.
  const visitor = { companyGuid, agentGuid: agent.guid, empId: agent.agentId, empCoordinate: `${lng},${lat}` };
  return [
    ['确认面访', 'houseDetailEdit', { type: 1, houseGuid: houseId, ...visitor }],
    ['面访评价', 'faceEvaluation', { id: houseId, agentGuid: agent.guid, ShopOwnerContact: agent.mobile }],
    ['装修后再卖', 'decorationBg', {}],
    ['全城联卖介绍', 'citySaleHouseDetail', {}],
    ['上传视频', 'uploadVideo', { houseGuid: houseId }],
  ];
}
