import type { Customer, CustomerAccount } from '../records/customer';
import { LOGIN_KEYS, storage } from '../storage';

/** The saved login. Each read rejects when nothing is saved. */
export const SessionStorage = {
  getAccessToken: () => storage.load<string>({ key: 'token' }),
  getCustomer: () => storage.load<Customer>({ key: 'customer' }),
  getAccount: () => storage.load<CustomerAccount>({ key: 'account' }),

  async clearInfo(): Promise<void> {
    for (const key of LOGIN_KEYS) await storage.remove({ key });
  },
};
