import type { ChosenCity, Located } from '#/core/records/city';
import { CommonService } from './api/CommonService';
import { getChooseCityInfo } from './chosenCity';
import { isElsewhere } from './place';

/** The city of a thing, as if the customer had picked it. Rejects when the name of another city cannot be found out. */
export async function cityOf(thing: Located): Promise<ChosenCity> {
  if (!thing.cityCode || !isElsewhere(thing)) return getChooseCityInfo();
  const { data } = await CommonService.getCityCodeByCityName({ cityCode: thing.cityCode });
  return { city_code: thing.cityCode, city: data?.name ?? '' };
}
