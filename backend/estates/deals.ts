import { forAnyone } from '../api/operation';
import { pageOf } from '../api/paging';
import { state } from '../brokerage';
import { filterHouses } from '../houses/search';
import { marketOf } from '../market';
import { seedDeals } from '../seed/houses/deals';
import { RENT, SALE } from '../seed/houses/house';
import { startOfDay } from '../time';

/** The houses that were sold or let in the last year, the latest first. */
export const dealsOf = state((brokerage) => seedDeals(marketOf(brokerage), startOfDay(brokerage.now())));

export const estateDealOperations = [
  forAnyone.post('/house/customer/deal/contract/v3', (call) => {
    const trade = call.input.number('type') === RENT ? RENT : SALE;
    const deals = dealsOf(call.brokerage).filter((deal) => deal.tradeType === trade);
    return pageOf(filterHouses(deals, call), call.input);
  }),
];
