/*
 * Runs the model of the coin centre against a scripted server and a stack of screens, and checks
 * which page each task opens, what it passes on and which flags it leaves raised. Most cases open
 * a centre, start a task and look at the front screen. Replies that matter for timing are held
 * back and answered by hand, so that a second tap or a change of page can fall in between. The
 * task rows and the mixed feed are checked here as well.
 */
import { emit } from '#/core/events';
import { jump, pop, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { consult } from '#/im/consult';
import { location } from '#/platform/location';
import { toasts } from '#test/dialogs';
import { settle, wait } from '#test/scriptedServer';
import { type RewardsScene, rewardsScene } from '../rewards.fixture';
import { taskRows } from './tasks';
import { WelfareAllowanceModel } from './WelfareAllowance.model';

// Jest replaces the chat by mock functions, so a call to consult is recorded and opens no page.
jest.mock('#/im/consult');

let scene: RewardsScene;
beforeEach(() => {
  scene = rewardsScene();
  // The system's question about the position stays open.
  jest.spyOn(location, 'current').mockReturnValue(new Promise(() => {}));
});

/**
 * Settling lets the chosen city arrive and the loads that depend on it finish, unless a test holds
 * them back.
 */
async function open(params = {}) {
  const centre = new WelfareAllowanceModel(scene.screens.visit('welfareAllowance'), params);
  await settle();
  return centre;
}

const SHARE_TASK = { welfareAllowanceType: 4, cityCode: '156511100' };
const [FOR_SALE, RENTAL] = [{ tradeType: 2 }, { tradeType: 1 }];
/**
 * A home for sale that belongs to another company and therefore must not count as one to share.
 */
const ELSEWHERE = { ...FOR_SALE, headCompanyGuid: 'theirs' };

/**
 * Gives the names of the flags that are up; an empty array makes flatMap drop the others.
 */
const raisedFlags = () => Object.entries(nimStore.appExtention).flatMap(([flag, isUp]) => (isUp ? flag : []));

test('open tasks and the invitation stand first, and an unknown task is left out', () => {
  const task = (welfareAllowanceType: number, completeCount: number, totalCount: number) => ({
    welfareAllowanceType,
    welfareAllowanceTypeDesc: '任务',
    completeCount,
    totalCount,
  });
  // Type 14 gets no row, and 12 comes first although it is done. A total of 0 leaves the count out
  // of the title.
  const rows = taskRows([task(1, 1, 1), task(2, 0, 0), task(12, 10, 10), task(14, 0, 1), task(4, 1, 3)]);
  expect(rows.map(({ type, title, button, isDone }) => [type, title, button, isDone])).toEqual([
    [12, '任务(10/10)', '已邀请', true],
    [4, '任务(1/3)', '去分享', false],
    [1, '任务(1/1)', '已签到', true],
    [2, '任务', '去认证', false],
  ]);
});

// Each row holds the task's type, the page it opens, some of that page's parameters and the flags
// that remain up.
test.each([
  [2, 'selectDocumentType', { welfareAllowanceType: 2 }, []],
  [3, 'setMoreService', { type: 3 }, ['isEnterWelfareAllowanceForRecommend']],
  [4, 'rentHouseList', { title: 'vu好房' }, ['showShareTip']],
  [6, 'setMoreService', { type: 2, mold: 1 }, ['isEnterWelfareAllowanceForUploadVideo']],
  [9, 'citySaleHouseList', { type: 3 }, ['isEnterWelfareAllowanceForGoodHouse']],
  [10, 'rentHouseList', { showAppointmentTip: true, tradeType: 2 }, ['showAppointmentTip']],
  [11, 'demandHouse', { fromIM: true, houseType: 3 }, []],
  [13, 'setMoreService', { mode: 2, cityCode: '156511100' }, ['isEnterWelfareAllowanceForUploadCertificate']],
])('task %d opens %s once, above the coin centre, and leaves only its own flag', async (type, key, params, flags) => {
  // The invitation's flag is up beforehand, so each case also proves that starting a task lowers a
  // flag left by another.
  nimStore.update({
    appExtention: { isEnterWelfareAllowanceForInviteFriend: true },
    companyConfig: { goodRoomSwitch: true },
  });
  const centre = await open();
  await centre.startTask(type);
  // By now the task's page is in front, so this second start must do nothing.
  await centre.startTask(type);
  expect(scene.screens.keys()).toEqual(['main', 'welfareAllowance', key]);
  expect(scene.screens.front().params).toMatchObject(params);
  expect(raisedFlags()).toEqual(flags);
});

test('where the company has no good houses, any home for sale is there to be shared', async () => {
  const centre = await open();
  await centre.startTask(4);
  // An exact comparison, unlike the one in the table above: a title among the parameters would
  // fail it.
  expect(scene.screens.front().params).toEqual({ tradeType: 2, showLive: true });
});

test('a task that she has left leads back from no later share', async () => {
  const centre = await open();
  await centre.startTask(4);
  pop();
  expect([scene.screens.front().key, raisedFlags()]).toEqual(['welfareAllowance', []]);

  // The first way out was back to the centre; this one jumps past it, and the flag must come down
  // all the same.
  await centre.startTask(10);
  jump('homePage');
  expect(raisedFlags()).toEqual([]);
});

// One home for sale wins over the rentals and opens directly. Two homes that are not rentals lead
// to the list, a single rental opens itself, and homes of another company are passed over. When
// only such homes exist, the owner is treated like anybody else.
test.each([
  [[RENTAL, FOR_SALE, RENTAL], 'houseDetail', { guid: 'house-1', tradeType: 2 }],
  [[FOR_SALE, { tradeType: 3 }], 'myBusinessList', { tradeType: 2, ...SHARE_TASK }],
  [[RENTAL], 'houseDetail', { guid: 'house-0', tradeType: 1 }],
  [[ELSEWHERE, RENTAL], 'houseDetail', { guid: 'house-1', tradeType: 1 }],
  [[ELSEWHERE], 'rentHouseList', { tradeType: 2 }],
])('an owner of %j shares from %s', async (houses, key, params) => {
  // The guid carries the place in the server's reply, before any home is filtered out.
  const own = houses.map((house, place) => ({ guid: `house-${place}`, ...house }));
  scene.server.answer(HttpConfig.IS_OWNER, true);
  scene.server.answer(HttpConfig.CUSTOMER_OWNER_HOUSE_V2, own);
  await (await open()).startTask(4);
  expect(scene.screens.front()).toMatchObject({ key, params });
});

test('an owner whose homes have not come yet shares from their list', async () => {
  scene.server.answer(HttpConfig.IS_OWNER, true);
  // The reply stays away, so the model cannot yet tell an owner without homes from one whose homes
  // are on their way.
  scene.server.hold(HttpConfig.CUSTOMER_OWNER_HOUSE_V2);
  await (await open()).startTask(4);
  expect(scene.screens.front()).toEqual({ key: 'myBusinessList', params: { tradeType: 1, ...SHARE_TASK } });
});

test('one sign-in runs at a time, a refused one can be repeated, and a good one reloads the coins and closes the sheet', async () => {
  const signIns = scene.server.hold(HttpConfig.WELFARE_ALLOWANCE_SIGNIN);
  // With no tasks, asking for them cannot show the sign-in as done, so the refusal stands.
  scene.server.answer(HttpConfig.WELFARE_ALLOWANCE_TASK, []);
  const centre = await open({ isShowTask: true });
  const tap = () => settle(() => centre.startTask(1));
  await tap();
  // The first request is still open, so this tap sends nothing, and the count below stays at 1.
  await tap();
  await signIns[0]?.refuse(400, '系统繁忙');
  expect([signIns.length, centre.message]).toEqual([1, '系统繁忙']);

  await tap();
  await signIns[1]?.answer(true);
  // Falls into the second during which the success message shows. That still belongs to the
  // running sign-in, so no third request goes out.
  await tap();
  expect([signIns.length, centre.message, centre.showsTasks]).toEqual([2, '签到成功', true]);

  // Set only after the sign-in was answered, so a balance of 5 can come from nothing but the
  // reload.
  scene.server.answer(HttpConfig.USER_CORVEL_COIN, { balance: 5 });
  await wait(1000);
  expect([centre.showsTasks, centre.coins.value?.balance]).toEqual([false, 5]);
});

test('on a new day one can sign in again, and the closed task sheet stays closed', async () => {
  const signIn = (completeCount: number) => [{ welfareAllowanceType: 1, completeCount, totalCount: 1 }];
  scene.server.answer(HttpConfig.WELFARE_ALLOWANCE_TASK, signIn(1));
  const centre = await open({ isShowTask: true });
  expect([centre.showsTasks, centre.taskRows[0]?.button]).toEqual([true, '已签到']);

  centre.closeTasks();
  scene.server.answer(HttpConfig.WELFARE_ALLOWANCE_TASK, signIn(0));
  // Brings in the new count. The loader hands over a value again, yet the sheet must not reopen.
  await settle(() => emit('APP_ACTIVE', {}));
  expect([centre.showsTasks, centre.taskRows[0]?.button]).toEqual([false, '去签到']);
});

describe('sharing the houses of an agent who must be found first', () => {
  // Returns the held request for an agent. The start is not awaited, because it would wait for the
  // very reply that the test has still to give. The position never arrives, so the request has to
  // go out without it within the ten seconds.
  async function ask() {
    const recommendations = scene.server.hold(HttpConfig.RECOMMEDN_AGENT_V3);
    (await open()).startTask(5);
    await wait(10_000);
    return recommendations[0];
  }

  test('the chat opens above the coin centre', async () => {
    await (await ask())?.answer([{ guid: 'agent' }]);
    expect(consult).toHaveBeenCalledWith({ guid: 'agent' }, { question: expect.stringContaining('领津贴') });
    expect(scene.screens.keys()).toEqual(['main', 'welfareAllowance']);
  });

  test('an agent who comes under another page opens nothing', async () => {
    const recommendation = await ask();
    // Takes the centre from the front while the search is still running.
    push('myCoin');
    await recommendation?.answer([{ guid: 'agent' }]);
    await wait(200);
    expect(scene.screens.keys()).toEqual(['main', 'welfareAllowance', 'myCoin']);
  });

  test('without an agent the coin centre stays', async () => {
    await (await ask())?.answer([]);
    expect([toasts(), scene.screens.front().key]).toEqual([['暂无经纪人'], 'welfareAllowance']);
  });
});

test('the feed mixes estates and promotions into full pages, and ends with a short one', async () => {
  const rows = (count: number, guid: string) => Array.from({ length: count }, () => ({ guid }));
  const pageOf = (body: unknown) => (body as { page: number }).page;
  scene.server.answer(HttpConfig.NEW_ESTATE_PAGE_LIST_V2, rows(3, 'E'));
  scene.server.answer(HttpConfig.REALHOUSE_GET_V2, ({ body }) => ({ records: rows(pageOf(body) < 3 ? 10 : 2, 'h') }));
  const { houses } = (await open()).feed;
  await wait(300);
  // Loads pages two and three, then tries once more after the short page, which must add nothing.
  for (let rest = 0; rest < 3; rest++) await houses.loadMore();
  // The three estates follow houses 5, 10 and 15. House 20 finds none left, and the last page of
  // two houses brings no promotion.
  expect(houses.rows.map((row) => (row.type ? `[${row.type}]` : row.guid)).join('')).toBe(
    'h[card]hhhhEhhhhhE[live]hhhhhEhhhhhhh',
  );
});
