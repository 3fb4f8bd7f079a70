import type { Account } from '../accounts/accounts';
import type { Owner } from '../accounts/customerState';
import type { Brokerage } from '../brokerage';
import { Chance } from '../seed/chance';
import { companyOfCity } from '../seed/companies';
import { activityAbout, budgetLeft, envelopesOf } from './activities';
import { entryFor, ledgerOf, timesDone } from './ledger';
import { TASK, type TaskType, taskOf } from './tasks';

interface Task {
  task: TaskType;
  /** Of the home that it is about. Some tasks count everywhere. */
  cityCode?: string;
  by?: Account;
}

interface MomentsShare {
  /** The guid of an activity's house, or of a project. */
  shared: string;
  /** A customer's guid, or the WeChat name of a friend who has followed the shared link. */
  by?: string;
}

/** In coins for a task, in yuan for a share. */
interface Earning {
  least: number;
  most: number;
}

/**
 * What a deed earns now; without `by`, what it earns somebody who has not been paid for it yet. Offers, cards and pages
 * promise what this gives, and the two payments below pay nothing else.
 */
export function earningOf(brokerage: Brokerage, deed: Task | MomentsShare): Earning | undefined {
  return 'task' in deed ? coinsFor(brokerage, deed) : envelopeFor(brokerage, deed);
}

/** Tells whether it has paid. `houseId` is the customer's own house that the task was done with. */
export function reward(owner: Owner, type: TaskType, about: { cityCode?: string; houseId?: number }): boolean {
  const { brokerage, customer } = owner;
  const earning = earningOf(brokerage, { task: type, cityCode: about.cityCode, by: customer });
  if (!earning) return false;
  const entry = { ...entryFor(taskOf(type), brokerage.now()), amount: earning.most };
  ledgerOf(owner).unshift({ ...entry, houseId: about.houseId, unread: type !== TASK.signIn });
  return true;
}

/** Gives a red envelope, and tells what is in it and whose it was. */
export function giveEnvelope(brokerage: Brokerage, shared: string, payee: string) {
  const earning = earningOf(brokerage, { shared, by: payee });
  const activity = activityAbout(brokerage, shared);
  if (!earning || !activity) return undefined;
  const yuan = new Chance(shared + payee).whole(earning.least, earning.most);
  envelopesOf(brokerage).push({ activityGuid: activity.guid, shared, payee, yuan });
  return { yuan, host: activity.host };
}

function coinsFor(brokerage: Brokerage, { task: type, cityCode, by }: Task): Earning | undefined {
  const task = taskOf(type);
  const offers = companyOfCity(cityCode)?.switches;
  const isOffered = offers?.welfareSwitch && (!task.needs || offers[task.needs]);
  if (cityCode && !isOffered) return undefined;
  if (by && timesDone({ brokerage, customer: by }, task) >= task.times) return undefined;
  return { least: task.award, most: task.award };
}

function envelopeFor(brokerage: Brokerage, { shared, by }: MomentsShare): Earning | undefined {
  const activity = activityAbout(brokerage, shared);
  if (!activity || !companyOfCity(activity.cityCode)?.switches.moments) return undefined;
  if (envelopesOf(brokerage).some((paid) => paid.shared === shared && paid.payee === by)) return undefined;
  const most = Math.min(activity.maxPrice, budgetLeft(brokerage, activity));
  return most < activity.minPrice ? undefined : { least: activity.minPrice, most };
}
