import { getItem, setItem } from '#/core/storedItems';
import { to } from '#/core/to';
import { type Feedback, postFeedback } from '#/services/feedback';

const UNSENT_KEY = 'unsentFeedback';

let lastDelivery: Promise<void> = Promise.resolve();

/** What does not arrive stays on the device and goes out with the next. */
export function deliverFeedback(feedback: Feedback): Promise<void> {
  lastDelivery = lastDelivery.then(async () => {
    const [, unsent] = await to(getItem(UNSENT_KEY));
    const all = [...(Array.isArray(unsent) ? unsent : []), feedback];
    await setItem(UNSENT_KEY, all);
    if (await postFeedback(all)) await setItem(UNSENT_KEY, []);
  });
  return lastDelivery;
}
