import type { RealHouse } from '#/core/records/house';
import type { Bench, Trial } from '../Bench';
import type { Figure } from '../figure';
import { lookAround, timeOpening } from '../moments';

/** It has a tour, so its page opens with the cover. */
const FOR_SALE = '48f559b3179c30b63e45ab1ecb98edac';

/** From the tap on a house to its first picture and its price, on a slow machine. */
export async function house(bench: Bench): Promise<Figure[]> {
  const fast = await bench.compare(openHouse);
  const slow = await bench.compare((trial) => openHouse(trial, trial.slowLine));
  return [
    { name: 'picture and price of a house', unit: 'ms', ...fast('shown'), atMostTimes: 1.2 },
    { name: 'the same on a slow line', unit: 'ms', ...slow('shown'), atMostTimes: 1.2 },
  ];
}

export async function openHouse({ app, slowMachine }: Trial, slowLine?: () => Promise<void>) {
  const answer = await fetch(`${app.origin}/api/real/customer/realhouse/${FOR_SALE}`);
  const { price, coverImage }: RealHouse = (await answer.json()).data;
  await app.start();
  await lookAround(app);
  await Promise.all([slowMachine(), slowLine?.()]);

  const sight = { within: '[data-testid="screen-houseDetail"]', text: `${price}万挂牌价`, picture: coverImage };
  return { shown: await timeOpening(app.page, 'houseDetail', { guid: FOR_SALE, tradeType: 2 }, sight) };
}
