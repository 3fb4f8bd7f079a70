import { runInAction } from 'mobx';
import { emit } from '#/core/events';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { pop, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { AgentServiceComment } from '#/core/records/agent';
import type { DealContract } from '#/core/records/deal';
import type { RouteKey } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { getItem } from '#/core/storedItems';
import { type Pair, to } from '#/core/to';
import { showFail } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { DealContractService } from '#/services/api/DealContractService';
import { FundCustodyService } from '#/services/api/FundCustodyService';
import { OwnerService } from '#/services/api/OwnerService';
import { isLoggedIn, isLogin } from '#/services/loginGuard';
import { askRealNamePhone } from '#/services/realName';
import { submit } from '#/ui/form/submit';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';
import type { Entry } from './entries';

const TO_BE_SIGNED = '已发起签约';
const SIGNED = '已签';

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
    const { guid, contractId, contractTrade, signUrl } = row;
    await this.visit.once('contract', async () => {
      const reply = await submit('加载中...', DealContractService.getContractStatusByGuid(guid));
      if (!reply) return;
      const { signStatusDesc, contractUrl } = reply.data ?? {};
      const maySign = isLease(row) || (await hasSeenRiskVideo(row));
      if (!this.visit.isFront) return;

      if (signStatusDesc === SIGNED) push('agreementDetail', { contractUrl, contractId, guid, contractTrade });
      else if (signStatusDesc !== TO_BE_SIGNED) return;
      else if (maySign) push('agreementDetail', { signUrl, contractId, guid, contractTrade });
      else push('dealSchedule', { guid, chooesTabIndex: 2 });
    });
  }

  async openFundCustody(): Promise<void> {
    const mobile = nimStore.currentUserInfo.phone;
    await this.visit.once('fundCustody', async () => {
      const [failure, reply] = await FundCustodyService.GetFundList({ mobile });
      if (failure) showFail(failure);
      else if (!this.visit.isFront) return;
      else if (reply.data?.Count) push('priceList', { mobile });
      else push('pricePoster');
    });
  }

  private loadOwnerHouses(): void {
    const query = { tradeType: 0, page: 1, itemPage: -1, status: 0, cityCode: this.cityCode };
    load(to(OwnerService.getCustomerOwnerHouse2(query)), (houses) => {
      this.isOwner = Boolean(houses?.length);
    });
  }

  private loadServiceToRate(): void {
    load(to(AgentCustomerService.getLastSerivceCommnet()), (service) => {
      this.agentSerivceCommnet = service?.guid ? service : undefined;
    });
  }

  private loadGoodHouseAgreements(): void {
    load(OwnerService.getGoodHouseContracts(), (agreements) => {
      this.isShowGoodAgree = Boolean(agreements?.length);
    });
  }

  private loadSigningContracts(): void {
    load(to(DealContractService.getContractStatus({ cityCode: this.cityCode })), (contracts) => {
      this.contract = (contracts ?? []).filter(({ signStatusDesc }) => signStatusDesc === TO_BE_SIGNED);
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

/** Before a sale is signed, the customer must have watched the warning about its risks. */
async function hasSeenRiskVideo({ guid }: DealContract): Promise<boolean> {
  const [, seen] = await to(getItem(Constants.IS_SEE_RISK_VIDEO + guid));
  return Boolean(seen);
}
