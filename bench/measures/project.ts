import type { NewEstate } from '#/core/records/newHome';
import { seededGuid } from '../../backend/seed/chance';
import type { Bench, Trial } from '../Bench';
import type { Figure } from '../figure';
import { lookAround, timeOpening } from '../moments';
import { openHouse } from './house';

/** It has a tour, so its page opens with the cover. */
const PROJECT = seededGuid('new home', '三江云著');

/** From the tap on a new-home project to its first picture and its price, against the same for a house. */
export async function project(bench: Bench): Promise<Figure[]> {
  const ofHouse = (await bench.time(openHouse))('shown').value;
  const { value } = (await bench.time(openProject))('shown');
  return [
    { name: 'picture and price of a project', unit: 'ms', value },
    { name: 'against those of a house', unit: '%', value: (value / ofHouse) * 100, below: 120 },
  ];
}

async function openProject({ app, slowMachine }: Trial) {
  const answer = await fetch(`${app.origin}/api/real/estate/customer/estateInfo?estateGuid=${PROJECT}`);
  const { averagePrice, coverImage }: NewEstate = (await answer.json()).data;
  await app.start();
  await lookAround(app);
  await slowMachine();

  const sight = {
    within: '[data-testid="screen-newEstateDetail"]',
    text: `${averagePrice} 元/平`,
    picture: coverImage,
  };
  return { shown: await timeOpening(app.page, 'newEstateDetail', { estateGuid: PROJECT }, sight) };
}
