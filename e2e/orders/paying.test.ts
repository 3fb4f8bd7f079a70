/*
 * Pays for rooms, house types, offers and rentals in a simulated WeChat dialog, and checks what
 * was charged. Tests read an amount from a page, compare it with the one that the dialog asks for,
 * answer the dialog and then ask the server's books whether charges and orders add up. Some runs
 * cancel, fail, cut the connection or tap twice, to show that an order is still paid once. Houses
 * and orders are picked from seeded data by their properties, not by fixed identifiers.
 */
import type { Locator, Page } from '@playwright/test';
import { SHOP_KIND, SHOP_STATUS } from '../../backend/orders/order';
import { productOrdersOf } from '../../backend/orders/store';
import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import { LESHAN } from '../../backend/seed/geography';
import { seedMarket } from '../../backend/seed/market';
import { houseTypesOf } from '../../backend/seed/newHomes/details';
import { NEW_HOMES } from '../../backend/seed/newHomes/projects';
import { OFFER_PRODUCT } from '../../backend/seed/orders/products';
import { RENT } from '../../src/core/records/house';
import { found } from '../../test/openings/scene';
import type { AppDriver } from '../support/AppDriver';
import { expect, test } from '../support/test';

/**
 * Seeded again in the test's own process. The identifiers taken from here have to match those of
 * the running server, so the seed must give the same ones each time.
 */
const { houses } = seedMarket(Date.now());

/**
 * A dialog can repeat a button of the page beneath it, and the last match is taken as the one on
 * top.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();
const wechat = (page: Page) => page.getByRole('dialog', { name: '微信支付' });
const answerWechat = (page: Page, name: string) => wechat(page).getByRole('button', { name }).click();
/** The first amount of a text, as WeChat writes it. */
const amountIn = async (text: Locator) =>
  `￥${Number(/￥([\d.]+)/.exec(await text.first().innerText())?.[1]).toFixed(2)}`;
/**
 * Fetched by the test process and not by the page, so reading the books leaves the app's own state
 * alone.
 */
const books = async ({ origin }: AppDriver) => (await (await fetch(`${origin}/test/books`)).json()).data;

// Whichever city she looks at, the books are in order only when the company of the thing's own city is paid.

test('a customer picks a room, pays its deposit, finds the order and has it refunded', async ({ app, page }) => {
  await app.start({ loggedIn: true });
  // Another city than that of the room is chosen on purpose: the payment must follow the room.
  await app.chooseCity('成都');
  await app.open('estateOrderList', { cityCode: LESHAN.code });
  await app.button('estateOrderList', '立即预定').click();
  await press(page, '立即抢');
  await page.getByRole('radio').filter({ hasText: '302号' }).click();
  await page.getByRole('checkbox', { name: '我已阅读并同意用户需知' }).click();
  // The \D after each amount keeps 50000 from passing for 5000.
  await expect(app.screen('houseTypeDetailOrder')).toContainText(/小计 ￥5000\D.*定金 ￥5000\D/);
  await press(page, '提交订单');
  // The second tap must not start a second payment; the single charge in the books at the end
  // confirms it.
  await app.button('pay', '立即支付').dblclick();
  await expect(wechat(page)).toContainText('￥5000.00');
  await answerWechat(page, '确认支付');
  await press(page, '确定');

  await press(page, '查看订单');
  await app.button('realList', /三江云著 1栋1单元302/).click();
  await press(page, '申请退款');
  await press(page, '确定');
  await expect(app.screen('realOrderDetail')).toContainText('订单已退款');
  expect(await books(app)).toMatchObject({ charges: 1, faults: [] });
});

test('an unpaid order survives a cancelled and a failed payment, and is paid while the line is cut', async ({
  app,
  page,
}) => {
  await app.start({ loggedIn: true });
  await app.open('orderList', { status: '0' });
  // Neither answer may use up the order: the pay button has to be there again for the next turn,
  // and once more after the loop.
  for (const [answer, told] of Object.entries({ 取消: '您已取消支付', 模拟失败: '支付失败' })) {
    await app.button('orderList', '去支付').click();
    await answerWechat(page, answer);
    await expect(app.toast(told)).toBeVisible();
  }

  await app.button('orderList', '去支付').click();
  await expect(wechat(page)).toBeVisible();
  // Cut only once the dialog is open, since opening it needs the server. The success screen must
  // then come without any reply.
  await app.control('drop', { path: '/api/', times: -1 });
  await answerWechat(page, '确认支付');
  await expect(app.screen('payOk')).toBeVisible();
  // The order page has to load its state from the server, so the connection comes back first.
  await app.control('mend');
  await press(page, '查看订单');
  await expect(app.screen('realOrderDetail')).toContainText('订单待使用');
  expect(await books(app)).toMatchObject({ charges: 1, faults: [] });
});

test('earnest money is paid on the page of a house, after a look at its rules and a change of mind, as one order', async ({
  app,
  page,
}) => {
  await app.start({ loggedIn: true });
  // The customer may have orders from the seed, so the count is taken beforehand and compared at
  // the end.
  const { orders } = await books(app);
  await app.open('activityOrder');
  await app.button('activityOrder', '优惠订购').click();
  await page.getByRole('textbox', { name: '备注' }).fill('周末看房');
  await press(page, '《诚意金规则》');
  await app.button('myWebView', '返回').click();
  // The note must survive the visit to the rules, so the form may not be rebuilt empty on return.
  await expect(page.getByRole('textbox', { name: '备注' })).toHaveValue('周末看房');
  await page.getByRole('checkbox', { name: '我已阅读同意' }).click();
  // The amount is brought to two decimals, so that ￥500 on the page equals ￥500.00 in the dialog.
  // It is read before the order is submitted, as the second attempt must ask for the same.
  const amount = await amountIn(page.getByRole('dialog', { name: '线上订房' }).getByText(/去支付 ￥/));
  await press(page, '提交订单');
  await answerWechat(page, '取消');
  await app.button('houseDetail', /优惠订购/).click();
  await page.getByRole('checkbox', { name: '我已阅读同意' }).click();
  await press(page, '提交订单');
  await expect(wechat(page)).toContainText(amount);
  await answerWechat(page, '确认支付');
  await expect(app.screen('payOk')).toBeVisible();
  // One more than before, although the form was submitted twice: the second attempt takes up the
  // order that the cancelled one left.
  expect(await books(app)).toMatchObject({ orders: orders + 1, faults: [] });
});

test('earnest money is paid for a house type', async ({ app, page }) => {
  const project = NEW_HOMES.find(({ name }) => name === '沫若书院');
  await app.start({ loggedIn: true });
  // If the project is not found the identifier is undefined, and the test fails on the steps that
  // follow.
  await app.open('newHouseTypeDetail', { guid: project && houseTypesOf(project)[0]?.guid, showActivityHouse: true });
  await page.getByRole('checkbox', { name: '我已阅读同意' }).click();
  await press(page, '提交订单');
  await answerWechat(page, '确认支付');
  await press(page, '查看订单');
  await expect(app.screen('realList')).toContainText('沫若书院');
});

for (const city of ['成都', '峨眉山']) {
  test(`with ${city} chosen an offer elsewhere is paid, and the order centre shows it`, async ({ app, page }) => {
    await app.start({ loggedIn: { mobile: '13700001234' } });
    await app.chooseCity(city);
    await app.open('houseDetail', { guid: houses[0]?.guid });
    await app.button('houseDetail', '订 在线付').click();
    await page.getByRole('textbox', { name: '意向价格' }).fill('33.3');
    await press(page, '下一步');
    await press(page, '诚意金支付');
    await press(page, '确认支付');
    // The product's price is taken to be a whole number, as the decimals are simply appended.
    await expect(wechat(page)).toContainText(`￥${OFFER_PRODUCT.salePrice}.00`);
    await answerWechat(page, '确认支付');
    const centre = app.screen('onlineOrderHouse');
    await expect(centre).toContainText('33.3');
    // Either state is accepted, since both can follow a paid offer.
    await expect(centre).toContainText(/待业主确认|待实名/);
    expect(await books(app)).toMatchObject({ charges: 1, faults: [] });
  });
}

// Each row gives the screen, the kind of order it shows, the text beside its amount and the name
// of its pay button.
for (const [key, kind, label, button] of [
  ['orderDetail', SHOP_KIND.deposit, '小计 ￥', '继续付款'],
  ['realOrderDetail', SHOP_KIND.houseEarnest, '￥', '去支付'],
] as const) {
  test(`${key} shows what WeChat is asked for`, async ({ app, page, server }) => {
    // Reads the server's own data for an unpaid order of the demo customer, so the test depends on
    // the seed holding one of each kind.
    const { guid } = found(
      productOrdersOf(server.brokerage).find(
        (order) =>
          order.buyerGuid === DEMO_CUSTOMER.guid &&
          order.statusCode === SHOP_STATUS.unpaid &&
          order.orderTypeCode === kind,
      ),
    );
    await app.start({ loggedIn: true });
    await app.open(key, { guid, id: guid });
    const amount = await amountIn(app.screen(key).getByText(label));
    await app.button(key, button).click();
    await expect(wechat(page)).toContainText(amount);
  });
}

test('while a payment waits its page takes no taps, but can be left', async ({ app, page }) => {
  await app.start({ loggedIn: { mobile: '13700001234' } });
  await app.open('houseDetail', { guid: houses[0]?.guid });
  await app.button('houseDetail', '订 在线付').click();
  await page.getByRole('textbox', { name: '意向价格' }).fill('33.3');
  await press(page, '下一步');
  // Lets the running requests finish, so that the delay set next falls on the payment's own calls.
  await app.settle();
  await app.control('delay', { path: '/api/', ms: 8000, times: -1 });

  // The second tap reaches a page that is already waiting and must have no effect.
  await page.getByRole('button', { name: '诚意金支付', exact: true }).dblclick();
  await expect(page.getByRole('dialog')).toBeHidden();
  const { x = 0, y = 0 } = (await app.button('houseDetail', '订 在线付').boundingBox()) ?? {};
  // A raw click at the button's place. A locator's click would wait until the button can take it,
  // and so would never show that taps are ignored.
  await page.mouse.click(x + 10, y + 10);
  await expect(page.getByRole('dialog')).toBeHidden();
  expect(await app.currentScene()).toBe('houseDetail');
  await app.button('houseDetail', '返回').click();
  expect(await app.currentScene()).toBe('homePage');
});

// Each entry becomes a test of its own, with the key in its title and the number as the kind of
// rental to look for.
for (const [what, rentTypeCode] of Object.entries({ 'whole home': 1, room: 2 })) {
  test(`a ${what} is rented for the total that the form shows`, async ({ app, page }) => {
    const house = houses.find(
      (one) => one.tradeType === RENT && one.depositStatus && one.rentTypeCode === rentTypeCode,
    );
    await app.start({ loggedIn: true });
    await app.chooseCity('成都');
    await app.open('houseDetail', { guid: house?.guid, tradeType: RENT });
    await app.screen('houseDetail').getByRole('button', { name: '订 在线付' }).last().click();
    await page.getByRole('radio', { name: '季租' }).click();
    await page.getByRole('radio', { name: '月付' }).click();
    // Takes the number from a text such as 总计：4500 元 确认, which gives ￥4500.00 below. Without a
    // match the total is undefined and the expected text becomes ￥NaN, so the test fails instead
    // of passing unchecked.
    const [, total] =
      /总计：\s*([\d.]+)\s*元\s*确认/.exec(await page.getByRole('dialog', { name: '在线下定' }).innerText()) ?? [];
    await press(page, '确认租房');
    await press(page, '确认支付');
    await expect(wechat(page)).toContainText(`￥${Number(total).toFixed(2)}`);
    await answerWechat(page, '确认支付');
    await expect(app.screen('onlineOrderHouse').getByTestId('order').first()).toContainText('已支付');
    expect(await books(app)).toMatchObject({ charges: 1, faults: [] });
  });
}
