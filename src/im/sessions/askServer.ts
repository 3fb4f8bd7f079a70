import { nimStore } from '#/core/nimStore';
import { type Failure, to } from '#/core/to';
import type { IMSDK } from '../client/IMSDK';
import { imStore } from '../imStore';

/** The customer's messaging account; empty for a guest. */
export function myAccountGuid(): string {
  return nimStore.currentUserInfo.accountGuid ?? '';
}

/** Makes a request. Gives nothing without a client, when it fails, and when the customer has logged out meanwhile. */
export async function askServer<Answer>(
  request: (client: IMSDK) => Promise<Answer>,
  onFailure?: (failure: Failure) => void,
): Promise<Answer | undefined> {
  if (!imStore.imObject) return undefined;
  const isSameCustomer = imStore.watchCustomer();
  const [failure, answer] = await to(request(imStore.imObject));
  if (!isSameCustomer()) return undefined;
  if (failure) onFailure?.(failure);
  return answer;
}
