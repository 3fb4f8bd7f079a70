/*
 * Drives the account tab of a logged-in customer through the browser: history, picture upload,
 * followed houses and the rating of an agent. The shared setup leaves each test on the setting
 * screen, from where it presses an entry or opens a screen directly. Two tests arm a failure
 * through app.control, see the refusal, and repeat the same action without any reset, so they rely
 * on the failure being used up by the first try.
 */
import { expect, test } from '../support/test';

test.beforeEach(async ({ app }) => {
  await app.start({ loggedIn: true });
  await expect.poll(() => app.currentScene()).toBe('homePage');
  await app.tab('我的').click();
  // The name shows that the login has reached this tab before a test presses an entry on it.
  await expect(app.screen('setting')).toContainText('林晓雨');
});

test('the history goes on below its first page, every day under one heading', async ({ app, page }) => {
  const history = app.screen('houseViewLog');
  await app.button('setting', '浏览记录').click();
  await expect(history.getByRole('heading', { name: /\d{4}年/ }).first()).toBeVisible();
  // Wheel events go to whatever lies under the pointer, so it has to rest on the list first.
  await page.mouse.move(200, 500);
  // One turn of the wheel gets no further than the rows loaded so far, so the turn is repeated
  // until the closing line shows. The short inner timeout keeps a vain attempt from holding up the
  // next turn.
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(history).toContainText('我是有底线的', { timeout: 500 });
  }).toPass();

  const days = await history.getByRole('heading', { name: /\d{4}年/ }).allTextContents();
  // A Set drops repeats and keeps the order, so the two lists differ as soon as one date has two
  // headings, as when a day is split between two pages.
  expect(days).toEqual([...new Set(days)]);
});

test('a picture that cannot be uploaded changes nothing, and the next try does', async ({ app, page }) => {
  const picture = app.screen('customerAvatarEdit').locator('img').first();
  async function upload() {
    await app.button('customerAvatarEdit', '上传').click();
    // The wait starts before the click that opens the chooser; started afterwards, it could miss
    // the event.
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: '从手机相册选择' }).click();
    // A screenshot of the present picture serves as the file, so the test needs no image of its
    // own.
    await (await chooser).setFiles({ name: 'me.png', mimeType: 'image/png', buffer: await picture.screenshot() });
  }
  await app.open('customerAvatarEdit');
  const before = await picture.getAttribute('src');

  await app.control('fail', { path: '/upload', status: 500 });
  await upload();
  await page.getByRole('alertdialog').filter({ hasText: '提交失败' }).getByRole('button').last().click();
  expect(await picture.getAttribute('src')).toBe(before);

  await upload();
  await expect(app.toast('上传成功')).toBeVisible();
  await expect(app.screen('setting')).toBeVisible();
  await app.button('setting', /点我修改头像/).click();
  await expect(app.screen('customerView').locator('img').first()).not.toHaveAttribute('src', before ?? '');
});

test('an unfollowed house is gone from the list, also when asked anew, and from its own page', async ({ app }) => {
  const list = app.screen('attentionHouse');
  const firstPage = app.page.waitForResponse(/customer\/attention\/page/);
  await app.button('setting', '关注房源').click();
  const [house, nextHouse] = (await (await firstPage).json()).data.records;

  const box = await list.getByText(house.title).boundingBox();
  if (!box) throw new Error('The first row is not drawn');
  // The drag starts 160 px right of the title's left edge and ends on that edge, a swipe to the
  // left that uncovers the button of the row. The 8 steps give the gesture moves to follow instead
  // of one jump.
  await app.page.mouse.move(box.x + 160, box.y + 30);
  await app.page.mouse.down();
  await app.page.mouse.move(box.x, box.y + 30, { steps: 8 });
  await app.page.mouse.up();
  await app.button('attentionHouse', '取消关注').click();
  const cancelled = app.page.waitForResponse(/attention\/cancel/);
  await app.page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click();
  await expect(list.getByText(house.title)).toBeHidden();
  // The row may vanish before the server has answered. Leaving only after the answer makes sure
  // that the list asked for next is read after the cancellation.
  await cancelled;

  await app.button('attentionHouse', '返回').click();
  await app.button('setting', '关注房源').click();
  // The second house is awaited first, because toBeHidden would pass at once on a list that has
  // not loaded.
  await expect(list.getByText(nextHouse.title)).toBeVisible();
  await expect(list.getByText(house.title)).toBeHidden();

  await list.getByText(nextHouse.title).click();
  await expect(app.button('houseDetail', '取消关注房源')).toBeVisible();
  await app.button('houseDetail', '返回').click();
  await app.open('houseDetail', { guid: house.guid, tradeType: 2 });
  await expect(app.screen('houseDetail')).toContainText(house.title);
  await app.settle();
  await expect(app.button('houseDetail', '关注房源')).toBeVisible();
});

test('a rating survives a refusal, and then stands in the time line of its agent', async ({ app }) => {
  const form = app.screen('evaluateAgent');
  await app.button('setting', '经纪人').click();
  await app.button('myAgentList', /点击评价/).click();
  await expect(app.button('evaluateAgent', '提交')).toBeDisabled();
  await form.getByRole('radio', { name: '非常满意' }).click();
  await form.getByRole('checkbox', { name: '行程安排周全' }).click();
  await form.getByPlaceholder('善语结善缘，恶言伤人心').fill('讲解很耐心，下次还找她');

  await app.control('fail', { path: '/wechat/serviceComment', message: '服务器繁忙' });
  await app.button('evaluateAgent', '提交').click();
  await expect(app.toast('服务器繁忙')).toBeVisible();
  // Nothing is filled in again, so the text and tag found in the agent list below must have
  // outlived the refusal.
  await app.button('evaluateAgent', '提交').click();

  await expect(form).toBeHidden();
  await expect(app.screen('myAgentList')).toContainText(/讲解很耐心，下次还找她\s*行程安排周全/);
});
