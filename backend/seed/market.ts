/*
 * Assembles the whole market, company by company: shops, then agents and estates, then the houses
 * that link them. The withdrawn homes, the small estates and the new shop follow, and live counts
 * are put on the records last. One serial runs through all the listings, so adding or moving a
 * call renumbers those after it. The counts are getters over the market's own arrays, which makes
 * them follow later changes.
 */
import { sum } from '../lists';
import { type StaffAgent, seedAgents, seedNewcomers } from './agents/agents';
import { type Shop, seedNewShop, seedShops } from './agents/shops';
import { Chance, inTurn } from './chance';
import { type Company, DALVY, HALVERN, MERROW } from './companies';
import { isNeighbour, type ListedEstate, seedEstates } from './estates';
import { type House, isHome, RENT, SALE } from './houses/house';
import { homeForRent, homeForSale, type Listing, premises } from './houses/listings';

export interface Market {
  shops: Shop[];
  agents: StaffAgent[];
  estates: ListedEstate[];
  /** On offer: homes, shops and offices, for sale and for rent. */
  houses: House[];
  /** Taken off the market. */
  withdrawn: House[];
}

/**
 * The homes of the small estates come on top of these numbers.
 */
const STOCK: { company: Company; forSale: number; forRent: number; premises: number }[] = [
  { company: HALVERN, forSale: 600, forRent: 300, premises: 120 },
  { company: DALVY, forSale: 48, forRent: 24, premises: 8 },
  { company: MERROW, forSale: 32, forRent: 16, premises: 8 },
];

/** The same market every time, with its dates counted back from `today`. */
export function seedMarket(today: number): Market {
  const market: Market = { shops: [], agents: [], estates: [], houses: [], withdrawn: [] };
  let serial = 0;

  for (const { company, ...stock } of STOCK) {
    const shops = seedShops(company);
    // Has to run before this company's agents are pushed, as the last argument is the number of
    // agents in the companies before it.
    const agents = seedAgents(company, shops, market.agents.length);
    const estates = seedEstates(company, shops);
    const attended = estates.filter((estate) => estate.departmentGuid && !isNeighbour(estate));
    const towers = attended.filter((estate) => estate.floors > 11);
    // Every estate has something on offer, and the sought-after ones have more.
    const lots = attended.flatMap((estate) => Array<ListedEstate>(Math.ceil(estate.heat / 2000)).fill(estate));
    // Takes as many lots as there are, so no estate drops out. A heat of 4500 gives an estate
    // three lots, and 2000 gives it one.
    const drawn = new Chance(company.name).some(lots, lots.length);
    // `i` starts again at 0 in each call and goes round the estates, while the serial carries on.
    const list = (count: number, among: ListedEstate[], make: (listing: Listing, i: number) => House) =>
      Array.from({ length: count }, (_, i) =>
        make({ serial: serial++, company, estate: inTurn(among, i), agents, today }, i),
      );

    market.shops.push(...shops);
    market.agents.push(...agents);
    market.estates.push(...estates);
    // Rentals take the lots from the other end, on a reversed copy. Premises repeat in fours: shop
    // for sale, shop for rent, office for sale, office for rent.
    market.houses.push(
      ...list(stock.forSale, drawn, homeForSale),
      ...list(stock.forRent, drawn.toReversed(), homeForRent),
      ...list(stock.premises, towers, (listing, i) =>
        premises(listing, i % 2 ? RENT : SALE, i % 4 < 2 ? '商铺' : '写字楼'),
      ),
    );
    market.withdrawn.push(...list(1, attended, homeForSale));
  }

  const home = market.estates.filter((estate) => estate.companyGuid === HALVERN.guid && estate.departmentGuid);
  const agents = market.agents.filter((agent) => agent.companyGuid === HALVERN.guid);
  // Two more that the demo customer once had on offer.
  for (const [i, make] of [homeForSale, homeForRent].entries())
    market.withdrawn.push(make({ serial: serial++, company: HALVERN, estate: inTurn(home, i + 3), agents, today }));

  // The small estates have a handful of homes each, none of them pinned to the top of the lists.
  for (const { company } of STOCK) {
    const small = market.estates.filter((estate) => estate.companyGuid === company.guid && isNeighbour(estate));
    for (const estate of small) {
      // Two to four for sale and two for rent: an estate with serial 7 has 7 % 3 = 1, so three for
      // sale.
      const makers = [
        ...Array<typeof homeForSale>(2 + (estate.serial % 3)).fill(homeForSale),
        homeForRent,
        homeForRent,
      ];
      const homes = makers.map((make) => make({ serial: serial++, company, estate, agents: market.agents, today }));
      market.houses.push(...homes.map((home) => ({ ...home, houseTopAgent: false })));
    }
  }

  // Comes after all the listings, so that none of them can go to the newcomers. The market's test
  // expects this shop to have no houses.
  const newShop = seedNewShop(HALVERN);
  market.shops.push(newShop);
  market.agents.push(...seedNewcomers(HALVERN, newShop, market.agents.length));

  // Runs when all estates and shops are in, the new shop included, since one pushed later would
  // get no counts.
  for (const estate of market.estates) countHomes(estate, market);
  for (const shop of market.shops) countStaff(shop, market);
  return market;
}

/** Homes come and go, so what an estate says of them is counted whenever it is asked. */
export function countHomes(estate: ListedEstate, { houses }: Market): ListedEstate {
  // Reads the array that the market held when countHomes was called. Add and remove houses in
  // place, for a new array on the market would go unseen here.
  const homes = (trade: number) =>
    houses.filter((house) => house.estateGuid === estate.guid && house.tradeType === trade && isHome(house));
  // The mean unit price of the homes for sale. With none, 0 / 0 is NaN, which becomes undefined.
  const price = () => {
    const forSale = homes(SALE);
    return Math.round(sum(forSale.map((house) => house.unitPrice ?? 0)) / forSale.length) || undefined;
  };
  return counting(estate, {
    saleCount: () => homes(SALE).length,
    rentCount: () => homes(RENT).length,
    averagePrice: price,
    price,
  });
}

/** The same for a shop's houses and staff. */
function countStaff(shop: Shop, { agents, houses }: Market): Shop {
  const staff = () => agents.filter((agent) => agent.departmentGuid === shop.guid);
  return counting(shop, {
    agentCount: () => staff().length,
    servingCustomer: () => sum(staff().map((agent) => agent.servingCustomer)),
    houseCount: () => houses.filter((house) => house.agent.departmentGuid === shop.guid).length,
  });
}

/**
 * Changes the record itself and returns it. The getters are enumerable, so JSON and spreads
 * include the counts, though a spread copy keeps the number of that moment. Being configurable,
 * they can be defined again on the same record. They have no setter, so assigning to a counted
 * field throws in a module.
 */
function counting<T extends object>(record: T, counts: { [Field in keyof T]?: () => T[Field] }): T {
  for (const [field, get] of Object.entries(counts))
    Object.defineProperty(record, field, { get: get as () => unknown, enumerable: true, configurable: true });
  return record;
}
