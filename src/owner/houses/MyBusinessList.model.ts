import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { isOpen, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { isDue, markDone, marks } from '#/core/onceADay';
import { RENT, SALE } from '#/core/records/house';
import type { OwnerHouse } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { isSameCompany } from '#/services/chosenCity';
import { loadOwnHouses, type OwnHouses } from '../ownHouses';
import { HouseServices } from './HouseServices';
import { reloadBehindToast } from './reloadBehindToast';

export const TAKEN_DOWN = 3;

const TABS = [
  { title: '二手买卖', tradeType: SALE },
  { title: '房源出租', tradeType: RENT },
  { title: '下架房源', tradeType: TAKEN_DOWN },
];
const COIN_TIP = marks.tip('MY_OWNER');

export class MyBusinessListModel {
  tab: number;
  showsCoinTip = false;
  readonly services: HouseServices;
  readonly loader: Loader<OwnHouses>;
  /** The coin task hides houses after a load only until another tab is chosen; then that load shows whole. */
  private unfilteredLoad?: OwnHouses;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['myBusinessList'],
  ) {
    this.tab = Number(params.tradeType) || SALE;
    this.services = new HouseServices(visit, { onUpgraded: () => this.load() });
    this.loader = new Loader(visit, async () => ({ data: await loadOwnHouses(params) }), { lazy: true });
    makeModel(this);
    visit.after(0, this.start);
  }

  get tabs() {
    return this.loader.value?.all.length ? TABS : TABS.slice(0, 2);
  }

  get houses(): OwnerHouse[] {
    const loaded = this.loader.value;
    const houses = (loaded === this.unfilteredLoad ? loaded?.all : loaded?.unrewarded) ?? [];
    if (this.tab === TAKEN_DOWN) return houses.filter(({ status }) => status);
    const otherTrade = this.tab === RENT ? SALE : RENT;
    return houses.filter(
      (house) => house.tradeType !== otherTrade && !house.status && (!this.params.cityCode || isSameCompany(house)),
    );
  }

  chooseTab(tradeType: number): void {
    if (tradeType === this.tab) return;
    this.tab = tradeType;
    this.unfilteredLoad = this.loader.value;
  }

  dismissCoinTip(): void {
    this.showsCoinTip = false;
    markDone(COIN_TIP);
  }

  openCoinCentre(): void {
    this.dismissCoinTip();
    push('welfareAllowance');
  }

  private start(): void {
    // Whoever comes from the coin centre needs no way there.
    if (nimStore.companyConfig.welfareSwitch && !isOpen('welfareAllowance')) isDue(COIN_TIP).then(this.showCoinTip);
    this.load();
    // On the pages above, she changes prices and puts houses back on offer.
    this.visit.onFront(this.loader.reload);
  }

  private showCoinTip(isTipDue: boolean): void {
    this.showsCoinTip = isTipDue;
  }

  private load() {
    return reloadBehindToast(this.visit, this.loader);
  }
}
