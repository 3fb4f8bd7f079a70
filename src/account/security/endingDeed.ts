import { isLoggedIn } from '#/core/nimStore';
import type { Customer } from '#/core/records/customer';
import { expectLoginEnd } from '#/core/session/logout';
import { to } from '#/core/to';
import { network } from '#/platform/network';
import { CustomerService } from '#/services/api/CustomerService';

interface Outcome {
  /** What she is told when it stands. */
  explanation: string;
  /** Whether her record shows that it does, where the servers go on taking her login. */
  stands?(me: Customer): boolean;
}

/** What has not arrived when its answer is given up may still do so, but not for long. */
const MAY_ARRIVE_MS = 60_000;

let takeBack = () => {};

/**
 * Sends what ends her login: a new number, a new password, the end of the account. After a lost answer her record is asked
 * for. When the servers refuse it, or any later request, she stands on the login page and reads why.
 */
export async function sendEndingDeed(
  request: Promise<{ data?: unknown }>,
  { explanation, stands }: Outcome,
): Promise<{ data?: unknown }> {
  const [failure, reply] = await to(request);
  if (!failure) return reply;
  if (failure.isUnanswered) takeBack = expectLoginEnd(explanation);
  // A second try may be refused because of the first.
  const me = isLoggedIn() ? await herRecord() : undefined;
  if (me && stands?.(me)) return { data: me };
  throw failure;
}

/** Where the servers still know her login, nothing has ended it: whatever does so later has another reason. */
async function herRecord(): Promise<Customer | undefined> {
  const [failure, reply] = await to(CustomerService.getCustomerDetail());
  if (reply?.data) setTimeout(takeBack, MAY_ARRIVE_MS);
  else if (failure?.isUnanswered) askOnReturn();
  return reply?.data;
}

function askOnReturn(): void {
  const stop = network.onReturn(() => {
    stop();
    if (isLoggedIn()) void herRecord();
  });
}
