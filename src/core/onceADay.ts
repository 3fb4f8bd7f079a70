import { Constants } from './settings/Constants';
import { getItem, setItem } from './storedItems';

/** The day on which the app started, "YYYY-MM-DD". It does not change at midnight. */
export const currenrDate = today();

/** Something that happens at most once a day. It is done when `key` holds `value`. */
export interface DailyMark {
  key: string;
  value: string | object;
  /** What a store that cannot be read means; due, unless said otherwise. */
  dueWhenUnreadable?: boolean;
}

/** Every mark in its stored form, which phones in use rely on. */
export const marks = {
  coinReminder: (): DailyMark => ({ key: Constants.CORVEL_COIN, value: currenrDate, dueWhenUnreadable: false }),

  /** A tip or a prompt, named by a word or a guid. */
  tip: (name: string): DailyMark => ({ key: Constants.CURRENT_DATE + name, value: currenrDate }),

  agentTip: (): DailyMark => ({ key: Constants.SHOW_AGENT_TIP + currenrDate, value: { isShowTip: false } }),

  viewingAgentTip: (): DailyMark => ({ key: `${currenrDate}agent_tip`, value: 'true' }),

  consultCard(kind: 'RENT_HOUSE' | 'RENT_HOUSE_NEW'): DailyMark {
    const key = `${currenrDate.replaceAll('-', '_')}_${kind}`;
    return { key, value: key };
  },

  consultReminder: (agentGuid: string): DailyMark => ({
    key: Constants.TO_WECHAT_TIEM + agentGuid,
    value: today() + agentGuid,
  }),
};

/** Marks of this run that the store has not taken, or not yet. */
const unwritten = new Map<string, DailyMark['value']>();

export async function isDue({ key, value, dueWhenUnreadable = true }: DailyMark): Promise<boolean> {
  const isValue = (other: unknown) => JSON.stringify(other) === JSON.stringify(value);
  if (isValue(unwritten.get(key))) return false;
  try {
    return !isValue(await getItem(key)) && !isValue(unwritten.get(key));
  } catch {
    return dueWhenUnreadable;
  }
}

/** Counts for the rest of the run even when it cannot be written. */
export function markDone({ key, value }: DailyMark): void {
  unwritten.set(key, value);
  setItem(key, value).then((isWritten) => isWritten && unwritten.delete(key));
}

function today(): string {
  const now = new Date();
  return [now.getFullYear(), now.getMonth() + 1, now.getDate()].map((part) => String(part).padStart(2, '0')).join('-');
}
