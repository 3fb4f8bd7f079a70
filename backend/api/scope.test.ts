/*
 * Checks that fourteen lists of a customer's own records ignore the city and company a request
 * names, and are cut down only by the edition she logs in with. Each list is asked for three
 * times: plainly, with another company's scope, and from Dalvy's own edition.
 */
import { localBrokerage } from '#test/localBrokerage';
import { DALVY } from '../seed/companies';

const { logIn } = localBrokerage();

const LISTS = [
  'GET /house/customer/online/contract/status',
  'POST /house/customer/offline/contractList',
  'GET /house/online/contract/fund',
  'GET /real/house/order/customer/getCustomerOrderByGuid',
  'GET /real/customer/realhouse/vrTakeLookLog',
  'GET /real/customer/view/realhouse/log',
  'GET /real/customer/attention/page',
  'GET /real/estate/attention/page',
  'GET /auth/customer/agent',
  'GET /wechat/serviceComment/page',
  'GET /real/customer/verify/houseList/v2',
  'GET /real/ownerRealNameEntrust/mySelfContract',
  'GET /real/estate/activity/customer/myOrder',
  'POST /shop/onlineOrderHouseBuyer/page',
];

test("what is hers is hers whatever city she looks at, and an edition of one company shows no other's", async () => {
  const inAnyCity = await logIn();
  const inDalvy = await logIn(undefined, { 'user-mode': DALVY.ownEdition ?? '' });
  const another = { cityCode: DALVY.city.code, companyGuid: DALVY.guid, headCompanyGuid: DALVY.headGuid };

  for (const list of LISTS) {
    const [method, path = ''] = list.split(' ');
    // The answer is kept as JSON text beside the name of its list, so a failed comparison shows
    // which operation differed.
    const ask = async ({ get, post }: typeof inDalvy, scope: object) =>
      [list, JSON.stringify((await (method === 'GET' ? get : post)(path, scope)).data)] as const;
    const hers = await ask(inAnyCity, {});
    expect(await ask(inAnyCity, another)).toEqual(hers);
    // Less text stands for fewer records, so her seeded data must hold something outside Dalvy's
    // city in every one of these lists.
    expect((await ask(inDalvy, {}))[1].length).toBeLessThan(hers[1].length);
  }
});
