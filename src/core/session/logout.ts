import { closeQuestions, showInfo } from '#/platform/dialogs';
import { on } from '../events';
import { currentScene, frontScreenId, onFrontScreenClosed, push, reset } from '../navigation';
import { nimStore } from '../nimStore';
import { to } from '../to';
import { messaging } from './messaging';
import { clearJpushAlias } from './pushAlias';
import { SessionStorage } from './SessionStorage';

interface Parting {
  /** Runs once the saved login is gone, and is waited for, while the screens still know the customer. */
  farewell?: () => unknown;
  /** By default to new main tabs. */
  leave?: () => void;
}

const endings = new Set<() => void>();
const logouts = new Set<() => void>();

/** For whatever outlives its screen and belongs to the customer. Runs however her login ends. */
export function onLoginEnd(forget: () => void): void {
  endings.add(forget);
}

/** For what is kept for her under her own name: it outlives a login that expires, and goes only when she logs out. */
export function onLogout(forget: () => void): void {
  logouts.add(forget);
}

let explanation: { why: string } | undefined;

/** She has sent what ends her login, and its answer got lost: the next request that is refused her says this, unless it
 * is taken back through the returned function. */
export function expectLoginEnd(why: string): () => void {
  const mine = { why };
  explanation = mine;
  return () => {
    if (explanation === mine) explanation = undefined;
  };
}

/** Ends the login at the customer's wish. Rejects when the device will not forget. */
export async function logout({ farewell, leave = () => reset('main') }: Parting = {}): Promise<void> {
  endHerAffairs();
  for (const forget of logouts) forget();
  clearJpushAlias();
  await SessionStorage.clearInfo().catch(SessionStorage.clearInfo);
  await farewell?.();
  // In one step: tabs drawn in between would load as the former customer.
  leave();
  nimStore.reset();
}

/** Ends a login that a server no longer accepts. However many calls come at once, one login page opens. */
export async function forceLogout(): Promise<void> {
  clearJpushAlias();
  if (nimStore.resetLogin) return;
  nimStore.update({ resetLogin: true });

  const why = explanation?.why;
  endHerAffairs();
  await to(SessionStorage.clearInfo());
  nimStore.reset();
  // Nothing stays under the login page, so every way back from it leads to new tabs.
  reset('otherMobileLogin');
  // A moment later: what the refused request tells at once is taken back.
  if (why) setTimeout(() => showInfo(why, 3), 0);
  // Who leaves it without a login is a guest, and is asked again when she needs one.
  onFrontScreenClosed(() => nimStore.update({ resetLogin: false }));
}

let askedFrom: string | undefined;

// What she presses there needs the login again.
on('press', () => {
  if (askedFrom === frontScreenId()) askedFrom = undefined;
});

/** A guest has asked for what only customers get. Her page loads by itself after the login, and also when she has
 * given it up: so it opens once over a page, until she presses something there. */
export function offerLogin(): void {
  clearJpushAlias();
  const page = frontScreenId();
  if (page === askedFrom || currentScene() === 'otherMobileLogin') return;
  askedFrom = page;
  push('otherMobileLogin');
}

/** Ends a login because somebody else logs in, which `logIn` does at once. The new customer begins with new tabs. */
export function giveWayTo(logIn: () => void): void {
  endHerAffairs();
  nimStore.reset();
  logIn();
  reset('main');
}

/** What does not end with her screens: messaging and its call, open questions, and all that has signed up. */
function endHerAffairs(): void {
  messaging.end(nimStore.currentUserInfo.accountGuid);
  closeQuestions();
  explanation = undefined;
  for (const forget of endings) forget();
}
