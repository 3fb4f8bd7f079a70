/*
 * Plays one home sale on two phones in a browser, an owner's and a buyer's, against the same
 * server. Each step starts from the orders, messages and open screens that the ones before it
 * left, so the steps cannot be reordered or run alone. Control passes back and forth between the
 * two drivers, and a text on one phone often proves what was done on the other. The books are read
 * before the first step and compared after the last.
 */
import type { Locator } from '@playwright/test';
import { A_MOMENT } from '../backend/deals/counterpart';
import { OFFER_PRODUCT } from '../backend/seed/orders/products';
import { AppDriver, PHONE } from './support/AppDriver';
import { comeBack, orderOf, outside, pressOrder, proveName } from './support/houseOrder';
import { confirmListing, entrustHome, findListing, LISTING, openFromMine } from './support/listing';
import { payInWechat } from './support/payInWechat';
import { signOn } from './support/signing';
import { expect, test } from './support/test';
import { ANSWERED, arriveAtViewing, chooseAfternoon, confirmAndRate } from './support/viewing';

const OWNER = { mobile: '13700002001', name: '周明远' };
const BUYER = { mobile: '13700002002', name: '许安然' };
/**
 * The buyer types her offer in units of ten thousand: 90 makes the 900,000 yuan of the contract.
 * The owner applies for 882,000 of it, which leaves 18,000 as the second released sum.
 */
const PRICE = { wan: '90', yuan: 900_000, houseMoney: 882_000 };
const EARNEST_FEN = OFFER_PRODUCT.salePrice * 100;

test('two newcomers take a home from its listing to the release of its price, though each refuses once', async ({
  app: owner,
  browser,
}) => {
  test.setTimeout(420_000);
  // A page with a browser context of its own keeps her login apart from his, while the shared
  // origin lets both act on the same home and orders.
  const buyer = new AppDriver(await browser.newPage(PHONE), owner.origin);
  await Promise.all([owner.start({ loggedIn: OWNER }), buyer.start({ loggedIn: BUYER })]);
  // Only differences from this are checked at the end, so earlier orders in the books do no harm.
  const before = await owner.books();

  await test.step('he lists it', async () => {
    await entrustHome(owner);
    await confirmListing(owner);
  });

  await test.step('she finds it and asks its agent', async () => {
    await findListing(buyer);
    await buyer.button('houseDetail', /咨询经纪人首付/).click();
    const answers = buyer.screen('msgChat').getByTestId('peers-message');
    await expect(answers.filter({ hasText: '首付' }).first()).toBeVisible(ANSWERED);
    await buyer.button('msgChat', '返回').click();
  });

  await test.step('she books a viewing, and confirms it on the spot', async () => {
    await buyer.button('houseDetail', '预约看房').click();
    await chooseAfternoon(buyer);
    await buyer.button('appointmentHouse', '立即预约').click();
    await expect(buyer.toast('发起预约成功!')).toBeVisible();
    await expect(buyer.screen('houseDetail')).toBeVisible();

    await buyer.open('message');
    await buyer.button('message', /已经和业主约好了/).click(ANSWERED);
    await arriveAtViewing(buyer);
    await confirmAndRate(buyer, 1);
  });

  await test.step('she makes an offer, and takes it back', async () => {
    await makeOffer(buyer);
    // She leaves before paying, so this cancelled order adds nothing to the charges or refunds
    // counted at the end.
    await buyer.answer('考虑一下');
    await pressOrder(buyer, '取消订单');
    await buyer.answer('取消订单');
    await expect(orderOf(buyer)).toContainText('已取消');
  });

  await test.step('he refuses one that she has paid for, and she hears of it', async () => {
    await payOffer(buyer);
    await openFromMine(owner, '业主中心');
    await pressOrder(owner, '残忍拒绝');
    await owner.answer('我是业主');
    await expect(orderOf(owner)).toContainText('已取消');
    await buyer.open('message');
    // Any amount passes here; the exact refund is compared with the books in the last step.
    await expect(buyer.screen('message')).toContainText(/业主没有同意还价，[\d.]+元将原路退回/);
  });

  await test.step('he accepts the next, and both prove their names', async () => {
    await payOffer(buyer);
    await openFromMine(owner, '业主中心');
    await expect(orderOf(owner)).toContainText(`还价：${PRICE.wan}万`);
    await pressOrder(owner, '同意出售');
    await owner.answer('我是业主');
    await proveName(owner, OWNER.name);
    await owner.answer('催一下');
    await owner.answer('关闭');

    await expect(orderOf(buyer)).toContainText('待实名');
    await proveName(buyer, BUYER.name);
    await expect(orderOf(buyer)).toContainText('待业主确认产权');
  });

  await test.step('both sign the contract', async () => {
    await comeBack(owner);
    await pressOrder(owner, '合同预览');
    await type(owner, owner.page.getByPlaceholder('输入产权证号'), '0012345');
    await type(owner, owner.page.getByPlaceholder('输入门牌号'), '502室');
    await outside(owner, () => owner.answer('确 定'), signOn);
    await outside(
      buyer,
      () => pressOrder(buyer, '合同预览'),
      async (contract) => {
        // The owner typed the door number a moment ago and the price comes from her offer, so
        // these texts show that both sides' entries reached the contract before she signs it.
        for (const fact of [
          `${LISTING.estate}`,
          '502室',
          `${PRICE.yuan}元`,
          `卖方：${OWNER.name}`,
          `买方：${BUYER.name}`,
        ])
          await expect(contract.getByRole('main')).toContainText(fact);
        await signOn(contract);
      },
    );
    await expect(orderOf(buyer).getByRole('button', { name: '查看合同' })).toBeVisible();
  });

  await test.step('both sign for the escrow; he applies for the money, and she agrees the second time', async () => {
    for (const party of [buyer, owner]) {
      await openEscrow(party);
      await outside(party, () => party.button('priceDetail', '立即签约').click(), signOn);
    }
    // A refusal ends only that application, so the second round goes through the same form again
    // from the start.
    for (const answer of ['拒绝', '同意付款']) {
      await openEscrow(owner);
      await owner.button('priceDetail', '提前划转').click();
      await owner.page.getByRole('radio', { name: OWNER.name }).click();
      await type(owner, owner.page.getByLabel('转款金额'), String(PRICE.houseMoney));
      await type(owner, owner.page.getByLabel('转款理由'), '过户完成');
      await owner.answer('确定');
      await expect(owner.toast('提交成功')).toBeVisible();
      await owner.control('time', { advance: A_MOMENT });

      await openEscrow(buyer);
      await buyer.button('priceDetail', '待办事项').click();
      await buyer.button('waitingMatter', /去处理/).click();
      await buyer.button('waitingMatterDetail', answer).click();
      // Back to the escrow's details: after the last round the check below reads that screen.
      await buyer.button('waitingMatter', '返回').click();
    }
    await expect(buyer.screen('priceDetail').getByText('已解冻')).toHaveCount(2);
  });

  await test.step('the whole price is released, the home is off the market, and the books agree', async () => {
    await buyer.button('priceDetail', '资金明细').click();
    await expect(buyer.screen('priceMore').getByText('解冻金额')).toHaveText([
      `解冻金额：${PRICE.houseMoney}元`,
      `解冻金额：${PRICE.yuan - PRICE.houseMoney}元`,
    ]);

    await openFromMine(owner, '交易订单');
    await owner.button('dealOrderList', '查看详情').click();
    await owner.button('dealSchedule', '交易完成').click();
    await expect(owner.screen('dealSchedule').getByText('已办理')).toHaveCount(2);

    await buyer.open('sellHouseList', { searchKey: LISTING.estate });
    // The mark at the list's end is waited for first, because the next line would also pass on a
    // list that has not been filled yet. It may lie out of sight, so being attached is enough.
    await expect(buyer.screen('sellHouseList').getByText('我是有底线的')).toBeAttached();
    await expect(buyer.screen('sellHouseList')).not.toContainText(LISTING.price);

    const { paidOrders, charges, refundedFen } = before;
    // Two of her three offers were paid, so there are two charges; the refused one was refunded,
    // and the accepted one remains as the single new paid order.
    expect(await owner.books()).toMatchObject({
      paidOrders: paidOrders + 1,
      charges: charges + 2,
      refundedFen: refundedFen + EARNEST_FEN,
      faults: [],
    });
  });

  expect(buyer.faults).toEqual([]);
  await buyer.page.close();
});

/** With a finger and a keyboard, as no `fill` does. */
async function type(app: AppDriver, field: Locator, text: string) {
  await field.click();
  // Selecting what the field holds makes the typed text replace it instead of joining it.
  await app.page.keyboard.press('ControlOrMeta+A');
  await app.page.keyboard.type(text);
}

/**
 * Stops at the question that follows the price, with nothing paid: the caller backs out or goes on
 * to pay.
 */
async function makeOffer(app: AppDriver) {
  await findListing(app);
  await app.button('houseDetail', '订 在线付').click();
  await type(app, app.page.getByRole('textbox', { name: '意向价格' }), PRICE.wan);
  await app.answer('下一步');
}

/**
 * Ends with the order waiting for the owner, which is where both his refusal and his acceptance
 * start.
 */
async function payOffer(app: AppDriver) {
  await makeOffer(app);
  for (const name of ['诚意金支付', '确认支付']) await app.answer(name);
  await payInWechat(app);
  await expect(orderOf(app)).toContainText('待业主确认');
}

async function openEscrow(app: AppDriver) {
  await openFromMine(app, '资金存管');
  await app.button('priceList', '查看详情').click();
}
