/*
 * Finds out which city's service promises to show and loads them. The city comes from the deal or
 * from the user's pick, whichever is there first, and a later pick replaces it; each change goes
 * through showCity, which sets the city and then reloads.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { ChosenCity } from '#/core/records/city';
import type { ServicePromiseGroup } from '#/core/records/deal';
import type { DealtHouse } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { DealContractService } from '#/services/api/DealContractService';
import { cityOf } from '#/services/cityOf';
import { houseOf } from '#/services/orderedHouse';
import { CHOSEN_CITY, placeOf } from '#/services/place';

export class ServicePromiseModel {
  /** That of the deal, else the chosen one; missing until it is known. */
  city?: ChosenCity;
  readonly groups: Loader<ServicePromiseGroup[]>;

  constructor(visit: ScreenVisit, deal: DealtHouse) {
    const request = (cityCode: string) =>
      withLoading('加载中...', DealContractService.getAllPromise({ cityCode }), { visit });
    // Lazy, because there is nothing to ask for until a city is known.
    this.groups = new Loader(visit, () => this.city && request(this.city.city_code), { lazy: true });
    makeModel(this);
    visit.listen('chooseLocationCall', (city) => city && this.showCity(city));
    this.showCityOf(deal);
  }

  private async showCityOf(deal: DealtHouse): Promise<void> {
    // A failed or empty lookup of the house falls back to the chosen city.
    const [, house = CHOSEN_CITY] = await to(houseOf(deal));
    const [, named] = await to(cityOf(house));
    // If the city cannot be named, its code is still enough to load the promises, and the name
    // stays empty.
    const city = named ?? { city_code: (await placeOf(house)).cityCode, city: '' };
    // One that she has picked meanwhile is the newer one.
    if (!this.city) this.showCity(city);
  }

  private showCity(city: ChosenCity): void {
    // The loader reads the city when it runs, so this must come before the reload.
    this.city = city;
    this.groups.reload();
  }
}
