import { when } from 'mobx';
import { alertOn } from '#/core/alertOn';
import { returnTo } from '#/core/navigation';
import type { AppExtentionKey } from '#/core/nimStore';
import { isDue, markDone, marks } from '#/core/onceADay';
import type { ScreenVisit } from '#/core/screen';
import { type AlertButton, closeAlert, isMasked, showToast } from '#/platform/dialogs';
import { userInfo } from '#/services/userInfo';
import { succeed } from '#/ui/form/submit';

// The questions and endings that the owner's screens share.

export const LOADING = '加载中···';

/** Whether the owner agrees. */
export function ask(visit: ScreenVisit, question: string, { yes = '确定', yesFirst = false } = {}): Promise<boolean> {
  return new Promise((resolve) => {
    const buttons: AlertButton[] = [
      { text: '取消', style: 'cancel', onPress: () => resolve(false) },
      { text: yes, onPress: () => resolve(true) },
    ];
    const alert = alertOn(visit, question, yesFirst ? buttons.reverse() : buttons);
    if (!isMasked()) return;
    // Asked while a form is being sent, the question is settled by the outcome, which it must not cover.
    const withdraw = () => {
      closeAlert(alert);
      resolve(false);
    };
    visit.onEnd(when(() => !isMasked(), withdraw));
  });
}

export function askBeforeHandingIn(visit: ScreenVisit): Promise<boolean> {
  return ask(visit, '尊敬的业主，信息提交后将无法更改。您确定要提交信息吗?', { yesFirst: true });
}

export function askBeforeDeleting(visit: ScreenVisit): Promise<boolean> {
  return ask(visit, '是否删除图片', { yes: '确认' });
}

export async function askBeforeLeaving(visit: ScreenVisit, question = '您还未保存，是否退出?'): Promise<boolean> {
  return !!(await visit.once('leave', () => ask(visit, question)));
}

/** Where a draft lies over the server's record, the owner must not take it for what is on file. */
export function tellOfDraft(): void {
  showToast('已恢复上次未提交的内容');
}

/** The back key does what the header's arrow does. */
export function bindBackKey(visit: ScreenVisit, goBack: () => unknown): void {
  visit.onBackKey(() => {
    goBack();
    return true;
  });
}

/** Shows each day until it has been acknowledged. */
export async function showDailyTip(visit: ScreenVisit, word: string, tip: string): Promise<void> {
  const mark = marks.tip(word);
  if (!(await isDue(mark)) || !visit.isFront) return;
  alertOn(visit, tip, [{ text: '我知道了', onPress: () => markDone(mark) }]);
}

/**
 * Shows a success and waits until it is time to lead on: after the toast, with the screen in front. It never ends on a
 * screen that has closed, so a submission that awaits it stays barred up to its last step.
 */
export function celebrate(visit: ScreenVisit, text: string, seconds: number): Promise<void> {
  return new Promise<void>((resolve) => succeed(visit, text, seconds, resolve));
}

/** The end of an upload: the screen closes, and an owner who came for a coin task returns to the coin centre. */
export async function finishTask(visit: ScreenVisit, task: AppExtentionKey, mayClose?: () => Promise<boolean>) {
  const isCoinTask = userInfo.takeAppExtention(task);
  await celebrate(visit, isCoinTask ? '提交成功，即将前往领津贴' : '提交成功,即将离开~', 2);
  if (mayClose && !(await mayClose())) return;
  visit.close();
  if (isCoinTask) returnTo('welfareAllowance');
}
