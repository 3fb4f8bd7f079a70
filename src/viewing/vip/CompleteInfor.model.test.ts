/*
 * Drives CompleteInforModel against a scripted server and real screen navigation: what is refused
 * before sending, what is sent, and where a successful form leads. Fake timers let the tests step
 * over the pause between success and departure.
 */
import type { RouteParams } from '#/core/routes';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { CompleteInforModel } from './CompleteInfor.model';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Visits houseMange first, so that closing the form has a screen to fall back to. It submits twice
 * on purpose: the single body expected below proves that a second press after success sends
 * nothing.
 */
async function send(params: object, lastName: string, idCard: string) {
  const server = scriptServer();
  server.answer(HttpConfig.COMPLETE_INFOR, true);
  const screens = openScreens();
  screens.visit('houseMange');
  const page = new CompleteInforModel(screens.visit('completeInfor'), params as RouteParams['completeInfor']);
  page.edit({ lastName, idCard });
  await settle(page.doSubmit);
  await settle(page.doSubmit);
  return { screens, bodies: server.requests.map(({ body }) => body) };
}

// One row for each complaint, in the order of the checks; '123' is one character short of the
// minimum of 4.
test.each([
  ['', '1234', '请完善信息！'],
  ['欧 阳', '1234', '姓氏只能为中文哦~'],
  ['欧阳', '123', '证件号码太少了~'],
])('"%s" with "%s" is not sent', async (lastName, idCard, complaint) => {
  const { bodies } = await send({}, lastName, idCard);
  expect([bodies, toasts().at(-1)]).toEqual([[], complaint]);
});

// Untidy params must do no harm: a string as `updateComplete` is not called, 7 as `houseInfo`
// yields empty house fields, and the type '2' is read as the number 2.
test.each([
  [{}, { key: 'homePage' }],
  [{ type: 1, updateComplete: 'from a page', houseInfo: 7 }, { key: 'houseMange' }],
  [
    { type: '2', tradeType: 1, houseInfo: { estateGuid: 'e' } },
    { key: 'houseFinishList', params: { estateGuid: 'e', type: 1 } },
  ],
])('opened with %j it is sent once and leads on', async (params, next) => {
  const { screens, bodies } = await send(params, '欧阳', '511X');
  expect(bodies).toEqual([{ lastName: '欧阳', sexCode: 1, idCard: '511X', houseNo: '', companyGuid: '' }]);
  jest.advanceTimersByTime(1000);
  expect(screens.front()).toMatchObject(next);
});
