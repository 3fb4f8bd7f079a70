import { SAMPLES } from '../../backend/im/agents/samples';
import { talkOf } from '../../backend/im/agents/talk';
import { text } from '../../backend/im/contents';
import { post } from '../../backend/im/post';
import { demoServices } from '../../backend/seed/agents/services';
import { ARTICLES } from '../../backend/seed/content/articles';
import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import { isHome, RENT, SALE } from '../../backend/seed/houses/house';
import { seedRooms } from '../../backend/seed/houses/rooms';
import { seedMarket } from '../../backend/seed/market';
import { NEW_HOMES } from '../../backend/seed/newHomes/projects';
import { startBrokerage } from '../../backend/server';

// A process of its own: the phone's globals and its clock are not for a server.

export type Seed = ReturnType<typeof samples>;

startBrokerage({ quiet: true }).then(({ origin, brokerage, close }) => {
  const seed = samples();
  process.on('disconnect', close);
  process.on('message', (kind: string) => {
    const { accountGuid } = DEMO_CUSTOMER;
    const sample = found(SAMPLES[kind]?.(talkOf(brokerage, seed.agent, accountGuid, [])));
    post(brokerage, seed.agent.accountGuid, accountGuid, sample, text(`以上是${kind}。`));
  });
  process.send?.({ origin, seed });
});

function samples() {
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

function found<T>(sample: T | undefined): T {
  if (!sample) throw new Error('The seed lacks a sample');
  return sample;
}
