/*
 * Writes the customer, the account and related state into `nimStore`, and puts the first two into
 * `storage` as well. The numbers in `customerStatis` change in two ways: `updateCustomerStatis`
 * replaces them all from a reply of `CustomerService`, and the small count actions add to whatever
 * is there. Marks in `appExtention` are set by key and taken down again by whoever reads them
 * through `takeAppExtention`.
 */
import { initCorvelCoinType } from '#/core/coinReminder';
import { type AppExtentionKey, type CustomerStatis, nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { ServiceCommitmentItem } from '#/core/records/city';
import type { Customer, CustomerAccount } from '#/core/records/customer';
import { storage } from '#/core/storage';
import { to } from '#/core/to';
import { CustomerService } from './api/CustomerService';

/** The actions by which the app changes `nimStore` and the saved customer. */
export const userInfo = {
  updateCurrentUserInfo(customer: Customer): void {
    storage.save({ key: 'customer', data: customer, expires: null });
    nimStore.update({ currentUserInfo: customer, resetLogin: false });
  },

  updateCurrentAccount(account: CustomerAccount): void {
    storage.save({ key: 'account', data: account, expires: null });
    nimStore.update({ account });
  },

  setRecommedAgent(agent?: Agent | null): void {
    // A missing agent is stored as null, so undefined never gets in.
    nimStore.update({ recommendAgentInfo: agent ?? null });
  },

  /** A failed call leaves the old numbers, and so does an answer that comes after its customer has gone. */
  async updateCustomerStatis(): Promise<void> {
    // Noted before the wait, because another customer may have logged in by the time the reply
    // comes.
    const { accountGuid } = nimStore.currentUserInfo;
    const [, reply] = await to(CustomerService.getCustomerStatis());
    if (!reply || nimStore.currentUserInfo.accountGuid !== accountGuid) return;

    const counts = reply.data ?? {};
    // The names shift here: with `sellHouseCount` 3 and `rentHouseCount` 2 in the reply,
    // `viewCount` becomes 5, while the stored `sellHouseCount` comes from `sellAttentionCount`. A
    // number the reply lacks counts as 0.
    nimStore.update({
      customerStatis: {
        viewCount: (counts.sellHouseCount ?? 0) + (counts.rentHouseCount ?? 0),
        entrustCount: counts.entrustCount ?? 0,
        sellHouseCount: counts.sellAttentionCount ?? 0,
        rentHouseCount: counts.rentAttentionCount ?? 0,
        agentCount: counts.agentAttentionCount ?? 0,
      },
    });
  },

  updateCustomerAgentCount: (delta: number) => addTo('agentCount', delta),
  updateCustomerViewCount: (delta: number) => addTo('viewCount', delta),
  updateCustomerEntrustCount: (delta: number) => addTo('entrustCount', delta),
  updateCustomerSellHouseCount: (delta: number) => addTo('sellHouseCount', delta),
  updateCustomerRentHouseCount: (delta: number) => addTo('rentHouseCount', delta),

  updateAppExtention(key: AppExtentionKey, value: boolean): void {
    nimStore.update({ appExtention: { ...nimStore.appExtention, [key]: value } });
  },

  /** Whether the mark is set. It means one time: whoever follows it takes it down. */
  takeAppExtention(key: AppExtentionKey): boolean {
    const isSet = Boolean(nimStore.appExtention[key]);
    if (isSet) userInfo.updateAppExtention(key, false);
    return isSet;
  },

  removeAppExtention(): void {
    // The keys stay and turn false, which `takeAppExtention` reads just like a missing one.
    const cleared = Object.keys(nimStore.appExtention ?? {}).map((key) => [key, false]);
    nimStore.update({ appExtention: Object.fromEntries(cleared) });
  },

  updateServiceCommitmentConfig(isLoaded: boolean, data: ServiceCommitmentItem[]): void {
    nimStore.update({ serviceCommitmentConfig: { isLoaded, data } });
  },

  initCompanyConfig: nimStore.initCompanyConfig,
  initCorvelCoinType,
  updateNimStore: nimStore.update,
};

/**
 * Adds to the number held now, so a `delta` of -1 takes 3 to 2. The other counts are copied along.
 */
function addTo(count: keyof CustomerStatis, delta: number): void {
  const { customerStatis } = nimStore;
  nimStore.update({ customerStatis: { ...customerStatis, [count]: customerStatis[count] + delta } });
}
