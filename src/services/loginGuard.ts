import { push } from '#/core/navigation';
import { isLoggedIn } from '#/core/nimStore';

/** Runs the action now; for a guest after the login, back on the screen where it was tapped. */
export function afterLogin<Outcome>(action: () => Outcome): Outcome | undefined {
  if (isLoggedIn()) return action();
  push('otherMobileLogin', { resume: action });
  return undefined;
}
