import { createAtom } from 'mobx';
import { on } from './events';

let stopListening: (() => void) | undefined;

const clock = createAtom(
  'now',
  () => (stopListening = on('APP_ACTIVE', () => clock.reportChanged())),
  () => stopListening?.(),
);

/** The time. What observes it is rendered anew when the customer comes back to the app, perhaps on another day. */
export function now(): number {
  clock.reportObserved();
  return Date.now();
}
