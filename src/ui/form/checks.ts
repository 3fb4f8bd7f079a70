import { showFail } from '#/platform/dialogs';
import { isPhone } from '#/services/text/inputChecks';

/** What must hold, and what the customer is told otherwise; with `seconds`, for longer or shorter than the others. */
export type Check = [holds: boolean, complaint: string, seconds?: number];

/** Whether all checks hold. The first that does not is shown. */
export function passes(checks: Check[], seconds = 1, show = showFail): boolean {
  const failed = checks.find(([holds]) => !holds);
  if (failed) show(failed[1], failed[2] ?? seconds);
  return !failed;
}

export const isMobile = (mobile: string, seconds?: number): Check => [isPhone(mobile), '请输入正确手机号', seconds];

export const mobileChecks = (mobile: string): Check[] => [[mobile !== '', '请输入手机号'], isMobile(mobile)];

export const hasPasswordLength = (password: string) => password.length >= 6 && password.length <= 18;

export const hasOnlyDigitsAndLetters = (password: string) => /^[0-9A-Za-z]*$/.test(password);
