import { customerState } from '../accounts/customerState';
import { type CustomerCall, forCustomer } from '../api/operation';
import { cardOf } from '../im/contents';
import { post } from '../im/post';
import { switchboardOf } from '../im/switchboard';
import { highestFirst } from '../lists';
import { marketOf, requireAgent } from '../market';
import { isHome, SALE } from '../seed/houses/house';
import { SECOND } from '../time';
import { reward } from './ledger';
import { payRedEnvelope } from './redEnvelopes';
import { TASK } from './tasks';

const HOUSES_TO_SHARE = 3;
/** The customer's request must stand in the chat before its answer. */
const PICKING_TAKES = 3 * SECOND;

/** The guids of the houses that agents have given the customer to share. */
const recommendedOf = customerState('housesToShare', (): string[] => []);

export const shareOperations = [
  forCustomer.get('/real/customer/realhouse/imRecommendHouse', (call) => {
    const { brokerage, customer, input } = call;
    const agent = requireAgent(brokerage, input.text('agentGuid'));
    const recommended = recommendedOf(call);
    const untold = marketOf(brokerage).houses.filter(
      (house) =>
        house.companyGuid === agent.companyGuid &&
        house.tradeType === SALE &&
        isHome(house) &&
        !recommended.includes(house.guid),
    );
    const houses = highestFirst(untold, (house) => house.hotCount).slice(0, HOUSES_TO_SHARE);
    recommended.push(...houses.map(({ guid }) => guid));
    switchboardOf(brokerage).later(PICKING_TAKES, () =>
      post(brokerage, agent.accountGuid, customer.accountGuid, ...houses.map((house) => cardOf(house, agent))),
    );
    return true;
  }),
];

/** Pays what a recorded share earns. A share to a chat names its house by the number only. */
export function rewardShare(call: CustomerCall): void {
  const [guid, houseNo] = [call.input.text('houseGuid'), call.input.text('houseNo')];
  const house = marketOf(call.brokerage).houses.find((house) => house.guid === guid || house.houseNo === houseNo);
  if (!house) return;
  const wasPaid = recommendedOf(call).includes(house.guid) && reward(call, TASK.shareAgentsHouse);
  if (!wasPaid) reward(call, TASK.shareHouse);
  payRedEnvelope(call);
}
