/*
 * Runs followContractLink against a scripted server and a fake clock, checking the toast, the
 * final screen and that going back from there lands on the home tab.
 */
import { pop } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { dealScene, pass } from '../deals.fixture';
import { followContractLink } from './followContractLink';

// Each row gives the contract's status, the toasts expected and the last screen. In the third row
// revokeStatus wins over 已签.
test.each([
  [{ signStatusDesc: '已签' }, [], 'agreementDetail'],
  [{ signStatusDesc: '已发起签约', contractTrade: 0 }, [], 'dealSchedule'],
  [{ signStatusDesc: '已签', revokeStatus: 1 }, ['该合同已撤单,无法访问'], 'homePage'],
  [{ signStatusDesc: '合同拟定中' }, ['该合同状态为：合同拟定中,不能查看'], 'homePage'],
])('the contract %j leads on, and back never ends on the waiting page', async (status, shown, end) => {
  const { server, screens } = dealScene();
  nimStore.currentUserInfo = { accountGuid: 'she' };
  server.answer(HttpConfig.GET_CONTRACT_STATUS, { guid: 'g', ...status });
  followContractLink(screens.visit('contractTransferTemp', {}), 'g');
  await pass(500);
  expect(toasts()).toEqual(shown);
  // Covers the two seconds a refusal stays before the jump home.
  await pass(2000);
  expect(screens.front().key).toBe(end);
  pop();
  expect(screens.keys()).toEqual(['main']);
});
