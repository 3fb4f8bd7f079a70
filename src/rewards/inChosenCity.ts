import { getChooseCityInfo } from '#/services/chosenCity';

/** Makes a request about the chosen city. */
export async function inChosenCity<Reply>(request: (city: { cityCode: string }) => Promise<Reply>): Promise<Reply> {
  return request({ cityCode: (await getChooseCityInfo()).city_code });
}
