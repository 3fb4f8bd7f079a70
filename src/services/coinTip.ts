import { isOpen } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { type DailyMark, isDue } from '#/core/onceADay';
import { isTaskOpen } from '#/core/records/rewards';
import { rowsOf } from '#/core/rows';
import { to } from '#/core/to';
import { OwnerService } from './api/OwnerService';
import { getChooseCityInfo } from './chosenCity';

/** Coin tasks by `welfareAllowanceType`: those that a page speaks of. */
export const CARD_TASKS = [11];
export const OWN_HOUSE_TASKS = [3, 6, 7, 8, 13];

/** Whether a page tells her today that its tasks earn coins: one of them still does. From the coin centre she knows. */
export async function isCoinTipDue(mark: DailyMark, types: number[]): Promise<boolean> {
  if (isOpen('welfareAllowance') || !nimStore.companyConfig.welfareSwitch || !(await isDue(mark))) return false;
  const { city_code: cityCode } = await getChooseCityInfo();
  const [, reply] = await to(OwnerService.getWelfareAllowanceTask({ cityCode }));
  return rowsOf(reply?.data).some((task) => types.includes(task.welfareAllowanceType ?? 0) && isTaskOpen(task));
}
