import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { ChosenCity } from '#/core/records/city';
import type { ServicePromiseGroup } from '#/core/records/deal';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { DealContractService } from '#/services/api/DealContractService';
import { getChooseCityInfo } from '#/services/chosenCity';

export class ServicePromiseModel {
  /** Missing until the stored choice has been read. */
  city?: ChosenCity;
  readonly groups: Loader<ServicePromiseGroup[]>;

  constructor(visit: ScreenVisit) {
    const request = (cityCode: string) =>
      withLoading('加载中...', DealContractService.getAllPromise({ cityCode }), { visit });
    this.groups = new Loader(visit, () => this.city && request(this.city.city_code), { lazy: true });
    makeModel(this);
    visit.listen('chooseLocationCall', (city) => city && this.showCity(city));
    getChooseCityInfo().then((stored) => this.city || this.showCity(stored));
  }

  private showCity(city: ChosenCity): void {
    this.city = city;
    this.groups.reload();
  }
}
