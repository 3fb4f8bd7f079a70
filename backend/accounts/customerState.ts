import type { CustomerCall } from '../api/operation';
import { lastingState } from '../brokerage';

/** One customer of one brokerage. Every call behind a login is one. */
export type Owner = Pick<CustomerCall, 'brokerage' | 'customer'>;

const filesOf = lastingState('customers', (): Record<string, Record<string, object>> => ({}));

/**
 * Declares something that is kept for each customer, as plain JSON, and outlives a restart with their login:
 *
 *     const followsOf = customerState('follows', (): string[] => []);
 *     followsOf(call).push(guid);
 */
export function customerState<T extends object>(name: string, seed: (owner: Owner) => T): (owner: Owner) => T {
  return (owner) => {
    const files = filesOf(owner.brokerage);
    files[owner.customer.guid] ??= {};
    const file = files[owner.customer.guid] as Record<string, T>;
    file[name] ??= seed(owner);
    return file[name];
  };
}

export function forgetCustomer({ brokerage, customer }: Owner) {
  delete filesOf(brokerage)[customer.guid];
}
