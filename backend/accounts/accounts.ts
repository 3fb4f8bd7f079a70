/*
 * Keeps the brokerage's customer accounts: looks them up by mobile number, opens new ones, checks
 * passwords and shapes the record that the app receives. The accounts live in one list per
 * brokerage, which begins with two demo customers, and callers get the stored objects themselves,
 * so assigning to a field changes the account. Nothing here checks for duplicates, so a caller
 * looks a number up before it opens an account.
 */
import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import { type Brokerage, lastingState } from '../brokerage';
import { FIRST_CUSTOMER_FACE, face } from '../files/addresses';
import { newGuid } from '../guid';
import { DEMO_CUSTOMER, OTHER_CUSTOMER } from '../seed/customers';
import { DAY } from '../time';

/** A customer as the brokerage keeps them. */
export interface Account {
  guid: string;
  /** The customer's address in messaging. */
  accountGuid: string;
  phone: string;
  name: string;
  sex: '男' | '女';
  avatar?: string;
  /** Salt and hash; nothing for a customer who has only ever logged in by code. */
  password?: string;
  wechatOpenId?: string;
  cityCode?: string;
  registeredAt: number;
}

export const accountsOf = lastingState('accounts', (brokerage): Account[] =>
  [DEMO_CUSTOMER, OTHER_CUSTOMER].map(({ password, ...customer }) => ({
    ...customer,
    avatar: face(FIRST_CUSTOMER_FACE, customer.sex === '女' ? 'female' : 'male'),
    password: hashPassword(password),
    registeredAt: brokerage.now() - 365 * DAY,
  })),
);

export function accountOfMobile(brokerage: Brokerage, mobile: string): Account | undefined {
  return accountsOf(brokerage).find((account) => account.phone === mobile);
}

/**
 * The placeholder name ends in the number's last four digits: 13712345678 becomes 用户5678. No
 * password is set, so until one is, only a code or WeChat logs this customer in.
 */
export function openAccount(brokerage: Brokerage, mobile: string): Account {
  const account: Account = {
    guid: newGuid(),
    accountGuid: newGuid(),
    phone: mobile,
    name: `用户${mobile.slice(-4)}`,
    sex: '男',
    registeredAt: brokerage.now(),
  };
  accountsOf(brokerage).push(account);
  return account;
}

/** The customer as the app reads them. */
export function customerRecord({ guid, accountGuid, phone, name, sex, avatar }: Account) {
  const invitedCode = invitedCodeOf({ guid });
  return {
    guid,
    accountGuid,
    phone,
    name,
    showName: name,
    nickName: name,
    sex,
    avatar,
    showAvatar: avatar,
    invitedCode,
  };
}

/** The customer's promotion code. It has eight digits, an agent's six. */
export function invitedCodeOf({ guid }: { guid: string }): string {
  // Derived from the guid, so it needs no storing and stays the same. The remainder lies between 0
  // and 89,999,999, which puts the sum between 10,000,000 and 99,999,999.
  return String(10_000_000 + (Number.parseInt(guid.slice(0, 10), 16) % 90_000_000));
}

export function hashPassword(password: string, salt = randomBytes(8).toString('hex')): string {
  return `${salt}:${scryptSync(password, salt, 32, { N: 2048 }).toString('hex')}`;
}

export function hasPassword({ password: stored }: Account, password: string): boolean {
  if (!stored) return false;
  // timingSafeEqual throws on unequal lengths. Both sides come from hashPassword, with the same
  // salt and a fixed key length, so they are equally long.
  return timingSafeEqual(Buffer.from(stored), Buffer.from(hashPassword(password, stored.split(':')[0])));
}
