import { nimStore } from './nimStore';
import { isDue, markDone, marks } from './onceADay';

const DELAY_MS = 30_000;

let dismissals = 0;

/** Lets the home tab's coin reminder fall due in half a minute, unless it has been dismissed today. */
export async function initCorvelCoinType(): Promise<void> {
  const dismissalsBefore = dismissals;
  if (!(await isDue(marks.coinReminder()))) {
    nimStore.update({ corvelCoinType: 0 });
    return;
  }
  setTimeout(() => {
    if (dismissals === dismissalsBefore) nimStore.update({ corvelCoinType: 1 });
  }, DELAY_MS);
}

/** Ends a reminder that is due for the rest of the day: the customer has closed it or gone to another screen. */
export function dismissCoinReminder(): void {
  if (nimStore.corvelCoinType !== 1) return;
  dismissals += 1;
  nimStore.update({ corvelCoinType: 0 });
  markDone(marks.coinReminder());
}
