import { getUnitPriceByArea, wanToYuan } from '#/services/money';
import { highestFirst } from '../../lists';
import { DAY, dateText, timeText } from '../../time';
import type { StaffAgent } from '../agents/agents';
import { Chance } from '../chance';
import { COMPANIES } from '../companies';
import type { Market } from '../market';
import type { House } from './house';
import { homeForRent, homeForSale } from './listings';

/** A house that was sold or let. */
export interface Deal extends House {
  contractDate: string;
  dealDate: string;
  /** Days from listing to contract. */
  dealCycle: number;
  /** Both in 万; nothing for a let. */
  listingPrice?: number;
  dealPrice?: number;
  agentSimpleInfoVo: StaffAgent;
}

/** Clear of the houses on offer. */
const FIRST_SERIAL = 10_000;

/** A year's deals, the latest first: as many sales as each estate counts, and half as many lets. */
export function seedDeals({ estates, agents }: Market, today: number): Deal[] {
  const chance = new Chance('deals');
  let serial = FIRST_SERIAL;
  // Nobody has closed more in this year than in their whole career.
  const closed = new Map<StaffAgent, number>();
  const hasDealsLeft = (agent: StaffAgent) => (closed.get(agent) ?? 0) < agent.dealCount;
  const deals = COMPANIES.flatMap((company) =>
    estates
      .filter((estate) => estate.companyGuid === company.guid)
      .flatMap((estate) =>
        Array.from({ length: Math.round(estate.dealCount * 1.5) }, (_, i) => {
          const make = i < estate.dealCount ? homeForSale : homeForRent;
          const house = make({ serial: serial++, company, estate, agents: agents.filter(hasDealsLeft), today });
          closed.set(house.agent, (closed.get(house.agent) ?? 0) + 1);
          return close(house, chance, today);
        }),
      ),
  );
  return highestFirst(deals, (deal) => deal.contractDate);
}

function close(house: House, chance: Chance, today: number): Deal {
  const closedAt = today - chance.whole(1, 365) * DAY;
  const date = dateText(closedAt);
  const dealPrice = house.price && Math.round(house.price * chance.between(9.3, 9.9)) / 10;
  const dealCycle = chance.whole(9, 120);
  return {
    ...house,
    tag: house.tag.filter((tag) => tag !== '新上'),
    onSaleTime: timeText(closedAt - dealCycle * DAY),
    contractDate: date,
    dealDate: date,
    dealCycle,
    listingPrice: house.price,
    dealPrice,
    price: dealPrice,
    unitPrice: dealPrice && getUnitPriceByArea(wanToYuan(dealPrice), house.buildingArea),
    agentSimpleInfoVo: house.agent,
  };
}
