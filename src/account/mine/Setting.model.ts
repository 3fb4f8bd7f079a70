import { runInAction } from 'mobx';
import { emit } from '#/core/events';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { pop, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { AgentServiceComment } from '#/core/records/agent';
import type { DealContract } from '#/core/records/deal';
import type { RouteKey } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { type Pair, to } from '#/core/to';
import { showFail } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { DealContractService } from '#/services/api/DealContractService';
import { FundCustodyService } from '#/services/api/FundCustodyService';
import { OwnerService } from '#/services/api/OwnerService';
import { contractTarget, hasWatchedRiskVideo, TO_BE_SIGNED } from '#/services/contractTarget';
import { isLoggedIn, isLogin } from '#/services/loginGuard';
import { askRealNamePhone } from '#/services/realName';
import { submit } from '#/ui/form/submit';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';
import type { Entry } from './entries';

// The table's type has matched each key with its parameters already.
const open = push as (key: RouteKey, params?: object) => void;

export const isLease = (contract: DealContract) => contract.contractTrade === 1;

export class SettingModel {
  /** The contracts that wait for the customer's signature. */
  contract: DealContract[] = [];
  isOwner = false;
  /** The latest service of an agent that may still be rated. */
  agentSerivceCommnet: AgentServiceComment | undefined = undefined;
  showWelfareAllowance = false;
  isShowGoodAgree = false;
  isRealName = false;
  private readonly chosen: FollowedCity;

  constructor(private readonly visit: ScreenVisit) {
    this.chosen = followChosenCity(visit, () => this.reloadMine());
    makeModel(this);
    visit.listen('refreshEmit', this.reloadMine);
    visit.listen('contractSigned', this.loadSigningContracts);
  }

  get cityCode(): string | undefined {
    return this.chosen.city?.city_code;
  }

  /** Only the brokerage itself holds money in custody, not its partners in other cities. */
  get hasFundCustody(): boolean {
    const { companyGuid, cityCode } = nimStore.cityCompany;
    return companyGuid === Constants.HEADER_COMPANY_GUID && !!cityCode && String(cityCode) === String(this.cityCode);
  }

  reloadMine(): void {
    if (isLoggedIn()) {
      this.loadOwnerHouses();
      this.loadServiceToRate();
      this.loadGoodHouseAgreements();
      this.loadSigningContracts();
      this.loadRealName();
    }
    this.loadWelfarePoster();
  }

  /** Runs the action now, or after a login, upon which the tab also loads again. */
  openGuarded(action?: () => unknown): void {
    const resume = () => {
      emit('refreshEmit');
      pop();
      action?.();
    };
    if (isLogin(resume)) action?.();
  }

  openProfile(): void {
    this.openGuarded(isLoggedIn() ? () => push('customerView') : undefined);
  }

  openEntry({ key, params }: Entry): void {
    this.openGuarded(() => open(key, params));
  }

  /** The entries of a grid also hand their text to the screen, as its `title`. */
  openGridEntry({ key, params, text }: Entry): void {
    this.openGuarded(() => open(key, { ...params, title: text }));
  }

  async openContract(row: DealContract): Promise<void> {
    await this.visit.once('contract', async () => {
      const reply = await submit('加载中...', DealContractService.getContractStatusByGuid(row.guid));
      if (!reply) return;
      const { signStatusDesc, contractUrl } = reply.data ?? {};
      const isWatched = Boolean(await hasWatchedRiskVideo(row.guid));
      const target = contractTarget({ signStatusDesc, contractUrl }, isWatched, { contract: row });
      if (this.visit.isFront && target && 'route' in target) push(target.route, target.params);
    });
  }

  async openFundCustody(): Promise<void> {
    const mobile = nimStore.currentUserInfo.phone;
    await this.visit.once('fundCustody', async () => {
      const [failure, reply] = await FundCustodyService.GetFundList({ mobile });
      if (failure) showFail(failure.msg);
      else if (!this.visit.isFront) return;
      else if (reply.data?.Count) push('priceList', { mobile });
      else push('pricePoster');
    });
  }

  private loadOwnerHouses(): void {
    const query = { tradeType: 0, page: 1, itemPage: -1, status: 0, cityCode: this.cityCode };
    load(to(OwnerService.getCustomerOwnerHouse2(query)), (houses) => {
      this.isOwner = rowsOf(houses).length > 0;
    });
  }

  private loadServiceToRate(): void {
    load(to(AgentCustomerService.getLastSerivceCommnet()), (service) => {
      this.agentSerivceCommnet = service?.guid ? service : undefined;
    });
  }

  private loadGoodHouseAgreements(): void {
    load(OwnerService.getGoodHouseContracts(), (agreements) => {
      this.isShowGoodAgree = rowsOf(agreements).length > 0;
    });
  }

  private loadSigningContracts(): void {
    load(to(DealContractService.getContractStatus({ cityCode: this.cityCode })), (contracts) => {
      this.contract = rowsOf(contracts).filter(({ signStatusDesc }) => signStatusDesc === TO_BE_SIGNED);
    });
  }

  private loadRealName(): void {
    load(askRealNamePhone(this.visit), (verified) => {
      if (verified) this.isRealName = Boolean(verified.mobile);
    });
  }

  /** Once shown, the entry stays, also in a city without posters. */
  private loadWelfarePoster(): void {
    load(to(OwnerService.getWelfareAllowancePosterConfig({ cityCode: this.cityCode })), (config) => {
      if (config?.welfarePosterConfig) this.showWelfareAllowance = true;
    });
  }
}

/** A load of the tab never shows its failure: what it would have written stays as it is. */
async function load<Data>(answer: Promise<Pair<{ data?: Data }>>, take: (data: Data | undefined) => void) {
  const [failure, reply] = await answer;
  if (failure) log.warn('A part of the personal centre could not be loaded', failure);
  else runInAction(() => take(reply.data));
}
