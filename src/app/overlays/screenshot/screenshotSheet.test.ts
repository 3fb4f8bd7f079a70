/*
 * Checks both halves of screenshot sharing: arming the listener and sending the picture.
 * Permission, upload, sharing and the listener are mocked, while the sheet and the toasts are real
 * and show the outcome. The clock is faked, so that the closing and a slow upload can be played
 * against each other.
 */
import { askPermission } from '#/core/permission';
import { openDialogs } from '#/platform/dialogs';
import { screenshot } from '#/platform/screenshot';
import { shareCard } from '#/services/share';
import { doUploadQiQiu, type Uploaded } from '#/services/upload';
import { screenshotSheet } from './screenshotSheet';
import { shareScreenshot } from './shareScreenshot';

jest.useFakeTimers();
jest.mock('#/core/permission');
// On iOS arm returns at once, so the flag must be false for the first test to reach the listener.
jest.mock('#/platform/device', () => ({ ...jest.requireActual('#/platform/device'), ISIOS: false }));
jest.mock('#/platform/screenshot', () => ({ screenshot: { listen: jest.fn(() => () => {}) } }));
jest.mock('#/services/share', () => ({ shareCard: jest.fn() }));
jest.mock('#/services/upload', () => ({ doUploadQiQiu: jest.fn() }));

test('the sheet listens once the permission is granted, and only once', async () => {
  jest.mocked(askPermission).mockResolvedValueOnce(false).mockResolvedValue(true);
  await screenshotSheet.arm();
  expect(screenshot.listen).not.toHaveBeenCalled();

  // Both calls wait for their permissions first. The one that comes second to `??=` finds the stop
  // function already kept and does not listen again.
  await Promise.all([screenshotSheet.arm(), screenshotSheet.arm()]);
  expect(screenshot.listen).toHaveBeenCalledTimes(1);
});

test('a slow upload is shared although the sheet has closed meanwhile', async () => {
  const uploaded: Uploaded = { fileName: 'a.jpg', serverPath: 'https://files/a.jpg' };
  jest.mocked(doUploadQiQiu).mockReturnValue(new Promise((resolve) => setTimeout(resolve, 3000, uploaded)));
  screenshotSheet.open('picture');
  shareScreenshot('moments');

  await jest.advanceTimersByTimeAsync(2000);
  expect([screenshotSheet.showShare, openDialogs.toasts[0]?.text]).toEqual([false, '分享中']);
  await jest.advanceTimersByTimeAsync(1000);
  expect(shareCard).toHaveBeenCalledWith('moments', expect.objectContaining({ imageUrl: uploaded.serverPath }));
});

test('a failed upload shares nothing and takes its waiting toast away', async () => {
  // It rejects with undefined, so the missing upload has to hold the sharing back, not the error's
  // value.
  jest.mocked(doUploadQiQiu).mockRejectedValue(undefined);
  await shareScreenshot('chat');
  expect(shareCard).not.toHaveBeenCalled();
  expect(openDialogs.toasts).toHaveLength(0);
});
