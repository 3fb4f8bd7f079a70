/*
 * Follows an owner from listing a home to its weekly report, and through a change of rent, the
 * signing of a joint sale, a draft that must survive interruptions and an offer for decoration.
 * Each test starts the app with a login of its own, and within a test each step goes on from the
 * screen and the data that the one before left behind. Moves between screens are mostly checked by
 * route key, results by the text on the screen, and in the last test by the request that is sent.
 */
import type { AppDriver } from '../support/AppDriver';
import { confirmListing, entrustHome, findListing, openFromMine } from '../support/listing';
import { PHOTO } from '../support/photo';
import { signOn } from '../support/signing';
import { expect, test } from '../support/test';

/**
 * The keys are the labels by which the form's fields are found. The estate's name is also what is
 * looked for later, in the reopened form and in localStorage.
 */
const TYPED = { 小区名称: '望江新苑', 门牌号: '3栋502', 期望售价: '88', 如何称呼: '周先生' };

/**
 * Polls, because the route changes only some time after the press that causes it.
 */
const expectScene = (app: AppDriver, key: string) =>
  expect.poll(() => app.currentScene(), { timeout: 15_000 }).toBe(key);

async function pickPhoto(app: AppDriver, screen: string, tile: string) {
  // Left without `await` on purpose: waiting here would block the click that opens the chooser,
  // and listening only after the click could miss the event.
  const chooser = app.page.waitForEvent('filechooser');
  await app.button(screen, tile).click();
  await (await chooser).setFiles(PHOTO);
}

test('an owner lists a home, finds it as buyers do, and reads its report', async ({ app, page }) => {
  test.slow();
  await app.start({ loggedIn: { mobile: '13900139000' } });

  await test.step('entrust it', () => entrustHome(app));

  await test.step("correct and confirm the agent's record", async () => {
    await confirmListing(app);
    await app.button('houseDetailEditSuccess', '完善房东自荐').click();
    for (const name of ['采光很好', '小区安静'])
      await app.screen('houseDetailEdit').getByRole('checkbox', { name }).click();
    await app.button('houseDetailEdit', '信息确认').click();
    await expect(app.button('houseDetailEditSuccess', '查看我的房源')).toBeVisible();
  });

  await test.step('hand in the certificate', async () => {
    await openFromMine(app, '房产证件');
    await app.button('setMoreService', /望江新苑/).click();
    await app.answer('我知道了');
    await pickPhoto(app, 'uploadCertificate', '添加房产证');
    // The delete button shows that the form has taken the photo in, so the submit waits for it.
    await expect(app.button('uploadCertificate', '删除房产证照片')).toBeVisible();
    await app.button('uploadCertificate', '提交').click();
    await app.answer('确定');
    await expectScene(app, 'setMoreService');
  });

  await test.step('add a photo, and a video recorded in the app', async () => {
    await openFromMine(app, '房图视频');
    await app.button('setMoreService', /望江新苑/).click();
    await app.answer('我知道了');
    await pickPhoto(app, 'imageList', '添加图片');
    await expect(app.button('imageList', /^删除/)).toBeVisible();
    await app.screen('imageList').getByRole('tab', { name: '视频' }).click();
    await app.answer('我知道了');
    await app.button('imageList', '+添加视频').click();
    await app.answer('拍摄上传');

    // A `readyState` of 4 means that the video element has enough data to play, so recording
    // starts only with a live preview.
    await expect(app.screen('videoRecord').locator('video')).toHaveJSProperty('readyState', 4);
    await app.button('videoRecord', '开始拍摄').click();
    // Matches 50 s to 57 s, but neither 58 s nor 49 s. Stopping has to wait for this, so the
    // recording is not cut off right after its start.
    await expect(app.screen('videoRecord').getByText(/^5[0-7] s$/)).toBeVisible();
    await app.button('videoRecord', '停止拍摄').click();
    await app.button('videoRecord', '上传').click();
    // Its cover is a frame of the recording, in place of the default one.
    await expect(app.button('imageList', '视频').locator('img').first()).toHaveAttribute(
      'src',
      /\/files\/[\w-]+\.png$/,
    );
    await app.button('imageList', '视频上传').click();
    await app.answer('确定');

    // The photo is still unsent.
    await expect(page.getByRole('alertdialog')).toContainText('您还未保存，是否退出?');
    // Cancelling keeps the screen open. The photo is then sent from its own tab, and only after
    // that does the app return to the list of houses.
    await app.answer('取消');
    await app.screen('imageList').getByRole('tab', { name: '图片' }).click();
    await app.button('imageList', '完成').click();
    await app.answer('确定');
    await expectScene(app, 'setMoreService');
  });

  await test.step('find it among the houses for sale', async () => {
    // Listening starts before the listing is opened, since opening it sends the view. The step
    // ends by awaiting the answer, so the view is recorded before the report is read.
    const viewed = page.waitForResponse(/\/view\/realhouse$/);
    await findListing(app);
    await expect(app.screen('houseDetail').getByText('房主自荐').first()).toBeAttached();
    await expect(app.screen('houseDetail')).toContainText('电梯：无');
    await viewed;
  });

  await test.step('read the report', async () => {
    await openFromMine(app, '业主周报');
    await app.button('citySaleHouseList', '查看周报').click();
    const report = app.screen('dynamicHouse');
    // Last week shows dashes, and the 1 that follows is this week's count: the view sent in the
    // step before.
    await expect(report).toContainText(/本周浏览量上周 --1/);
    await report.getByText('本周同小区在售').scrollIntoViewIfNeeded();
    await expect(report.getByText('同小区热度')).toBeAttached();
  });
});

test('a new rent stands in the list to which its owner returns, though the house waits for a recommendation', async ({
  app,
  page,
}) => {
  await app.start({ loggedIn: true });
  await openFromMine(app, '修改房屋信息');
  // A locator is looked up anew at each use, so this one serves both before the edit and after the
  // return to the list.
  const houses = app.screen('setMoreService');
  // Picks a home to let: no 万 may stand before 元/月. A name such as "3000元/月" matches, one that
  // begins with "88万" does not.
  await houses.getByRole('button', { name: /^[^万]*元\/月/ }).click();
  await app.button('houseDetailEdit', '编辑信息').click();
  await app.screen('houseDetailEdit').getByLabel('租价', { exact: true }).click();
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.type('7654');
  await app.button('houseDetailEdit', '信息确认').click();
  await app.answer('确定');
  await expect(houses).toContainText('7654元/月');
  // A single press must reach the settings, which would fail if the edit screen still lay beneath
  // the list.
  await app.button('setMoreService', '返回').click();
  await expectScene(app, 'setting');
});

test('an owner joins the city-wide sale and signs for it', async ({ app, page }) => {
  test.slow();
  await app.start({ loggedIn: true });
  await expect(app.screen('homePage').getByText('元/平').first()).toBeAttached();
  await app.open('citySaleHouseDetail');
  await app.button('citySaleHouseDetail', '我要委托').click();
  await app.button('citySaleHouseList', '委托联卖').click();
  await page
    .getByRole('button', { name: /联卖协议邀请时间/ })
    .first()
    .click();
  await app.button('saleAgreementSurvey', '下一步').click();
  // Waits until the address has been filled in before the commission is changed.
  await expect(app.screen('commissionConfirm').getByLabel('房源地址')).toHaveValue(/单元/);
  await app.button('commissionConfirm', '提高佣金').click();
  await app.button('commissionConfirm', '确认信息').click();

  await app.button('saleAgreementDetail', '发起签约').click();
  await page.getByRole('button', { name: '非常乐意' }).click();
  // The agreement is a document in an iframe, which locators of the screen do not look into. The
  // rate it states must be the one raised on the confirmation screen.
  const paper = app.screen('saleAgreementDetail').frameLocator('iframe');
  await expect(paper.getByText('成交价的2.5%')).toBeVisible();
  await signOn(paper);
  await app.button('saleAgreementDetail', '浏览我的房源').click();
  await expect(app.screen('citySaleHouseList').getByRole('button', { name: '查看协议' })).toHaveCount(2);
});

test('what an owner typed outlives a dead network, a closed app and an expired login, until she logs out', async ({
  app,
  page,
}) => {
  const estate = app.screen('releaseHouse').getByLabel('小区名称');
  await app.start({ loggedIn: true });
  await openFromMine(app, '我要卖房');
  await app.button('releaseHouse', /升级vip/).click();
  await page.getByRole('button', { name: '暂不升级', exact: true }).click();
  for (const [label, text] of Object.entries(TYPED)) await app.screen('releaseHouse').getByLabel(label).fill(text);
  // Publishing has to fail here, because a listing that went through would leave no draft to test.
  await page.context().setOffline(true);
  await app.button('releaseHouse', '确认发布').click();
  await expect(app.toast('加载中')).toBeHidden();
  await page.context().setOffline(false);

  // Without `loggedIn` this only loads the page again, so the login and the draft both have to
  // come from what the browser has stored.
  await app.start();
  await openFromMine(app, '我要卖房');
  await expect(estate).toHaveValue(TYPED.小区名称);

  await app.returnWithExpiredToken();
  await expectScene(app, 'otherMobileLogin');
  // Logs in the same demo customer as before the expiry, so the draft found next is still her own.
  await app.start({ loggedIn: true });
  await openFromMine(app, '我要卖房');
  await expect(estate).toHaveValue(TYPED.小区名称);

  // The next start has no owner's screen loaded when she logs out.
  await app.start();
  await app.open('customerView');
  await app.screen('customerView').getByText('退出登录').click();
  // Searches everything stored as one string, so the estate's name may not survive under any key.
  await expect.poll(() => page.evaluate(() => JSON.stringify(localStorage))).not.toContain(TYPED.小区名称);
});

test('a home to be decorated is offered with all of its price, and a pasted phone keeps its digits', async ({
  app,
  page,
}) => {
  await app.start({ loggedIn: true });
  await app.open('decorationEntrust');
  const typed = { 小区名称: '江语城', 具体地址: '1幢', 房屋面积: '88.5', 期望售价: '128.5', 姓名: '王五' };
  for (const [label, text] of Object.entries(typed)) {
    await app.screen('decorationEntrust').getByLabel(label).click();
    await page.keyboard.type(text);
  }
  await app.screen('decorationEntrust').getByLabel('联系方式').click();
  // Inserts the whole text as one input without key presses, as pasting does, while `type` above
  // sends key by key.
  await page.keyboard.insertText('138 0013 8000');
  const sent = page.waitForRequest((request) => request.postData()?.includes('totalPrice') ?? false);
  await app.button('decorationEntrust', '确认发布').click();
  // 128.5 万 must go out as 128.5 * 10,000 = 1,285,000 yuan, without losing the half. The area
  // stays text, and the phone number loses its spaces.
  expect((await sent).postDataJSON()).toMatchObject({
    totalPrice: 1_285_000,
    houseArea: '88.5',
    mobile: '13800138000',
  });
});
