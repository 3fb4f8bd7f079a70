import { closeAlert, openDialogs } from '#/platform/dialogs';
import { settle } from './scriptedServer';

/** The texts of the toasts that show now. */
export const toasts = () => openDialogs.toasts.map(({ text }) => text);

/** Presses a button of the alert in front. */
export function answerAlert(text: string): Promise<void> {
  const button = openDialogs.alerts.at(-1)?.buttons.find((offered) => offered.text === text);
  if (!button) throw new Error(`No alert offers ${text}`);
  return settle(button.onPress);
}

export function closeAlerts(): void {
  for (const { key } of [...openDialogs.alerts]) closeAlert(key);
}
