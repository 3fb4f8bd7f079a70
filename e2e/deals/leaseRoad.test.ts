/*
 * Follows one home through a whole rental: cancelled by the tenant, refused by the landlord,
 * signed by both, renewed in vain, and run out. The steps share the home, the orders and a server
 * clock that only moves forward, so they work in this order alone. Each round begins with `rent`,
 * which pays a new order, and startSigning takes it to the contract. At the end the books must
 * show no fault after all the payments and refunds.
 */
import { A_MOMENT } from '../../backend/deals/counterpart';
import { marketOf } from '../../backend/market';
import { isHome, RENT } from '../../backend/seed/houses/house';
import { DAY, MINUTE } from '../../backend/time';
import { found } from '../../test/openings/scene';
import { AppDriver, PHONE } from '../support/AppDriver';
import { payInWechat } from '../support/payInWechat';
import { signOn } from '../support/signing';
import { expect, test } from '../support/test';

const LANDLORD = '13900139000';

test('a home is rented until its last day, after each party has refused once, and the books agree', async ({
  app,
  browser,
  server,
}) => {
  test.slow();
  // Picked by its properties from the market of the running server, so the test is not tied to one
  // listing.
  const home = found(
    marketOf(server.brokerage).houses.find(
      (house) => isHome(house) && house.tradeType === RENT && house.depositStatus && house.rentTypeCode === 1,
    ),
  );
  await app.start({ loggedIn: true });
  // Means whichever order stands first at the moment of use. After each `rent` that is the new
  // one.
  const order = app.screen('onlineOrderHouse').getByTestId('order').first();
  const press = (name: string) => order.getByRole('button', { name, exact: true }).click();
  const rent = async () => {
    await app.open('houseDetail', { guid: home.guid, tradeType: RENT });
    await app.screen('houseDetail').getByRole('button', { name: '订 在线付' }).last().click();
    await choose(app);
    await app.answer('确认支付');
    await payInWechat(app);
    await expect(order).toContainText('已支付');
  };
  // `work` decides what happens to the contract: signOn signs it, while an empty function opens
  // and closes it unsigned. The clock moves before the signing and again after it, and only then
  // is the app told to look again.
  const startSigning = async (work: typeof signOn) => {
    await app.control('time', { advance: A_MOMENT });
    const [contract] = await Promise.all([app.page.waitForEvent('popup'), press('发起签约')]);
    await work(contract);
    await contract.close();
    await app.control('time', { advance: A_MOMENT });
    await app.emit('APP_ACTIVE', {});
  };

  await test.step('she changes her mind', async () => {
    await rent();
    await press('取消订单');
    await app.answer('取消订单');
    await expect(order).toContainText('已取消');
  });

  await test.step('the landlord changes his', async () => {
    await rent();
    await startSigning(async () => {});
    await expect(order).toContainText('待签约');
    // A page made by the browser itself has its own storage, so the landlord's login does not
    // replace hers.
    const landlord = new AppDriver(await browser.newPage(PHONE), app.origin);
    await landlord.start({ loggedIn: { mobile: LANDLORD } });
    await landlord.open('onlineOrderHouse', { isOwner: true, tradeType: RENT });
    await landlord.button('onlineOrderHouse', '拒绝出租').click();
    await landlord.answer('拒绝出租');
    await expect(landlord.screen('onlineOrderHouse').getByTestId('order').first()).toContainText('已取消');
    await landlord.page.close();
    await app.open('message');
    await expect(app.screen('message')).toContainText(/房东取消了订单，[\d.]+元将原路退回/);
    await app.screen('message').getByText('服务通知').click();
    const notice = app.screen('msgChat').locator('[data-row]').filter({ hasText: '房东取消了订单' });
    await notice.getByText('[立即查看]').click();
    await expect(app.page.getByRole('tab', { name: '租房' })).toHaveAttribute('aria-selected', 'true');
    await app.control('time', { advance: 11 * MINUTE });
  });

  await test.step('both sign, and the home is no longer on offer', async () => {
    // That the home can be rented a third time also shows that both cancelled orders have set it
    // free.
    await rent();
    await startSigning(signOn);
    await expect(order).toContainText('已签约');
    await press('更多详情');
    await expect(app.screen('dealOrderList')).toBeVisible();
    await app.open('houseDetail', { guid: home.guid, tradeType: RENT });
    await expect(app.toast('该房源已下架')).toBeVisible();
  });

  await test.step('a renewal needs no second deposit, and can be cancelled before it is paid', async () => {
    await app.open('onlineOrderHouse', { tradeType: RENT });
    await press('我要续租');
    await expect(app.page.getByRole('dialog')).toContainText(/房屋押金：\s*--/);
    await choose(app);
    // Leaving the payment does not remove the order. It stays as unpaid and has to be cancelled on
    // its own.
    await app.answer('取消支付');
    await expect(order).toContainText('未支付');
    await press('取消订单');
    await app.answer('取消订单');
    await expect(order).toContainText('已取消');
  });

  await test.step('the lease runs out', async () => {
    // The lease was taken by the month, and 32 days are more than the longest month.
    await app.control('time', { advance: 32 * DAY });
    await app.emit('APP_ACTIVE', {});
    // The cancelled renewal stands first, so the lease that was signed is the second.
    await expect(app.screen('onlineOrderHouse').getByTestId('order').nth(1)).toContainText('已过期');
    expect((await app.books()).faults).toEqual([]);
  });
});

/**
 * Serves the first rental and the renewal alike, as both ask for the kind of lease and the way of
 * paying.
 */
async function choose(app: AppDriver) {
  for (const name of ['月租', '月付']) await app.page.getByRole('radio', { name }).click();
  await app.answer('确认租房');
}
