/*
 * Sells a house between two people who use the app side by side: the seller in the page of the
 * test, the buyer in a second one on the same server. They take turns, from the offer through the
 * proof of name and the contract to the escrow and the release of the money. Each step builds on
 * the state that the one before has left. What one party does shows up for the other after
 * comeBack or when a page is opened anew, and `outside` handles the windows for signing and for
 * the identity check.
 */
import type { Page } from '@playwright/test';
import { A_MOMENT } from '../../backend/deals/counterpart';
import { DEMO_CUSTOMER, OTHER_CUSTOMER } from '../../backend/seed/customers';
import { AppDriver, PHONE } from '../support/AppDriver';
import { expect, test } from '../support/test';
import { signOn } from './signing';

const ORDERS = 'onlineOrderHouse';

/**
 * Questions and forms have different roles, so both are searched. If several dialogs are open, the
 * last one in the document is taken.
 */
const inDialog = (app: AppDriver, name: string) =>
  app.page.locator('[role=dialog], [role=alertdialog]').getByRole('button', { name, exact: true }).last().click();
const firstOrder = (app: AppDriver) => app.screen(ORDERS).getByTestId('order').first();
/**
 * The name may be just a part of the label here, unlike in inDialog.
 */
const press = (app: AppDriver, name: string) => firstOrder(app).getByRole('button', { name }).click();

/** Does something on the page that `tap` opens in the browser, and comes back to the app. */
async function outside(app: AppDriver, tap: () => Promise<void>, work: (page: Page) => Promise<void>) {
  // `tap` is handed over as a function, so that the wait for the window is in place before the tap
  // happens.
  const [page] = await Promise.all([app.page.waitForEvent('popup'), tap()]);
  await work(page);
  await page.close();
  await comeBack(app);
}

/**
 * Sent by hand, because the page of a party who was only waiting has never been hidden, and the
 * browser would report nothing.
 */
function comeBack(app: AppDriver) {
  return app.page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
}

/**
 * Goes through the settings first, so that the list is entered from the same place each time, also
 * by a party who is still on an escrow page.
 */
async function openEscrow(app: AppDriver, mobile: string) {
  await app.open('setting');
  await app.open('priceList', { mobile });
  await app.button('priceList', '查看详情').click();
}

test('from an offer on an owner’s listing to the release of the house money', async ({ app: seller, browser }) => {
  test.slow();
  // The second page has its own storage, which lets both be logged in at once with different
  // numbers.
  const buyer = new AppDriver(await browser.newPage(PHONE), seller.origin);
  await Promise.all([seller.start({ loggedIn: true }), buyer.start({ loggedIn: { mobile: OTHER_CUSTOMER.phone } })]);

  await test.step('she refuses his earlier offer, and he makes a new one', async () => {
    await seller.open(ORDERS, { isOwner: true });
    await press(seller, '残忍拒绝');
    await inDialog(seller, '我是业主');
    await expect(seller.toast('订单已取消~')).toBeVisible();

    await buyer.open(ORDERS);
    await buyer.button(ORDERS, '再次下定').click();
    await buyer.button('houseDetail', '在线下定').click();
    // Each button leads to the next dialog, so they have to be pressed one after the other.
    for (const name of ['下一步', '诚意金支付', '确认支付']) await inDialog(buyer, name);
    await buyer.page.getByRole('dialog', { name: '微信支付' }).getByRole('button', { name: '确认支付' }).click();
    await expect(firstOrder(buyer)).toContainText('待业主确认');
  });

  await test.step('she agrees, and he proves his name', async () => {
    await comeBack(seller);
    await expect(firstOrder(seller)).toContainText('待确认');
    await press(seller, '同意出售');
    await inDialog(seller, '我是业主');
    await press(seller, '确认实名');
    await inDialog(seller, '催一下');
    await inDialog(seller, '关闭');

    await comeBack(buyer);
    // The same button does two things: without a proven name it leads to the identity check, and
    // after that it confirms the order.
    await press(buyer, '确认实名');
    await outside(
      buyer,
      () => buyer.button('selectDocumentType', '下一步').click(),
      async (page) => {
        await page.getByLabel('身份证').fill('511100199001010000');
        await page.getByRole('button', { name: '提交认证' }).click();
        await expect(page.getByText('认证成功')).toBeVisible();
      },
    );
    await press(buyer, '确认实名');
    await expect(firstOrder(buyer)).toContainText('待业主确认产权');
  });

  await test.step('both sign the contract', async () => {
    await comeBack(seller);
    await press(seller, '合同预览');
    await seller.page.getByPlaceholder('输入产权证号').fill('0012345');
    await seller.page.getByPlaceholder('输入门牌号').fill('302');
    await outside(seller, () => inDialog(seller, '确 定'), signOn);
    await outside(buyer, () => press(buyer, '合同预览'), signOn);
    await expect(firstOrder(buyer).getByRole('button', { name: '查看合同' })).toBeVisible();
  });

  await test.step('both sign for the escrow; she applies for the money and he agrees', async () => {
    // One after the other, the buyer first. Each opens the escrow under their own number.
    for (const [party, { phone }] of [
      [buyer, OTHER_CUSTOMER],
      [seller, DEMO_CUSTOMER],
    ] as const) {
      await openEscrow(party, phone);
      await outside(party, () => party.button('priceDetail', '立即签约').click(), signOn);
    }
    await openEscrow(seller, DEMO_CUSTOMER.phone);
    await seller.button('priceDetail', '提前划转').click();
    const agreed = await seller.screen('priceMore').getByText('约定存管金额').first().textContent();
    await seller.page.getByRole('radio', { name: DEMO_CUSTOMER.name }).click();
    // The agreed amount is read from the page and stripped to its digits, so that a text ending in
    // 1200元 would give 1200.
    await seller.page.getByLabel('转款金额').fill(agreed?.replace(/\D/g, '') ?? '');
    await seller.page.getByLabel('转款理由').fill('过户完成');
    await inDialog(seller, '确定');
    await expect(seller.screen('priceDetail').getByText('+1')).toBeVisible();
    // Gives the request time to be handled on the server's clock, before the buyer looks for it in
    // his to-do list.
    await seller.control('time', { advance: A_MOMENT });

    await openEscrow(buyer, OTHER_CUSTOMER.phone);
    await buyer.button('priceDetail', '待办事项').click();
    await buyer.button('waitingMatter', /去处理/).click();
    await buyer.button('waitingMatterDetail', '同意付款').click();
    await buyer.button('waitingMatter', '返回').click();
    await expect(buyer.screen('priceDetail').getByText('已解冻')).toHaveCount(2);
  });

  const books = await (await fetch(`${seller.origin}/test/books`)).json();
  // The buyer's driver was made by this test, so its faults are checked here, together with those
  // of the books.
  expect([books.data.charges, books.data.faults, buyer.faults]).toEqual([1, [], []]);
  await buyer.page.close();
});
