/*
 * Tests the demand model against a scripted server, with fake timers and answered dialogs instead
 * of a rendered screen. `open` builds the server, the screens and the model and returns helpers
 * that confirm and list what was posted. The tests follow a demand from its checks through the
 * question and the request to the result page, including a reply that gets lost on the way.
 */
import { pop } from '#/core/navigation';
import type { CustomerVerifyDetail } from '#/core/records/viewing';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { answerAlert, closeAlerts, toasts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { CustomerHouseDetailEditModel } from './CustomerHouseDetailEdit.model';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  closeAlerts();
  jest.useRealTimers();
});

/**
 * The given fields are spread last, so a test can override a default such as `Remark`. With
 * `undefined` the server answers without a record at all.
 */
async function open(fields: CustomerVerifyDetail | undefined) {
  const server = scriptServer();
  const detailData = fields && { SId: 'demand', AgentGuid: 'agent', Remark: '要电梯', ...fields };
  server.answer(HttpConfig.GET_AGENT_BYGUID, { guid: 'agent' });
  server.answer(HttpConfig.CUSTOMER_VERIFY_DETAIL, ({ method }) => {
    if (method === 'GET') return { detailData };
    // GET serves this same object, so a reload after the POST finds the demand confirmed.
    Object.assign(detailData ?? {}, { ConfirmStatus: 1 });
    return [];
  });
  const screens = openScreens();
  const page = new CustomerHouseDetailEditModel(screens.visit('customerHouseDetailEdit'), 'demand');
  await settle();
  // The promise of `page.confirm()` is not awaited, as it stays pending until the dialog is
  // answered. Advancing 500 ms passes the pause before the question.
  const confirm = () => {
    page.confirm();
    return jest.advanceTimersByTimeAsync(500);
  };
  const sent = () => server.requests.filter(({ method }) => method === 'POST').map(({ body }) => body);
  return { page, screens, server, detailData, confirm, sent };
}

// The rows fix the order of the checks: a missing remark comes before a wrong price, price before
// area, and within a range the maximum before the minimum. A renter's price also gets another
// label.
test.each([
  [{ Remark: '', PriceMax: '1.234' }, '请输入备注~'],
  [{ PriceMin: '1.234', SquareMax: '1.234' }, '请输入正确的期望总价最小值'],
  [{ Trade: '租房', PriceMin: -1, PriceMax: -1 }, '请输入正确的期望租价最大值'],
  [{ FirstPayMin: '0.001' }, '请输入正确的期望首付最小值'],
])('%j is not sent', async (fields, complaint) => {
  await (await open(fields)).confirm();
  expect([toasts().at(-1), openDialogs.alerts.length]).toEqual([complaint, 0]);
});

test('only complete ranges are put in order; the demand goes out once, and comes back confirmed', async () => {
  // The open area range must stay as it is, and for a rental the first payment is neither checked
  // nor reordered, though 9.999 and 1 would fail both.
  const rest = { Trade: '租房', SquareMin: 100, SquareMax: '', FirstPayMin: 9.999, FirstPayMax: 1 };
  const { page, screens, confirm, sent } = await open({ ...rest, PriceMax: 200 });
  page.toggleEdit();
  page.typeBound('PriceMin', '0300');
  await confirm();
  expect([openDialogs.alerts[0]?.message, page.isEdit]).toEqual([expect.stringContaining('是否保存编辑'), false]);
  await answerAlert('取消');

  await confirm();
  await answerAlert('确定');
  // This third confirm must do nothing, as the demand has just been sent. Its 500 ms also count
  // towards the 1.5 s before the result page, which is why 1000 more suffice below.
  await confirm();
  expect(sent()).toMatchObject([{ ...rest, PriceMin: 200, PriceMax: '300', CustomerId: 'demand' }]);
  jest.advanceTimersByTime(1000);
  expect(screens.front()).toEqual({ key: 'houseDetailEditSuccess', params: { type: 5, guessLikeList: [] } });
  // Going back fires no update event, so the agent can appear here only through the reload on
  // return to the front.
  await settle(pop);
  expect(page.contact).toEqual({ guid: 'agent' });
});

test('a reply without the record is a failed one', async () => {
  const { page } = await open(undefined);
  expect(page.verification.failure).toBeDefined();
});

test('a correction after a lost answer is not called sent, and the page shows what stands', async () => {
  const { page, server, detailData, confirm, sent } = await open({});
  // The first POST is recorded and then its answer fails, so the server holds 60 while the page
  // knows nothing of it. The second round, with 160, must find that out instead of posting again.
  let isLineDown = true;
  server.answer(HttpConfig.CUSTOMER_VERIFY_DETAIL, ({ method, body }) => {
    if (method === 'POST') Object.assign(detailData ?? {}, body, { ConfirmStatus: 1 });
    if (isLineDown) throw new TypeError('Network request failed');
    return { detailData };
  });
  for (const price of ['60', '160']) {
    page.typeBound('PriceMax', price);
    await confirm();
    await answerAlert('确定');
    await settle();
    isLineDown = false;
  }
  expect(sent()).toHaveLength(1);
  expect([toasts().at(-1), page.demand?.PriceMax]).toEqual(['您上一次的提交已生效，请核对', '60']);
});
