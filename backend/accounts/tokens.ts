import { createHash } from 'node:crypto';
import type { LoginResult } from '#/core/records/customer';
import { type Brokerage, lastingState, state } from '../brokerage';
import { newGuid } from '../guid';
import { DAY, MINUTE } from '../time';
import { type Account, accountsOf, customerRecord } from './accounts';

const LOGIN_LASTS = 90 * DAY;
const COUNTS_AS_ACTIVE = 10 * MINUTE;

interface Login {
  customerGuid: string;
  /** The edition whose customer logged in. A login handed to a test names none and serves in all. */
  mode?: string;
  endsAt: number;
}

/** By the hash of the token, so that the memory file logs nobody in. */
const loginsOf = lastingState('logins', (): Record<string, Login> => ({}));

/** When each customer last logged in or used a token. */
const lastSeenOf = state(() => new Map<string, number>());

/** Hands out a token, in the form in which every login operation answers. */
export function logIn(brokerage: Brokerage, account: Account, mode?: string): LoginResult {
  const accessToken = newGuid();
  lastSeenOf(brokerage).set(account.guid, brokerage.now());
  loginsOf(brokerage)[hashOf(accessToken)] = {
    customerGuid: account.guid,
    mode,
    endsAt: brokerage.now() + LOGIN_LASTS,
  };
  return [
    {
      accessToken,
      account: { guid: account.accountGuid, mobile: account.phone, appOpenId: account.wechatOpenId },
      customer: customerRecord(account),
    },
  ];
}

/** Whose token this is; nobody's when it is unknown, has ended or was given to another edition than `mode`. */
export function accountOfToken(brokerage: Brokerage, token: string, mode?: string): Account | undefined {
  const login = loginsOf(brokerage)[hashOf(token)];
  if (!login || login.endsAt <= brokerage.now()) return undefined;
  if (login.mode && mode && login.mode !== mode) return undefined;
  lastSeenOf(brokerage).set(login.customerGuid, brokerage.now());
  return accountsOf(brokerage).find((account) => account.guid === login.customerGuid);
}

export function hasLoggedInSince(brokerage: Brokerage, moment: number): boolean {
  return Object.values(loginsOf(brokerage)).some(({ endsAt }) => endsAt - LOGIN_LASTS >= moment);
}

/** How long somebody counts as using the app as this customer. A token alone does not tell: it outlasts a logout. */
export function activeUntil(brokerage: Brokerage, customerGuid: string): number {
  return (lastSeenOf(brokerage).get(customerGuid) ?? 0) + COUNTS_AS_ACTIVE;
}

/** Ends the logins of one customer, or everybody's. */
export function endLogins(brokerage: Brokerage, account?: Account) {
  const logins = loginsOf(brokerage);
  for (const [hash, login] of Object.entries(logins)) {
    if (!account || login.customerGuid === account.guid) delete logins[hash];
  }
  brokerage.emit('loginsEnded');
}

function hashOf(token: string): string {
  return createHash('sha256').update(token).digest('hex');
}
