import { observable } from 'mobx';
import { askPermission, requestPermission } from '#/core/permission';
import { onLoginEnd } from '#/core/session/logout';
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
    // The listener checks this one. Android grants it without a second dialog, but only when asked.
    await requestPermission('READ_EXTERNAL_STORAGE');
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

onLoginEnd(screenshotSheet.close);
