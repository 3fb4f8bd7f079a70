/*
 * Shares a table of screens to Moments, one after the other, and opens the resulting links as a
 * friend would. The guids and the expected words come from the same server data, so a row needs no
 * fixed text from the seed. One app instance serves the whole table, and every row is a named
 * step, which tells in a failure which screen broke.
 */
import { activitiesOf } from '../../backend/coins/activities';
import { marketOf } from '../../backend/market';
import { houseTypesOf } from '../../backend/seed/newHomes/details';
import { ON_AIR, roomsOf, statusOf } from '../../backend/video/lives';
import { found, samples } from '../../test/openings/scene';
import { expect, test } from '../support/test';

test('whatever is shared to Moments, a friend sees', async ({ app, page, server, context }) => {
  // Triples the time limit, since all the rows run within one test.
  test.slow();
  const { brokerage } = server;
  const { forSale, forRent, agent, project, article } = samples();
  const { houses } = marketOf(brokerage);
  const shop = found(houses.find(({ propertyType }) => propertyType === '商铺'));
  const filmed = found(houses.find(({ videoUrl, price }) => videoUrl && price));
  const onAir = found(roomsOf(brokerage).find((room) => statusOf(room, brokerage) === ON_AIR));
  const [activityHouse] = found(activitiesOf(brokerage)[0]).houses;
  // An activity's entry and the house on the market are joined by houseNo. The route gets the
  // market house's guid, while the entry's own guid travels along as acitvityGuid.
  const inActivity = found(houses.find(({ houseNo }) => houseNo === activityHouse?.houseNo));
  const houseType = found(houseTypesOf(project)[0]);
  const activity = { activityShare: true, acitvityGuid: activityHouse?.guid };

  // biome-ignore format: one row for each kind of page
  const pages: [screen: string, params: object, seen: string][] = [
    ['houseDetail', { guid: forSale.guid, tradeType: 2 }, forSale.title],
    ['houseDetail', { guid: forRent.guid, tradeType: 1 }, forRent.title],
    ['houseDetail', { guid: inActivity.guid, tradeType: inActivity.tradeType, ...activity }, inActivity.title],
    ['shopDetails', { guid: shop.guid, tradeType: shop.tradeType }, `商铺 · ${shop.buildingArea}m²`],
    ['agentDetail', { guid: agent.guid }, agent.name],
    ['newEstateDetail', { estateGuid: project.guid, cityCode: project.cityCode }, project.name],
    ['newHouseTypeDetail', { guid: houseType.guid }, `建面${houseType.buildingArea}m²`],
    ['articleView', { guid: article.guid }, article.title],
    ['videoList', { houseGuid: filmed.guid }, filmed.title],
    ['livePlayer', { channelId: onAir.channelId, categoryCode: onAir.categoryCode }, onAir.agent.name],
  ];
  await app.start({ loggedIn: true });
  for (const [screen, params, seen] of pages) {
    await test.step(`${screen} ${seen}`, async () => {
      await app.open(screen, params);
      // Screens of earlier rows are not closed here, so the button is sought within this row's
      // screen.
      await app.button(screen, '分享').click();
      await page.getByRole('button', { name: '朋友圈' }).click();
      const wechat = page.getByRole('dialog', { name: '分享到朋友圈' });
      // The dialog lists what was shared as dt and dd pairs; the selector takes the dd right after
      // the label webpageUrl.
      const link = await wechat.locator('dt:text("webpageUrl") + dd').textContent();
      await wechat.getByRole('button', { name: '发表' }).click();
      const friend = await context.newPage();
      await friend.goto(link ?? '');
      // The assertion accepts only one matching element, so a page that has both a main and a
      // header at this level would fail it.
      await expect(friend.locator('main, header')).toContainText(seen);
      await friend.close();
    });
  }
});
