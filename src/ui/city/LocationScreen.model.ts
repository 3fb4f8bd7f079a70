import { runInAction } from 'mobx';
import { emit } from '#/core/events';
import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { withPermissionBanner } from '#/core/permission';
import type { ChosenCity, City, CityGroup, CurrentLocation } from '#/core/records/city';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { getCompanyConfig } from '#/core/settings/editions';
import { getItem, removeItem, setItem } from '#/core/storedItems';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { AccountService } from '#/services/api/AccountService';
import { getLocation } from '#/services/position';
import { setCompanyByCityCode } from '#/services/scope';
import { type CityLists, getCityLists } from './cityLists';

export interface CityPurpose {
  /** 1 and 2: for the form below, told by `getChooseCity`. 3: for the form around, told by `chooseData`. Else the app's city. */
  type?: number | string;
  chooseData?: (city: ChosenCity) => void;
}

// A choice outlives its picker, so the newest is counted across openings.
let newestChoice = 0;

export class LocationModel {
  readonly companyGuid = getCompanyConfig().companyGuid;
  readonly cities: Loader<CityLists>;
  /** The code of the city that has been tapped. */
  chosenCode?: string;
  private chooseCity?: ChosenCity;
  private currentCity?: CurrentLocation;
  /** Why the place could not be found. */
  private failure?: string;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly purpose: CityPurpose,
  ) {
    this.cities = new Loader(visit, async () => ({ data: await withLoading('加载中···', getCityLists, { visit }) }));
    makeModel(this);
    if (!this.companyGuid) this.readChosenCity();
    withPermissionBanner('ACCESS_FINE_LOCATION', this.getLocation);
  }

  get citys(): CityGroup[] {
    return this.cities.value?.citys ?? [];
  }

  /** Only a city that has been found may stand as the phone's own. */
  get isLocated(): boolean {
    return Boolean(this.currentCity?.city);
  }

  get gpsText(): string {
    const { city, district } = this.currentCity ?? {};
    if (city) return [city, district].filter(Boolean).join('-');
    return this.failure || this.chooseCity?.city || '请选择城市';
  }

  async getLocation(): Promise<void> {
    const answer = await this.visit.latest('place', to(getLocation()));
    if (!answer) return;
    const [error, found] = answer;
    if (error) log.info('The position could not be found', error);
    runInAction(() => {
      this.failure = error?.msg;
      this.currentCity = found?.city ?? this.currentCity;
    });
  }

  /** Of the taps on the lists only the first counts. */
  chooseListed(city: City): void {
    if (this.chosenCode === undefined) this.choseCity(city);
  }

  chooseLocated(): void {
    const { city_code, city = '' } = this.currentCity ?? {};
    if (city_code) this.choseCity({ cityCode: city_code, city });
  }

  private async choseCity({ cityCode, city, lat, lng }: City): Promise<void> {
    const { type, chooseData } = this.purpose;
    const chosen = { city_code: cityCode, city, lat, lng };
    this.chosenCode = cityCode;
    to(AccountService.updateCity({ cityCode }));

    if (type === 3) return chooseData?.(chosen);
    if (type === 1 || type === 2) emit('getChooseCity', chosen);
    else if (!(await moveAppTo(chosen))) return;
    this.visit.close();
  }

  private async readChosenCity(): Promise<void> {
    const [, stored] = await to(getItem<ChosenCity>(Constants.CHOOSELOCATION));
    runInAction(() => {
      this.chooseCity = stored ?? undefined;
    });
  }
}

/** Whoever hears of the new city finds its company in the store. False when a newer choice has overtaken this one. */
async function moveAppTo(city: ChosenCity): Promise<boolean> {
  const choice = ++newestChoice;
  await setCompanyByCityCode({ cityCode: city.city_code });
  if (choice !== newestChoice) return false;
  setItem(Constants.CHOOSELOCATION, city);
  removeItem(Constants.SET_ADDRESS_DATA);
  emit('chooseLocationCall', city);
  return true;
}
