/*
 * These scenarios walk between houses, estates and rooms, and check what each page keeps or drops
 * on the way. Estates follow one another on the same screen, so the shared locators look the page
 * up anew at each use and the heading's name tells which estate is showing. Guests meet the login
 * in the middle of an action, which then has to go on by itself. Estates are addressed by a guid
 * computed from their name, houses by fixed ones.
 */
import { seededGuid } from '../../backend/seed/chance';
import type { AppDriver } from '../support/AppDriver';
import { logInByCode } from '../support/logIn';
import { expect, test } from '../support/test';

const FOR_SALE = '48f559b3179c30b63e45ab1ecb98edac';
const SHARED_RENTAL = '99b298bb1df7fbd7376542ccbe6af0f2';

const estate = (app: AppDriver) => app.screen('estateDetail');
const nameOf = (app: AppDriver) => estate(app).getByRole('heading').first();

test('from a house to its estate, to a neighbouring estate, and back', async ({ app }) => {
  await app.start();
  await app.open('houseDetail', { guid: FOR_SALE, tradeType: 2 });
  await app.screen('houseDetail').getByRole('button', { name: '查看小区' }).click();
  await expect(nameOf(app)).toHaveText('棕榈泉');

  await estate(app).getByRole('tab', { name: '在租房源' }).click();
  // The locator is used again after the way back, to show that the first estate still stands on
  // its rental tab.
  const allForRent = estate(app).getByRole('button', { name: /^同小区全部在租\d+套$/ });
  await expect(allForRent).toBeVisible();
  await expect(estate(app).getByRole('tabpanel').first()).toContainText('元/月');

  await estate(app)
    .getByRole('button', { name: /套\/在租/ })
    .first()
    .click();
  // Waiting for another name first keeps the tab check below from reading the estate that is being
  // left.
  await expect(nameOf(app)).not.toHaveText('棕榈泉');
  // The neighbour opens on its own first choice, not on the rental tab selected before.
  await expect(estate(app).getByRole('tab', { name: '在售房源', selected: true })).toBeVisible();
  await estate(app).getByRole('tab', { name: '推荐新房' }).click();
  await expect(estate(app).getByRole('button', { name: /建面\d+-\d+m²/ })).toHaveCount(3);

  await estate(app).getByRole('button', { name: '返回' }).click();
  await expect(nameOf(app)).toHaveText('棕榈泉');
  await expect(allForRent).toBeVisible();
  await estate(app).getByRole('button', { name: '返回' }).click();
  await expect(app.screen('houseDetail')).toBeVisible();
});

test("a guest's question goes on after the login, and follows the kind of place", async ({ app }) => {
  await app.start();
  await app.open('estateDetail', { guid: seededGuid('estate', '嘉州长卷') });
  await estate(app).getByRole('tab', { name: '生活' }).click();
  await estate(app).getByRole('button', { name: '附近有菜市场吗？' }).click();
  await logInByCode(app, '13900139000');
  // The button's text is sent with a greeting and the estate's name in front. A count of exactly
  // one also catches a question sent twice around the login.
  await expect(app.screen('msgChat').getByText('你好，嘉州长卷附近有菜市场吗？')).toHaveCount(1, { timeout: 20_000 });
});

test('an estate is shared to a WeChat chat, never to the timeline', async ({ app, page }) => {
  const guid = seededGuid('estate', '嘉州长卷');
  await app.start({ loggedIn: true });
  await app.open('estateDetail', { guid });
  await app.button('estateDetail', '分享').click();
  await expect(page.getByRole('dialog')).not.toContainText('朋友圈');
  await page.getByRole('dialog').getByRole('button', { name: '微信' }).click();
  // The shared path has to carry the guid of this very estate.
  await expect(page.getByText(`/pages/house/estateDetail?houseGuid=${guid}`).first()).toBeVisible();
});

test('an estate without pictures, position, houses or agents still makes sense', async ({ app }) => {
  await app.start();
  await app.open('estateDetail', { guid: seededGuid('estate', '纱厂家属院') });
  for (const text of ['近期暂无挂牌价', '同小区暂无在售房源', '该小区暂无优质经纪人']) {
    await expect(estate(app).getByText(text)).toBeVisible();
  }
  // Looks for raw values that slipped into the text and for offers that make no sense without
  // agents or a position. It runs after the loop, when the page's empty states have appeared.
  await expect(estate(app)).not.toContainText(/undefined|NaN|null|问问经纪人|在线咨询|教育/);
});

test('from a shared rental to one of its rooms, which has its own size', async ({ app }) => {
  await app.start();
  await app.open('houseDetail', { guid: SHARED_RENTAL, tradeType: 1 });
  const house = app.screen('houseDetail');
  const room = app.screen('roomDetail');
  // Anchored at both ends, so 89.5m² matches but a longer text containing a size does not.
  const size = /^[\d.]+m²$/;
  const wholeHome = await house.getByText(size).first().innerText();

  // Enter instead of a click shows that the room can be reached from the keyboard.
  await house.getByRole('button', { name: /01主卧$/ }).press('Enter');
  await expect(room.getByText(size).first()).not.toHaveText(wholeHome);
  await expect(room.getByRole('button', { name: '在线咨询' })).toBeVisible();
  await expect(room.getByRole('heading', { name: '附近推荐' })).toBeVisible();
  await room
    .getByRole('button', { name: /在线付|下定/ })
    .first()
    .click();
  // After the login the deposit dialog opens without a second press.
  await logInByCode(app);
  await expect(app.page.getByRole('dialog', { name: '在线下定' })).toContainText('在线租房');
  // The dialog has to go before the tabs of the room can be used.
  await app.page.keyboard.press('Escape');
  await room.getByRole('tab', { name: '直播' }).click();
  await expect(room.getByRole('button', { name: '播放视频' })).toBeVisible();

  await room.getByRole('button', { name: '返回' }).click();
  // Back on the house, the size must be the whole home's again, not the room's.
  await expect(house.getByText(size).first()).toHaveText(wholeHome);
});
