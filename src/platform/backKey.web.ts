import type { backKey as phoneBackKey } from './backKey';

const SPARE_ENTRY = 'corvel-back';

const handlers: (() => boolean)[] = [];
let isExpected = false;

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
  if (history.state === SPARE_ENTRY) return;
  if ([...handlers].some((handler) => handler())) keepSpareEntry();
  else history.back();
});

function keepSpareEntry(): void {
  // The tree of screens always listens; a second listener is a sheet, which may lie on a tab too.
  const hasUse = isExpected || handlers.length > 1;
  if (hasUse && history.state !== SPARE_ENTRY) history.pushState(SPARE_ENTRY, '');
}
