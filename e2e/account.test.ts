/*
 * Walks through a customer's own pages in the running app: profile, followed houses and the rating
 * of an agent. Each test starts logged in on the `setting` screen and checks that a change
 * outlasts the screen it was made on, by logging in again, reopening a list or looking at another
 * page. Waits for responses are set up before the tap that causes them, since a quick answer would
 * otherwise be missed.
 */
import type { AppDriver } from './support/AppDriver';
import { logInByCode } from './support/logIn';
import { expect, test } from './support/test';

/**
 * The search stays within one screen, because names such as 返回 occur on several. Playwright
 * refuses to click when a locator matches more than one element, hence `first`.
 */
const button = (app: AppDriver, screen: string, name: string | RegExp) =>
  app.screen(screen).getByRole('button', { name }).first();

const toast = (app: AppDriver, text: string) => app.page.getByRole('alert').filter({ hasText: text });

test.beforeEach(async ({ app }) => {
  await app.start({ loggedIn: true });
  await expect.poll(() => app.currentScene()).toBe('homePage');
  await app.tab('我的').click();
  await expect(app.screen('setting')).toContainText('林晓雨');
});

test('a new picture and sex are still there after logging out and in again', async ({ app }) => {
  const picture = (screen: string) => app.screen(screen).locator('img[src*="app_avatar_08"]').first();
  await button(app, 'setting', '林晓雨').click();
  await button(app, 'customerView', '头像').click();
  const panel = app.page.getByRole('dialog', { name: '修改头像' });
  await panel.getByRole('button', { name: '使用Corvel系列头像' }).click();
  await panel.getByRole('radio', { name: '头像8' }).click();
  await panel.getByRole('button', { name: '确认' }).click();
  await expect(picture('customerView')).toBeVisible();

  await button(app, 'customerView', '性别').click();
  const saved = app.page.waitForResponse((response) => response.request().postData()?.includes('"sex":1') ?? false);
  await app.page.getByRole('button', { name: '男', exact: true }).click();
  // Logging out before the answer could cut the change short, and the test would then fail at
  // random.
  await saved;

  await button(app, 'customerView', '退出登录').click();
  await expect.poll(() => app.currentScene()).toBe('homePage');
  await app.tab('我的').click();
  await button(app, 'setting', '登陆/注册').click();
  await logInByCode(app);

  await app.tab('我的').click();
  await expect(picture('setting')).toBeVisible();
  await button(app, 'setting', '林晓雨').click();
  await expect(button(app, 'customerView', '性别')).toContainText('男');
});

test('an unfollowed house is gone from the list, also when asked anew, and from its own page', async ({ app }) => {
  const list = app.screen('attentionHouse');
  const firstPage = app.page.waitForResponse(/customer\/attention\/page/);
  await button(app, 'setting', '关注房源').click();
  // The houses are taken from the response, so no title is fixed here, but the list must hold at
  // least two.
  const [house, nextHouse] = (await (await firstPage).json()).data.records;

  const box = await list.getByText(house.title).boundingBox();
  if (!box) throw new Error('The first row is not drawn');
  // Drags the row 160 pixels to the left to uncover its button. The eight steps give the gesture a
  // series of moves to follow instead of a single leap.
  await app.page.mouse.move(box.x + 160, box.y + 30);
  await app.page.mouse.down();
  await app.page.mouse.move(box.x, box.y + 30, { steps: 8 });
  await app.page.mouse.up();
  await button(app, 'attentionHouse', '取消关注').click();
  const cancelled = app.page.waitForResponse(/attention\/cancel/);
  await app.page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click();
  await expect(list.getByText(house.title)).toBeHidden();
  // The row may vanish before the server has answered. Only after the answer does reopening the
  // list show what was stored.
  await cancelled;

  await button(app, 'attentionHouse', '返回').click();
  await button(app, 'setting', '关注房源').click();
  // Waiting for the neighbour first proves that the list has loaded; on an empty list the next
  // check would pass at once.
  await expect(list.getByText(nextHouse.title)).toBeVisible();
  await expect(list.getByText(house.title)).toBeHidden();

  await list.getByText(nextHouse.title).click();
  await expect(button(app, 'houseDetail', /^取消关注房源$/)).toBeVisible();
  await button(app, 'houseDetail', '返回').click();
  await app.open('houseDetail', { guid: house.guid, tradeType: 2 });
  await expect(app.screen('houseDetail')).toContainText(house.title);
  await app.settle();
  // The pattern is anchored because 取消关注房源 contains 关注房源, so a plain name would match the button
  // of a house that is still followed.
  await expect(button(app, 'houseDetail', /^关注房源$/)).toBeVisible();
});

test('a rating survives a refusal, and then stands in the time line of its agent', async ({ app }) => {
  const form = app.screen('evaluateAgent');
  await button(app, 'setting', /^经纪人$/).click();
  await button(app, 'myAgentList', '点击评价').click();
  await expect(button(app, 'evaluateAgent', '提交')).toBeDisabled();
  await form.getByRole('radio', { name: '非常满意' }).click();
  await form.getByRole('checkbox', { name: '行程安排周全' }).click();
  await form.getByPlaceholder('善语结善缘，恶言伤人心').fill('讲解很耐心，下次还找她');

  // The refusal has to hit the first attempt alone: the second tap sends the same form, with
  // nothing filled in again, and must succeed.
  await app.control('fail', { path: '/wechat/serviceComment', message: '服务器繁忙' });
  await button(app, 'evaluateAgent', '提交').click();
  await expect(toast(app, '服务器繁忙')).toBeVisible();
  await button(app, 'evaluateAgent', '提交').click();

  await expect(form).toBeHidden();
  // The pattern allows white space between the comment and the chosen label, which stand in
  // separate elements.
  await expect(app.screen('myAgentList')).toContainText(/讲解很耐心，下次还找她\s*行程安排周全/);
});
