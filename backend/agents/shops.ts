/*
 * Answers questions about agents' shops: which are near, what one is like, which estates it tends
 * and what it has sold. The answers are worked out from the market and the deals on each request,
 * and nothing is stored here. Deals and estates are tied to a shop by its department guid, estates
 * directly and deals through their agent.
 */
import { type Call, forAnyone } from '../api/operation';
import { rowsOf } from '../api/paging';
import { inScope } from '../api/scope';
import { dealsOf } from '../estates/deals';
import { highestFirst, lowestFirst } from '../lists';
import { marketOf, requireShop } from '../market';
import { positionAsked } from '../search/conditions';
import { cityOfCode, LESHAN } from '../seed/geography';
import { isHome, SALE } from '../seed/houses/house';
import { metresBetween } from '../seed/places';

const HOUSES_SHOWN_PER_ESTATE = 6;

export const shopOperations = [
  forAnyone.get('/auth/department/neighborhood', (call) => rowsOf(shopsAround(call), call.input)),

  forAnyone.get('/auth/department/departmentInfo', ({ brokerage, input }) =>
    requireShop(brokerage, input.text('guid')),
  ),

  forAnyone.get('/house/deal/mainEstate', ({ brokerage, input }) => {
    const shop = requireShop(brokerage, input.text('departmentGuid'));
    const { estates, houses } = marketOf(brokerage);
    // Estates with nothing for sale are left out, so none shows a count of zero.
    const tended = estates.filter((estate) => estate.departmentGuid === shop.guid && estate.saleCount > 0);
    // The page is cut first, so houses are sought just for the estates on it. Each estate becomes
    // a list of at most six homes, and every home carries the estate's full sale count, which may
    // be higher than six.
    return rowsOf(
      highestFirst(tended, (estate) => estate.saleCount),
      input,
    ).map((estate) =>
      houses
        .filter((house) => house.estateGuid === estate.guid && house.tradeType === SALE && isHome(house))
        .slice(0, HOUSES_SHOWN_PER_ESTATE)
        .map((house) => ({ ...house, count: estate.saleCount })),
    );
  }),

  forAnyone.get('/house/deal/dynamic', ({ brokerage, input }) => {
    const shop = requireShop(brokerage, input.text('departmentGuid'));
    const deals = dealsOf(brokerage).filter(
      (deal) => deal.tradeType === SALE && deal.agent.departmentGuid === shop.guid,
    );
    return rowsOf(deals, input).map((deal) => ({ dealContractVo: deal, agentSimpleInfoVo: deal.agent }));
  }),
];

/** Nearest first. A shop that is asked for by name is found however far it is. */
function shopsAround(call: Call) {
  const { brokerage, input } = call;
  // A missing or unknown city code falls back to Leshan, whose centre then serves unless the
  // request gives a position.
  const { centre } = cityOfCode(input.text('cityCode')) ?? LESHAN;
  const here = positionAsked(input) ?? centre;
  const name = input.text('departmenName');
  // With `||`, a distance of 0 also means no limit, as does a missing one. A distance of 3000
  // keeps shops up to and including 3000 metres.
  const reach = input.number('distance') || Infinity;
  const shops = inScope(marketOf(brokerage).shops, call)
    .map((shop) => ({ ...shop, distant: Math.round(metresBetween(here, [shop.lng, shop.lat])) }))
    .filter((shop) => (name ? shop.name.includes(name) : shop.distant <= reach));
  return lowestFirst(shops, (shop) => shop.distant);
}
