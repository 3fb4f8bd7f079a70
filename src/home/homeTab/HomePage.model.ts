import { emit } from '#/core/events';
import { isRecord } from '#/core/isRecord';
import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nextTick } from '#/core/nextTick';
import { nimStore } from '#/core/nimStore';
import { readJson } from '#/core/readJson';
import type { ChosenCity, CompanyBrandConfig } from '#/core/records/city';
import type { ScreenVisit, Stop } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { getCompanyConfig } from '#/core/settings/editions';
import { removeItem, setItem } from '#/core/storedItems';
import { to } from '#/core/to';
import { showAlert } from '#/platform/dialogs';
import { AccountService } from '#/services/api/AccountService';
import { CommonService } from '#/services/api/CommonService';
import { setCompanyByCityCode } from '#/services/scope';
import { userInfo } from '#/services/userInfo';
import { citiesOfCompany } from '#/ui/city/cityLists';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';
import { CityContent } from './CityContent';
import { PrivacyConsent } from './consent/PrivacyConsent';
import { HomeFeed } from './feed/HomeFeed';
import { HomeOffers } from './HomeOffers';

const FEED_DELAY_MS = 400;
const SCROLL_REPORT_MS = 200;
/** The offset from which the search header floats. */
const SEARCH_FLOATS_AT = 134;

/**
 * The home tab starts the app's city: company configuration, the city's company, top houses, then the city's
 * content and the feed. Each request may fail alone; the rest goes on, and what was missing comes with a pull,
 * or by itself when it may succeed.
 */
export class HomePageModel {
  readonly feed: HomeFeed;
  readonly content: CityContent;
  readonly offers = new HomeOffers();
  readonly consent = new PrivacyConsent(() => this.startAfterConsent());
  /** Its texts, and its cities. An edition of one company has no home before it knows them. */
  readonly company: Loader<CompanyBrandConfig>;
  chooseLocation?: ChosenCity;
  private defaultCity: ChosenCity = { city_code: Constants.DEFAULT_CITY_CODE, city: Constants.DEFAULT_CITY_NAME };
  /** The offset at which the page's own feed tabs go under the search header, which carries them from then on. */
  tabsFloatAt = Number.POSITIVE_INFINITY;
  private offset = 0;
  private isReportDue = false;
  private stopWaiting?: Stop;
  private followed?: FollowedCity;

  constructor(private readonly visit: ScreenVisit) {
    this.content = new CityContent(visit);
    this.feed = new HomeFeed(visit, () => {
      this.offers.loadAgentPromoCode();
      this.offers.loadCurrentWelfareAllowance();
    });
    this.company = new Loader(visit, async () => ({ data: (await AccountService.getCompanyConfig()).data ?? {} }), {
      lazy: true,
      onValue: (company) => this.takeCompany(company),
      onFailure: () => getCompanyConfig().companyGuid || this.start(),
    });
    makeModel(this);
    this.initEmitters();
    this.company.reload();
  }

  /** Without a carousel the search header always floats; before a layout has come there is none. */
  get showHeaderSearch(): boolean {
    const { carousel } = this.content;
    return carousel !== undefined && (carousel.length === 0 || this.offset > SEARCH_FLOATS_AT);
  }

  get hasNoCity(): boolean {
    return !this.followed && Boolean(this.company.failure);
  }

  get showHeaderTab(): boolean {
    return this.offset >= this.tabsFloatAt;
  }

  placeTabs(tabsFloatAt: number): void {
    this.tabsFloatAt = Math.floor(tabsFloatAt);
  }

  onScroll(offset: number): void {
    this.offset = offset;
    if (this.isReportDue) return;
    this.isReportDue = true;
    this.visit.after(SCROLL_REPORT_MS, this.reportScroll);
  }

  async pull(): Promise<void> {
    const city = this.chooseLocation;
    if (!city) return;
    await this.repeatFailed(city);
    if (this.isIn(city)) await this.feed.onRefresh();
  }

  private async repeatFailed(city: ChosenCity): Promise<void> {
    if (!nimStore.cityCompany.guid) await setCompanyByCityCode({ cityCode: city.city_code });
    if (!this.isIn(city)) return;
    this.content.repeatFailed().then(() => this.awaitSecondChance(city));
    await this.feed.repeatFailedTopHouses();
  }

  private awaitSecondChance(city: ChosenCity): void {
    this.stopWaiting?.();
    if (this.isIn(city) && this.content.hasFailed) {
      this.stopWaiting = this.visit.onSecondChance(() => this.repeatFailed(city));
    }
  }

  private initEmitters(): void {
    const { visit, feed, consent } = this;
    visit.listen('houseTopEmit', () => {
      feed.loadHouseTopList();
      nextTick(() => emit('refrenshHomeList'));
    });
    visit.listen('refrenshHomeList', (wish) => {
      const { loadAgentPromoCode, cityCode, isRefrenshHomeList } = wish || {};
      if (loadAgentPromoCode) this.offers.loadAgentPromoCode();
      if (cityCode) this.loadCityCodeByCityName(cityCode);
      if (isRefrenshHomeList !== false) feed.renew();
    });
    visit.listen('showHomeTipCallback', async () => {
      consent.closeAgreement();
      if (await consent.check()) feed.onRefresh();
    });
    if (__LOCAL__) visit.onEnd(require('#/platform/localSignals').localSignals.on('privacyConsent', consent.ask));
  }

  private start(): void {
    this.followed ??= followChosenCity(this.visit, (city, previous) =>
      previous ? this.changeCity(city) : this.loadLocation(city),
    );
  }

  /** A company that names its cities starts in the first of them, whatever was chosen before. */
  private async takeCompany(company: CompanyBrandConfig): Promise<void> {
    userInfo.updateNimStore({ companyConfig: { ...nimStore.companyConfig, ...brandOf(company) } });
    const [first] = citiesOfCompany(company);
    if (!first || this.followed) return this.start();
    const city = { ...first, city_code: first.cityCode };
    await this.setDefaultCity(city);
    this.start();
    // Other tabs may have been opened meanwhile, in the city that was chosen before.
    emit('chooseLocationCall', city);
  }

  private setDefaultCity(city: ChosenCity): Promise<boolean> {
    this.defaultCity = city;
    return setItem(Constants.CHOOSELOCATION, city);
  }

  private async loadLocation(city: ChosenCity): Promise<void> {
    await this.enter(city);
    removeItem(Constants.SET_ADDRESS_DATA);
    this.visit.after(FEED_DELAY_MS, this.initLocalCall);
  }

  private async changeCity(city: ChosenCity): Promise<void> {
    userInfo.updateServiceCommitmentConfig(false, []);
    await this.enter(city);
    if (this.isIn(city)) await this.feed.onRefresh();
  }

  private async enter(city: ChosenCity): Promise<void> {
    this.chooseLocation = city;
    this.feed.moveTo(city.city_code);
    this.content.moveTo(city.city_code);
    await setCompanyByCityCode({ cityCode: city.city_code });
    if (this.isIn(city)) await this.feed.loadHouseTopList();
    if (this.isIn(city)) this.content.loadCommonData().then(() => this.awaitSecondChance(city));
  }

  private isIn(city: ChosenCity): boolean {
    return city === this.chooseLocation && !this.visit.ended;
  }

  /** The feed loads behind the privacy question too. */
  private initLocalCall(): void {
    this.consent.check();
    this.feed.onRefresh().then(() => emit('homeTabLoaded'));
    userInfo.initCorvelCoinType();
  }

  private startAfterConsent(): void {
    const city = this.defaultCity;
    this.setDefaultCity(city);
    if (this.isShown(city.city_code)) this.feed.onRefresh();
    else emit('chooseLocationCall', city);
    userInfo.initCorvelCoinType();
  }

  /** Tells an owner who has set a house to the top in another city why this feed does not show it. */
  private async loadCityCodeByCityName(cityCode: string): Promise<void> {
    const [error, reply] = await to(CommonService.getCityCodeByCityName({ cityCode }));
    if (!reply?.data) return log.info('The name of the city could not be loaded', error);
    if (this.isShown(cityCode)) return;
    showAlert('温馨提示', `置顶房源归属${reply.data.name ?? ''}，如需查看请切换城市`, [
      { text: '取消', style: 'cancel' },
      { text: '确定', onPress: () => push('location') },
    ]);
  }

  private isShown(cityCode: string): boolean {
    return String(cityCode) === String(this.chooseLocation?.city_code);
  }

  private reportScroll(): void {
    this.isReportDue = false;
    emit('homePageScrollEmit', this.offset);
  }
}

function brandOf({ logo, prefixName, suffixName }: CompanyBrandConfig) {
  const read = readJson(logo);
  const pictures = (isRecord(read) ? read : {}) as { miniLogo?: string; saleEstatePoster?: string };
  return {
    miniLogo: pictures.miniLogo,
    saleEstatePoster: pictures.saleEstatePoster || `${IMAGE_OTHER_URL}/register_dev_bg.png`,
    firstName: prefixName,
    lastName: suffixName,
  };
}
