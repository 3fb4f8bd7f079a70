import type { backKey as phoneBackKey } from './backKey';

/** The state of a spare entry. Places in the history count from 1. */
interface Spare {
  serial: number;
  place: number;
  /** Of the entry with which the app was opened. */
  appPlace: number;
}

const handlers: (() => boolean)[] = [];
let isExpected = false;
/** The newest one. After a reload the history still holds it. */
let spare: Spare = history.state?.appPlace ? history.state : { serial: 0, place: 0, appPlace: history.length };

/** The browser's back button. A spare entry in the history takes the press; one that nobody claims goes on out. */
export const backKey: typeof phoneBackKey = {
  listen(handler) {
    handlers.unshift(handler);
    keepSpareEntry();
    return () => void handlers.splice(handlers.indexOf(handler), 1);
  },

  expect(canGoBack) {
    isExpected = canGoBack;
    keepSpareEntry();
  },
};

addEventListener('popstate', () => {
  if (isOnSpareEntry()) return;
  if ([...handlers].some((handler) => handler())) keepSpareEntry();
  else history.go(spare.appPlace - spare.place);
});

/** A link followed in a frame adds an entry whose press the app would never hear, so a spare one goes above it. */
export function putSpareEntryOnTop(): void {
  if (isOnSpareEntry() && history.length === spare.place) return;
  history.pushState(null, '');
  const place = history.length;
  spare = { serial: spare.serial + 1, place, appPlace: Math.min(spare.appPlace, place - 1) };
  history.replaceState(spare, '');
}

function keepSpareEntry(): void {
  // The tree of screens always listens; a second listener is a sheet, which may lie on a tab too.
  const hasUse = isExpected || handlers.length > 1;
  const hasEntriesToSkip = spare.place > spare.appPlace + 1;
  if (hasUse || hasEntriesToSkip) putSpareEntryOnTop();
}

function isOnSpareEntry(): boolean {
  return history.state?.serial === spare.serial;
}
