import type { backKey as phoneBackKey } from './backKey';

const SPARE_ENTRY = 'corvel-back';

const handlers: (() => boolean)[] = [];
let isExpected = false;
let isUnwinding = false;

/** The browser's back button. While the app has a use for it, one spare entry in the history takes the press. */
export const backKey: typeof phoneBackKey = {
  listen(handler) {
    handlers.unshift(handler);
    settleHistory();
    return () => {
      handlers.splice(handlers.indexOf(handler), 1);
      settleHistory();
    };
  },

  expect(canGoBack) {
    isExpected = canGoBack;
    settleHistory();
  },
};

addEventListener('popstate', () => {
  if (!isUnwinding && history.state !== SPARE_ENTRY) [...handlers].some((handler) => handler());
  isUnwinding = false;
  settleHistory();
});

function settleHistory(): void {
  // The tree of screens always listens; a second listener is a sheet, which may lie on a tab too.
  const hasUse = isExpected || handlers.length > 1;
  if (isUnwinding || hasUse === (history.state === SPARE_ENTRY)) return;
  if (hasUse) {
    history.pushState(SPARE_ENTRY, '');
  } else {
    isUnwinding = true;
    history.back();
  }
}
