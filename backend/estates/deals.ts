import { forAnyone } from '../api/operation';
import { pageOf } from '../api/paging';
import { state } from '../brokerage';
import { filterHouses } from '../houses/search';
import { marketOf } from '../market';
import { type Deal, seedDeals } from '../seed/houses/deals';
import { RENT, SALE } from '../seed/houses/house';
import { startOfDay } from '../time';
import { isVip } from '../viewings/vip';

/** The houses that were sold or let in the last year, the latest first. */
export const dealsOf = state((brokerage) => seedDeals(marketOf(brokerage), startOfDay(brokerage.now())));

/** Prices of deals are told to customers who have said who they are. */
function withoutPrice({ dealPrice: _, price: __, unitPrice: ___, ...deal }: Deal) {
  return deal;
}

export const estateDealOperations = [
  forAnyone.post('/house/customer/deal/contract/v3', (call) => {
    const trade = call.input.number('type') === RENT ? RENT : SALE;
    const deals = dealsOf(call.brokerage).filter((deal) => deal.tradeType === trade);
    const page = pageOf(filterHouses(deals, call), call.input);
    return isVip(call) ? page : { ...page, records: page.records.map(withoutPrice) };
  }),
];
