/*
 * Runs the SettingModel against a scripted server and real navigation state, and checks requests,
 * getters and the screen in front. Each test gets a fresh scene; `open` visits the tab and waits
 * until the first answers are in. Some tests log in before opening and others after it, because
 * the model has to load the customer's data either way.
 */
import { emit } from '#/core/events';
import { pop, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { setItem } from '#/core/storedItems';
import { toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { accountScene, CUSTOMER, MOBILE } from '../account.fixture';
import { mainEntries, ownHouseEntries, serviceEntries } from './entries';
import { SettingModel } from './Setting.model';

let scene: ReturnType<typeof accountScene>;
/**
 * A changed account in the store is what makes an open model reload.
 */
const logIn = () => nimStore.update({ currentUserInfo: CUSTOMER });
/**
 * Sends the event of a chosen city and waits for the requests that follow from it.
 */
const chooseCity = (city_code: string) => settle(() => emit('chooseLocationCall', { city_code, city: '' }));
const services = (mine: SettingModel) => serviceEntries(mine).map(({ text }) => text);

async function open() {
  const mine = new SettingModel(scene.screens.visit('setting'));
  await settle();
  return mine;
}

beforeEach(() => {
  scene = accountScene();
});

test('a guest is asked for nothing but the posters; after a login the tab loads and the chosen entry opens', async () => {
  scene.server.answer(HttpConfig.LOAD_SIGN_PHONE, { mobile: MOBILE });
  const mine = await open();
  // Whatever has been asked so far went to the poster configuration, so no request for a
  // customer's data slipped out for the guest.
  expect(scene.server.requests).toEqual(scene.server.requestsTo(HttpConfig.WELFARE_ALLOWANCE_POSTER_CONFIG));

  // The guest's press is kept until the login is finished, and only then does the entry's screen
  // open, with its text as the title.
  for (const entry of serviceEntries(mine)) if (entry.text === '关注房源') mine.openGridEntry(entry);
  logIn();
  await settle(scene.screens.finishLogin);
  expect(scene.screens.keys()).toEqual(['main', 'attentionHouse']);
  expect(scene.screens.front().params).toEqual({ tradeType: 2, title: '关注房源' });
  expect(mine.isRealName).toBe(true);
});

test('each load takes its own answer, and one that fails later keeps it in silence', async () => {
  // Of the two contracts only this one waits for a signature, so `contract` has to drop the other.
  const toSign = { guid: 'a', signStatusDesc: '已发起签约' };
  scene.server.answer(HttpConfig.CONTRACT_STATUS, [{ guid: 'b', signStatusDesc: '已签' }, toSign]);
  scene.server.answer(HttpConfig.CUSTOMER_OWNER_HOUSE_V2, [{ guid: 'house' }]);
  scene.server.answer(HttpConfig.LAST_SERVICE_COMMENT, { guid: 'service' });
  logIn();
  const mine = await open();
  expect([mine.contract, mine.isOwner, mine.agentSerivceCommnet]).toEqual([[toSign], true, { guid: 'service' }]);

  // The refused load keeps its old contract and shows no toast, while null and an empty object are
  // proper answers that clear the other two values.
  scene.server.refuse(HttpConfig.CONTRACT_STATUS);
  scene.server.answer(HttpConfig.CUSTOMER_OWNER_HOUSE_V2, null);
  scene.server.answer(HttpConfig.LAST_SERVICE_COMMENT, {});
  await settle(() => emit('refreshEmit'));
  expect([mine.contract, mine.isOwner, mine.agentSerivceCommnet]).toEqual([[toSign], false, undefined]);
  expect(toasts()).toEqual([]);

  // Coming back to the tab reloads the contracts only while one is waiting. The one kept above
  // meets that condition, and its new status then empties the list.
  scene.server.answer(HttpConfig.CONTRACT_STATUS, [{ ...toSign, signStatusDesc: '已签' }]);
  push('dealOrderList');
  await settle(pop);
  expect(mine.contract).toEqual([]);
});

test('the entries follow the city and the edition', async () => {
  // Only the default city gets a poster configuration. An empty object is enough, since its
  // presence counts and not its content.
  scene.server.answer(HttpConfig.WELFARE_ALLOWANCE_POSTER_CONFIG, ({ query }) =>
    query.cityCode === Constants.DEFAULT_CITY_CODE ? { welfarePosterConfig: {} } : {},
  );
  const mine = await open();
  await chooseCity(Constants.DEFAULT_CITY_CODE);
  // Opening the tab and choosing the default city come to a single request together.
  expect(scene.server.requests).toHaveLength(1);
  expect(services(mine)).toEqual(['经纪人', '找房卡', '我的推广码', '关注房源', '立即赚钱']);

  await chooseCity('156511400');
  expect(services(mine)).toEqual(['经纪人', '找房卡', '关注房源']);

  // Calls the function anew each time, because the switch is read when the list is built.
  const spendsCoins = () => ownHouseEntries().some(({ text }) => text === '房源置顶');
  expect(spendsCoins()).toBe(false);
  nimStore.update({ companyConfig: { welfareSwitch: true } });
  expect(spendsCoins()).toBe(true);

  nimStore.update({ appName: 'Dalvy', companyConfig: { live: true } });
  const main = ['浏览记录', '看房管理', '交易订单', '直播', '业主中心', '线上订房'];
  expect(mainEntries().map(({ text }) => text)).toEqual(main);
});

// The columns are the guid, the trade, the status that the server reports, the screen expected in
// front and its parameters without the guid. The second and third rows differ only in the guid,
// and so in whether the risk video counts as watched.
test.each([
  ['lease', 1, '已发起签约', 'agreementDetail', { signUrl: 'to-sign', contractId: 7, contractTrade: 1 }],
  ['sale', 2, '已发起签约', 'dealSchedule', { chooesTabIndex: 2 }],
  ['watched', 2, '已发起签约', 'agreementDetail', { signUrl: 'to-sign', contractId: 7, contractTrade: 2 }],
  ['sale', 2, '已签', 'agreementDetail', { contractUrl: 'signed', contractId: 7, contractTrade: 2 }],
  ['sale', 2, '已撤销', 'setting', undefined],
])('the contract "%s" of trade %i, now %s, leads to %s', async (guid, contractTrade, signStatusDesc, key, params) => {
  // The guid is part of the stored key, so this marks the contract "watched" and leaves "sale"
  // unwatched.
  await setItem(`${Constants.IS_SEE_RISK_VIDEO}watched`, true);
  scene.server.answer(HttpConfig.GET_CONTRACT_STATUS, { signStatusDesc, contractUrl: 'signed' });
  await (await open()).openContract({ guid, contractId: 7, contractTrade, signUrl: 'to-sign' });
  // A withdrawn contract leads nowhere: the tab stays in front, and its parameters stay undefined.
  expect(scene.screens.front()).toEqual({ key, params: params && { guid, ...params } });
});

// A count of 0 and a missing answer both lead to the poster; only a positive count opens the list.
test.each([
  [{ Count: 2 }, { key: 'priceList', params: { mobile: MOBILE } }],
  [{ Count: 0 }, { key: 'pricePoster' }],
  [null, { key: 'pricePoster' }],
])('with the funds %j the custody entry leads to %j', async (funds, front) => {
  scene.server.answer('/house/online/contract/fund', funds);
  logIn();
  await (await open()).openFundCustody();
  expect(scene.screens.front()).toEqual(front);
});
