import { isRecord } from '#/core/isRecord';
import { readJson } from '#/core/readJson';
import { setting } from '#/core/settings/environment';
import { getItem, setItem } from '#/core/storedItems';
import { to } from '#/core/to';

const UNSENT_KEY = 'unsentFeedback';
const PATIENCE_MS = 15_000;

export interface Feedback {
  tag: string[];
  supplementary: string;
  /** How to reach the customer. */
  name: string;
}

let lastDelivery: Promise<void> = Promise.resolve();

/** Posts the feedback without the login. What does not arrive stays on the device and goes out with the next. */
export function deliverFeedback(feedback: Feedback): Promise<void> {
  lastDelivery = lastDelivery.then(async () => {
    const [, unsent] = await to(getItem(UNSENT_KEY));
    const all = [...(Array.isArray(unsent) ? unsent : []), feedback];
    await setItem(UNSENT_KEY, all);
    if (await post(all)) await setItem(UNSENT_KEY, []);
  });
  return lastDelivery;
}

async function post(list: Feedback[]): Promise<boolean> {
  const address = setting('feedbackAddress');
  if (!address) return false;
  const patience = new AbortController();
  const timer = setTimeout(() => patience.abort(), PATIENCE_MS);
  const headers = { 'Content-Type': 'application/json' };
  const [, response] = await to(
    fetch(address, { method: 'POST', headers, body: JSON.stringify(list), signal: patience.signal }),
  );
  // A brokerage refuses inside its envelope; other receivers may answer with nothing.
  const answer = readJson(await response?.text().catch(() => ''));
  clearTimeout(timer);
  return Boolean(response?.ok) && !(isRecord(answer) && answer.code);
}
