/*
 * Uses the phone functions gathered on the examples screen: WeChat sharing and login, location,
 * and picture upload.
 */
import type { FileChooser } from '@playwright/test';
import { PHOTO } from '../support/photo';
import { expect, test } from '../support/test';

test('a card of the mini program reaches the chat', async ({ app, page }) => {
  await app.start();
  await app.open('examples', { page: 'phone' });
  // The same locator finds a button again after its text has gained a result, so the button's
  // accessible name must stay exactly as it was.
  const button = (name: string) => page.getByRole('button', { name, exact: true });

  await button('加载城市公司').click();
  await expect(button('加载城市公司')).toContainText(/乐山：\w{32}/);
  await button('分享小程序给好友').click();
  await expect(page.getByRole('dialog', { name: '分享给微信好友' })).toContainText(/&companyGuid=\w{32}/);
});

test('a customer logs in with WeChat, is located and uploads a picture', async ({ app, page }) => {
  await app.start();
  await app.open('examples', { page: 'phone' });
  const button = (name: string) => page.getByRole('button', { name, exact: true });

  await button('微信登录').click();
  await button('允许（演示客户林晓雨的微信）').click();
  await expect(button('微信登录')).toContainText('已登录');

  await button('定位当前城市').click();
  await expect(button('定位当前城市')).toContainText('乐山市 · 市中区');

  async function pick(file: Parameters<FileChooser['setFiles']>[0]) {
    await button('选择并上传图片').click();
    // Listening starts before the click that opens the chooser; started afterwards, it could miss
    // the event.
    const chooser = page.waitForEvent('filechooser');
    await page.getByText('从相册选择').click();
    await (await chooser).setFiles(file);
  }
  // Name and type claim a JPEG while the bytes are plain text, so only a look at the content can
  // refuse it.
  await pick({ name: 'holiday.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('a letter') });
  await expect(app.toast('请选择图片文件')).toBeVisible();
  await pick(PHOTO);
  const uploaded = page.getByRole('img', { name: '已上传的图片' });
  // An img element can be visible with a broken source; its naturalWidth rises above 0 only once
  // the picture has been decoded.
  await expect.poll(() => uploaded.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
});
