/*
 * Takes one customer through buying, renting and selling, once for each of two brands, with the
 * worker-scoped edition fixture replaced by the first element of the brand. The steps share one
 * page and the login made in the first of them, so they depend on their order. Meanwhile a
 * listener gathers requests that mention a third company, HALVERN, and that list must be empty at
 * the end.
 */
import { DALVY, HALVERN, MERROW } from '../../backend/seed/companies';
import { confirmListing, entrustHome, findListing, LISTING, openFromMine } from '../support/listing';
import { expect, test } from '../support/test';
import { ANSWERED } from '../support/viewing';

for (const { brand, city } of [DALVY, MERROW]) {
  const [edition] = brand;
  const inEdition = test.extend({ edition: [edition, { scope: 'worker' }] });

  inEdition(`in ${edition} a customer buys, rents and sells with that company alone`, async ({ app, page }) => {
    test.setTimeout(180_000);
    const strayRequests: string[] = [];
    page.on('request', (request) => {
      // Address and body are searched together, since the GUID may travel in either. A request
      // without a body merely adds the text "null".
      const said = request.url() + request.postData();
      if (said.includes(HALVERN.guid)) strayRequests.push(said);
    });

    await test.step('it says so when its city cannot be loaded, and asks again', async () => {
      // Set before the start, so that the first load of the city already meets the failure and the
      // retry button appears.
      await app.control('fail', { path: 'company/config' });
      await app.start({ loggedIn: { mobile: '13900139000' } });
      await app.button('homePage', '加载失败，点击重试').click();
      await expect(app.screen('homePage').getByText(city.name, { exact: true }).first()).toBeVisible();
    });

    await test.step('she books a viewing of a home for sale', async () => {
      await app.button('homePage', '二手房').click();
      await app.screen('sellHouseList').getByRole('button', { name: /万/ }).first().click();
      await app.button('houseDetail', '预约看房').click();
      const booking = app.screen('appointmentHouse');
      await booking.getByRole('tab', { name: /^周/ }).nth(1).click();
      await booking.getByRole('radio').last().click();
      await app.button('appointmentHouse', '立即预约').click();
      await expect(app.toast('发起预约成功!')).toBeVisible();
      await openFromMine(app, '看房管理');
      await expect(app.button('houseMange', '看房详情')).toBeVisible();
    });

    await test.step('she asks about a home to rent', async () => {
      await app.open('homePage');
      await app.button('homePage', '租房').click();
      await app
        .screen('rentHouseListNew')
        .getByRole('button', { name: /元\/月/ })
        .first()
        .click();
      await app.button('houseDetail', '在线问').click();
      await app.screen('msgChat').getByText('您好，这套房子还在吗').click();
      await app.button('msgChat', '发送').click();
      await expect(app.screen('msgChat').getByTestId('peers-message').first()).toBeVisible(ANSWERED);
    });

    await test.step('she lists a home of her own, which others then find', async () => {
      await entrustHome(app);
      await confirmListing(app);
      await findListing(app);
      await expect(app.screen('houseDetail').getByText(LISTING.estate).first()).toBeVisible();
    });

    // Checked last to cover the requests of every step; on failure the array prints the offending
    // ones.
    expect(strayRequests).toEqual([]);
  });
}
