/*
 * Runs the escrow models against a scripted server and checks what is sent, what is told and which
 * screen is in front. `beforeEach` builds a new scene with plain answers, and a test then
 * overrides, holds or refuses single paths. Held requests let a test act between sending and
 * answer. Counts of requests show whether something went out twice or a record was reloaded.
 */
import { emit } from '#/core/events';
import { pop } from '#/core/navigation';
import { toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { type DealScene, dealScene, pass } from '../../deals.fixture';
import { PriceDetailModel } from '../account/PriceDetail.model';
import { PriceMoreModel } from './PriceMore.model';
import { startFundTransfer } from './startFundTransfer';
import { WaitingMatterModel } from './WaitingMatter.model';
import { AGREE, REFUSE, WaitingMatterDetailModel } from './WaitingMatterDetail.model';

let scene: DealScene;
const sent = (path: string) => scene.server.requestsTo(path).length;

// Most paths just answer `true`, which is enough where the content does not matter. The house
// money of 500,000 is the ceiling that the amounts below are measured against.
beforeEach(() => {
  scene = dealScene();
  for (const path of ['detail', 'param', 'apply', 'todo/count', 'todo/statusList', 'todo/detail', 'todo/tips']) {
    scene.server.answer(`/fund/${path}`, true);
  }
  scene.server.answer('/fund/detailWithAmount', { Amount: { Items: [{ Name: '房款', YueDingMoney: 500_000 }] } });
});

/**
 * Starts with the form open, so the account and the parties load at once; `settle` lets them
 * finish before the form is filled. `fields` come last and override the valid entries.
 */
async function openForm(fields: object) {
  const page = new PriceMoreModel(scene.screens.visit('priceMore', {}), { id: 1, showInput: true });
  await settle();
  page.fillIn({ receive: 'seller', money: '100', remark: '过户', ...fields });
  return page;
}

// '12.5' and '-5' contain a character that is no digit. '0' has digits only but is not above 0,
// and 1000000 exceeds the 500,000 of house money.
test.each([
  [{ money: '12.5' }, '转款金额请输入正确的整数'],
  [{ money: '-5' }, '转款金额请输入正确的整数'],
  [{ money: '0' }, '请选择完善所有选项~'],
  [{ receive: '' }, '请选择完善所有选项~'],
  [{ money: '1000000' }, '转款申请失败，转款金额不能超过房款金额！'],
])('an application with %j is not sent, and stays as she has typed it', async (fields, complaint) => {
  const page = await openForm(fields);
  await page.apply();
  expect([toasts(), sent('/fund/apply'), page.isFormOpen, page.form]).toMatchObject([[complaint], 0, true, fields]);
});

// 500000 equals the ceiling, which is still allowed.
test('all the house money is applied for once, and the account hears of it although the form was left', async () => {
  new PriceDetailModel(scene.screens.visit('priceDetail', {}), { id: 1 });
  const page = await openForm({ money: '500000' });
  const applications = scene.server.hold('/fund/apply');
  page.apply();
  // The second tap comes while the first application is held, and must not send another.
  await settle(page.apply);
  pop();
  await applications[0]?.answer(true);
  // The account was requested once on opening and once after the application, which makes two.
  expect([applications.length, sent('/fund/detail'), scene.screens.front().key]).toEqual([1, 2, 'priceDetail']);
});

// In the first case the receiver is 甲 while 乙 was chosen. In the second everything agrees, but the
// application has been refused.
test.each([
  ["the other party's", '待同意', '甲'],
  ['a refused', '已拒绝', '乙'],
])('%s application does not pass for the one that got lost', async (_whose, status, receiveName) => {
  scene.server.answer('/fund/param', { seller: { name: '乙', appGuid: 'seller' } });
  const page = await openForm({});
  // The list is empty before the application goes out, so the row that is put in later counts as
  // added.
  scene.server.answer('/fund/todo/statusList', []);
  const applications = scene.server.hold('/fund/apply');
  page.apply();
  await settle();
  scene.server.answer('/fund/todo/statusList', [{ applyGuid: 'new', status }]);
  scene.server.answer('/fund/todo/detail', { amount: 100, remark: '过户', receiveName });
  // The dropped request gets no answer, so the model looks for the application, finds none that
  // fits and reports the error with the screen still in front.
  await applications[0]?.drop();
  expect([toasts().at(-1), scene.screens.front().key]).toEqual(['请求错误', 'priceMore']);
});

test('an open account follows what the other parties do, and stands when the news of it cannot be loaded', async () => {
  const { account } = new PriceDetailModel(scene.screens.visit('priceDetail', {}), { id: 1 });
  await settle();
  await settle(() => emit('refreshOrderDetail', 'news'));
  // Two of each: the first load and the one after the news.
  expect([sent('/fund/detail'), sent('/fund/todo/count')]).toEqual([2, 2]);

  // The account is in front with no form open, so the failed reload leaves its value and raises no
  // toast.
  for (const path of ['detail', 'todo/count']) scene.server.refuse(`/fund/${path}`);
  await settle(() => emit('refreshOrderDetail', 'news'));
  expect([account.state, toasts()]).toEqual([{ value: true, isPending: false }, []]);
});

// Here the form is open, which turns `neverStale` off; the account behind it has to stay as well.
test('news whose reload fails leaves the form that she fills in, and says nothing', async () => {
  new PriceDetailModel(scene.screens.visit('priceDetail', {}), { id: 1 });
  const page = await openForm({});
  for (const path of ['detailWithAmount', 'todo/count']) scene.server.refuse(`/fund/${path}`);
  await settle(() => emit('refreshOrderDetail'));
  expect([page.account.value, toasts()]).toEqual([expect.anything(), []]);
});

test('buyer and seller are each paid on their own account', async () => {
  scene.server.answer('/fund/param', { buyer: { name: '甲', appGuid: 'a' }, seller: { name: '乙', appGuid: 'b' } });
  expect((await openForm({})).payees).toEqual([
    { key: '甲', value: 'a' },
    { key: '乙', value: 'b' },
  ]);
});

// The form was open from the start, so the payees are already on their way when it is closed. They
// are still taken in, without the buyer, who has no `appGuid`.
test('late payees do not reopen a form that was closed', async () => {
  const payees = scene.server.hold('/fund/param');
  const page = await openForm({});
  page.showForm(false);
  await payees[0]?.answer({ buyer: { name: '甲' }, seller: { name: '乙', appGuid: 'b' } });
  expect([page.isFormOpen, page.payees]).toEqual([false, [{ key: '乙', value: 'b' }]]);
});

test('with an open application the start leads to the to-do list, whatever is tapped meanwhile', async () => {
  scene.server.answer('/fund/existapply', true);
  const visit = scene.screens.visit('priceList', {});
  await settle(() => startFundTransfer(visit, 1));
  // This tap falls into the pause of 1000 before the to-do list opens. It must neither ask the
  // server again nor open a second list.
  startFundTransfer(visit, 1);
  await pass(1000);
  expect([sent('/fund/existapply'), scene.screens.keys()]).toEqual([1, ['main', 'priceList', 'waitingMatter']]);
});

test('one decision goes out, and the list and the account reload', async () => {
  scene.server.answer('/fund/operate');
  new PriceDetailModel(scene.screens.visit('priceDetail', {}), { id: 1 });
  new WaitingMatterModel(scene.screens.visit('waitingMatter', {}), { id: 1 });
  const page = new WaitingMatterDetailModel(scene.screens.visit('waitingMatterDetail', {}), { id: 'a' });
  // Both decisions are made in the same moment, and one request goes out.
  await settle(() => [page.decide(AGREE), page.decide(REFUSE)]);
  // The list and the count each load on opening and again after the decision, the count by way of
  // `back_PriceDetail`.
  expect(['operate', 'todo/statusList', 'todo/count'].map((path) => sent(`/fund/${path}`))).toEqual([1, 2, 2]);
  expect(scene.screens.front().key).toBe('waitingMatter');
});

// A covered account gives up its value when the reload fails, and loads again once `pop` brings it
// back to the front.
test('an account whose reload failed while it was covered does not come back with the old sums', async () => {
  const { account } = new PriceDetailModel(scene.screens.visit('priceDetail', {}), { id: 1 });
  scene.screens.visit('waitingMatter', {});
  await settle();
  scene.server.refuse('/fund/detail');
  await settle(() => emit('back_PriceDetail'));
  expect(account.value).toBeUndefined();
  scene.server.answer('/fund/detail', { Status: '签约完成' });
  await settle(pop);
  expect(account.value).toEqual({ Status: '签约完成' });
});
