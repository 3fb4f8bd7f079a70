/*
 * Drives the schedule's model against a scripted server and a stack of screens, without rendering
 * anything. The helper scripts the replies for one contract, opens the model on it and waits for
 * its loading to settle; the tests then call the model's entry methods and look at the front
 * screen, the toasts and the cover. The last table checks the pure mapping of funds without a
 * scene.
 */
import { emit } from '#/core/events';
import { isKnown } from '#/core/loader';
import { pop } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { markRiskVideoWatched } from '#/services/contractTarget';
import { toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { type DealScene, dealScene, pass } from '../deals.fixture';
import { DealScheduleModel } from './DealSchedule.model';
import { onlineDeal } from './deal';

let scene: DealScene;
/**
 * Numbers the contracts contract-1, contract-2 and so on, so that a film marked as watched in one
 * test does not count as watched in the next.
 */
let opened = 0;

/** Each time another contract, since the watched mark stays. */
async function open({
  isRequired = true,
  chooesTabIndex = 0,
  revokeStatus = 0,
  signStatusDesc = '已发起签约',
  contractNo = '',
} = {}) {
  scene = dealScene();
  const guid = `contract-${++opened}`;
  const contract = { guid, contractNo, contractTrade: 0, signStatusDesc, signUrl: 'to sign' };
  // The withdrawal goes into the status reply alone, not into the contract of the step reply, so a
  // refusal has to come from the status that is loaded separately.
  scene.server.answer(HttpConfig.GET_CONTRACT_STATUS, { ...contract, revokeStatus });
  scene.server.answer(HttpConfig.CONTRACT_STEP, { contract, step: [{}] });
  scene.server.answer(HttpConfig.RISK_VIDEO, { switchRiskVideo: isRequired, content: 'film' });
  const page = new DealScheduleModel(scene.screens.visit('dealSchedule', {}), { guid, chooesTabIndex });
  await settle();
  return page;
}

test('a sale opens for signing only once its video has played to the end', async () => {
  const page = await open();
  await page.enterAgreementDetail();
  expect([page.tab, scene.screens.front().key]).toEqual([2, 'dealSchedule']);

  await page.enterVideoPlay();
  // The player gets its callback through the route's params, so the test can end the film by
  // calling it.
  const player = scene.screens.front().params as RouteParams['videoPlayScreen'];
  expect(player.isShowProgress).toBe(false);
  await settle(player.onPlayEnd);
  expect(scene.screens.front().params).toMatchObject({ signUrl: 'to sign', isPlayEnd: true });

  pop();
  expect(scene.screens.front().key).toBe('dealSchedule');
  await page.enterAgreementDetail();
  // These keys show that the second entry went through enterAgreementDetail itself: the push after
  // the film passes no tabKeys.
  expect(scene.screens.front().params).toMatchObject({ signUrl: 'to sign', tabKeys: [1, 2, 3] });
});

test.each([
  [false, 'agreementDetail'],
  [true, 'servicePromise'],
])('where the video is optional its tab leads on by itself (covered: %s)', async (isCovered, end) => {
  const page = await open({ isRequired: false, chooesTabIndex: 2 });
  expect([toasts(), page.isCovered]).toEqual([['跳转中...'], true]);
  // Another screen now lies on top when the timer fires, so the page must not push, yet its cover
  // still has to go.
  if (isCovered) scene.screens.visit('servicePromise');
  await pass(2000);
  expect([scene.screens.front().key, page.isCovered]).toEqual([end, false]);
});

test('a film that she has watched from her order leads on like an optional one', async () => {
  // The mark is set under another guid; the contract number MM1 is what the two records share.
  markRiskVideoWatched({ guid: 'order', contractNo: 'MM1' });
  await open({ chooesTabIndex: 2, contractNo: 'MM1' });
  await pass(2000);
  expect(scene.screens.front().key).toBe('agreementDetail');
});

test('once signed, the schedule under the signing page shows it, and does not lead there again', async () => {
  const page = await open({ isRequired: false, chooesTabIndex: 2 });
  await pass(2000);
  const guid = page.deal.value?.contract?.guid;
  scene.server.answer(HttpConfig.CONTRACT_STEP, { contract: { guid, signStatusDesc: '已签' } });
  await settle(() => emit('refreshOrderDetail'));
  pop();
  // Waits out a whole second delay, which would bring the signing page back if the refresh had
  // started the timer again.
  await pass(2000);
  expect([page.deal.value?.house.signStatusDesc, scene.screens.front().key]).toEqual(['已签', 'dealSchedule']);
});

test('a deal of the back office has no film to wait for', async () => {
  scene = dealScene();
  scene.server.answer(HttpConfig.OFFLINE_CONTRACT_DETAIL, {});
  const page = new DealScheduleModel(scene.screens.visit('dealSchedule', {}), { contractId: 7, chooesTabIndex: 2 });
  await settle();
  // The film counts as known although the deal has none, so the video tab does not go on waiting.
  expect([page.isCovered, isKnown(page.video)]).toEqual([false, true]);
});

test('a contract that is still being drafted says why it does not open', async () => {
  await (await open({ signStatusDesc: '合同拟定中' })).enterAgreementDetail();
  expect([toasts(), scene.screens.front().key]).toEqual([['该合同状态为：合同拟定中,不能查看'], 'dealSchedule']);
});

// Both ways end in the same refusal: one through contractTarget, the other through the end of an
// optional film that is skipped.
test.each(['enterAgreementDetail', 'enterVideoPlay'] as const)('%s refuses a withdrawn contract', async (way) => {
  await (await open({ isRequired: false, revokeStatus: 1 }))[way]();
  expect([toasts(), scene.screens.front().key]).toEqual([['该合同已撤单,无法访问'], 'dealSchedule']);
});

test.each([
  [1, { total: 90, commissionName: '业主佣金', commission: 1 }],
  [0, { total: 90, commissionName: '客户佣金', commission: 2 }],
  [2, undefined],
])('a person of type %d sees the funds %j', (personTypeCode, funds) => {
  expect(onlineDeal({ contract: { price: 90, ownerComm: 1, custComm: 2, personTypeCode } }).funds).toEqual(funds);
});
