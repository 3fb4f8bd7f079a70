import { DALVY } from '../../backend/seed/companies';
import type { RouteKey } from '../../src/core/routes';
import { allOpenings } from '../../test/openings/all';
import { expect, test } from '../support/test';

// All that the rows open lies in 乐山, and she looks at 成都.

const ROWS: Record<string, RouteKey[]> = {
  'a house': ['houseDetail', 'roomDetail', 'appointmentHouse'],
  'an estate': ['estateDetail', 'houseFinishList', 'nearShopList'],
  'a project': ['newEstateDetail', 'newHouseType', 'newHouseTypeDetail', 'houseTypeDetailOrder'],
  'an agent and a shop': ['agentDetail', 'agentHouse', 'agentShopDetail', 'mainHouseList'],
  'a contract': ['dealSchedule', 'agreementDetail'],
  'an entrusted home': ['houseDetailEdit', 'uploadVideo', 'imageList', 'houseSaleWeekly'],
};

/** Their requests name the chosen city, which must hide nothing. */
const HERS: Record<string, RouteKey[]> = {
  'her homes and viewings': ['myBusinessList', 'citySaleHouseList', 'houseMange', 'houseViewLog', 'attentionHouse'],
  'her orders and contracts': ['realList', 'realOrderDetail', 'onlineOrderHouse', 'dealOrderList', 'priceList'],
};

test.beforeEach(async ({ app }) => {
  await app.start({ loggedIn: true });
  await app.chooseCity(DALVY.city.name);
  // The home tab asks in the name of that city until its feed has brought a project.
  await app.content('homePage', '锦官云庭').waitFor();
  await app.settle();
});

for (const [what, keys] of Object.entries({ ...ROWS, ...HERS })) {
  test(`another city is chosen, and ${what} stays where it belongs`, async ({ app, page, server }) => {
    const openings = allOpenings(server);
    const strays: string[] = [];
    page.on('request', (request) => {
      const said = request.url() + request.postData();
      if (said.includes(DALVY.guid) || said.includes(DALVY.city.code)) strays.push(said);
    });
    for (const key of keys) {
      const [content = '', params] = openings[key] ?? [];
      await app.open(key, params);
      await expect.soft(app.content(key, content)).toBeAttached();
      await app.settle();
    }
    if (what in ROWS) expect(strays).toEqual([]);
  });
}
