import type { RouteKey, RouteParams } from '#/core/routes';
import type { Brokerage } from '../../backend/brokerage';
import { SAMPLES } from '../../backend/im/agents/samples';
import { demoServices } from '../../backend/seed/agents/services';
import { ARTICLES } from '../../backend/seed/content/articles';
import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import { isHome, RENT, SALE } from '../../backend/seed/houses/house';
import { seedRooms } from '../../backend/seed/houses/rooms';
import { seedMarket } from '../../backend/seed/market';
import { NEW_HOMES } from '../../backend/seed/newHomes/projects';

/** A text, or the name of a view, that the screen shows only once it has its content; and what it is opened with. */
type Opening<Key extends RouteKey> = [content: string, params?: RouteParams[Key]];

/** One row for every screen, as the demo customer opens it. Rows are plain JSON: they go to another process. */
export type Openings = { [Key in RouteKey]?: Opening<Key> };

export type Seed = ReturnType<typeof samples>;

/** What the rows are made from. They are made beside the brokerage, so they may look up any of its records. */
export type Scene = Seed & { brokerage: Brokerage; origin: string };

export function samples() {
  const { houses, estates, agents } = seedMarket(Date.now());
  const homes = houses.filter(isHome);
  const forSale = found(homes.find((house) => house.tradeType === SALE));
  const forRent = found(homes.find((house) => house.tradeType === RENT));
  const shared = found(homes.find((house) => seedRooms(house).length > 0));
  const service = found(demoServices(DEMO_CUSTOMER, agents, Date.now())[0]);
  return {
    forSale,
    forRent,
    shared,
    room: found(seedRooms(shared)[0]),
    agent: found(agents.find(({ guid }) => guid === service.agentGuid)),
    estate: found(estates.find(({ guid }) => guid === forSale.estateGuid)),
    service,
    messageKinds: Object.keys(SAMPLES),
    article: found(ARTICLES[0]),
    project: found(NEW_HOMES[0]),
    otherProject: found(NEW_HOMES[1]),
  };
}

export function found<T>(sample: T | undefined): T {
  if (!sample) throw new Error('The seed lacks a sample');
  return sample;
}
