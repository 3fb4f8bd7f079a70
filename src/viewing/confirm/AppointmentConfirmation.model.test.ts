/*
 * Runs the confirmation model against a scripted server, a faked clock and a stubbed position, and
 * checks what is shown, asked, sent and opened next. `open` scripts the answers, builds the model
 * on a visited screen and lets its first loads finish. The tests then tap, answer dialogs or
 * change a server answer, and look at the open alerts, the posted bodies and the front screen.
 */
import { runInAction } from 'mobx';
import { emit } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs, removeLoading } from '#/platform/dialogs';
import { location } from '#/platform/location';
import { gcj2bd, wgs2gcj } from '#/services/coordinates';
import { answerAlert, closeAlerts, toasts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { AppointmentConfirmationModel } from './AppointmentConfirmation.model';

const CONTRACT = '/real/takeLookContract/customer/getContractByGuid';
const onMap = wgs2gcj(29.5, 103.7);
/**
 * The device position passes through two conversions, wgs2gcj and then gcj2bd, so the bodies are
 * expected to hold the converted pair, not the raw 29.5 and 103.7.
 */
const { lat, lng } = gcj2bd(onMap.lat, onMap.lng);
const stop = (guid: string, finishStatus: boolean) => ({
  guid,
  houseGuid: `house ${guid}`,
  price: 900_000,
  finishStatus,
});
/**
 * Two stops are finished and b is not, so a kind that lists viewed stops alone shows 'ac' and the
 * others show 'abc'.
 */
const [a, b, c] = [stop('a', true), stop('b', false), stop('c', true)];
const fix = { coords: { latitude: 29.5, longitude: 103.7 } };
const alerts = () => openDialogs.alerts.map(({ message }) => message);

let locate: jest.SpyInstance;
beforeEach(() => {
  jest.useFakeTimers();
  locate = jest.spyOn(location, 'current').mockReset().mockResolvedValue(fix);
  // The model copies the phone number when it is created, so it has to be in the store before
  // `open` is called.
  runInAction(() => (nimStore.currentUserInfo = { phone: '13800138000' }));
});
afterEach(() => {
  closeAlerts();
  removeLoading();
  jest.useRealTimers();
});

/**
 * `facts` are merged into the order answers. `before` runs after the default answers, so that it
 * can override them, and before the model is built, because the constructor already starts
 * loading.
 */
async function open(params: object, facts: object = {}, before?: (server: ReturnType<typeof scriptServer>) => void) {
  const server = scriptServer();
  const order = { agentGuid: 'agent', houseVos: [a, b, c], ...facts };
  server.answer(HttpConfig.GET_AGENT_BYGUID, { guid: 'agent', name: '王敏', accountGuid: 'im' });
  server.answer(HttpConfig.HOUSE_CONFIRM_INFO, order);
  server.answer(HttpConfig.GET_CUSTOMER_ORDER_ITEM_GUID_v2, order);
  // This query answers with a list of items, so the facts of the order are repeated on each of
  // them.
  server.answer(
    HttpConfig.GET_ORDER_ITEM,
    [a, b, c].map((item) => ({ ...item, agentGuid: 'agent', ...facts })),
  );
  server.answer(CONTRACT, { orderGuid: 'order' });
  server.answer(HttpConfig.ADD_HOUSE_APPOINT, true);
  server.answer(HttpConfig.DIRECT_TAKE_LOOK, { orderGuid: 'viewed' });
  server.answer(HttpConfig.ORDER_FINISH, true);
  before?.(server);
  const screens = openScreens();
  const page = new AppointmentConfirmationModel(screens.visit('appointmentConfirmation', {}), {
    orderGuid: 'key',
    ...params,
  });
  // The agent is requested after the order has come, so time must pass for both answers, one after
  // the other.
  await jest.advanceTimersByTimeAsync(300);
  // The first loads do not appear here: the cases below expect an empty list until a question has
  // been answered.
  const sent = () => server.requests.filter(({ method }) => method === 'POST').map(({ body }) => body);
  return { server, screens, page, sent };
}

const common = { orderItemNo: 'key', agentGuid: 'agent', agentName: '王敏', accountGuid: 'im', mobile: '13800138000' };

test.each([
  {
    kind: 'an appointment',
    params: { type: 'odd' },
    facts: { appointType: 1 },
    shown: ['abc', '确认预约'],
    asked: ['是否提交已选择的1套房源?', '确定'],
    bodies: [{ ...common, chooseHouseVos: [{ ...b, type: 1 }] }],
    next: { key: 'houseDetailEditSuccess', params: { type: 4 } },
  },
  {
    kind: 'a past viewing',
    params: {},
    facts: { appointType: 2, rentOrder: true },
    shown: ['ac', '确认带看'],
    asked: ['是否提交已选择的2套房源?', '确认'],
    bodies: [{ ...common, chooseHouseVos: [a, c], customerLat: lat, customerLng: lng }],
    next: { key: 'evaluateAgent', params: { orderGuid: 'viewed', type: 2 } },
  },
  {
    kind: 'a viewing on site',
    params: { type: '1' },
    facts: { orderStatus: 1 },
    shown: ['ac', '确认带看'],
    asked: ['是否提交已选择的2套房源?', '确认'],
    bodies: [{ value: 'key', itemGuid: 'a,c,', lat, lng }],
    next: { key: 'evaluateAgent', params: { orderGuid: 'key', type: 1 } },
  },
  {
    kind: 'an own booking',
    params: { type: 2 },
    shown: ['abc', undefined],
    next: { key: 'appointmentConfirmation', params: {} },
  },
  {
    kind: 'an entrust',
    params: { type: 3, contractGuid: 'contract' },
    facts: { status: 1 },
    shown: ['ac', '确认带看'],
    next: { key: 'onlineSign', params: { guid: 'contract' } },
  },
])('$kind: what is shown, asked and sent', async ({ params, facts, shown, asked = [], bodies = [], next }) => {
  const { page, screens, sent } = await open(params, facts);
  expect([page.stops.map(({ guid }) => guid).join(''), page.buttonText]).toEqual(shown);
  // Marks stop b. An appointment therefore asks about 1 stop and sends b with type 1, while the
  // kinds without marks ask about and send both listed stops.
  if (page.kind.hasMarks) page.toggle(1);

  // Confirm is called twice in a row, and still a single question may stand open and nothing may
  // be sent yet.
  page.confirm();
  await settle(page.confirm);
  expect([alerts(), sent()]).toEqual([asked.slice(0, 1), []]);
  if (asked[1]) await answerAlert(asked[1]);
  await settle(page.confirm);
  expect([alerts(), sent()]).toEqual([[], bodies]);
  // The next screen opens 1.5 seconds after the success message, hence the 1500 ms. Signing has
  // already replaced the screen by then.
  jest.advanceTimersByTime(1500);
  expect(screens.front()).toEqual(next);
});

test.each([
  [{}, { status: 1 }],
  [{ type: 1 }, { orderStatus: 2 }],
  [{ type: 3 }, { status: 2 }],
])('opened with %j, an order with %j has no button', async (params, facts) => {
  // The limit differs by kind: a proposal loses its button at status 1, whereas an entrust still
  // has it at 1 and loses it at 2. A viewing on site likewise keeps it at orderStatus 1.
  expect((await open(params, facts)).page.buttonText).toBeUndefined();
});

test('a refusal is told and keeps the marks; whoever has left is led nowhere', async () => {
  const { page, server, screens } = await open({});
  page.toggle(0);
  server.refuse(HttpConfig.ADD_HOUSE_APPOINT, 500, '号码不一致');
  await settle(page.confirm);
  await answerAlert('确定');
  // The refusal reloads the order, and stop a is still marked because the marks are carried over
  // by guid.
  expect([alerts(), page.stops[0]?.type]).toEqual([['号码不一致'], 1]);
  closeAlerts();

  server.answer(HttpConfig.ADD_HOUSE_APPOINT, true);
  await settle(page.confirm);
  await answerAlert('确定');
  // Another screen comes to the front within the 1.5 seconds, so the pending step to the result
  // page must do nothing.
  screens.visit('houseMange');
  jest.advanceTimersByTime(1500);
  expect(screens.front().key).toBe('houseMange');
});

test('a good reload takes the empty state away; a missing contract closes the screen', async () => {
  // An empty list means that no order was found, which gives the model's own text instead of one
  // from the server.
  const { page, server } = await open({ type: 1 }, {}, (server) => server.answer(HttpConfig.GET_ORDER_ITEM, []));
  expect(page.errMsg).toBe('当前预约不匹配');
  server.answer(HttpConfig.GET_ORDER_ITEM, [a]);
  await settle(() => emit('updateHouseConfirmInfo'));
  expect(page.errMsg).toBeUndefined();

  const { screens } = await open({ type: 3 }, {}, (server) => server.refuse(CONTRACT, 404, '未找到该带看委托'));
  expect(toasts()).toEqual(['未找到该带看委托']);
  // The message stands for 2 seconds and the screen closes when it ends, leaving 'main' alone.
  jest.advanceTimersByTime(2000);
  expect(screens.keys()).toEqual(['main']);
});

test('a refused position is told once, and asked for again until one comes', async () => {
  locate.mockRejectedValue({ message: '已拒绝' });
  await open({ type: 1 });
  // Seven seconds leave room for further attempts after the first refusal, yet one alert is
  // expected in all.
  await jest.advanceTimersByTimeAsync(7000);
  expect(alerts()).toEqual([expect.stringContaining('请打开定位权限')]);

  // The position now takes 5 seconds to come. A single call in 20 seconds shows that no second
  // request starts while one is pending, and none after it has succeeded.
  locate.mockClear().mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 5000, fix)));
  await jest.advanceTimersByTimeAsync(20_000);
  expect(locate.mock.calls).toEqual([[expect.objectContaining({ enableHighAccuracy: false })]]);
});

test('a viewing that is answered no is not confirmed', async () => {
  const { page, sent } = await open({ type: 1 }, { orderStatus: 1 });
  // The promise is kept rather than awaited at once, since it cannot end before the dialog is
  // answered.
  const answering = page.confirm();
  await settle();
  await answerAlert('取消');
  await answering;
  expect(sent()).toEqual([]);
});

test('an expired viewing still offers its agent', async () => {
  const refuse = (server: ReturnType<typeof scriptServer>) =>
    server.refuse(HttpConfig.GET_ORDER_ITEM, 500, '该带看已过期，请联系经纪人重新发起');
  const { page } = await open({ type: 1 }, {}, refuse);
  // The query for the order is refused, so the agent has to be found through the other order
  // query, which still answers.
  expect([page.errMsg, page.agent.value?.name]).toEqual(['该带看已过期，请联系经纪人重新发起', '王敏']);
});
