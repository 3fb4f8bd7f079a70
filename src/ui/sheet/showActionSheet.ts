import { openSheet } from '#/platform/dialogs';

/** Offers some texts and "取消", at once and in the app's own sheet. Cancelling calls nothing. */
export function showActionSheet<Option extends string>(
  options: readonly Option[],
  title: string,
  callback: (option: Option, index: number) => void,
): void {
  openSheet(title, options, (index) => {
    const option = options[index];
    if (option !== undefined) callback(option, index);
  });
}
