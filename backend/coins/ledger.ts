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
  return isDemo(customer) ? demoLedger(startOfDay(brokerage.now())) : [];
});

export function balanceOf(owner: Owner): number {
  return sum(ledgerOf(owner).map((entry) => entry.amount));
}

export function timesDone(owner: Owner, task: Task): number {
  const since = task.daily ? startOfDay(owner.brokerage.now()) : 0;
  return ledgerOf(owner).filter((entry) => entry.task === task.type && entry.at >= since).length;
}

/** Takes the coins, or refuses when the customer has too few. */
export function spend(owner: Owner, amount: number, remark: string): void {
  if (amount > balanceOf(owner)) refuse('福利津贴余额不足');
  ledgerOf(owner).unshift({ at: owner.brokerage.now(), amount: -amount, remark });
}

/** Forty days of signing in and sharing. Before them she passed the real-name check and spent its award. */
function demoLedger(today: number): Entry[] {
  const earnedOn = (daysAgo: number, ...types: TaskType[]) => {
    const morning = today - daysAgo * DAY + 8 * HOUR + ((daysAgo * 7919) % 3600) * 1000;
    const tasks = TASKS.filter(({ type }) => types.includes(type));
    return tasks.map((task, turn) => entryFor(task, morning + turn * 4.3 * HOUR)).reverse();
  };
  const habits = Array.from({ length: 40 }, (_, i) =>
    i % 2 ? earnedOn(i + 1, TASK.signIn) : earnedOn(i + 1, TASK.signIn, TASK.shareHouse),
  );
  const dayOnTop = { at: today - 41 * DAY + 10.4 * HOUR, amount: -100, remark: '房源置顶1天' };
  return [...habits.flat(), dayOnTop, ...earnedOn(42, TASK.realName)];
}

export function entryFor({ type, title, award }: Task, at: number): Entry {
  return { at, amount: award, remark: title, task: type };
}
