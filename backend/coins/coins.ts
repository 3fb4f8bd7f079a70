/*
 * Shows customers their coins and the tasks that earn them, and pays for signing in. Balances,
 * counts and statements are all worked out from the customer's ledger, while earningOf and reward
 * decide what a task pays. Guests can see the tasks and the sample awards, and get zeros for a
 * balance or unread coins.
 */
import { refuse } from '../api/envelope';
import { type CustomerCall, forAnyone, forCustomer, orForGuest } from '../api/operation';
import { rowsOf } from '../api/paging';
import { companyAsked } from '../api/scope';
import { sum } from '../lists';
import { Chance } from '../seed/chance';
import { dateText, startOfDay, timeText } from '../time';
import { earningOf, reward } from './earnings';
import { balanceOf, type Entry, ledgerOf, timesDone } from './ledger';
import { TASK, TASKS } from './tasks';

export const coinOperations = [
  forAnyone.get(
    '/auth/welfareAllowance',
    orForGuest({ balance: 0, currentDay: 0 }, (call) => ({
      balance: balanceOf(call),
      currentDay: earned(ledgerOf(call).filter((entry) => entry.at >= startOfDay(call.brokerage.now()))),
    })),
  ),

  forAnyone.get('/auth/welfareAllowance/task', (call) => {
    const { brokerage, customer } = call;
    const cityCode = companyAsked(call).city.code;
    return TASKS.flatMap((task) => {
      // Asked without a customer, so a task whose times are used up stays in the list with its
      // award and its full count.
      const earning = earningOf(brokerage, { task: task.type, cityCode });
      if (!earning) return [];
      return {
        welfareAllowanceType: task.type,
        welfareAllowanceTypeDesc: task.title,
        tip: task.tip,
        award: earning.most,
        totalCount: task.times,
        completeCount: customer ? timesDone({ brokerage, customer }, task) : 0,
      };
    });
  }),

  forCustomer.post('/auth/welfareAllowance/signIn', (call) => {
    const { city, switches } = companyAsked(call);
    if (!switches.welfareSwitch) refuse('当前城市暂未开通福利津贴');
    // A false from reward is taken to mean a second sign-in, so the missing switch has to be
    // refused before it with a message of its own.
    return reward(call, TASK.signIn, { cityCode: city.code }) || refuse('今天已经签到过了');
  }),

  forCustomer.get('/auth/welfareAllowance/completedTask', (call) => {
    const type = call.input.requiredNumber('welfareAllowanceType');
    // An entry of another task, or one without a house, becomes an empty array, which flatMap
    // drops.
    return ledgerOf(call).flatMap((entry) => (entry.task === type && entry.houseId) || []);
  }),

  forAnyone.get(
    '/auth/welfareAllowance/unreadTask',
    orForGuest(0, (call) => {
      const unread = ledgerOf(call).filter((entry) => entry.unread);
      // The entries are the ledger's own objects, so this lasts and the next request finds none.
      // They were picked out before, so the sum below still covers them.
      for (const entry of unread) entry.unread = false;
      return earned(unread);
    }),
  ),

  forCustomer.get('/auth/welfareAllowance/record', statement),

  forAnyone.get('/auth/welfareAllowance/random', (call) => {
    if (!companyAsked(call).switches.welfareSwitch) return [];
    // Seeded with the date, so the list belongs to the day and not to the request.
    const chance = new Chance(`awards of ${dateText(call.brokerage.now())}`);
    return Array.from({ length: 10 }, () => ({
      customerMobile: `${chance.pick([135, 138, 152, 159, 181, 189])}****${chance.whole(1000, 9999)}`,
      welfareAllowanceBalance: chance.pick(TASKS).award,
    }));
  }),
];

function statement(call: CustomerCall) {
  const { input } = call;
  const entries = ledgerOf(call).filter(({ at }) => {
    // 2026-03-31 becomes 20260331, the form in which the dates are asked. A missing bound leaves
    // that side open.
    const day = Number(dateText(at).replaceAll('-', ''));
    return day >= (input.number('startDate') ?? 0) && day <= (input.number('endDate') ?? Infinity);
  });
  // Only the listed rows are paged. Income and pay cover all entries between the dates, and a day
  // that is split over two pages appears on both.
  const shown = rowsOf(entries, input);
  return {
    welfareAllowanceBalance: balanceOf(call),
    income: earned(entries),
    pay: sum(entries.map(({ amount }) => Math.max(-amount, 0))),
    list: [...new Set(shown.map(({ at }) => dateText(at)))].map((date) => ({
      date,
      record: shown
        .filter(({ at }) => dateText(at) === date)
        .map(({ remark, at, amount }) => ({ remark, time: timeText(at), welfareAllowanceBalance: amount })),
    })),
  };
}

function earned(entries: Entry[]): number {
  // Spending is a negative amount and counts as 0 here: 5, -20 and 10 give 15.
  return sum(entries.map(({ amount }) => Math.max(amount, 0)));
}
