/*
 * Drives the owner's side of the brokerage over its HTTP routes and checks the results both in the
 * answers and in the server's own state. Most tests either entrust a fresh house as a newcomer,
 * through `entrust`, or log in as the demo customer, whose seeded houses cover the confirmation
 * states. A newcomer's house starts unpublished, so tests that need it in the market call `verify`
 * first. Records are read from the server and sent back with a few fields changed, as a form would
 * do.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { RealHouse } from '#/core/records/house';
import type { RentOrderConfig } from '#/core/records/onlineOrder';
import type {
  GoodHouseContract,
  HouseVerification,
  JointSaleAgreement,
  OwnerHouse,
  WeekComparison,
} from '#/core/records/owner';
import { modeOf } from '#/owner/listing/modes';
import { wanToYuan } from '#/services/money';
import { type Caller, localBrokerage } from '../../test/localBrokerage';
import { accountOfMobile } from '../accounts/accounts';
import { passRealNameCheck } from '../accounts/realName';
import { Brokerage } from '../brokerage';
import { bucketOf } from '../files/bucket';
import { conversationsOf } from '../im/archive';
import { marketOf } from '../market';
import { saleOrdersOf } from '../orders/store';
import { LESHAN } from '../seed/geography';
import { DAY } from '../time';
import { allEntrustments, ownerOf, setDealt } from './register';

/**
 * The brokerage and the origin are functions, to be called at the time of use. Expectations of
 * exactly one house for the newcomer need a test to start without those of earlier ones.
 */
const { logIn, guest, brokerage, origin } = localBrokerage();
const NEWCOMER = '13600136000';
/**
 * A complete form for a sale. The price is in yuan, so the recorded house asks 88 wan; tests
 * override single fields.
 */
const SALE = { type: 2, tradeType: 2, cityCode: LESHAN.code, regionName: '嘉州长卷-3栋502', totalPrice: 880_000 };

const housesOf = async (owner: Caller) => (await owner.get<OwnerHouse[]>('/real/customer/verify/houseList/v2')).data;
/**
 * Looked up by the `houseId`, although the parameter is called `Guid`. The `guid` serves for the
 * market's routes.
 */
const recordOf = async (owner: Caller, Guid: unknown) =>
  (await owner.get<HouseVerification>('/real/customer/verify/house', { Guid })).data.detailData;
const inMarket = async (guid: unknown) =>
  (await guest.get<RealHouse | undefined>(`/real/customer/realhouse/${guid}`)).data;
/**
 * Keeps the path from '/pages/' on and puts the test server's origin before it, so the signature
 * reaches this server whatever host the link names.
 */
const sign = (address = '') =>
  fetch(origin() + address.slice(address.indexOf('/pages/')), {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ signature: 'data:image/png;base64,AAAA' }),
  });

async function entrust(demand: object = {}) {
  const owner = await logIn(NEWCOMER);
  await owner.post('/real/customer/buyHouse', { ...SALE, ...demand });
  // New entrustments are pushed at the end of the register, so the last one is the house just
  // submitted.
  const { guid, houseId } = allEntrustments(brokerage()).at(-1)?.house ?? {};
  // A snapshot from before confirmation. `verify()` without fields confirms the agent's estimates
  // as they are, and a second call would send the old record again.
  const record = await recordOf(owner, houseId);
  const verify = (fields = {}, who = owner) => who.post('/real/customer/verify/house', { ...record, ...fields });
  return { owner, guid, houseId, verify };
}

test.each([
  ['嘉州长卷', '/real/customer/verify/house'],
  ['无人知晓苑', '/real/customer/verify/upShelf'],
])('a house in %s is down until its owner, and only they, confirm it by %s', async (estateName, path) => {
  const { owner, guid = '', houseId } = await entrust({ regionName: `${estateName}-3栋502` });
  const record = await recordOf(owner, houseId);
  // `to` comes before `who`, so sending as somebody else means passing the path as well.
  const send = async (fields: object, to = path, who = owner) => who.post(to, { ...record, ...fields });
  expect((await send({}, path, await logIn())).code).toBe(404);
  // The floor of 99 wan exceeds the asking price of 88 that came from 880_000 yuan.
  expect((await send({ MinPrice: 99 })).message).toBe('底价不能高于报价');
  expect((await send({ Price: '1e99' })).message).toBe('请输入正确的价格');
  // The refused attempts must leave no trace: the market has no such house, and the owner's list
  // shows it as down, which is status 1.
  expect([await inMarket(guid), await housesOf(owner)]).toMatchObject([{}, [{ guid, status: 1 }]]);
  const reason = await owner.get('/real/customer/verify/downShelfReason', { guid });
  expect(reason.data).toEqual({ postponementReason: '待您核对' });

  // 80 wan are 800_000 yuan; over 100 square metres that makes the unit price of 8000 expected
  // below.
  await send({ Price: '80', Square: '100' });
  const house = await inMarket(guid);
  expect(house).toMatchObject({ estateName, price: 80, unitPrice: 8000, visitCount: 0 });
  // An estate that the market did not know must arrive there along with its first house, or the
  // house would point to nothing.
  expect(marketOf(brokerage()).estates.find((estate) => estate.guid === house?.estateGuid)?.name).toBe(estateName);
  expect(ownerOf(brokerage(), { guid })?.phone).toBe(NEWCOMER);
  // Confirmation works once. After it, a new price has to go through the owner's own edit.
  expect((await send({ Price: '1' })).code).not.toBe(0);
  expect(
    (await owner.post('/real/customer/buyHouse', { ...SALE, regionName: `${estateName}-3栋502` })).message,
  ).toMatch('已委托');

  // The record is read anew for each edit because the first one changes it. `SENT_TO` is declared
  // further down, which works since test bodies run after the module has been evaluated.
  const edit = async (Price: string) => send({ ...(await recordOf(owner, houseId)), Price }, SENT_TO.ownEdit);
  const edits = [await edit('82'), await edit('84')];
  // The second edit is refused while the first is open, so the price stays at 82 and not 84.
  expect([edits.map(({ code }) => code === 0), (await inMarket(guid))?.price]).toEqual([[true, false], 82]);
});

// The columns are the corrections, the expected rent, the expected deposit, and whether the
// deposit equals one month's rent. In the last row only the rent is corrected, so the deposit
// remains 1254.
test.each([
  [{}, 1254, 1254, true],
  [{ RentPrice: '1300', MinRentPrice: '1100', DepositMoney: '3000' }, 1300, 3000, false],
  [{ RentPrice: '1000' }, 1000, 1254, false],
])(
  'tenants of a home that is confirmed with %j pay %d a month in every way, and the deposit',
  async (corrected, rent, deposit, isOneRent) => {
    const { guid, houseId, verify } = await entrust({ type: 12, tradeType: 1, rentType: 1, totalPrice: '1254' });
    await verify(corrected);
    const { paymentModes: modes = [], tag } = (await inMarket(guid)) ?? {};
    // The tag promises a deposit of one month's rent. It holds for 1254 and 1254, but must go for
    // 1300 with 3000 and for 1000 with 1254.
    expect(tag?.includes('押一付一')).toBe(isOneRent);
    expect(modes.map(({ minRentPrice }) => minRentPrice)).toEqual([rent, rent, rent]);
    const { data } = await (await logIn()).get<RentOrderConfig>('/shop/onlineOrderRentHouse/getOnlineRentCfg', {
      HouseId: houseId,
    });
    expect(data.LeaseTermList).toEqual(
      ['月租', '季租', '年租'].map((Name) => ({ Name, Rent: rent, depositMoney: deposit })),
    );
  },
);

test('the report counts what buyers really did, and a week later as last week', async () => {
  const { owner, guid: houseGuid, verify } = await entrust();
  await verify();
  const buyer = await logIn();
  const agentGuid = (await inMarket(houseGuid))?.agent?.guid;
  // The order number is fetched beforehand, because the appointment further down is filed under
  // it.
  const { data: orderItemNo } = await buyer.get('/real/house/order/customer/orderItemNo');
  // Sent twice on purpose: two views by one buyer count as two visits.
  await buyer.post('/real/customer/view/realhouse', { houseGuid });
  await buyer.post('/real/customer/view/realhouse', { houseGuid });
  await buyer.post('/real/customer/attention', { houseGuid });
  await buyer.post('/auth/call', { agentGuid, realHouseGuid: houseGuid });
  await buyer.post('/real/house/order/customer/addOrUpdate', {
    orderItemNo,
    agentGuid,
    houseGuid,
    appointStartDate: '2999-01-01',
  });

  const week = async (who: Caller) =>
    (await who.get<WeekComparison>('/real/customer/realhouse/week/statistics', { houseGuid })).data;
  const counted = { visitOfWeek: 2, attentionOfWeek: 1, exposureOfWeek: 1, takeLookOfWeek: 1 };
  expect(await week(owner)).toMatchObject({ currentWeekStatistics: counted, lastWeekStatistics: { visitOfWeek: 0 } });
  // The figures are the owner's; a buyer who asks gets nothing.
  expect(await week(buyer)).toBeFalsy();
  // Seven days move the counted events out of the current week and exactly into the one before.
  await guest.post('/test/time', { advance: 7 * DAY });
  expect(await week(await logIn(NEWCOMER))).toMatchObject({
    currentWeekStatistics: { visitOfWeek: 0 },
    lastWeekStatistics: counted,
  });
});

test("a buyer's offer for a listed house is addressed to its owner", async () => {
  const { guid: houseGuid, verify } = await entrust();
  await verify();
  // The offer quotes the price that the market shows at that moment, and the bid of 85 lies below
  // it.
  const listedPrice = marketOf(brokerage()).houses.find(({ guid }) => guid === houseGuid)?.price;
  const offer = { houseGuid, listedPrice, dealPrice: '85', validHour: 12, payWay: '商贷', tax: '买方' };
  const { data: orderGuid } = await (await logIn('13700137000')).post('/shop/onlineOrderHouseBuyer', offer);
  const order = saleOrdersOf(brokerage()).find(({ guid }) => guid === orderGuid);
  expect(order?.sellerGuid).toBe(accountOfMobile(brokerage(), NEWCOMER)?.guid);
});

test('only photos that were uploaded are taken, and buyers see them', async () => {
  const { owner, guid, houseId: PrpId, verify } = await entrust();
  await verify();
  const ImgUrl = `${origin()}/files/mine.png`;
  // A function, so that the very same request can be sent before and after the file exists.
  const handIn = () => owner.post('/real/customer/verify/updateImg', { PrpId, ImgList: [{ ImgType: '阳台', ImgUrl }] });
  expect((await handIn()).code).not.toBe(0);
  // Puts the file straight into the bucket under the name that the address ends in. From then on
  // the address counts as uploaded.
  bucketOf(brokerage()).put('mine.png', Buffer.from('picture'));
  await handIn();
  expect((await guest.get(`/house/resource/${guid}`)).data).toContainEqual(
    expect.objectContaining({ serverPath: ImgUrl }),
  );
});

test('a house that was taken down returns to the market when it is activated', async () => {
  const owner = await logIn();
  // The status is 1 for a house that is down and undefined for one on offer, so a truthy status
  // finds the former.
  const { guid, houseId } = (await housesOf(owner)).find(({ status }) => status) ?? {};
  expect((await owner.post('/real/customer/verify/upShelf', await recordOf(owner, houseId))).code).toBe(0);
  expect(await inMarket(guid)).toMatchObject({ guid });
  // Besides returning to the houses, it must leave the withdrawn ones, or it would be in both
  // lists.
  expect(marketOf(brokerage()).withdrawn.map((house) => house.guid)).not.toContain(guid);
});

const COMMENT = '南北通透，楼下就是学校';
const SENT_TO = {
  verification: '/real/customer/verify/house',
  ownEdit: '/real/customer/verify/house/owner',
  recommendation: '/real/customer/verify/houseRecommend',
  activation: '/real/customer/verify/upShelf',
  interview: '/real/customer/interview',
};

// The demo customer's houses, with all that their owner types under 修改房屋信息.
test.each([
  ['to verify', 0, [166.5, undefined, undefined, 1]],
  ['confirmed, and to let', 1, [undefined, 2999, COMMENT, 3]],
  ['with nothing left to do', 3, [111, undefined, undefined, 3]],
  ['to sell or let, with her own edit to come', -1, [166.5, 2999, undefined, -1]],
])('of a house %s (%s) the brokerage holds %j afterwards', async (_, status, held) => {
  // `held` lists price, rent, comment and confirmation status. A house to verify goes from 0 to 1,
  // a confirmed one from 1 to 3, and the other two keep their status.
  const owner = await logIn();
  const { house } = allEntrustments(brokerage()).find(({ confirmStatus }) => confirmStatus === status) ?? {};
  const before = (await recordOf(owner, house?.houseId)) ?? {};
  // The same values are typed for every state, so what differs afterwards shows which fields that
  // state lets through. With nothing left to do, the price stays at 111.
  const typed = { Price: 166.5, MinPrice: 100, RentPrice: 2999, MinRentPrice: 900, OwnerComment: COMMENT };
  // The form's mode decides which submissions belong to the state, and each goes to its own route.
  for (const task of modeOf({ isCustomerEdit: true }, before).typed) {
    expect((await owner.post(SENT_TO[task], { ...before, ...typed })).code).toBe(0);
  }
  const after = await recordOf(owner, house?.houseId);
  expect([after?.Price, after?.RentPrice, after?.OwnerComment, after?.OwnerConfirmStatus]).toEqual(held);
});

test.each([0, 3, 9])('an edit of a house of the state %i is refused', async (status) => {
  const owner = await logIn();
  const { house } = allEntrustments(brokerage()).find(({ confirmStatus }) => confirmStatus === status) ?? {};
  // The record goes back unchanged, so the refusal cannot come from a bad value.
  const record = await recordOf(owner, house?.houseId);
  expect((await owner.post(SENT_TO.ownEdit, record)).code).not.toBe(0);
});

test('a joint sale goes from its terms to the signature, and can be cancelled', async () => {
  const owner = await logIn();
  const [{ guid: HouseGuid, agent, price = 0 } = {}] = await housesOf(owner);
  // The agreement is in yuan while the list is in wan: a house at 100 wan is offered at 1_010_000
  // with a floor of 1_000_000.
  const [Price, MinPrice] = [wanToYuan(price) + 10_000, wanToYuan(price)];
  const terms = { HouseGuid, AgentGuid: agent?.guid, HouseAddress: '502', HouseUsage: '住宅', Price, MinPrice };
  const drawUp = (Commission: number, typed = {}) =>
    owner.post<JointSaleAgreement>('/real/customer/unitedSell/contract', { ...terms, Commission, ...typed });
  expect((await drawUp(11)).code).not.toBe(0);
  // Prices left in wan are far too small for yuan, and the message has to say which unit is meant.
  expect((await drawUp(2, { Price: price, MinPrice: price })).message).toMatch('以元为单位');
  const { ContractId } = (await drawUp(2)).data;
  // Until it is offered for signature, drawing it up again replaces the terms and keeps the
  // contract: the commission is now 3.
  expect((await drawUp(3)).data.ContractId).toBe(ContractId);

  const state = async () =>
    (await owner.get('/real/customer/unitedSell/contractStatus', { contractId: ContractId })).data;
  const states = [await state()];
  await owner.post('/real/customer/unitedSell/appUploadDocs', { HouseGuid, ContractId });
  const { data } = await owner.post<{ CustomerSignUrl: string }>('/real/customer/unitedSell/sign', {
    HouseGuid,
    Id: ContractId,
  });
  // The agreement is out for signature, so its terms are fixed. This attempt must not change them,
  // and the commission read back below is still 3.
  await drawUp(9);
  states.push(await state());
  await sign(data.CustomerSignUrl);
  // 1 once drawn up, 2 when sent for signature, 3 when signed.
  expect([...states, await state()]).toEqual([1, 2, 3]);
  // Signing carries the agreed price over to the house: the 10_000 yuan added above are 1 wan.
  expect((await housesOf(owner))[0]).toMatchObject({ unitedSell: true, price: price + 1 });
  const saved = await owner.get('/real/customer/unitedSell/editParameter', {
    houseGuid: HouseGuid,
    contractId: ContractId,
  });
  expect(saved.data).toMatchObject({ Commission: '3' });

  await owner.put('/real/customer/unitedSell/cacel/unitedSell', { value: HouseGuid });
  // Both flags are off again. `cancelUnitedSell` would stay on as long as the entrustment held a
  // joint sale.
  expect((await housesOf(owner))[0]).toMatchObject({ unitedSell: false, cancelUnitedSell: false });
});

test.each([
  [11, /“去推广”，选择“委托联卖”/],
  [14, /“好房协议”中签署/],
])(
  'once the house is on offer its agent names the next step of the promotion that came with it (%i)',
  async (type, step) => {
    const { verify } = await entrust({ type });
    // Reads the conversations afresh at each call and keeps the messages that match the step.
    const heard = () =>
      conversationsOf(brokerage(), accountOfMobile(brokerage(), NEWCOMER)?.accountGuid ?? '').flatMap(({ messages }) =>
        messages.filter(({ data }) => step.test(data)),
      );
    // The wish is stored with the entrustment, but the agent says nothing of it before the house
    // is confirmed.
    expect(heard()).toEqual([]);
    await verify();
    expect(heard()).toHaveLength(1);
  },
);

test('an upgrade makes a good house once its agreement is signed', async () => {
  const { owner, guid, verify } = await entrust({ type: 14 });
  await verify();
  const contracts = async () =>
    (await owner.get<GoodHouseContract[]>('/real/ownerRealNameEntrust/mySelfContract')).data;
  // Confirmation has drawn up the agreement, hence the upgrade flag, but without a signature it is
  // not a good house yet.
  expect(await housesOf(owner)).toMatchObject([{ goodHouse: false, goodHouseUpgrade: true }]);
  const customer = accountOfMobile(brokerage(), NEWCOMER);
  // The check of the real name comes before the signature. The condition merely satisfies the
  // type, as the newcomer has logged in by now.
  if (customer) passRealNameCheck({ brokerage: brokerage(), customer });
  await sign((await contracts())[0]?.SignUrl);
  expect([await contracts(), await housesOf(owner)]).toMatchObject([[{ Status: '已签' }], [{ goodHouse: true }]]);
  expect((await inMarket(guid))?.tag?.[0]).toBe('vuVIP');
});

test('a home that is sold leaves no agreement to sign', async () => {
  const { owner, guid = '', verify } = await entrust({ type: 14 });
  await verify();
  setDealt(brokerage(), guid, true);
  const { data } = await owner.get<GoodHouseContract[]>('/real/ownerRealNameEntrust/mySelfContract');
  // The agreement stays in the list, with a status that explains it and an empty address in place
  // of the link.
  expect(data).toMatchObject([{ Status: '房源已下架', SignUrl: '' }]);
});

test('the record of a home that has been sold can be confirmed, but offers it no more', async () => {
  const owner = await logIn();
  const { house } = allEntrustments(brokerage()).find(({ confirmStatus }) => confirmStatus === 0) ?? {};
  // The deal comes before the confirmation here, so confirming must update the record without
  // publishing it.
  setDealt(brokerage(), house?.guid ?? '', true);
  expect((await owner.post(SENT_TO.verification, await recordOf(owner, house?.houseId))).code).toBe(0);
  expect(marketOf(brokerage()).houses.map(({ guid }) => guid)).not.toContain(house?.guid);
});

test('a published house is back in the market after a restart', async () => {
  const { guid, verify } = await entrust();
  await verify();
  const folder = mkdtempSync(join(tmpdir(), 'owner-'));
  const memoryFile = join(folder, 'memory.json');
  const before = new Brokerage({ memoryFile });
  // This second brokerage serves just to write the file: it takes over the running one's
  // entrustments under their key and saves them.
  before.memory.recall('entrustments', () => allEntrustments(brokerage()));
  before.memory.save();

  const restarted = new Brokerage({ memoryFile });
  // The folder can go at this point because the constructor has to have read the file already.
  rmSync(folder, { recursive: true });
  // Called for its effect: loading the entrustments puts the published houses back into the
  // market, which is read next.
  allEntrustments(restarted);
  const guids = (of: Brokerage) => marketOf(of).houses.map((house) => house.guid);
  expect(guids(restarted)).toContain(guid);
  // The order has to match too, since arrays are compared position by position.
  expect(guids(restarted)).toEqual(guids(brokerage()));
});
