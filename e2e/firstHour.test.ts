/*
 * Whole journeys of a newcomer run here by touch, each from a freshly started app. A test taps its
 * way to something that needs an account, registers the one shared number at that point, and
 * carries on from where the tap was heading. Helpers cover the steps that recur: opening a house
 * for sale, filling a field and finding the way back to a tab. Whatever depends on the agent, the
 * owner or the office is awaited with ANSWERED, since it does not come at once.
 */
import { A_MOMENT } from '../backend/deals/counterpart';
import type { AppDriver } from './support/AppDriver';
import { orderOf, outside, pressOrder, proveName } from './support/houseOrder';
import { logInByCode } from './support/logIn';
import { payInWechat } from './support/payInWechat';
import { signOn } from './support/signing';
import { swipe } from './support/swipe';
import { expect, test } from './support/test';
import { ANSWERED, arriveAtViewing, confirmAndRate } from './support/viewing';
import { playing } from './video/films';

// The roads of the README's table, taken from the home tab on by somebody who has never used the app. Each tap that
// needs a login registers the number, and goes on by itself.

const NEWCOMER = '13700003001';
/** Two taps at one place within half a second would be a double tap. */
const A_BREATH_MS = 600;

const tap = (app: AppDriver, screen: string, name: string | RegExp) => app.button(screen, name).tap();
const register = (app: AppDriver) => logInByCode(app, NEWCOMER);

/**
 * Starts from the home tab and takes a home whose button shows a price in 万.
 */
async function openHouse(app: AppDriver) {
  await tap(app, 'homePage', '二手房');
  await tap(app, 'sellHouseList', /\d万/);
}

/** By 返回, past the question who has invited the newcomer. */
async function backToTab(app: AppDriver, name: Parameters<AppDriver['tab']>[0]) {
  const close = app.page.getByRole('dialog').getByRole('button', { name: '关闭' });
  const tab = app.tab(name);
  // Each round does one step: close the dialog, or press 返回 on the current screen if the tab is
  // hidden. Then it tries the tab. If that tap fails, toPass runs another round, so callers need
  // not know how many screens lie in between.
  await expect(async () => {
    // The dialog is dealt with first, because while it is open it lies over the screen's 返回.
    if (await close.isVisible()) await close.tap();
    else if (!(await tab.isVisible())) await tap(app, (await app.currentScene()) ?? '', '返回');
    await app.page.waitForTimeout(A_BREATH_MS);
    // The short timeout gives up quickly on a tab that is covered or gone, so the next round can
    // step back once more.
    await tab.tap({ timeout: A_BREATH_MS });
  }).toPass();
}

async function type(app: AppDriver, screen: string, field: string, text: string) {
  // The keyboard types into whatever has the focus, so the field is tapped first.
  await app.screen(screen).getByRole('textbox', { name: field, exact: true }).tap();
  await app.page.keyboard.type(text);
}

test.beforeEach(async ({ app }) => {
  // Triples the time limit, as these journeys wait for several answers in a row.
  test.slow();
  await app.start();
});

test('find a home: by the lists of each kind, and on the map', async ({ app }) => {
  for (const [entry, list, home] of [
    ['二手房', 'sellHouseList', /\d万/],
    ['租房', 'rentHouseListNew', /元\/月/],
    ['新房', 'newEstateHome', /元\/m²/],
  ] as const) {
    await tap(app, 'homePage', entry);
    await tap(app, list, home);
    // One pattern covers both endings of the loop, the house page and the page of a new estate.
    await expect(app.page.getByTestId(/^screen-(house|newEstate)Detail$/)).toContainText('在线咨询');
    // The next round starts from an entry on the home page, so each one has to end there.
    await backToTab(app, '首页');
  }
  await tap(app, 'homePage', /地图/);
  await tap(app, 'mapHouse', '房源');
  await expect(app.page.getByRole('dialog')).toContainText(/\d万/);
});

test('chat and call: the agent answers, sends a card, and rings', async ({ app }) => {
  await openHouse(app);
  await tap(app, 'houseDetail', '在线咨询');
  await register(app);
  const answers = app.screen('msgChat').getByTestId('peers-message');
  const say = async (text: string) => {
    // Earlier answers stay in the chat, so a new one shows only as a count above the one taken
    // before sending.
    const heard = await answers.count();
    await type(app, 'msgChat', '输入消息', text);
    await tap(app, 'msgChat', '发送');
    await expect.poll(() => answers.count(), ANSWERED).toBeGreaterThan(heard);
  };
  // The agent's reply to the opening consult has to be in before say counts. Arriving later, it
  // would pass for the answer to 发一张.
  await expect(answers.first()).toBeVisible(ANSWERED);
  await say('发一张');
  await say('给我打电话');
  await app.button('talkingView', '接听').tap(ANSWERED);
  // A running time such as 00:03 shows that the call is connected.
  await expect(app.page.getByText(/^\d\d:\d\d$/).last()).toBeVisible();
  await app.page.getByRole('button', { name: '挂断' }).tap();
  await expect(app.screen('msgChat')).toBeVisible();
});

test('see it: the agent confirms the viewing and shows her round', async ({ app }) => {
  await openHouse(app);
  await tap(app, 'houseDetail', /约看房$/);
  await register(app);
  await tap(app, 'appointmentHouse', '立即预约');
  await expect(app.toast('发起预约成功!')).toBeVisible();
  await backToTab(app, '消息');
  await app.button('message', /已经和业主约好了/).tap(ANSWERED);
  await arriveAtViewing(app);
  await confirmAndRate(app, 1);
});

test('buy it: the offer is accepted and the contract signed, and the money shows in escrow', async ({ app }) => {
  await openHouse(app);
  await tap(app, 'houseDetail', '订 在线付');
  await register(app);
  // Three presses in a fixed order, each on what the one before brought up.
  for (const name of ['下一步', '诚意金支付', '确认支付']) await app.answer(name);
  await payInWechat(app);
  await expect(orderOf(app)).toContainText('待实名', ANSWERED);
  // The owner proves his, too.
  await app.control('time', { advance: A_MOMENT });
  await proveName(app, '许安然');
  await expect(orderOf(app)).toContainText('正在签约中', ANSWERED);
  // The press is handed over as a function, so nothing is opened until outside runs it.
  await outside(app, () => pressOrder(app, '合同预览'), signOn);
  await expect(orderOf(app)).toContainText('签约完成', ANSWERED);
  await backToTab(app, '我的');
  await tap(app, 'setting', '资金存管');
  await tap(app, 'priceList', '查看详情');
  await expect(app.screen('priceDetail')).toContainText('立即签约');
});

test('reserve a new flat: she picks a room and pays its deposit', async ({ app, page }) => {
  await tap(app, 'homePage', '新房');
  await tap(app, 'newEstateHome', /三江云著/);
  await tap(app, 'newEstateDetail', /室\d厅/);
  await tap(app, 'newHouseTypeDetail', /限时抢房/);
  await tap(app, 'estateOrderList', '立即预定');
  await register(app);
  await tap(app, 'houseTypeDetailOrder', '立即抢');
  // The room chosen here must come back as 1栋1单元302 in the list of orders at the end.
  await page.getByRole('radio').filter({ hasText: '302号' }).tap();
  await page.getByRole('checkbox', { name: '我已阅读并同意用户需知' }).tap();
  await tap(app, 'houseTypeDetailOrder', '提交订单');
  await tap(app, 'pay', '立即支付');
  await payInWechat(app);
  await app.answer('确定');
  await tap(app, 'payOk', '查看订单');
  await expect(app.screen('realList')).toContainText('三江云著 1栋1单元302');
});

test("sell your home: the agent's record of it comes to the owner's messages", async ({ app }) => {
  await app.tab('我的').tap();
  await tap(app, 'setting', '我要卖房');
  await register(app);
  const home = { 小区名称: '望江新苑', 门牌号: '3栋502', 期望售价: '88.5', 如何称呼: '许' };
  // The keys are the exact labels of the fields, and they are filled in the order written above.
  for (const [field, text] of Object.entries(home)) await type(app, 'releaseHouse', field, text);
  await tap(app, 'releaseHouse', '确认发布');
  await expect(app.screen('setting')).toBeVisible();
  await app.tab('消息').tap();
  await app.button('message', /^业主服务.*请核对您的房源信息/).tap(ANSWERED);
  await expect(app.screen('msgChat')).toContainText('望江新苑');
});

test('watch, earn: films play, and signing in pays the first coins', async ({ app, page }) => {
  await app.tab('看点').tap();
  await app.screen('finder').getByRole('tab', { name: '直播' }).tap();
  await tap(app, 'finder', /\d室/);
  // Exactly one film may play; a second one running behind it would fail this as well.
  await expect.poll(() => playing(page)).toBe(1);
  await backToTab(app, '我的');
  await tap(app, 'setting', '福利津贴');
  await register(app);
  await tap(app, 'welfareAllowance', '领福利津贴');
  // The name includes the day's count, so this finds the task only while it is still undone.
  await app.answer('每日签到(0/1) 去签到');
  // The amount must begin with 1 to 9, so a displayed 0 does not pass.
  await expect(app.screen('welfareAllowance')).toContainText(/今日已领取\s*[1-9]/);
});

test('what only links and codes open: 页面导航 is one swipe back from the first banner', async ({ app, page }) => {
  const links = app.button('homePage', '页面导航');
  // The banners turn by themselves, also under a finger that is slow.
  await expect(async () => {
    // Looks before it swipes, so a repeated attempt does not carry on past the banner that is
    // wanted.
    if (!(await links.isVisible())) await swipe(page, { x: 60, y: 60 }, 280);
    // The banner may turn between the look and the tap. Short limits here and below end such an
    // attempt early, and the next one starts over.
    await links.tap({ timeout: 2000 });
    await expect(app.screen('onlineSign')).toBeVisible({ timeout: 5000 });
  }).toPass();
  await expect(app.screen('onlineSign').frameLocator('iframe').getByRole('button').first()).toBeVisible();
});
