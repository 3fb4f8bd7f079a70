import { showToast } from '#/platform/dialogs';

export const NOT_A_NUMBER = '请输入正确的数字';

/** Whether a field takes this text: nothing, or a decimal number, also one that ends in its point. Else it complains. */
export function acceptsAsDecimal(text: string, complaint = NOT_A_NUMBER): boolean {
  const isDecimal = /^(\d+\.?\d*)?$/.test(text);
  if (!isDecimal) showToast(complaint);
  return isDecimal;
}

/** "12." counts as 12. */
export function withoutLoosePoint(text: string): string {
  return text.replace(/\.$/, '');
}
