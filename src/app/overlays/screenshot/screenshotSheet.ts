import { observable } from 'mobx';
import { askPermission } from '#/core/permission';
import { ISIOS } from '#/platform/device';
import { screenshot } from '#/platform/screenshot';

let stopListening: (() => void) | undefined;

/** The last screenshot that the customer took of the app, and whether the offer to share it is open. */
export const screenshotSheet = observable({
  screenShot: '',
  showShare: false,

  /** From now on every screenshot opens the sheet, if the customer lets the app see it. */
  async arm(): Promise<void> {
    if (ISIOS || !(await askPermission('WRITE_EXTERNAL_STORAGE'))) return;
    stopListening ??= screenshot.listen(screenshotSheet.open);
  },

  disarm(): void {
    stopListening?.();
    stopListening = undefined;
  },

  open(picture: string): void {
    screenshotSheet.screenShot = picture;
    screenshotSheet.showShare = true;
  },

  close(): void {
    screenshotSheet.showShare = false;
  },
});
