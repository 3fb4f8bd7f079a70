/*
 * Answers an owner's requests about promoting her own house. Each handler first finds the house
 * through one of two nested guards: houseOf checks that it is hers and still listed, and
 * houseForSale adds that it is for sale. The goodHouse and unitedSell marks of that house then
 * decide between an answer and an empty one. Nothing here changes a house.
 */
import type { JointSaleSigning } from '#/core/records/owner';
import { recommendAgents } from '../agents/agents';
import { refuse } from '../api/envelope';
import { type CustomerCall, forCustomer } from '../api/operation';
import { OWN_ORIGIN } from '../origin';
import { SALE } from '../seed/houses/house';
import { DAY, dateText } from '../time';
import { type OwnHouse, requireOwnHouse } from './ownHouses';

const AGREEMENT = `${OWN_ORIGIN}/api/content/customer/citySellActivityAgreement`;
const INVITED_BY_AGENT = 1;

// Who helps an owner to sell: the staff of the shop that looks after the house.
export const promotionOperations = [
  forCustomer.get('/real/customer/verify/agents', (call) => {
    // Called for its refusals alone: the agents come from the call, so without this line a house
    // that is taken down would get them too.
    houseOf(call);
    return recommendAgents(call);
  }),

  forCustomer.get('/real/customer/goodHouse/agents', (call) =>
    houseForSale(call).goodHouse ? [] : recommendAgents(call),
  ),
  forCustomer.get('/real/customer/buyHouse/goodRoomContactAgent', (call) => {
    const house = houseForSale(call);
    return house.goodHouse ? house.agent : refuse('该房源还不是vu好房');
  }),

  forCustomer.get('/real/customer/unitedSell/agents', (call) => {
    if (houseForSale(call).unitedSell) return [];
    // The place counts from 0, so the first agent is dated one day back and the third three days
    // back.
    return recommendAgents(call).map((agent, place) => ({
      ...agent,
      type: INVITED_BY_AGENT,
      date: dateText(call.brokerage.now() - (place + 1) * DAY),
    }));
  }),
  forCustomer.get('/real/customer/unitedSell/signUrl', (call): JointSaleSigning => {
    const { unitedSell, agent, houseId } = houseForSale(call);
    return unitedSell ? { step: 2, signUrl: AGREEMENT, agentGuid: agent.guid, contractId: houseId } : { step: 1 };
  }),
  forCustomer.get('/real/customer/unitedSell/contractPreviewUrl', (call) =>
    houseForSale(call).unitedSell ? AGREEMENT : '',
  ),
];

function houseOf(call: CustomerCall): OwnHouse {
  const house = requireOwnHouse(call, call.input.text('houseGuid'));
  // A status other than 0 counts as taken down, whatever its value.
  return house.status ? refuse('该房源已下架') : house;
}

function houseForSale(call: CustomerCall): OwnHouse {
  const house = houseOf(call);
  return house.tradeType === SALE ? house : refuse('仅出售房源可参加');
}
