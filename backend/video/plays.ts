/*
 * Counts how often the videos of houses are watched and picks a cover image from the filmed house
 * with the most visits. Posting a view raises a counter held in memory per brokerage, and the
 * figures shown add that counter to a base derived from the visits of the house.
 */
import { type Call, forAnyone } from '../api/operation';
import { inScope } from '../api/scope';
import { type Brokerage, state } from '../brokerage';
import { highestFirst, sum } from '../lists';
import { marketOf, requireHouse } from '../market';
import type { House } from '../seed/houses/house';

/** Per house, how often its video has been watched in this run. */
const playsOf = state(() => new Map<string, number>());

export const houseVideoOperations = [
  forAnyone.get('/real/customer/video', timesWatched),

  forAnyone.get(
    '/real/customer/video/coverImage',
    (call) => highestFirst(filmedHouses(call), (house) => house.visitCount)[0]?.coverImage,
  ),
  forAnyone.get('/real/customer/video/companyHouseViewCount', (call) =>
    sum(filmedHouses(call).map((house) => playsOfHouse(call.brokerage, house))),
  ),

  forAnyone.post('/real/customer/video', (call) => {
    // An unknown house is refused here, before anything is counted.
    const { guid } = requireHouse(call.brokerage, call.input.text('houseGuid'));
    const plays = playsOf(call.brokerage);
    plays.set(guid, (plays.get(guid) ?? 0) + 1);
    return timesWatched(call);
  }),
];

/**
 * Without a video the answer is 0, whatever the visits would give.
 */
function timesWatched({ brokerage, input }: Call): number {
  const house = requireHouse(brokerage, input.text('houseGuid'));
  return house.videoUrl ? playsOfHouse(brokerage, house) : 0;
}

function filmedHouses(call: Call): House[] {
  return inScope(marketOf(call.brokerage).houses, call).filter((house) => house.videoUrl);
}

/**
 * With 101 visits and 3 views in this run: 40.4 is rounded to 40, plus 3 makes 43.
 */
function playsOfHouse(brokerage: Brokerage, house: House): number {
  return Math.round(house.visitCount * 0.4) + (playsOf(brokerage).get(house.guid) ?? 0);
}
