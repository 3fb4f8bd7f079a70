/*
 * Recommends homes for sale in one city, split into two lists that never share a house: those like
 * a home the customer has viewed, and the rest. Both requests compute the whole ranking anew and
 * then cut their page from one half of it. For a guest the first list is empty.
 */
import { type Call, forAnyone } from '../api/operation';
import { rowsOf } from '../api/paging';
import { inScope } from '../api/scope';
import { viewedHouses } from '../houses/views';
import { highestFirst } from '../lists';
import { marketOf } from '../market';
import { LESHAN } from '../seed/geography';
import { type House, isHome, photosOf, SALE } from '../seed/houses/house';
import { withAgent } from './feeds';

export const suggestionOperations = [
  forAnyone.get('/real/customer/ai/recommendHouse', (call) => rowsOf(suggestions(call).alike, call.input).map(asPage)),
  forAnyone.get('/real/customer/ai/recommendHouse/more', (call) =>
    rowsOf(suggestions(call).others, call.input).map(asPage),
  ),
];

/** Homes of the city that the customer has not seen: those like one they have, and the others. A guest has seen none. */
function suggestions(call: Call) {
  const { brokerage, customer, input } = call;
  const seen = customer ? viewedHouses({ brokerage, customer }).map(({ house }) => house) : [];
  // The city asked for comes first, then the customer's own, then Leshan.
  const cityCode = input.text('cityCode') ?? customer?.cityCode ?? LESHAN.code;
  const unseen = inScope(marketOf(brokerage).houses, call).filter(
    (house) => house.cityCode === cityCode && house.tradeType === SALE && isHome(house) && !seen.includes(house),
  );
  // Alike means the same estate and the same room value as at least one viewed house.
  const isAlike = (house: House) =>
    seen.some((other) => other.estateGuid === house.estateGuid && other.room === house.room);
  // A video doubles the weight: a hotCount of 30 with one counts 60 and goes before 50 without.
  const ranked = highestFirst(unseen, (house) => house.hotCount * (house.videoUrl ? 2 : 1));
  return { alike: ranked.filter(isAlike), others: ranked.filter((house) => !isAlike(house)) };
}

function asPage(house: House) {
  const images = photosOf(house).map(({ url }) => ({ serverPath: url }));
  return { ...withAgent(house), images };
}
