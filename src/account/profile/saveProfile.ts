import { nimStore } from '#/core/nimStore';
import type { Customer } from '#/core/records/customer';
import { to } from '#/core/to';
import { CustomerService } from '#/services/api/CustomerService';
import { userInfo } from '#/services/userInfo';

type Change = Pick<Customer, 'name' | 'sex' | 'showAvatar'>;

let lastSave: Promise<unknown> = Promise.resolve();

/**
 * Changes her profile on the server, and here once it stands there; rejects when it does not. The whole profile goes out
 * each time, so a save waits for the one before: else it would bring back what that has changed.
 */
export function saveProfile(change: Change): Promise<void> {
  const { guid } = nimStore.currentUserInfo;
  const isHers = () => nimStore.currentUserInfo.guid === guid;
  const saving = lastSave.then(async () => {
    if (isHers()) await send(change);
    if (isHers()) userInfo.updateCurrentUserInfo({ ...nimStore.currentUserInfo, ...withTwins(change) });
  });
  lastSave = to(saving);
  return saving;
}

async function send(change: Change): Promise<void> {
  const { name, sex, phone, showAvatar, avatar } = { ...nimStore.currentUserInfo, ...change };
  const profile = { avatar: showAvatar || avatar, sex: sex === '男' ? 1 : 2, phone, name };
  const [failure] = await to(CustomerService.updateCustomerInfo(profile));
  if (failure && !(failure.isUnanswered && (await stands(change)))) throw failure;
}

async function stands(change: Change): Promise<boolean> {
  const [, me] = await to(CustomerService.getCustomerDetail());
  return Object.entries(change).every(([field, value]) => me?.data?.[field as keyof Change] === value);
}

/** Her record holds name and picture twice: as she has given them, and as they are shown. */
function withTwins({ name, showAvatar, ...change }: Change): Customer {
  return {
    ...change,
    ...(name !== undefined && { name, showName: name }),
    ...(showAvatar !== undefined && { avatar: showAvatar, showAvatar }),
  };
}
