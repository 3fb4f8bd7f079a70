import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { markDone, marks } from '#/core/onceADay';
import { RENT, SALE } from '#/core/records/house';
import type { OwnerHouse } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { isSameCompany } from '#/services/chosenCity';
import { isCoinTipDue, OWN_HOUSE_TASKS } from '#/services/coinTip';
import { loadOwnHouses, type OwnHouses, TAKEN_DOWN } from '../ownHouses';
import { HouseServices } from './HouseServices';
import { reloadBehindToast } from './reloadBehindToast';

const TABS = [
  { title: '二手买卖', tradeType: SALE },
  { title: '房源出租', tradeType: RENT },
  { title: '下架房源', tradeType: TAKEN_DOWN },
];
const COIN_TIP = marks.tip('MY_OWNER');

export class MyBusinessListModel {
  tab: number;
  private isTipDue = false;
  readonly services: HouseServices;
  readonly loader: Loader<OwnHouses>;
  /** The coin task hides houses after a load only until another tab is chosen; then that load shows whole. */
  private unfilteredLoad?: OwnHouses;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['myBusinessList'],
  ) {
    this.tab = Number(params.tradeType) || SALE;
    this.services = new HouseServices(visit, { onUpgraded: () => this.load(), reload: () => this.loader.reload() });
    this.loader = new Loader(visit, async () => ({ data: await loadOwnHouses(params) }), {
      lazy: true,
      ages: 'slowly',
    });
    makeModel(this);
    visit.after(0, this.start);
  }

  get tabs() {
    return this.loader.value?.all.length ? TABS : TABS.slice(0, 2);
  }

  get houses(): OwnerHouse[] {
    const loaded = this.loader.value;
    return this.shownOf(loaded === this.unfilteredLoad ? loaded?.all : loaded?.unrewarded);
  }

  /** The coin task that she has come for has been paid for each of them. */
  get areAllRewarded(): boolean {
    return this.houses.length === 0 && this.shownOf(this.loader.value?.all).length > 0;
  }

  /** What the tab would show, were it on offer. */
  get hasDownHouses(): boolean {
    return !!this.loader.value?.all.some((house) => this.isOfTab(house) && house.status);
  }

  /** The coins are paid for homes on offer, by the company of the chosen city for its own. */
  get showsCoinTip(): boolean {
    return this.isTipDue && !!this.loader.value?.all.some((house) => !house.status && isSameCompany(house));
  }

  chooseTab(tradeType: number): void {
    if (tradeType === this.tab) return;
    this.tab = tradeType;
    this.unfilteredLoad = this.loader.value;
  }

  dismissCoinTip(): void {
    this.isTipDue = false;
    markDone(COIN_TIP);
  }

  openCoinCentre(): void {
    this.dismissCoinTip();
    push('welfareAllowance');
  }

  private shownOf(houses: OwnerHouse[] = []): OwnerHouse[] {
    if (this.tab === TAKEN_DOWN) return houses.filter(({ status }) => status);
    return houses.filter(
      (house) => this.isOfTab(house) && !house.status && (!this.params.cityCode || isSameCompany(house)),
    );
  }

  private isOfTab({ tradeType }: OwnerHouse): boolean {
    return tradeType !== (this.tab === RENT ? SALE : RENT);
  }

  private start(): void {
    isCoinTipDue(COIN_TIP, OWN_HOUSE_TASKS).then(this.showCoinTip);
    this.load();
    // On the pages above, she changes prices and puts houses back on offer.
    this.visit.onFront(this.loader.reload);
  }

  private showCoinTip(isTipDue: boolean): void {
    this.isTipDue = isTipDue;
  }

  private load() {
    return reloadBehindToast(this.visit, this.loader);
  }
}
