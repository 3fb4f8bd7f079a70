/*
 * Serves the feeds of houses that have a video. A feed starts from a watched house, from the
 * search conditions or from a position; the houses are filtered and ordered first, then paged, and
 * the agent is added to those on the page.
 */
import { Input } from '../api/input';
import { type Call, forAnyone } from '../api/operation';
import { rowsOf } from '../api/paging';
import { searchHouses } from '../houses/search';
import { highestFirst } from '../lists';
import { findHouse } from '../market';
import { positionAsked } from '../search/conditions';
import type { House } from '../seed/houses/house';

/** The `sort` that puts the most looked-at houses first. */
const RECOMMENDED = 12;

export const feedOperations = [
  forAnyone.get('/real/customer/realhouse/estateVideo', (call) => {
    const { brokerage, input } = call;
    const watched = findHouse(brokerage, input.text('houseGuid'));
    const houses = watched ? filmedLike(watched, call) : filmed(call);
    // Beside a watched house the asked `sort` is ignored, since filmedLike has an order of its
    // own.
    const isRanked = !watched && input.number('sort') === RECOMMENDED;
    return rowsOf(isRanked ? highestFirst(houses, (house) => house.hotCount) : houses, input).map(withAgent);
  }),

  forAnyone.get('/real/customer/realhouse/nearbyVideo', (call) =>
    positionAsked(call.input) ? rowsOf(filmed(call), call.input).map(withAgent) : [],
  ),
];

export function withAgent(house: House) {
  return { ...house, agentSimpleInfo: house.agent };
}

function filmed(call: Call): House[] {
  return searchHouses(call).filter((house) => house.videoUrl);
}

/** Those of its trade: its neighbours first, then the rest of the city. */
function filmedLike(watched: House, call: Call): House[] {
  // Replaces the caller's conditions for the search, while paging still follows the original
  // input.
  const input = new Input({ cityCode: watched.cityCode, tradeType: watched.tradeType, houseGuid: watched.guid });
  const houses = highestFirst(filmed({ ...call, input }), (house) => house.hotCount);
  // The second sort must leave equals in place, or the ranking by `hotCount` within neighbours and
  // the rest is lost.
  return highestFirst(houses, (house) => Number(house.estateGuid === watched.estateGuid));
}
