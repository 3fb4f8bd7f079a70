import { type AlertButton, closeAlert, showAlert } from '#/platform/dialogs';
import type { ScreenVisit } from './screen';
import type { Failure } from './to';

/** An alert that goes with its screen. Gives the key for `closeAlert`. */
export function alertOn(visit: ScreenVisit, message: string | Failure, buttons: AlertButton[], title = '温馨提示') {
  const key = showAlert(title, message, buttons);
  visit.onEnd(() => closeAlert(key));
  return key;
}
