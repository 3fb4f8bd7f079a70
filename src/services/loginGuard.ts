import { type EventName, emit } from '#/core/events';
import { pop, push, replace } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { AfterLogin, ResumeAction } from '#/core/routes';

export function isLoggedIn(): boolean {
  return Boolean(nimStore.currentUserInfo.phone);
}

/** Whether a customer is logged in. If not, the login screen opens with what to resume, unless `jump` is off. */
export function isLogin(listenerFun: ResumeAction = '', event: AfterLogin = {}, jump = true): boolean {
  if (isLoggedIn()) return true;
  if (jump) push('otherMobileLogin', { listenerFun, event });
  return false;
}

/** A guest logs in and comes back to this screen; what they tapped is not carried out. */
export function isLoggedInOrComesBack(): boolean {
  return isLogin('', { datail: 'isBack' });
}

/** Runs the action now, or lets the customer log in, comes back to this screen and runs it then. */
export function afterLogin(action: () => unknown): void {
  const comeBackAndRun = () => {
    pop();
    action();
  };
  if (isLogin(comeBackAndRun)) action();
}

/** Opens the chat with an agent; for a guest, in the place of the login screen. */
export function openChat(agentGuid: string | undefined): void {
  if (isLogin('', { datail: 'toChat', agentGuid })) push('msgChat', { agentGuid });
}

/** What a login screen does once the customer is in. Given neither an action nor an event, it stays open. */
export function processEvent(listenerFun?: ResumeAction, event?: AfterLogin): void {
  if (typeof listenerFun === 'function') {
    listenerFun();
  } else if (listenerFun) {
    emit<EventName>(listenerFun, '');
    pop();
  }

  if (!event || Object.keys(event).length === 0) return;
  const { datail, ...chat } = event;
  if (datail === 'toChat') replace('msgChat', chat);
  else if (datail === 'replace') replace('main');
  else pop();
}
