import { customerState, type Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { sum } from '../lists';
import { isDemo } from '../seed/customers';
import { DAY, HOUR, startOfDay } from '../time';
import { TASK, TASKS, type Task, type TaskType } from './tasks';

export interface Entry {
  at: number;
  /** Negative when spent. */
  amount: number;
  remark: string;
  task?: TaskType;
  /** The customer's own house that it was earned with. */
  houseId?: number;
  /** Not yet announced on the home tab. */
  unread?: boolean;
}

/** The latest first. */
export const ledgerOf = customerState('coins', ({ brokerage, customer }): Entry[] => {
  if (!isDemo(customer)) return [];
  return Array.from({ length: 40 }, (_, i) => {
    const morning = startOfDay(brokerage.now()) - (i + 1) * DAY + 8 * HOUR + ((i * 7919) % 3600) * 1000;
    const earned = TASKS.filter(({ type }) => type === TASK.signIn || (type === TASK.shareHouse && i % 2 === 0));
    return earned.map((task, turn) => entryFor(task, morning + turn * 4.3 * HOUR)).reverse();
  }).flat();
});

export function balanceOf(owner: Owner): number {
  return sum(ledgerOf(owner).map((entry) => entry.amount));
}

export function timesDone(owner: Owner, task: Task): number {
  const since = task.daily ? startOfDay(owner.brokerage.now()) : 0;
  return ledgerOf(owner).filter((entry) => entry.task === task.type && entry.at >= since).length;
}

/** Pays for a task unless it has paid as often as it may, and tells whether it did. */
export function reward(owner: Owner, type: TaskType, houseId?: number): boolean {
  const task = TASKS.find((task) => task.type === type);
  if (!task || timesDone(owner, task) >= task.times) return false;
  ledgerOf(owner).unshift({ ...entryFor(task, owner.brokerage.now()), houseId, unread: type !== TASK.signIn });
  return true;
}

/** Takes the coins, or refuses when the customer has too few. */
export function spend(owner: Owner, amount: number, remark: string): void {
  if (amount > balanceOf(owner)) refuse('福利津贴余额不足');
  ledgerOf(owner).unshift({ at: owner.brokerage.now(), amount: -amount, remark });
}

function entryFor({ type, title, award }: Task, at: number): Entry {
  return { at, amount: award, remark: title, task: type };
}
