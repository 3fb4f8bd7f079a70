/*
 * Sends events and pushes into the running app and checks the dialogs that answer them.
 */
import { expect, test } from '../support/test';

const ONE_PIXEL =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

test('a new version is offered with its notes, and not again once it is declined', async ({ app, page }) => {
  const offer = { version: '9.0.0', content: '地图更快。修复已知问题。' };
  const prompt = page.getByRole('dialog', { name: '发现新版本' });
  await app.start();

  await app.emit('toUpdateEmit', offer);
  // An exact match needs an element with this text alone, without the full stop, so the notes must
  // be split into their sentences.
  await expect(prompt.getByText('修复已知问题', { exact: true })).toBeVisible();
  await prompt.getByRole('button', { name: '关闭' }).click();

  await app.emit('toUpdateEmit', offer);
  // Without this wait the check below could pass before a second prompt had time to appear.
  await app.settle();
  await expect(prompt).toBeHidden();
});

test('a screenshot is uploaded and handed to WeChat', async ({ app, page }) => {
  await app.start();
  await app.emit('initWritePermission');

  // Every try pushes the screenshot again and gives the dialog one second, so a push that comes
  // too early does no harm.
  await expect(async () => {
    await app.control('push', { type: 'screenshot', picture: ONE_PIXEL });
    await expect(page.getByRole('dialog', { name: '分享截图' })).toBeVisible({ timeout: 1000 });
  }).toPass();
  await page.getByRole('button', { name: '微信分享' }).click();
  await expect(page.getByRole('dialog', { name: '分享给微信好友' })).toContainText(/files\/\w{32}\.jpg/);
});
