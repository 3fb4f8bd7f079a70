/*
 * Holds the state of the house card page and loads it in a chain: the card of the chosen tab and
 * city first, then the houses and agents that match it. A change of tab or city empties everything
 * before loading, while a plain refresh leaves the old content in place until answers come.
 * Answers that a newer request has overtaken are dropped through the visit. A failed card does not
 * stop the chain, since houses are then asked for by city alone.
 */
import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { markDone, marks } from '#/core/onceADay';
import type { Agent } from '#/core/records/agent';
import type { HouseHuntingCard } from '#/core/records/demand';
import type { RealHouse } from '#/core/records/house';
import { RENT, SALE } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { announceCardChange, askForCard, CardKind } from '#/home/demand/DemandForm.model';
import { showFail, showModal } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { CARD_TASKS, isCoinTipDue } from '#/services/coinTip';
import { type PageRequest, Paging } from '#/ui/paging';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';

/**
 * The first entry is the tab that the page opens with. Tabs are compared by identity, so callers
 * have to pass these very objects.
 */
export const CARD_TABS = [
  { title: '二手房', houseType: CardKind.secondHand, tradeType: SALE },
  { title: '租房', houseType: CardKind.rent, tradeType: RENT },
] as const;

type CardTab = (typeof CARD_TABS)[number];

/**
 * Sent as the upper price when the card has no maximum or a maximum of 0.
 */
const ANY_PRICE = 999_999;
const coinTipMark = () => marks.tip('HOUSE_CARD');

/** The customer's card of one kind in the chosen city, with the houses and agents that match it. */
export class HouseCardListModel {
  tab: CardTab = CARD_TABS[0];
  /** Null once the server has said that there is none; missing while nobody knows. */
  card?: HouseHuntingCard | null;
  /** What the houses are asked for with; it stays while the list goes on. */
  private wishes: HouseHuntingCard & { cityCode: string } = { cityCode: '' };
  readonly matches: Paging<RealHouse>;
  agent: Agent[] = [];
  isShowCorvelCoinTip = false;
  /** The card or its houses could not be loaded. */
  hasFailed = false;
  private readonly followed: FollowedCity;

  /**
   * `showCard` and `loadData` are handed over bare although they use `this`, so they are
   * registered only after `makeModel` has run.
   */
  constructor(private readonly visit: ScreenVisit) {
    this.matches = new Paging(visit, {
      request: (page) => withLoading('加载中···', this.requestHouses(page), { visit }),
      onFailure: (_, page) => page === 1 && this.fail(),
    });
    this.followed = followChosenCity(visit, () => this.startAnew());
    makeModel(this);
    visit.listen('refreshHouseCard', this.showCard);
    visit.onLogin(this.loadData);
    this.loadCorvelCoinTip();
  }

  get chooseLocation() {
    return this.followed.city;
  }

  get house(): RealHouse[] {
    return this.matches.rows;
  }

  get isRent(): boolean {
    return this.tab.tradeType === RENT;
  }

  /**
   * False after a failure, although the card is still unknown, so that the page can offer a retry
   * instead of waiting on.
   */
  get isWaitingForCard(): boolean {
    return this.card === undefined && !this.hasFailed;
  }

  chooseTab(tab: CardTab): void {
    // Choosing the open tab again does nothing, unless something failed: then it serves as a
    // retry.
    if (tab === this.tab && !this.hasFailed) return;
    this.tab = tab;
    this.startAnew();
  }

  create(): void {
    push('demandHouse', this.isRent ? { rent: true } : { fromIM: true, houseType: this.tab.houseType });
  }

  edit(): void {
    push('editHouseCard', { cityCode: this.chooseLocation?.city_code, houseType: this.tab.houseType });
  }

  remove(): Promise<void> {
    // Read before the question is asked, so that the deletion concerns the card she saw, even if a
    // reload replaces it meanwhile.
    const guid = this.card?.guid;
    return this.visit.once('delete', async () => {
      const [, confirmed] = await showModal('确定清空您的找房信息?', 2, '温馨提示', { confirmButton: '确定' });
      if (!confirmed) return;
      const [error] = await to(RealHouseService.deleteHouseCard({ guid }));
      // Without an answer it may be gone all the same.
      if (error && !(error.isUnanswered && (await this.askForCard()) === null)) {
        showFail(error.msg);
        if (error.isUnanswered) void this.loadData();
        return;
      }
      // Others are told even if she has left the page by now. The page itself starts anew only
      // while its visit lasts.
      announceCardChange({ sparesCardPage: true });
      if (!this.visit.ended) this.startAnew();
    });
  }

  closeCoinTip(): void {
    this.isShowCorvelCoinTip = false;
    markDone(coinTipMark());
  }

  followCoinTip(): void {
    this.closeCoinTip();
    push('welfareAllowance');
  }

  private showCard(tradeType: number | ''): void {
    // An empty trade type matches no tab, so the open one is reloaded with its card still showing.
    // The type of the other tab switches to that one, which clears the page first.
    const tab = CARD_TABS.find((each) => each.tradeType === tradeType);
    if (tab && tab !== this.tab) this.chooseTab(tab);
    else this.loadData();
  }

  /**
   * Clearing comes before loading, because `loadData` keeps a known card when its request fails,
   * and that card would belong to another tab or city.
   */
  private startAnew(): void {
    this.card = undefined;
    this.matches.clear();
    this.agent = [];
    this.loadData();
  }

  async loadData(): Promise<void> {
    const cityCode = this.chooseLocation?.city_code;
    if (!cityCode) return;
    this.hasFailed = false;
    // Agents still on their way were asked for the former card's region and must not arrive beside
    // the new one.
    this.visit.forget('agents');
    // Nothing comes back when a newer card request has taken over. That one then does the rest of
    // the work.
    const answer = await this.visit.latest('card', to(this.askForCard()));
    if (!answer) return;

    const [, card] = answer;
    runInAction(() => {
      if (card !== undefined) this.card = card;
      // One may have been made meanwhile, which a new card would replace.
      else this.card ??= undefined;
    });
    if (this.card === undefined) this.fail();
    // Set before the refresh, since `requestHouses` reads it. A missing card spreads to nothing,
    // which leaves the city as the only wish, and the city comes last so that no field of the card
    // can replace it.
    this.wishes = { ...this.card, cityCode };
    this.matches.refresh();
    this.loadAgent(cityCode, this.card ?? {});
  }

  private askForCard() {
    return askForCard({ houseType: this.tab.houseType, cityCode: this.chooseLocation?.city_code ?? '' });
  }

  /**
   * Card and houses can both fail in one load, but only the first failure counts, so one second
   * chance is registered. It checks `hasFailed` again because another load may have begun by then.
   */
  private fail(): void {
    if (this.hasFailed) return;
    this.hasFailed = true;
    this.visit.onSecondChance(() => this.hasFailed && this.loadData());
  }

  private requestHouses(page: PageRequest) {
    // Read from `wishes`, not from `card`, so that later pages ask the same as the first. A card
    // with a budget of 60 to 90 sends just that; one without sends 0 to 999999.
    const { cityCode, regionCode, houseRoom, minBudget, maxBudget } = this.wishes;
    return RealHouseService.loadHouseCardHouse({
      ...page,
      cityCode,
      tradeType: this.tab.tradeType,
      region: regionCode || '',
      room: houseRoom ?? '',
      minPice: minBudget || 0,
      maxPrice: maxBudget || ANY_PRICE,
    });
  }

  private async loadAgent(cityCode: string, card: HouseHuntingCard): Promise<void> {
    const request = RealHouseService.loadHouseCardAgent({ cityCode, region: card.regionCode || '' });
    // An overtaken request yields an empty pair, so neither branch below runs. After an error the
    // agents on display stay as they are.
    const [error, reply] = (await this.visit.latest('agents', to(request))) ?? [];
    if (error) log.info('The agents for the card could not be loaded', error);
    runInAction(() => {
      if (reply) this.agent = rowsOf(reply.data);
    });
  }

  private async loadCorvelCoinTip(): Promise<void> {
    const isTipDue = await isCoinTipDue(coinTipMark(), CARD_TASKS);
    runInAction(() => {
      this.isShowCorvelCoinTip = isTipDue;
    });
  }
}
