import type { backKey as phoneBackKey } from './backKey';

const SPARE_ENTRY = 'corvel-back';

const handlers: (() => boolean)[] = [];
let isExpected = false;
let isUnwinding = false;

/** The browser's back button. While the app has a use for it, one spare entry in the history takes the press. */
export const backKey: typeof phoneBackKey = {
  listen(handler) {
    handlers.unshift(handler);
    return () => void handlers.splice(handlers.indexOf(handler), 1);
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
  if (isUnwinding || isExpected === (history.state === SPARE_ENTRY)) return;
  if (isExpected) {
    history.pushState(SPARE_ENTRY, '');
  } else {
    isUnwinding = true;
    history.back();
  }
}
