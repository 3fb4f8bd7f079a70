import { emit } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { closeQuestions, removeLoading } from '#/platform/dialogs';
import { type PayReply, wechat } from '#/platform/wechat';
import { openScreens } from './screens';
import { scriptServer, settle } from './scriptedServer';

export const PREPAYMENT = {
  partnerid: 'shop',
  prepayid: 'order',
  noncestr: 'once',
  timestamp: '1700000000',
  sign: '7',
};

beforeEach(() => {
  jest.useFakeTimers();
  // What a test leaves unscripted fails, and is logged.
  jest.spyOn(console, 'log').mockImplementation();
});
afterEach(() => {
  // Ends a payment that the test has left in WeChat.
  emit('APP_ACTIVE', {});
  removeLoading();
  closeQuestions();
  jest.useRealTimers();
});

/** A customer who is logged in, a server that gives order numbers, and a WeChat that waits for the test's answer. */
export function payingScene() {
  nimStore.update({ currentUserInfo: { guid: 'customer', phone: '13800138000' } });
  const server = scriptServer();
  let lastNumber = 0;
  server.answer(HttpConfig.SHOP_ORDER_NO_CERATE, () => `no-${++lastNumber}`);
  server.answer(HttpConfig.ORDER_LIST, { records: [] });

  const windows: { request: object; answer(reply: PayReply | Promise<PayReply>): void }[] = [];
  jest.spyOn(wechat, 'pay').mockImplementation((request) => new Promise((answer) => windows.push({ request, answer })));
  const answer = (reply: () => PayReply | Promise<PayReply>, window = -1) =>
    settle(() => windows.at(window)?.answer(reply()));

  return {
    server,
    screens: openScreens(),
    bodiesTo: (path: string) => server.requestsTo(path).map(({ body }) => body),
    wechat: {
      windows,
      answers: (errCode: number, window?: number) => answer(() => ({ errCode }), window),
      fails: (code: number) => answer(() => Promise.reject({ code })),
    },
  };
}
