import { nimStore } from '#/core/nimStore';
import type { ChosenCity, CompanyScope } from '#/core/records/city';
import type { ScreenVisit } from '#/core/screen';
import { getChooseCityInfo, setCompanyGuid } from '#/services/chosenCity';

/**
 * For a screen that stays with the city it opened in. The app's company follows the city chosen last, so once the
 * customer has picked another one on a screen above, this screen's requests name the company they had.
 */
export class KeptCity {
  /** Missing until `isRead` has settled. */
  city?: ChosenCity;
  readonly isRead: Promise<ChosenCity>;
  private hasHeardOfAnother = false;
  private scope = scopeInForce();

  constructor(visit: ScreenVisit) {
    this.isRead = getChooseCityInfo().then((city) => {
      this.city = city;
      return city;
    });
    visit.listen('chooseLocationCall', ({ city_code }) => {
      if (this.isAnother(city_code)) this.hasHeardOfAnother = true;
    });
  }

  /** Another city has been chosen since. Its company is in force a while before the choice is announced. */
  get isLeft(): boolean {
    const { companyCityCode } = nimStore;
    return this.hasHeardOfAnother || (companyCityCode !== '' && this.isAnother(companyCityCode));
  }

  /** What a request adds to its query. */
  place(): CompanyScope & { cityCode?: string } {
    if (!this.isLeft) this.scope = scopeInForce();
    return { cityCode: this.city?.city_code, ...this.scope };
  }

  private isAnother(cityCode: string): boolean {
    return !!this.city && String(cityCode) !== String(this.city.city_code);
  }
}

function scopeInForce(): CompanyScope {
  const scope = {};
  setCompanyGuid(scope);
  return scope;
}
