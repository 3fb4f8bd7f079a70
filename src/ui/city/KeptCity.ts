import type { ChosenCity } from '#/core/records/city';
import { getChooseCityInfo } from '#/services/chosenCity';

/** For a screen that stays with the city it opened in, also when the customer picks another one on a screen above. */
export class KeptCity {
  /** Missing until `isRead` has settled. */
  city?: ChosenCity;
  readonly isRead: Promise<ChosenCity> = getChooseCityInfo().then((city) => {
    this.city = city;
    return city;
  });

  /** What a request adds to its query. */
  place(): { cityCode?: string } {
    return { cityCode: this.city?.city_code };
  }
}
