import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { ChosenCity } from '#/core/records/city';
import type { ServicePromiseGroup } from '#/core/records/deal';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { getItem } from '#/core/storedItems';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { DealContractService } from '#/services/api/DealContractService';

export class ServicePromiseModel {
  /** Nothing is requested before the customer has chosen one. */
  city?: ChosenCity = undefined;
  readonly groups: Loader<ServicePromiseGroup[]>;

  constructor(visit: ScreenVisit) {
    const request = (cityCode: string) =>
      withLoading('加载中...', DealContractService.getAllPromise({ cityCode }), { visit });
    this.groups = new Loader(visit, () => this.city && request(this.city.city_code), { lazy: true });
    makeModel(this);
    visit.listen('chooseLocationCall', (city) => city && this.showCity(city));
    to(getItem<ChosenCity>(Constants.CHOOSELOCATION)).then(
      ([, stored]) => this.city || this.showCity(stored ?? undefined),
    );
  }

  private showCity(city: ChosenCity | undefined): void {
    this.city = city;
    this.groups.reload();
  }
}
