/*
 * Prices are changed behind pages that are already open, and the pages must catch up. The tests
 * write to the brokerage's own objects, move the server's clock and the browser's by the same
 * span, and emit APP_ACTIVE before they look for the new price. Each reprice function returns the
 * pattern of the price it has just set, so a match tells which day the text belongs to. The first
 * test also follows an offer through a change of price, the second repeats the check page after
 * page.
 */
import { accountOfMobile } from '../../backend/accounts/accounts';
import { followedHouses } from '../../backend/houses/follows';
import { marketOf, takeOffMarket } from '../../backend/market';
import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import { SALE } from '../../backend/seed/houses/house';
import { DAY } from '../../backend/time';
import { allOpenings } from '../../test/openings/all';
import { expect, test } from '../support/test';

test('days later the open pages show what homes cost today, and an offer counts only against that', async ({
  app,
  page,
  server: { brokerage },
}) => {
  const customer = accountOfMobile(brokerage, DEMO_CUSTOMER.phone);
  // Needs at least two followed homes for sale: the first is repriced, the second is taken off the
  // market.
  const [home, sold] = customer
    ? followedHouses({ brokerage, customer }).filter(({ tradeType }) => tradeType === SALE)
    : [];
  if (!home || !sold) throw new Error('She follows two homes for sale');
  const [follows, house] = [app.screen('attentionHouse'), app.screen('houseDetail')];
  /** No other price of the market has such a fraction. */
  const reprice = (wan: number) => {
    // The house is changed in place, so what the server answers next carries the new price.
    home.price = wan;
    return new RegExp(`${wan}\\s*万`);
  };

  // The fake clock has to be in place before the app starts, or timers set at the start would not
  // move with fastForward.
  await page.clock.install();
  await app.start({ loggedIn: true });
  const first = reprice(66.61);
  await app.open('attentionHouse');
  await expect(follows).toContainText(first);
  await app.open('houseDetail', { guid: home.guid, tradeType: SALE });
  await expect(house).toContainText(first);
  await app.settle();

  const second = reprice(60.62);
  takeOffMarket(brokerage, sold.guid);
  // Server and browser keep separate clocks; moving only one would leave them three days apart.
  await app.control('time', { advance: 3 * DAY });
  await page.clock.fastForward(3 * DAY);
  await app.emit('APP_ACTIVE', {});
  await expect(house).toContainText(second);

  await app.button('houseDetail', '订 在线付').click();
  const price = page.getByRole('textbox', { name: '意向价格' });
  await expect(price).toHaveValue('60.62');
  await price.click();
  await page.keyboard.press('Control+A');
  await page.keyboard.type('59');
  await app.answer('下一步');
  // The price falls between two steps of one offer: 59 was below the 60.62 that the sheet opened
  // with, but is above 58.63, so the payment must be refused.
  reprice(58.63);
  await app.answer('诚意金支付');
  await expect(app.toast('房源价格已变化，请按最新价格重新出价')).toBeVisible();
  await app.button('houseDetail', '订 在线付').click();
  // The refusal keeps the amount she typed, while the sheet below shows the new price.
  await expect(price).toHaveValue('59');
  await app.answer('下一步');
  await expect(page.getByText('58.63', { exact: true }).first()).toBeVisible();

  await app.open('attentionHouse');
  // The list has been opened twice by now, so last() picks the newer one.
  await expect(app.screen('attentionHouse').last()).toContainText('已下架');
});

/** With prices of several homes, which come from more than one request. */
const PAGES = [
  'homePage',
  'sellHouseList',
  'rentHouseList',
  'rentHouseListNew',
  'houseDetail',
  'roomDetail',
  'estateDetail',
  'houseNewHome',
  'activityHouse',
  'houseCardList',
  'agentDetail',
  'agentShopDetail',
  'shopDetails',
];

test('every price on a page that has stood open is of today', async ({ app, page, server }) => {
  // Thirteen pages at 30 seconds each give 390 seconds for the whole loop.
  test.setTimeout(PAGES.length * 30_000);
  /** All prices end in the same two digits, so that each tells its day. */
  let ending = 60;
  const reprice = () => {
    ending++;
    // With the ending 61, 12345 becomes 12361. A missing price, a zero or NaN is falsy and passes
    // through unchanged.
    const ended = (yuan: number | undefined) => yuan && Math.floor(yuan / 100) * 100 + ending;
    for (const house of marketOf(server.brokerage).houses) {
      const { price, unitPrice, rentPrice, trueRentPrice, paymentModes } = house;
      // Prices in 万 carry the ending as their fraction: 88.5 becomes 88.61. The ending runs from
      // 61 to 74 here, so it keeps to two digits.
      house.price = price && Math.floor(price) + ending / 100;
      Object.assign(house, {
        unitPrice: ended(unitPrice),
        rentPrice: ended(rentPrice),
        trueRentPrice: ended(trueRentPrice),
      });
      for (const mode of paymentModes ?? [])
        Object.assign(mode, {
          rentPrice: ended(Number(mode.rentPrice)),
          minRentPrice: ended(Number(mode.minRentPrice)),
        });
    }
    return new RegExp(`(\\.${ending}\\s*万|\\d${ending}\\s*元)`);
  };

  let yesterday = reprice();
  await page.clock.install();
  await app.start({ loggedIn: true });
  const openings = allOpenings(server) as Record<string, [string, object?]>;
  for (const key of PAGES) {
    const screen = app.screen(key).last();
    await app.open(key, openings[key]?.[1]);
    await expect(screen, key).toContainText(yesterday);
    await app.settle();

    const today = reprice();
    await app.control('time', { advance: DAY });
    await page.clock.fastForward(DAY);
    await app.emit('APP_ACTIVE', {});
    await expect(screen, key).toContainText(today);
    // One block still showing the old ending is enough to fail the page, even when others are up
    // to date.
    await expect(screen, key).not.toContainText(yesterday);
    // The next page opens with today's prices, which are then the old ones for its own round.
    yesterday = today;
  }
});
