/*
 * Taps chat cards with a scripted server behind them and checks which screen ends up in front.
 * `inChat` opens a chat visit, the test scripts the answers, and the tap function is called
 * directly with a notice. Toasts, alerts and the arguments of the mocked phone call show what
 * happened when no screen opens.
 */
import { pop } from '#/core/navigation';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs, removeLoading } from '#/platform/dialogs';
import { callMerchant } from '#/services/phone';
import { closeAlerts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { openDemandTask, openListingTask, openOwnerService, openServiceNotice } from './cardTaps';

jest.mock('#/services/phone');

function inChat() {
  // Fake timers come first, so that whatever the scene and the taps schedule later runs on the
  // test's clock.
  jest.useFakeTimers();
  const screens = openScreens();
  return { screens, api: scriptServer(), visit: screens.visit('msgChat') };
}

// Loading signs and alerts live outside the screens, so they would carry over into the next test.
afterEach(() => {
  removeLoading();
  closeAlerts();
});

// The type asked for is the reverse of the card's: type 1 asks with '2', type 2 with '1'. The
// first row also shows that a certificate task opens its form even at status 9, and the last that
// an answer without details opens nothing and shows no toast.
test.each([
  [1, { detailData: { OwnerConfirmStatus: 9 } }, '2', 'uploadCertificate'],
  [2, { detailData: { OwnerConfirmStatus: 0 } }, '1', 'houseDetailEdit'],
  [2, {}, '1', 'msgChat'],
])('a listing task of type %s, answered %j', async (Type, answer, askedType, front) => {
  const { screens, api, visit } = inChat();
  api.answer(HttpConfig.INTERVIEW_HOUSE_DETAIL, answer);
  await openListingTask(visit, { Type, DetailData: { HouseId: 7 } });
  expect(api.requests[0]?.query).toMatchObject({ HouseId: '7', Type: askedType });
  expect([screens.front().key, openDialogs.toasts.length]).toEqual([front, 0]);
});

test('an expired verification offers the agent instead of the form', async () => {
  const { screens, api, visit } = inChat();
  api.answer(HttpConfig.INTERVIEW_HOUSE_DETAIL, { detailData: { OwnerConfirmStatus: 9, EmpContact: '139' } });
  // The notice has no `Type`, which counts as a task other than the certificate one, so status 9
  // leads to the alert.
  await openListingTask(visit, { DetailData: { HouseId: 7 } });
  openDialogs.alerts[0]?.buttons.find(({ text }) => text === '联系经纪人')?.onPress?.();
  expect(callMerchant).toHaveBeenCalledWith({ fixTel: '139' });
  expect(screens.front().key).toBe('msgChat');
});

// The sales always hold '三居'. When the leases hold it too, the name alone cannot decide, and the
// words do: '租客' gives 1, '买方' gives 2. In the last row the lease request fails and the sales have
// no '两居', so the order list opens without a kind.
test.each([
  ['“两居”：租客取消了订单。', '两居', { isOwner: true, tradeType: 1 }],
  ['“三居”：买方取消了订单。', '两居', { isOwner: true, tradeType: 2 }],
  ['“三居”：租客取消了订单。', '三居', { isOwner: true, tradeType: 1 }],
  ['“三居”：买方取消了订单。', '三居', { isOwner: true, tradeType: 2 }],
  ['“两居”：租客取消了订单。', undefined, { isOwner: true, tradeType: undefined }],
])('the notice %s opens the kind of order that it is about, with the lease %s', async (words, houseTitle, params) => {
  const { screens, api, visit } = inChat();
  api.answer('/shop/onlineOrderHouseSeller', { records: [{ houseTitle: '三居' }] });
  if (houseTitle) api.answer('/queryOrder', [{ houseTitle }]);
  else api.drop('/queryOrder');
  await openServiceNotice(visit, { type: 99, page: 'ownerCenter' }, words);
  expect(screens.front()).toEqual({ key: 'onlineOrderHouse', params });
});

test('a demand is asked for once at a time; a refusal shows, and a late answer opens nothing', async () => {
  const { screens, api, visit } = inChat();
  const asked = api.hold(HttpConfig.CUSTOMER_VERIFY_DETAIL);
  // The promise is not awaited inside `settle`, because a held request would keep it from
  // finishing.
  const tap = () => settle(() => void openDemandTask(visit, { CustomerId: 'd' }));
  await tap();
  await tap();
  // The second tap came while the first was waiting, so it asked nothing.
  expect(asked).toHaveLength(1);
  await asked[0]?.refuse(404, '未找到该需求');
  expect(openDialogs.alerts).toMatchObject([{ title: '温馨提示', message: '未找到该需求' }]);

  // The refusal has freed the tap, so this one asks again. The chat is left before the answer
  // comes, and no form may open.
  await tap();
  pop();
  await asked[1]?.answer({ ConfirmStatus: 0 });
  expect(screens.keys()).toEqual(['main']);
});

test('the card of a deposited key closes its chat and opens the one with the agent', () => {
  const { screens, visit } = inChat();
  // Clears the loading sign when the chat ends, as a closing chat does. The next chat must still
  // open, so its timer cannot hang on that sign.
  visit.onEnd(removeLoading);
  openOwnerService({ visit }, { Type: 4, DetailData: { AgentGuid: 'agent' } });
  // The old chat is gone at once, while the new one opens at exactly 500 ms.
  jest.advanceTimersByTime(499);
  expect(screens.keys()).toEqual(['main']);
  jest.advanceTimersByTime(1);
  expect(screens.front()).toEqual({ key: 'msgChat', params: { agentGuid: 'agent' } });
});
