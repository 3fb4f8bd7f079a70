/*
 * Earns and spends coins in the app and reads the balance after it. Several tests expect exact
 * totals, so they depend on what the demo customer owns at the start and on what each task pays.
 * Codes to be scanned come from the app's own file host, either as a picture from the album or
 * through a canvas that replaces the camera. The last test goes from an invitation in an embedded
 * web page to the app's own screens and back.
 */
import type { AppDriver } from '../support/AppDriver';
import { PHOTO } from '../support/photo';
import { expect, test } from '../support/test';

const sampleCode = (app: AppDriver, name: string) => `${app.origin}/files/lumsey/icon/sample_code_${name}.png`;

/** Puts a camera that sees one of the sample codes in place of the computer's. */
async function holdBeforeCamera(app: AppDriver, name: string) {
  // Needs a page that is already loaded, and has to run before the scanner opens; loading the page
  // again undoes it. The address is handed over as an argument because the function runs in the
  // browser, where the test's own variables do not exist.
  await app.page.evaluate(
    async (address) => {
      const code = await createImageBitmap(await (await fetch(address)).blob());
      const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 640 });
      // Draws the same picture every 100 ms, because a captured canvas gives a new frame only when
      // it is painted. That fits the 10 frames a second asked for below.
      setInterval(() => canvas.getContext('2d')?.drawImage(code, 0, 0, 640, 640), 100);
      navigator.mediaDevices.getUserMedia = async () => canvas.captureStream(10);
    },
    sampleCode(app, name),
  );
}

test('coins are earned by signing in, spent on a contract from the album, and on record', async ({ app, page }) => {
  // Recording starts before the app does, so the requests of its loading are covered by the checks
  // at the end.
  const requested: string[] = [];
  page.on('request', (request) => requested.push(request.url()));
  await app.start({ loggedIn: true });
  await app.open('welfareAllowance');
  await app.button('welfareAllowance', '领福利津贴').click();
  await page.getByRole('button', { name: '每日签到(0/1) 去签到' }).click();
  await expect(app.toast('签到成功')).toBeVisible();
  await expect(app.button('welfareAllowance', '我的福利津贴 405')).toBeVisible();

  await app.button('welfareAllowance', '使用福利津贴').click();
  await app.button('myCoinUse', '前往兑换').click();
  const chooser = page.waitForEvent('filechooser');
  await app.button('scannerScreen', '相册').click();
  // Fetched by the test process and not by the page, so this request does not appear in
  // `requested`. The chooser takes the bytes directly, without a file on disk.
  const buffer = Buffer.from(await (await fetch(sampleCode(app, 'deduction'))).arrayBuffer());
  await (await chooser).setFiles({ name: 'contract.png', mimeType: 'image/png', buffer });
  await app.answer('抵扣佣金');
  await expect(page.getByRole('alertdialog')).toContainText('兑换成功');
  await page.getByRole('button', { name: '确定' }).click();

  // The contract costs 200 coins: 405 after signing in, 205 now.
  await expect(app.screen('myCoin')).toContainText('总资产205');
  await expect(app.screen('myCoin')).toContainText('佣金抵扣（MM730501）');
  // The code reader is the app's own, not a foreign host's.
  expect(requested).toContainEqual(expect.stringMatching(/zxing_reader.*\.wasm/));
  // Keeps http and https addresses whose host begins with neither `localhost` nor `127.`; the list
  // must be empty. Addresses that begin with `data:` or `blob:` do not match and are not counted.
  expect(requested.filter((url) => /^https?:\/\/(?!localhost|127\.)/.test(url))).toEqual([]);
});

test('the camera refuses a foreign code and opens a viewing', async ({ app }) => {
  await app.start({ loggedIn: true });
  await holdBeforeCamera(app, 'nonsense');
  await app.open('scannerScreen');
  await expect(app.toast('扫码内容并非Corvel找房提供')).toBeVisible();
  await app.button('scannerScreen', '返回').click();

  // Only calls of `getUserMedia` from now on get the new picture, which is why the scanner was
  // left and is opened again.
  await holdBeforeCamera(app, 'viewing');
  await app.open('scannerScreen');
  await expect(app.screen('appointmentConfirmation')).toContainText('万');
});

test('an owner puts a house on top with coins', async ({ app, page }) => {
  await app.start({ loggedIn: true });
  await app.open('myCoinUse');
  await app.button('myCoinUse', '立即置顶').click();
  await app.screen('citySaleHouseList').getByText('立即置顶').first().click();

  const order = app.screen('houseSetToTop');
  await order.getByRole('radio', { name: '7 天' }).click();
  // The balance does not cover 7 days. Choosing 3 afterwards must make the order possible again.
  await expect(order).toContainText('余额不足');
  await order.getByRole('radio', { name: '3 天' }).click();
  await order.getByRole('checkbox').click();
  await app.button('houseSetToTop', /确\s+定/).click();
  await page.getByRole('button', { name: '前往置顶管理' }).click();
  await expect.poll(() => app.currentScene()).toBe('dynamicHouse');

  await app.open('myCoin');
  await expect(app.screen('myCoin')).toContainText('总资产140');
});

test("the share task leads to an agent's houses, and sharing one is paid", async ({ app, page }) => {
  await app.start({ loggedIn: true });
  await app.settle();
  // With `isShowTask` the tasks can be pressed at once; the first test, which opens the page
  // without it, has to press a button to reach them.
  await app.open('welfareAllowance', { isShowTask: true });
  await page.getByRole('button', { name: /分享经纪人推荐的房源/ }).click();
  await expect(app.screen('msgChat')).toContainText('我挑几套发给您');
  // The chat holds older houses too, which would be paid as a share of her own choice.
  const newest = async () => {
    const messages = (await app.conversations()).flatMap((conversation) => conversation.messages);
    // Takes the greatest guid, compared as text, for the newest message. Without any messages the
    // result is undefined.
    return messages.sort((a, b) => a.guid.localeCompare(b.guid)).at(-1)?.data;
  };
  await expect.poll(newest).toContain('realHouse');
  // The last button with a price is the house the agent has just sent, since the poll above has
  // waited for its arrival.
  await app.screen('msgChat').getByRole('button', { name: /万/ }).last().click();

  await app.button('houseDetail', '分享').click();
  await page.getByRole('button', { name: /朋友圈/ }).click();
  await page.getByRole('button', { name: '发表' }).click();
  // The whole name has to match, so this press waits until the balance reads 410 and thereby
  // proves the payment.
  await app.button('welfareAllowance', '我的福利津贴 410').click();
  await expect(app.screen('myCoin')).toContainText('分享经纪人推荐的房源');
});

test("an owner's task leads to its page and back, paid", async ({ app, page }) => {
  await app.start({ loggedIn: true });
  await app.open('welfareAllowance', { isShowTask: true });
  await page.getByRole('button', { name: /^上传产权证/ }).click();
  await app
    .screen('setMoreService')
    .getByRole('button', { name: /房源编号/ })
    .first()
    .click();
  await page.getByRole('button', { name: '我知道了' }).click();

  const chooser = page.waitForEvent('filechooser');
  await app.button('uploadCertificate', '添加房产证').click();
  await (await chooser).setFiles(PHOTO);
  await expect(app.button('uploadCertificate', '删除房产证照片')).toBeVisible();
  await app.button('uploadCertificate', '提交').click();
  await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click();
  // Screens are found only while visible, so this checks two things: the app has come back to the
  // task's page, and the reward is in the balance.
  await expect(app.button('welfareAllowance', '我的福利津贴 450')).toBeVisible();
});

test('a friend helps on the invitation page, lands in her own activity, and goes back the same way', async ({
  app,
}) => {
  await app.start({ loggedIn: { mobile: '13900139000' } });
  await app.open('examples', { page: 'web' });
  await app.screen('examples').frameLocator('iframe').getByRole('button', { name: '帮林晓雨助力' }).click();
  await expect(app.screen('onlineSign').getByRole('heading', { name: '帮好友助力' })).toBeVisible();
  // The invitation now lies in another screen, so its frame has to be looked up there and not in
  // the examples.
  const webPage = app.screen('onlineSign').frameLocator('iframe');
  await webPage.getByLabel('您的微信昵称').fill('子航');
  await webPage.getByRole('button', { name: '帮TA助力' }).click();
  await webPage.getByRole('button', { name: '我也要领' }).click();

  await expect(app.screen('pinDuoDuoHelp')).toContainText('已帮林晓雨助力');
  // The button pulses, so it never stands still for a click.
  await app.button('pinDuoDuoHelp', '继续领现金').press('Enter');
  await expect(app.screen('pinDuoDuoHome')).toContainText('已获得');
  await app.button('pinDuoDuoHome', '返回').click();
  await expect.poll(() => app.currentScene()).toBe('pinDuoDuoHelp');
});
