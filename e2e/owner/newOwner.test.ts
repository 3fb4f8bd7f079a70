/*
 * Two phones work against one brokerage: the owner's is `app`, the customer's a second page on the
 * same origin. The owner puts one home on sale and one to let, then the customer makes an offer
 * for the first and rents the second, paying for both in WeChat's dialog. At the end the orders
 * kept in the server and the books are held against the sums those dialogs showed. The later steps
 * find the homes by the estate's name and the prices asked, so they need the earlier steps to have
 * run.
 */
import { leaseOrdersOf } from '../../backend/orders/store';
import { AppDriver, PHONE } from '../support/AppDriver';
import { openFromMine } from '../support/listing';
import { expect, test } from '../support/test';

const [OWNER, CUSTOMER] = ['13600136001', '13600136002'];
const ESTATE = '望江新苑';
/**
 * The price is text because it is typed and searched for as it stands, in units of 万. Rent and
 * deposit are numbers because the stored lease is compared with them.
 */
const ASKED = { price: '88.5', rent: 1254, deposit: 3000 };

test("a new customer's homes are bought and rented for what she asks, from the first tap to the books", async ({
  app,
  browser,
  server,
}) => {
  test.slow();
  const customer = new AppDriver(await browser.newPage(PHONE), app.origin);
  const press = (name: string) => customer.answer(name);
  // Gives the sum in fen: a dialog that shows ￥2000 yields 2000 * 100 = 200000. The sum is read
  // before the confirming tap, while the dialog is still there. Without a readable sum the result
  // is NaN, which fails the last comparison.
  const payInWechat = async () => {
    const window = customer.page.getByRole('dialog', { name: '微信支付' });
    const [, yuan] = /￥([\d.]+)/.exec(await window.innerText()) ?? [];
    await window.getByRole('button', { name: '确认支付' }).tap();
    return Number(yuan) * 100;
  };
  const taken: number[] = [];

  await app.start({ loggedIn: { mobile: OWNER } });
  // For newcomers: who has invited them?
  await app.answer('关闭');

  await test.step('she lists one for sale, finds it among her own, and puts it on offer', async () => {
    await app.tab('我的').tap();
    await app.button('setting', '我要卖房').tap();
    await fillIn(app, 'releaseHouse', { 小区名称: ESTATE, 门牌号: '3栋502', 期望售价: ASKED.price, 如何称呼: '周' });
    await app.button('releaseHouse', '确认发布').tap();
    await expect(app.screen('setting')).toBeVisible();

    await app.button('setting', '我的出售').tap();
    // A home just listed is not on offer yet. It waits among those taken off the market until its
    // owner has activated it.
    await app.button('myBusinessList', '查看下架房源').tap();
    await expect(app.screen('myBusinessList')).toContainText('待您核对');
    await app.button('myBusinessList', '激活房源').tap();
    await app.button('houseDetailEdit', '激活房源').tap();
    await app.answer('确定');
    await app.button('houseDetailEditSuccess', '查看我的房源').tap();
    await expect(app.screen('myBusinessList')).toContainText(`${ASKED.price}万`);
    // Now it can earn coins.
    await app.answer('关闭');
  });

  await test.step('she lists one to let, and corrects its deposit in the card that asks her to check it', async () => {
    await app.open('homePage');
    await app.button('homePage', '我要出租').tap();
    await fillIn(app, 'releaseHouse', {
      小区名称: ESTATE,
      门牌号: '1栋101',
      期望租价: `${ASKED.rent}`,
      如何称呼: '周',
    });
    await app.button('releaseHouse', /^出租方式/).tap();
    await app.answer('整租');
    await app.button('releaseHouse', '提交委托').tap();
    await expect(app.screen('homePage')).toBeVisible();

    await app.tab('消息').tap();
    await app.button('message', /请核对您的房源信息/).tap();
    // A pattern may match part of a name. This one asks for 租价 after the request, so a card about
    // a home for sale does not match.
    await app.button('msgChat', /请核对您的房源信息.*租价/).tap();
    await app.button('houseDetailEdit', '编辑信息').tap();
    await fillIn(app, 'houseDetailEdit', { 押金: `${ASKED.deposit}` });
    await app.button('houseDetailEdit', '信息确认').tap();
    await app.answer('确定');
    await app.screen('houseDetailEditSuccess').waitFor();
    await openFromMine(app, '我的出租');
    await expect(app.screen('myBusinessList')).toContainText(`${ASKED.rent}元/月`);
  });

  await test.step('a customer offers less for the one, and its owner reads it', async () => {
    await customer.start({ loggedIn: { mobile: CUSTOMER } });
    await customer.open('sellHouseList', { searchKey: ESTATE });
    await customer.button('sellHouseList', new RegExp(ASKED.price)).tap();
    await customer.button('houseDetail', '订 在线付').tap();
    await customer.page.getByRole('textbox', { name: '意向价格' }).tap();
    // The offer of 86 replaces whatever the field holds, and the same figure must then appear in
    // the customer's order and in the owner's.
    await customer.page.keyboard.press('ControlOrMeta+A');
    await customer.page.keyboard.type('86');
    for (const name of ['下一步', '诚意金支付', '确认支付']) await press(name);
    taken.push(await payInWechat());
    await expect(customer.screen('onlineOrderHouse').getByTestId('order')).toContainText('86');
    await openFromMine(app, '业主中心');
    await expect(app.screen('onlineOrderHouse').getByTestId('order')).toContainText('86');
  });

  await test.step('the customer rents the other, for the rent and the deposit that she asks', async () => {
    await customer.open('rentHouseList', { searchKey: ESTATE });
    await customer.button('rentHouseList', new RegExp(`${ASKED.rent}`)).tap();
    await customer.screen('houseDetail').getByRole('button', { name: '订 在线付' }).tap();
    for (const name of ['月租', '月付']) await customer.page.getByRole('radio', { name }).tap();
    // These figures repeat `ASKED.rent` and `ASKED.deposit`, so a change there must be made here
    // too.
    await expect(customer.page.getByRole('dialog')).toContainText(/租金：\s*1254\s*元.*押金：\s*3000\s*元/);
    for (const name of ['确认租房', '确认支付']) await press(name);
    taken.push(await payInWechat());
    await expect(customer.screen('onlineOrderHouse').getByTestId('order')).toContainText('已支付');
  });

  const [lease] = leaseOrdersOf(server.brokerage);
  expect(lease).toMatchObject({ rentPrice: ASKED.rent, cashPledge: ASKED.deposit });
  expect(await app.books()).toMatchObject({ charges: 2, faults: [] });
  // In order of payment: 2000 yuan for the offer, then the lease. `totalPrice` is in yuan, and
  // rounding removes what floating point adds: 19.99 * 100 gives 1998.9999999999998.
  expect(taken).toEqual([200_000, Math.round((lease?.totalPrice ?? 0) * 100)]);
});

/** With the phone's keyboard, in place of what the fields hold. */
async function fillIn(app: AppDriver, screen: string, typed: Record<string, string>) {
  for (const [label, text] of Object.entries(typed)) {
    await app.screen(screen).getByLabel(label, { exact: true }).tap();
    await app.page.keyboard.press('ControlOrMeta+A');
    await app.page.keyboard.type(text);
  }
  // Moves the focus out of the last field, so that the caller's next tap does not meet a field
  // still being edited.
  await app.page.keyboard.press('Tab');
}
