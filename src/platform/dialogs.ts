import { observable, runInAction } from 'mobx';
import { brand } from './brand';
import { ISIOS } from './device';
import { systemSheet } from './systemSheet';

/** A text, or a failure that holds one. */
export type Message = string | { message?: string; msg?: string; code?: number | string } | null | undefined;

export interface Toast {
  key: number;
  kind: 'info' | 'success' | 'fail' | 'loading';
  text: string;
  /** Whether the screen takes no taps meanwhile, but for the arrow that leaves it. */
  mask: boolean;
}

export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => unknown;
}

export interface Alert {
  key: number;
  title: string;
  message: string;
  buttons: AlertButton[];
  /** The line to type in, which makes the alert a prompt. */
  field?: { hidesText: boolean; type(text: string): void };
}

export interface ActionSheet {
  key: number;
  title: string;
  options: readonly string[];
  /** Takes the index of an option, or -1 for "取消". */
  choose(index: number): void;
}

/** What is on the screen now, oldest first. The root draws it. */
export const openDialogs = {
  toasts: observable.array<Toast>([], { deep: false }),
  alerts: observable.array<Alert>([], { deep: false }),
  sheets: observable.array<ActionSheet>([], { deep: false }),
};

let lastKey = 0;
const toastEndings = new Map<number, () => void>();

// A toast lasts `seconds` (with 0, until it is removed) and gives its key. `onClose` runs however it goes.

export function showInfo(message: Message, seconds = 2, onClose?: () => unknown, mask = false): number {
  return openToast('info', message, seconds, onClose, mask);
}

export function showFail(message: Message, seconds = 2, onClose?: () => unknown, mask = false): number {
  return openToast('fail', message, seconds, onClose, mask);
}

export function showSuccess(message: Message, seconds = 2, onClose?: () => unknown, mask = false): number {
  return openToast('success', message, seconds, onClose, mask);
}

/** The plain toast: a text that passes quickly. */
export function showToast(message: Message, seconds = 1.5): number {
  return openToast('info', message, seconds, undefined, false);
}

export function showLoading(text = '加载中', seconds = 6, onClose?: () => unknown, mask = false): number {
  return openToast('loading', text, seconds, onClose, mask);
}

/** Whether a toast takes the screen's taps. */
export function isMasked(): boolean {
  return openDialogs.toasts.some(({ mask }) => mask);
}

/** Removes the toast with that key, or every toast. */
export function removeLoading(key?: number): void {
  for (const each of key === undefined ? [...toastEndings.keys()] : [key]) toastEndings.get(each)?.();
}

/** The text of a failure as the customer reads it. */
export function showMessage(error: Message): string {
  if (typeof error === 'string') return error;
  if (error?.message) return String(error.message);
  return String(error?.msg || '请求错误');
}

/** An alert with buttons of the caller's own; each closes it. Gives the key for `closeAlert`. */
export function showAlert(title: string, message: Message = '', buttons: AlertButton[] = [{ text: '确定' }]): number {
  return openAlert({ title, message: showMessage(message), buttons });
}

/** Asks for one line of text. Gives nothing for "取消". */
export function showPrompt(title: string, { hidesText = false } = {}): Promise<string | undefined> {
  return new Promise((resolve) => {
    let typed = '';
    openAlert({
      title,
      message: '',
      field: { hidesText, type: (text) => (typed = text) },
      buttons: [
        { text: '取消', style: 'cancel', onPress: () => resolve(undefined) },
        { text: '确定', onPress: () => resolve(typed) },
      ],
    });
  });
}

/** Tells whether the alert was still open. */
export function closeAlert(key: number | undefined): boolean {
  const alert = openDialogs.alerts.find((open) => open.key === key);
  return !!alert && runInAction(() => openDialogs.alerts.remove(alert));
}

/** Takes every alert and sheet away unanswered. */
export function closeQuestions(): void {
  runInAction(() => {
    openDialogs.alerts.clear();
    openDialogs.sheets.clear();
  });
}

/** The position of the `true` tells which button was pressed. */
type ModalAnswer = [cancelled?: true, confirmed?: true, other?: true];

/** An alert with one button (confirm), two (cancel, confirm) or three. */
export function showModal(
  message: Message,
  buttons = 1,
  title = `${brand()}提醒`,
  texts: { cancelButton?: string; confirmButton?: string; otherButton?: string } = {},
): Promise<ModalAnswer> {
  return new Promise((resolve) => {
    const cancel = { text: texts.cancelButton || '取消', onPress: () => resolve([true, undefined]) };
    const confirm = { text: texts.confirmButton || '确认', onPress: () => resolve([undefined, true]) };
    const other = { text: texts.otherButton || '取消', onPress: () => resolve([undefined, undefined, true]) };
    // The back key presses the button that cancels. Of three that is the last: the first is then a choice of its own.
    if (buttons >= 3) showAlert(title, message, [cancel, confirm, { ...other, style: 'cancel' }]);
    else showAlert(title, message, buttons === 2 ? [{ ...cancel, style: 'cancel' }, confirm] : [confirm]);
  });
}

/** Asks before a deed that cannot be undone. `stakes` are what it ends, with its sums. */
export function confirmsDeed(deed: string, stakes: string): Promise<boolean> {
  return new Promise((resolve) => {
    showAlert(`确定${deed}吗？`, stakes, [
      { text: '再想想', style: 'cancel', onPress: () => resolve(false) },
      { text: deed, style: 'destructive', onPress: () => resolve(true) },
    ]);
  });
}

/** Lets the customer choose among `options`. Gives the index of the choice, or -1 for "取消". */
export async function showSheetOptions(title: string, options: readonly string[]): Promise<number> {
  await new Promise((resolve) => setTimeout(resolve, 100));
  return new Promise((resolve) => {
    if (ISIOS) systemSheet.show(title, options, resolve);
    else openSheet(title, options, resolve);
  });
}

/** Answers every open sheet with "取消". */
export function cancelSheets(): void {
  for (const sheet of [...openDialogs.sheets]) sheet.choose(-1);
  systemSheet.cancel();
}

/** The app's own sheet, on every platform. Only its first answer counts. */
export function openSheet(title: string, options: readonly string[], onAnswer: (index: number) => void): void {
  const sheet: ActionSheet = {
    key: ++lastKey,
    title,
    options,
    choose(index) {
      if (runInAction(() => openDialogs.sheets.remove(sheet))) onAnswer(index);
    },
  };
  runInAction(() => openDialogs.sheets.push(sheet));
}

function openAlert(alert: Omit<Alert, 'key'>): number {
  const key = ++lastKey;
  const buttons = alert.buttons.map((button) => ({ ...button, onPress: () => closeAlert(key) && button.onPress?.() }));
  runInAction(() => openDialogs.alerts.push({ ...alert, key, buttons }));
  return key;
}

function openToast(
  kind: Toast['kind'],
  message: Message,
  seconds: number,
  onClose: (() => unknown) | undefined,
  mask: boolean,
): number {
  const toast: Toast = { key: ++lastKey, kind, text: showMessage(message), mask };
  const timer = seconds > 0 ? setTimeout(end, seconds * 1000) : undefined;

  function end() {
    clearTimeout(timer);
    toastEndings.delete(toast.key);
    runInAction(() => openDialogs.toasts.remove(toast));
    onClose?.();
  }

  toastEndings.set(toast.key, end);
  runInAction(() => openDialogs.toasts.push(toast));
  return toast.key;
}
