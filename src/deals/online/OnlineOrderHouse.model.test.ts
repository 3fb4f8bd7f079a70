/*
 * Runs the order screen's model against a scripted server and checks what buyers and owners see,
 * press and are asked in sales and leases. Each case starts from a fresh scene whose three list
 * paths answer one bare order, and then overrides the answers it needs. open() builds the model
 * and lets its first load finish; presses go through its actions, and the outcome is read from
 * dialogs, toasts, the front screen, the panel and the requests sent. Some cases leave the model
 * out and check orderState or OwnerForm directly.
 */
import { emit } from '#/core/events';
import { pop } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { RENT, SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { hasWatchedRiskVideo } from '#/services/contractTarget';
import { answerAlert, toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { type DealScene, dealScene, pass } from '../deals.fixture';
import { OnlineOrderHouseModel } from './OnlineOrderHouse.model';
import { orderState } from './orderStates';
import { OwnerForm } from './panels/OwnerForm';

const SELLER = '/shop/onlineOrderHouseSeller';
const ORDER = { guid: 'order' };
let scene: DealScene;
const sent = (path: string) => scene.server.requestsTo(path).length;

beforeEach(() => {
  scene = dealScene();
  scene.server.answer(HttpConfig.LOAD_SIGN_STATUS, { verifyStatus: true });
  // Trade and role decide which list a model asks for: the seller's or the buyer's for a sale,
  // queryOrder for a lease.
  for (const list of [SELLER, '/onlineOrderHouseBuyer/page', '/queryOrder']) scene.server.answer(list, [ORDER]);
});

/**
 * Without params the model shows a buyer's sales, since a missing trade counts as SALE and a
 * missing role as not the owner.
 */
async function open(params = {}) {
  const list = new OnlineOrderHouseModel(scene.screens.visit('onlineOrderHouse', {}), params);
  await settle();
  return list;
}

// The expected text joins step, badge and buttons in their order, with brackets round a filled
// button. An empty badge still takes its place, which is why "0  再次下定" has two spaces.
test.each([
  [SALE, false, { status: '未下定房东确认' }, '2 待支付 取消订单 [诚意金支付]'],
  [SALE, true, { status: '未下定房东确认' }, '2 待支付 已同意出售'],
  [SALE, true, { status: '实名认证' }, '5 待确认产权信息 [合同预览]'],
  [SALE, false, { status: '别的' }, '0  再次下定'],
  [RENT, true, { status: 0 }, '0 待签约 拒绝出租 [去签约]'],
  [RENT, false, { status: 0 }, '0 待签约 取消订单 [去签约]'],
  [RENT, true, { status: 0, signStatus: 4 }, '0 待签约 联系客服 [查看合同]'],
  [RENT, false, { status: 9 }, '0 '],
])('trade %d, owner %s: %j shows "%s"', (tradeType, isOwner, order, shown) => {
  const { step, badge, buttons } = orderState(order, { tradeType, isOwner, isRealName: true });
  expect([step, badge, ...buttons.map(({ text, isFilled }) => (isFilled ? `[${text}]` : text))].join(' ')).toBe(shown);
});

test('a landlord without the real-name check is led to it by the order that waits for it', async () => {
  scene.server.answer('/queryOrder', [{ ...ORDER, status: 5 }]);
  scene.server.answer(HttpConfig.LOAD_SIGN_STATUS, { verifyStatus: false });
  const list = await open({ isOwner: true, tradeType: RENT });
  const buttons = () => list.paging.rows.flatMap((order) => orderState(order, list).buttons.map(({ text }) => text));
  expect(buttons()).toContain('确认实名');
  // A bare order is enough here: the failed check leads to the document screen before anything is
  // asked about the order itself.
  await settle(() => list.actions.press(ORDER, '确认实名'));
  expect(scene.screens.front().key).toBe('selectDocumentType');
  pop();
  scene.server.answer(HttpConfig.LOAD_SIGN_STATUS, { verifyStatus: true });
  // Coming back runs loadAfresh, which reads the new verifyStatus. The buttons follow from
  // list.isRealName, so the order's own status can stay 5.
  await scene.comeBack();
  expect(buttons()).toEqual(['联系客服']);
});

const LEASE = {
  houseTitle: '两居',
  rentPrice: 1500,
  payWay: '季付',
  propertyFee: 50,
  agencyFee: 360,
  cashPledge: 1500,
};

// The paid sum of the first lease is a quarter's rent, 3 × 1500, plus 50, 360 and the deposit of
// 1500, which makes 6410. Status 4 is still unpaid, so no sum is named, and the payPrice of 2000
// stays out of the unpaid sale as well.
test.each([
  [RENT, { ...LEASE, status: 5 }, '两居，租金1500元/月，已付6410元'],
  [RENT, { ...LEASE, status: 4 }, '两居，租金1500元/月，尚未付款'],
  [SALE, { houseTitle: '三居', dealPrice: 80, payPrice: 2000, status: '我要还价' }, '三居，还价80万，尚未付款'],
])('before an order is cancelled (trade %d, %j) she reads "%s"', async (tradeType, order, stakes) => {
  const { actions } = await open({ tradeType });
  // The press stays pending until its question is answered, so its promise is dropped instead of
  // being handed to settle.
  await settle(() => void actions.press({ ...ORDER, ...order }, '取消订单'));
  expect(openDialogs.alerts[0]?.message).toBe(stakes);
  await answerAlert('再想想');
});

test('a second tap opens no second question, so a refusal cannot turn into a consent', async () => {
  scene.server.answer(`${SELLER}/cancel`);
  const { actions } = await open({ isOwner: true });
  // Both taps fall on one order before the first has its answer. The second finds the order busy
  // and is dropped, although it is another button.
  await settle(() => [actions.press(ORDER, '残忍拒绝'), actions.press(ORDER, '同意出售')]);
  expect(openDialogs.alerts).toHaveLength(1);
  await answerAlert('我是业主');
  // Lets the two seconds pass for which tellAndReload holds its message before it reloads.
  await pass(2000);
  // One refusal, no consent, and two list requests: the first load and the reload after the
  // refusal.
  expect([sent(`${SELLER}/cancel`), sent(`${SELLER}/status`), sent(SELLER)]).toEqual([1, 0, 2]);
});

test('one lease gets one contract, whose link opens although the list reloads', async () => {
  scene.server.answer('/createContract', 'https://sign.example/?sign_verify_way=10');
  const { actions } = await open({ tradeType: RENT });
  await settle(() => [actions.press(ORDER, '发起签约'), actions.press(ORDER, '发起签约')]);
  // Two taps lead to one link, with sign_verify_way rewritten from 10 to 1. The list is asked for
  // twice, on opening and after the contract.
  expect([scene.opened, sent('/queryOrder')]).toEqual([['https://sign.example/?sign_verify_way=1'], 2]);
});

test.each([
  [true, '正在等待客户实名'],
  [false, '正在等待房东实名'],
])('a lease whose other side has no real name yet tells the owner (%s) "%s"', async (isOwner, toast) => {
  // The refusal text is recognised and replaced by a message that names the side still missing, so
  // the server's own words must not show up as a second toast.
  scene.server.refuse('/createContract', 400, '对方实名未通过');
  const { actions } = await open({ tradeType: RENT, isOwner });
  await settle(() => actions.press(ORDER, '发起签约'));
  expect(toasts()).toEqual([toast]);
});

test.each([
  [true, 'propertyFacts', 0],
  [false, undefined, 1],
])('before there is a contract, owner %s gets the panel %s', async (isOwner, panel, alerts) => {
  // A contract that does not exist yet is no error for this button: the owner gets the panel for
  // the property facts, the buyer a dialog, and neither sees a toast.
  scene.server.refuse('/order/contractUrl', 400, '合同未生成');
  const { actions } = await open({ isOwner });
  await actions.press(ORDER, '合同预览');
  expect([actions.panel?.kind, openDialogs.alerts.length, toasts()]).toEqual([panel, alerts, []]);
});

test('late lease terms do not take the place of the panel that is open', async () => {
  const [first, second] = [1, 2].map((guid) => ({ guid: `lease ${guid}`, status: 4 }));
  scene.server.answer('/queryOrder', [first, second]);
  // Holds the answers back, so that they can be given in reverse order: the second lease opens its
  // panel first, then the terms of the first arrive.
  const terms = scene.server.hold('/getOnlineRentCfg');
  const { actions } = await open({ tradeType: RENT });
  await settle(() => [actions.press({ ...first }, '支付租金'), actions.press({ ...second }, '支付租金')]);
  await terms[1]?.answer({});
  await terms[0]?.answer({});
  expect(actions.panel?.order).toEqual(second);
});

test.each([
  [SALE, '/onlineOrderHouseBuyer/page', '我要还价', '已过期', '诚意金支付'],
  [RENT, '/queryOrder', 4, 3, '支付租金'],
] as const)(
  'of trade %d an order that has lapsed since it was listed opens nothing to pay',
  async (tradeType, path, was, status, button) => {
    const order = { ...ORDER, status: was };
    scene.server.answer(path, [order]);
    const { actions, paging } = await open({ tradeType });
    // The order changes on the server after the list has loaded, while the press below still
    // carries the old record. Its renewed status decides: a lease at 4 could be paid, at 3 it no
    // longer can.
    scene.server.answer(path, [{ ...order, status }]);
    await settle(() => actions.press(order, button));
    expect([actions.panel, toasts()]).toEqual([undefined, ['订单已过期或已支付~']]);
    // The list catches up only after the message has had its two seconds.
    await pass(2000);
    expect(paging.rows).toMatchObject([{ status }]);
  },
);

test('coming back from a contract keeps the chosen tab', async () => {
  const list = await open();
  await settle(() => list.tabs[3] && list.selectTab(list.tabs[3]));
  await scene.comeBack();
  // The last request carries the status filter of the fourth tab, so the reload kept the filter as
  // well as the highlighted title.
  expect([list.tab?.title, scene.server.requests.at(-1)?.body]).toMatchObject(['待签约', { status: [6, 7] }]);
});

test.each([
  [true, ['https://sign.example/'], 'onlineOrderHouse'],
  [false, [], 'videoPlayScreen'],
])('a sale is signed after the film about its risks (watched to its end: %s)', async (isWatched, opened, end) => {
  // Each row has its own guid and contract number, so a film marked as watched in one row cannot
  // count in the other.
  const order = { guid: `film ${isWatched}` };
  const contract = { guid: 'contract', contractNo: `MM ${isWatched}` };
  // The listed order has a contract number, the pressed one does not, so signing has to renew the
  // order first. The last check uses another guid with the same number, which shows that the
  // watched mark follows the contract and not the order.
  scene.server.answer('/onlineOrderHouseBuyer/page', [{ ...contract, ...order }]);
  scene.server.answer('/order/contractUrl', { resultDesc: '待签署', signUrl: 'https://sign.example/' });
  scene.server.answer(HttpConfig.RISK_VIDEO, { switchRiskVideo: true, content: 'film' });
  const { actions } = await open();
  await settle(() => actions.press(order, '合同预览'));
  const film = scene.screens.front().params as RouteParams['videoPlayScreen'];
  expect([film.isShowProgress, scene.opened]).toEqual([false, []]);
  // Ending the film is what opens the link. In the other row nobody calls onPlayEnd, so the film
  // stays in front and nothing opens.
  if (isWatched) await settle(film.onPlayEnd);
  expect([scene.opened, scene.screens.front().key]).toEqual([opened, end]);
  expect(await hasWatchedRiskVideo(contract)).toBe(isWatched);
});

test.each([
  ['我要还价', 1, true],
  ['立即下定', 1, true],
  ['立即下定', -1, false],
  ['已取消', 1, false],
  ['签约完成', 1, false],
])('an offer "%s" that lapses in %d hours shows when: %s', (status, hours, shows) => {
  // One hour is 3,600,000 ms, so -1 puts the expiry an hour into the past, where it is no longer
  // shown.
  const order = { status, expiredTime: new Date(Date.now() + hours * 3_600_000).toISOString() };
  expect(orderState(order, { tradeType: SALE, isOwner: false, isRealName: true }).showsExpiry).toBe(shows);
});

test('what the other party does to an order shows in its place', async () => {
  const list = await open();
  const news = scene.server.hold('/onlineOrderHouseBuyer/page');
  await settle(() => emit('refreshOrderList'));
  // While the new page is on its way the old rows stay and no loading toast appears.
  expect([list.paging.rows, toasts()]).toEqual([[ORDER], []]);
  await news[0]?.answer([{ ...ORDER, status: '已下定房东确认' }]);
  expect(list.paging.rows[0]?.status).toBe('已下定房东确认');
});

test('without an answer the page stays open, with its orders or with another try', async () => {
  const list = await open();
  scene.server.drop('/onlineOrderHouseBuyer/page');
  // A refresh that gets no answer keeps the rows already shown and does not count as failed.
  await scene.comeBack();
  expect([list.paging.rows, list.paging.hasFailed]).toEqual([[ORDER], false]);

  // A restart has emptied the list first, so the same lost answer leaves no rows and sets
  // hasFailed, which offers another try.
  await settle(list.reloadOrders);
  expect([scene.screens.front().key, list.paging.rows, list.paging.hasFailed]).toEqual(['onlineOrderHouse', [], true]);
});

test('a correction of the owner keeps what was typed when it is refused, and when its sheet closes', async () => {
  nimStore.update({ currentUserInfo: { guid: 'owner' } });
  scene.server.refuse(`${SELLER}/correctOwnerMobile`);
  const { actions } = await open({ isOwner: true });
  // Opens the form the way an owner does, through the question about his identity. If another
  // panel or none is open, it returns a form for another order, whose empty fields make the checks
  // below fail.
  const openForm = async () => {
    actions.press(ORDER, '同意出售');
    await answerAlert('更换业主');
    await settle();
    return actions.panel?.kind === 'changeOwner' ? actions.panel.form : new OwnerForm('another');
  };
  const form = await openForm();
  form.typeName('王五');
  form.typeMobile('13700000000');
  actions.closeOrderModal();
  // The reopened form is submitted, not the one typed into. It passes its checks only because the
  // name and number survived the closing of the sheet.
  await actions.submitChangeOwner(ORDER, await openForm());
  expect([sent(`${SELLER}/correctOwnerMobile`), actions.panel]).toEqual([1, undefined]);
  expect(await openForm()).toMatchObject({ nameInField: '王五', mobile: '13700000000' });
});

// The edits are the successive contents of the field. Latin letters may stand while a name is
// being composed, as in "wang'wu" before 王五, but a letter or digit left at the end is taken out
// with one complaint. Clearing the field brings none.
test.each([
  [['w', "wang'wu", '王五'], '王五', 0],
  [['王', '王w'], '王', 1],
  [['王', '王1'], '王', 1],
  [['王', ''], '', 0],
])('the name typed as %j is %s when the field is left', (edits, name, complaints) => {
  const form = new OwnerForm('order');
  for (const text of edits) form.typeName(text);
  form.judgeName();
  expect([form.nameInField, toasts().length]).toEqual([name, complaints]);
});
