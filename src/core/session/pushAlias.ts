import { push } from '#/platform/push';
import { to } from '../to';
import { SessionStorage } from './SessionStorage';

const AT_LOGIN = 6;
const AT_LOGOUT = 7;

/** From now on this phone gets the notifications of that customer. */
export function setPushAlias(accountGuid: string | undefined): void {
  if (accountGuid) push.setAlias({ sequence: AT_LOGIN, alias: accountGuid });
}

/** Ends the customer's notifications on this phone. It reads the saved customer: start it before that is removed. */
export async function clearJpushAlias(): Promise<void> {
  const [, customer] = await to(SessionStorage.getCustomer());
  if (customer?.accountGuid) push.deleteAlias({ sequence: AT_LOGOUT, alias: customer.accountGuid });
  // An alias that is not known cannot be deleted, only replaced by one that nobody sends to.
  else push.setAlias({ sequence: AT_LOGOUT, alias: String(Math.floor(Math.random() * 100_000)) });
}
