/*
 * Checks where `contractTarget` leads for combinations of signing status, watched video and
 * options: a screen with its parameters, a refusal, or nowhere.
 */
import { contractTarget } from './contractTarget';

const STATUS = { guid: 'g', contractId: 7, contractTrade: 0, signUrl: 'to sign', contractUrl: 'signed' };
const WAITING = { signStatusDesc: '已发起签约' };
const agreement = (params: object) => ({
  route: 'agreementDetail',
  params: { guid: 'g', contractId: 7, contractTrade: 0, ...params },
});

// A withdrawn contract is refused even when signed. With trade 0 an unknown video state gives
// `undefined`, whereas trade 1 opens the agreement regardless. A contract in the options supplies
// its own signing page.
test.each([
  [{ signStatusDesc: '已签', revokeStatus: 1 }, true, {}, { refusal: '该合同已撤单,无法访问' }],
  [{ signStatusDesc: '已签' }, false, {}, agreement({ contractUrl: 'signed' })],
  [{ signStatusDesc: '草稿' }, true, {}, { refusal: '该合同状态为：草稿,不能查看' }],
  [{}, true, {}, { refusal: '暂无合同内容！' }],
  [WAITING, true, { params: { tabKeys: [1, 2] } }, agreement({ signUrl: 'to sign', tabKeys: [1, 2] })],
  [{ ...WAITING, contractTrade: 1 }, undefined, {}, agreement({ contractTrade: 1, signUrl: 'to sign' })],
  [WAITING, undefined, {}, undefined],
  [WAITING, true, { contract: { ...STATUS, signUrl: 'listed' } }, agreement({ signUrl: 'listed' })],
  [
    WAITING,
    false,
    { params: { isTransfer: true } },
    { route: 'dealSchedule', params: { guid: 'g', chooesTabIndex: 2, isTransfer: true } },
  ],
])('%j, video watched: %s, options %j', (state, isWatched, options, target) => {
  // `state` overrides the base record, so each row names only what differs.
  expect(contractTarget({ ...STATUS, ...state }, isWatched, options)).toEqual(target);
});
