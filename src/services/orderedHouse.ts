import type { Located } from '#/core/records/city';
import type { RealHouse } from '#/core/records/house';
import { isGone, to } from '#/core/to';
import { RealHouseService } from './api/RealHouseService';
import { CHOSEN_CITY } from './place';

/** Where the house of an order or a chat card lies, which few of them say. */
export async function houseOf(ordered: Pick<RealHouse, 'houseGuid'> & Located): Promise<Located> {
  if (ordered.companyGuid || ordered.cityCode || !ordered.houseGuid) return ordered;
  const [failure, reply] = await to(RealHouseService.getRealHouseById(ordered.houseGuid));
  if (failure && !isGone(failure)) throw failure;
  return reply?.data ?? CHOSEN_CITY;
}
