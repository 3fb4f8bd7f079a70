/*
 * Holds what the tab knows of the customer and decides where her presses lead. Each Loader keeps
 * one answer of the server, and the getters derive from these what the screen shows, so a reload
 * is all that is needed to bring it up to date. reloadMine is the common way in: a change of city
 * or account and the refresh event all end there. Contracts are also reloaded by themselves, when
 * the tab comes to the front or the order list changes. Presses that wait for the server check
 * that the tab is still in front before they navigate.
 */
import { reaction } from 'mobx';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { isLoggedIn, nimStore } from '#/core/nimStore';
import type { AgentServiceComment } from '#/core/records/agent';
import type { DealContract } from '#/core/records/deal';
import type { GoodHouseContract, OwnerHouse } from '#/core/records/owner';
import type { RouteKey } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { showFail } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { DealContractService } from '#/services/api/DealContractService';
import { FundCustodyService } from '#/services/api/FundCustodyService';
import { OwnerService } from '#/services/api/OwnerService';
import { contractTarget, hasWatchedRiskVideo, TO_BE_SIGNED } from '#/services/contractTarget';
import { afterLogin } from '#/services/loginGuard';
import { RealName } from '#/services/realName';
import { submit } from '#/ui/form/submit';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';
import type { Entry } from './entries';

// The table's type has matched each key with its parameters already.
const open = push as (key: RouteKey, params?: object) => void;

/**
 * Trade 1 is a lease; a sale carries 2.
 */
export const isLease = (contract: DealContract) => contract.contractTrade === 1;

/**
 * Its city code, poster and agreement getters are also what serviceEntries reads, so the model can
 * be passed there as it is.
 */
export class SettingModel {
  private readonly chosen: FollowedCity;
  private readonly ownHouses: Loader<OwnerHouse[]>;
  private readonly toRate: Loader<AgentServiceComment>;
  private readonly agreements: Loader<GoodHouseContract[]>;
  private readonly contracts: Loader<DealContract[]>;
  private readonly realName: RealName;
  private readonly posters: Loader<{ welfarePosterConfig?: unknown }>;

  constructor(private readonly visit: ScreenVisit) {
    // The arrow looks reloadMine up when the city changes. At this point makeModel has not run and
    // the loaders below do not exist yet.
    this.chosen = followChosenCity(visit, () => this.reloadMine());
    // A function and not a value, so that each request carries the city chosen at that moment.
    const inCity = () => ({ cityCode: this.cityCode });
    const lazy = { lazy: true };
    this.ownHouses = new Loader(
      visit,
      () => OwnerService.getCustomerOwnerHouse2({ tradeType: 0, page: 1, itemPage: -1, status: 0, ...inCity() }),
      lazy,
    );
    this.toRate = new Loader(visit, () => AgentCustomerService.getLastSerivceCommnet(), lazy);
    this.agreements = new Loader(visit, () => OwnerService.getGoodHouseContracts(), lazy);
    this.contracts = new Loader(visit, () => DealContractService.getContractStatus(inCity()), {
      lazy: true,
      ages: 'fast',
    });
    this.realName = new RealName(visit);
    this.posters = new Loader(visit, () => OwnerService.getWelfareAllowancePosterConfig(inCity()), lazy);
    makeModel(this);
    // reloadMine is handed over bare here and below, and it uses `this`, so these lines have to
    // follow makeModel.
    visit.listen('refreshEmit', this.reloadMine);
    // Whoever has logged her in, and whoever she is now.
    visit.onEnd(reaction(() => nimStore.currentUserInfo.accountGuid, this.reloadMine));
    // She may have signed one on whichever screen, or outside the app, and one may have lapsed.
    visit.onFront(() => this.contract.length > 0 && this.contracts.reload());
    // A change in the orders can touch the contracts, but none of the other parts.
    visit.listen('refreshOrderList', this.contracts.reload);
  }

  /** The contracts that wait for the customer's signature. */
  get contract(): DealContract[] {
    return rowsOf(this.contracts.value).filter(({ signStatusDesc }) => signStatusDesc === TO_BE_SIGNED);
  }

  get isRealName(): boolean {
    // The phone from the real-name check is the sign: once it is loaded, the customer counts as
    // verified.
    return Boolean(this.realName.phone);
  }

  /** Whether the chosen city pays for the friends whom she invites. */
  get showWelfareAllowance(): boolean {
    // An empty configuration object still counts as true; only a missing one hides the entry.
    return Boolean(this.posters.value?.welfarePosterConfig);
  }

  get isOwner(): boolean {
    // With null for an answer there are no rows, and the customer is no owner.
    return rowsOf(this.ownHouses.value).length > 0;
  }

  /** The latest service of an agent that may still be rated. */
  get agentSerivceCommnet(): AgentServiceComment | undefined {
    // The server may answer with an object that has no guid, which means there is nothing to rate.
    return this.toRate.value?.guid ? this.toRate.value : undefined;
  }

  get isShowGoodAgree(): boolean {
    return rowsOf(this.agreements.value).length > 0;
  }

  get cityCode(): string | undefined {
    return this.chosen.city?.city_code;
  }

  /**
   * For a guest only the posters are asked for, as the other parts belong to a customer. Nothing
   * is awaited, so each part takes its answer whenever it comes, and one that fails does not hold
   * up the rest.
   */
  reloadMine(): void {
    const ofCustomer = [this.ownHouses, this.toRate, this.agreements, this.contracts];
    for (const part of isLoggedIn() ? [...ofCustomer, this.posters] : [this.posters]) part.reload();
    if (isLoggedIn()) this.realName.load();
  }

  /** To a guest the same card says 登陆/注册, and does no more than that. */
  openProfile(): void {
    push(isLoggedIn() ? 'customerView' : 'otherMobileLogin');
  }

  openEntry({ key, params }: Entry): void {
    afterLogin(() => open(key, params));
  }

  /** The entries of a grid also hand their text to the screen, as its `title`. */
  openGridEntry({ key, params, text }: Entry): void {
    // The title is spread last and would win over one in `params`. The entry 关注房源 thus opens with
    // { tradeType: 2, title: '关注房源' }.
    afterLogin(() => open(key, { ...params, title: text }));
  }

  /**
   * Asks for the status again, because the row on the screen may be out of date, and lets
   * contractTarget choose from the new status, the watched risk video and the row. A target
   * without a route, or none at all, leaves the customer where she is.
   */
  async openContract(row: DealContract): Promise<void> {
    await this.visit.once('contract', async () => {
      const reply = await submit('加载中...', DealContractService.getContractStatusByGuid(row.guid));
      if (!reply) return;
      const { signStatusDesc, contractUrl } = reply.data ?? {};
      const isWatched = Boolean(await hasWatchedRiskVideo(row));
      const target = contractTarget({ signStatusDesc, contractUrl }, isWatched, { contract: row });
      // Two waits lie behind this line, and she may have gone to another screen meanwhile, which a
      // push would cover.
      if (this.visit.isFront && target && 'route' in target) push(target.route, target.params);
    });
  }

  async openFundCustody(): Promise<void> {
    // Read once, so that the request and the list that opens use the same number.
    const mobile = nimStore.currentUserInfo.phone;
    await this.visit.once('fundCustody', async () => {
      // A failure is told even if she has left the tab, but navigation happens only while it is in
      // front. A count of 2 opens the list; 0 or no data opens the poster.
      const [failure, reply] = await to(FundCustodyService.GetFundList({ mobile }));
      if (failure) showFail(failure.msg);
      else if (!this.visit.isFront) return;
      else if (reply.data?.Count) push('priceList', { mobile });
      else push('pricePoster');
    });
  }
}
