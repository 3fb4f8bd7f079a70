import type { Account } from '../accounts/accounts';
import type { Brokerage } from '../brokerage';
import { Refusal } from './envelope';
import type { Input } from './input';

export interface Call {
  brokerage: Brokerage;
  input: Input;
  /** The `USER-MODE` of the edition that asks. */
  mode: string;
  /** Who asks; nobody for a guest. */
  customer?: Account;
}

export interface CustomerCall extends Call {
  customer: Account;
}

export interface Operation {
  method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  /** Below `/api`; `:name` stands for a value, which the answer reads from its input. */
  path: string;
  /** Gives the `data` of the envelope, or throws a refusal. */
  answer(call: Call): unknown;
}

/** Operations that guests may call too. */
export const forAnyone = operationsFor((call) => call);

/** Operations behind a login. A guest gets HTTP 401, upon which the app shows its login page. */
export const forCustomer = operationsFor((call): CustomerCall => {
  if (!call.customer) throw new Refusal('请先登录', 401, 401);
  return { ...call, customer: call.customer };
});

/** For what a page asks of everybody but only a customer has: a guest gets `guestsAnswer` and stays on the page. */
export function orForGuest(guestsAnswer: unknown, answer: (call: CustomerCall) => unknown) {
  return (call: Call) => (call.customer ? answer({ ...call, customer: call.customer }) : guestsAnswer);
}

function operationsFor<Admitted>(admit: (call: Call) => Admitted) {
  const declare =
    (method: Operation['method']) =>
    (path: string, answer: (call: Admitted) => unknown): Operation => ({
      method,
      path,
      answer: (call) => answer(admit(call)),
    });
  return { get: declare('GET'), post: declare('POST'), put: declare('PUT'), delete: declare('DELETE') };
}
