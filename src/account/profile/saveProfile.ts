import { nimStore } from '#/core/nimStore';
import type { Customer } from '#/core/records/customer';
import { type Failure, to } from '#/core/to';
import { CustomerService } from '#/services/api/CustomerService';
import { userInfo } from '#/services/userInfo';

/** Shows the change at once, sends the profile, and stores it once the server has taken it. Gives the failure, if any. */
export async function saveProfile(change: Customer): Promise<Failure | undefined> {
  const customer = { ...nimStore.currentUserInfo, ...change };
  nimStore.update({ currentUserInfo: customer });

  const { guid, avatar, sex, phone, name } = customer;
  const profile = { avatar, sex: sex === '男' ? 1 : 2, phone, name };
  const [failure] = await to(CustomerService.updateCustomerInfo(profile));
  // After a logout meanwhile there is nobody to store.
  if (!failure && nimStore.currentUserInfo.guid === guid) userInfo.updateCurrentUserInfo(nimStore.currentUserInfo);
  return failure ?? undefined;
}
