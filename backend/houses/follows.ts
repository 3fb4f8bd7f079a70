/*
 * Keeps a list of followed houses per customer and lets it be asked, extended, shortened and
 * paged. The list holds guids, and the houses are looked up in the market on reading. A counter on
 * the house itself moves along with the list, so both must change together.
 */
import { customerState, type Owner } from '../accounts/customerState';
import { forAnyone, forCustomer, orForGuest } from '../api/operation';
import { pageOf } from '../api/paging';
import { inEdition } from '../api/scope';
import { removeWhere } from '../lists';
import { findHouse, listedStatus, marketOf, requireHouse } from '../market';
import { isDemo } from '../seed/customers';
import { demoHouses } from '../seed/houses/demoHouses';
import { type House, SALE } from '../seed/houses/house';
import { noteInterest } from './interest';

/** The one followed last comes first. */
const followsOf = customerState('followedHouses', ({ brokerage, customer }) =>
  isDemo(customer) ? demoHouses(marketOf(brokerage), 12, 3).map((house) => house.guid) : [],
);

export const houseFollowOperations = [
  forAnyone.get(
    '/real/customer/attention',
    orForGuest(0, (call) => Number(followsOf(call).includes(call.input.requiredText('houseGuid')))),
  ),

  forCustomer.post('/real/customer/attention', (call) => {
    const house = requireHouse(call.brokerage, call.input.text('houseGuid'));
    // Following twice still answers true, but neither counts again nor moves the house to the top.
    if (!followsOf(call).includes(house.guid)) {
      followsOf(call).unshift(house.guid);
      countFollower(house, 1);
      noteInterest(call.brokerage, house.guid, 'attention');
    }
    return true;
  }),

  forCustomer.post('/real/customer/attention/cancel', (call) => {
    // Searches the followed houses alone, so cancelling what was not followed leaves the counter
    // untouched.
    const house = followedHouses(call).find(({ guid }) => guid === call.input.requiredText('houseGuid'));
    if (house) {
      removeWhere(followsOf(call), (guid) => guid === house.guid);
      countFollower(house, -1);
    }
    return true;
  }),

  forCustomer.get('/real/customer/attention/page', (call) => {
    const trade = call.input.number('tradeType');
    // Without a trade type, or with 0, both trades are listed.
    const houses = inEdition(followedHouses(call), call).filter((house) => !trade || house.tradeType === trade);
    const rows = houses.map((house) => ({ ...house, status: listedStatus(call.brokerage, house) }));
    return pageOf(rows, call.input);
  }),
];

export function followedHouses(owner: Owner): House[] {
  // A guid whose house can no longer be found is left out of the result but stays in the stored
  // list.
  return followsOf(owner).flatMap((guid) => findHouse(owner.brokerage, guid) ?? []);
}

export function isFollowed(customer: Owner, { guid }: House): boolean {
  return followsOf(customer).includes(guid);
}

function countFollower(house: House, change: number) {
  const counter = house.tradeType === SALE ? 'saleAttention' : 'rentAttention';
  // Sale and rent have counters of their own. The floor at 0 keeps a cancellation from turning 0
  // into -1.
  house[counter] = Math.max(house[counter] + change, 0);
}
