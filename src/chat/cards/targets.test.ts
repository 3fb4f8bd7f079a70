/*
 * Checks in tables where a tap on a reservation, service, estate news or signing notice leads. The
 * whole target is compared with `toEqual`, which treats a key set to undefined as missing, so an
 * `orderItemNo` that the notice lacks does no harm.
 */
import { estateNewsTarget, reservationTarget, serviceTarget, signingTarget } from './targets';

const confirmation = (params: object) => ({ route: 'appointmentConfirmation', params: { orderGuid: 'o', ...params } });

// The second and third rows show which `type` wins: page type 2 of an entrust sets 3, but a notice
// of type 2 replaces it with 2.
test.each([
  ['houseTakeEntrust', 1, 2, { route: 'onlineSign', params: { guid: 'c' } }],
  ['houseTakeEntrust', 2, 2, confirmation({ contractGuid: 'c', type: 2 })],
  ['houseTakeEntrust', 2, 1, confirmation({ contractGuid: 'c', type: 3 })],
  ['houseReservation', 1, 2, confirmation({ type: 1 })],
  ['houseReservation', undefined, 2, confirmation({ type: 2 })],
  ['houseReservation', 2, undefined, confirmation({})],
])('%s with page type %s and type %s', (action, pageType, type, target) => {
  expect(reservationTarget({ action, pageType, type, orderGuid: 'o', contractId: 'c' })).toEqual(target);
});

test.each([
  [
    { type: 99, page: '/ownerCenter/1' },
    { route: 'onlineOrderHouse', params: { isOwner: true } },
  ],
  [{ type: 99 }, { route: 'onlineOrderHouse', params: { isOwner: false } }],
  [{ type: 7 }, undefined],
])('the service notice %j', (notice, target) => {
  expect(serviceTarget(notice)).toEqual(target);
});

// `appointAgent: null` is what `companion()` adds here. Without a guid the answer is the sold-out
// words, even for an estate on sale.
test.each([
  [
    { estateGuid: 'e', estateAction: '涨价' },
    { route: 'newEstateDetail', params: { estateGuid: 'e', appointAgent: null } },
  ],
  [{ estateGuid: 'e', estateAction: '售罄' }, { info: '该楼盘已售罄' }],
  [{ estateAction: '在售' }, { info: '该楼盘已售罄' }],
])('the news %j', (news, target) => {
  expect(estateNewsTarget(news)).toEqual(target);
});

const SIGNING = { signStatusDesc: '已发起签约' };
const agreement = (params: object) => ({ route: 'agreementDetail', params: { guid: 'g', ...params } });

// For a contract to be signed, type '5' leads nowhere, a lease goes straight to signing, and a
// sale does so once the film has been seen.
test.each([
  [{}, { signStatusDesc: '已签', revokeStatus: 1 }, true, { refusal: '该合同已撤单,无法访问' }],
  [{}, { signStatusDesc: '已签' }, false, agreement({ contractUrl: 'signed' })],
  [{}, { signStatusDesc: '草稿' }, true, { refusal: '该合同状态为：草稿,不能查看' }],
  [{ type: '5' }, SIGNING, true, undefined],
  [{ type: '2', contractTrade: 1 }, SIGNING, false, agreement({ contractTrade: 1, signUrl: 'to sign' })],
  [{ type: '2' }, SIGNING, true, agreement({ signUrl: 'to sign' })],
  [{ type: '2' }, SIGNING, false, { route: 'dealSchedule', params: { guid: 'g', chooesTabIndex: 2 } }],
])('the contract %j in the state %j, film seen: %s', (notice, state, seen, target) => {
  // Both addresses are present in each case, so the one found in the target tells which document
  // was chosen.
  const contract = { contractUrl: 'signed', signUrl: 'to sign', ...state };
  expect(signingTarget({ guid: 'g', ...notice }, contract, seen)).toEqual(target);
});
