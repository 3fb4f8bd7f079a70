/*
 * Decides which offers lie over the home tab. The two loaders ask the server and set a flag or an
 * amount, the getters combine these with the store, and the close methods reset them. Failed
 * requests are logged and leave everything as it was.
 */
import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { getItem, setItem } from '#/core/storedItems';
import { to } from '#/core/to';
import { CustomerService } from '#/services/api/CustomerService';
import { OwnerService } from '#/services/api/OwnerService';

/** What floats and pops up over the home tab: red envelope, coin invitation, promotion code, earned allowance. */
export class HomeOffers {
  isShowRedEnvelope = true;
  isShowPromotionCode = false;
  /** The amount to announce; 0 for none. */
  welfareAllowanceCount = 0;

  constructor() {
    makeModel(this);
  }

  /**
   * Computed from the store alone, so there is no close method for it here.
   */
  get isShowCoinInvitation(): boolean {
    return nimStore.corvelCoinType === 1 && Boolean(nimStore.companyConfig.welfareSwitch);
  }

  /**
   * The red envelope is left out: it does not count as a pop-up.
   */
  get hasPopUp(): boolean {
    return this.isShowCoinInvitation || this.isShowPromotionCode || this.welfareAllowanceCount !== 0;
  }

  /** A new customer is asked for a friend's code once on each installation. */
  async loadAgentPromoCode(): Promise<void> {
    if (!nimStore.companyConfig.welfareSwitch) return;
    // If the mark cannot be read, nothing is offered, as she may have been asked before.
    const [readError, wasOffered] = await to(getItem(Constants.PROMO_CODE));
    if (readError || wasOffered) return;

    const [error, reply] = await to(CustomerService.getAgentPromoCode());
    if (error) return log.info('The promotion code could not be checked', error);
    if (reply.data?.registryTimeout || reply.data?.bindPromoCode) return;
    runInAction(() => {
      this.isShowPromotionCode = true;
    });
    // The mark is stored once the offer is up. A failed check or a customer who does not qualify
    // leaves none, so the server is asked again next time.
    setItem(Constants.PROMO_CODE, 'true');
  }

  async loadCurrentWelfareAllowance(): Promise<void> {
    const [error, reply] = await to(OwnerService.getCurrentWelfareAllowance());
    if (error) return log.info('The earned allowance could not be loaded', error);
    runInAction(() => {
      if (reply.data) this.welfareAllowanceCount = reply.data;
    });
  }

  closeRedEnvelope(): void {
    this.isShowRedEnvelope = false;
  }

  openRedEnvelope(): void {
    // The parameters come from the first activity in the store; without one, index is passed
    // alone.
    push('activityHouse', { ...nimStore.appConfig?.[0]?.params, index: 0 });
  }

  closePromotionCode(): void {
    this.isShowPromotionCode = false;
  }

  closeWelfareAllowance(): void {
    this.welfareAllowanceCount = 0;
  }
}
