import type { Resume } from '#/core/routes';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { dealScene, pass } from '../deals.fixture';
import { followContractLink } from './followContractLink';

test.each([
  [{ signStatusDesc: '已签' }, [], 'agreementDetail'],
  [{ signStatusDesc: '已发起签约', contractTrade: 0 }, [], 'dealSchedule'],
  [{ signStatusDesc: '已签', revokeStatus: 1 }, ['该合同已撤单,无法访问'], 'homePage'],
])('a guest logs in, and the contract %j leads on', async (status, shown, end) => {
  const { server, screens } = dealScene();
  server.answer(HttpConfig.GET_CONTRACT_STATUS, { guid: 'g', ...status });
  followContractLink(screens.visit('contractTransferTemp', {}), 'g');
  await pass(1000);
  expect([screens.front().key, server.requests]).toEqual(['otherMobileLogin', []]);

  await settle((screens.front().params as Resume).listenerFun as () => void);
  expect(toasts()).toEqual(shown);
  await pass(2000);
  expect(screens.front().key).toBe(end);
});
