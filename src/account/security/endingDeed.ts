import type { Customer } from '#/core/records/customer';
import { expectLoginEnd } from '#/core/session/logout';
import { to } from '#/core/to';
import { CustomerService } from '#/services/api/CustomerService';

interface Outcome {
  /** What she is told when it stands. */
  explanation: string;
  /** Whether her record shows that it does, where the servers go on taking her login. */
  stands?(me: Customer): boolean;
}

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
  if (failure.isUnanswered) expectLoginEnd(explanation);
  // A second try may be refused because of the first.
  const [, me] = Number(failure.code) === 401 ? [] : await to(CustomerService.getCustomerDetail());
  if (me?.data && stands?.(me.data)) return me;
  throw failure;
}
