/*
 * Runs the booking model against a scripted server and checks the requests, toasts and screens
 * that result. `open()` sets up the usual case: an agent who exists, the order number DK1, and a
 * booking that starts from the house "own". Tests then tick houses and submit, and `settle` lets
 * the pending promises finish before anything is expected. The clock stands still at a fixed
 * morning, since the days on offer depend on it.
 */
import { runInAction } from 'mobx';
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { announceBooking } from '#/im/consult';
import { openDialogs, removeLoading } from '#/platform/dialogs';
import { answerAlert, toasts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { AppointmentHouseModel } from './AppointmentHouse.model';

// The chat module is replaced by mocks, so the tests can read what the agent would be told without
// sending a message.
jest.mock('#/im/consult');

const ADD_CONTACT = '/real/house/order/agent/customer';
/**
 * Replaces the whole user record, so a call without a phone leaves none behind from an earlier
 * login.
 */
const logIn = (phone?: string) => runInAction(() => (nimStore.currentUserInfo = { phone }));

beforeEach(() => {
  // A Tuesday, 09:00 local time. The dates expected below, such as Saturday 2026-01-03, are
  // counted from here.
  jest.useFakeTimers({ now: new Date('2025-12-30T09:00') });
  // Forgets the calls of earlier tests, or `announceBooking` could seem to have been called by
  // this one.
  jest.clearAllMocks();
  removeLoading();
  logIn('13800138000');
});
afterEach(() => jest.useRealTimers());

function open() {
  const server = scriptServer();
  server.answer(HttpConfig.GET_AGENT_DETAIL, { guid: 'agent', name: '王敏' });
  server.answer(HttpConfig.GET_ORDER_ITEM_NO, 'DK1');
  server.answer(HttpConfig.ADD_LIST_ORDER, 'order');
  const screens = openScreens();
  const params = { agentGuid: 'agent', appoinitmentHouse: { guid: 'own', tradeTypeValue: 2, houseNo: '1' } };
  const booking = new AppointmentHouseModel(screens.visit('appointmentHouse', params), params);
  return { server, screens, booking, orders: () => server.requestsTo(HttpConfig.ADD_LIST_ORDER) };
}

test('five houses at most, the booked one stays, a tick shows in both tabs, and two taps book once', async () => {
  const { booking, orders, server, screens } = open();
  // The keys become a0, b1 and c2: the guid followed by the position in the list. With "own" that
  // makes four choices.
  for (const [position, guid] of ['a', 'b', 'c'].entries()) booking.toggle({ guid }, position);
  booking.chooseTab(1);
  // A row of the view log has its own guid and names the house in `houseGuid`, which is what the
  // tick is matched by.
  const seen = { guid: 'view', houseGuid: 'a' };
  expect([seen, { guid: 'own' }].map(booking.isTicked)).toEqual([true, true]);
  booking.toggle({ guid: 'own' }, 0);
  // "d" is the fifth choice, so "f" meets the limit. "e" is refused for its status, which is
  // checked before the limit.
  booking.toggle({ guid: 'd' }, 1);
  booking.toggle({ guid: 'f' }, 2);
  booking.toggle({ guid: 'e', status: '已成交' }, 2);
  expect(toasts()).toEqual(['最多只能预约5套哦~', '房源已成交，请选择其他房源']);
  booking.chooseTab(0);
  // The list has changed its order meanwhile.
  booking.toggle({ guid: 'b' }, 4);

  // The first call is still under way when the second comes, and the third follows a finished
  // booking. One order must come of all three.
  booking.submit();
  await settle(booking.submit);
  await settle(booking.submit);
  expect(orders().map(({ body }) => body)).toMatchObject([
    {
      orderItemNo: 'DK1',
      agentName: '王敏',
      chooseHouseVos: [{ guid: 'own' }, { key: 'a0' }, { key: 'c2' }, { key: 'd1' }],
    },
  ]);
  expect(server.requestsTo(ADD_CONTACT)).toEqual([]);
  expect(announceBooking).toHaveBeenCalledWith(expect.objectContaining({ guid: 'agent' }), 'order', undefined);
  // The screen closes itself 1.5 seconds after the success message.
  jest.advanceTimersByTime(1500);
  expect(screens.keys()).toEqual(['main']);
});

test.each([
  ['不约这套', ['own'], '2025-12-30 12:00'],
  ['改到周六全天', ['own', 'weekend'], '2026-01-03 12:00'],
])('a house that is open on another day asks before it moves the viewing: %s', async (answer, houses, start) => {
  const { booking, orders } = open();
  // Key 6 stands for Saturday, while the time chosen so far is on Tuesday, so ticking this house
  // has to ask first.
  booking.toggle({ guid: 'weekend', title: '江景', openDaysParam: [{ key: '6' }] }, 0);
  expect(openDialogs.alerts.map(({ message }) => message)).toEqual([expect.stringContaining('“江景”可看房时间：周六')]);
  await answerAlert(answer);
  await settle(booking.submit);
  expect(orders()[0]?.body).toMatchObject({
    chooseHouseVos: houses.map((guid) => ({ guid })),
    appointStartDate: start,
  });
});

test('a house that she has looked at several times is listed once', async () => {
  const { booking, server } = open();
  const views = ['a', 'b', 'a'].map((houseGuid, view) => ({ guid: `view${view}`, houseGuid }));
  server.answer(HttpConfig.REALHOUSE_VIEWLOG_GET, { records: views });
  await settle(() => booking.chooseTab(1));
  // The first and third rows differ in guid but share `houseGuid` "a", so the later one is
  // dropped.
  expect(booking.houses).toEqual(views.slice(0, 2));
});

test('the agent reads in the chat which room she would like to see', async () => {
  // Called for its server answers; the booking under test is the one made below, with a room.
  open();
  const house = { guid: 'flat', houseNo: 'LZ1', tradeType: 1 };
  const params = { agentGuid: 'agent', appoinitmentHouse: house, roomData: { name: '01主卧' } };
  const booking = new AppointmentHouseModel(openScreens().visit('appointmentHouse', params), params);
  await settle(booking.submit);
  expect(announceBooking).toHaveBeenCalledWith(expect.anything(), 'order', '我想看的是【LZ1·01主卧】这间房');
});

test('a refusal keeps the choices, and a phone that did not reach the agent is told', async () => {
  const { booking, server } = open();
  booking.toggle({ guid: 'a' }, 0);
  booking.typeMobile('13900139000');
  server.refuse(HttpConfig.ADD_LIST_ORDER, 500, '房源已成交');
  await settle(booking.submit);
  expect(toasts().at(-1)).toContain('房源已成交');
  // One and not two, because the house that the booking starts from is not counted as a tick.
  expect(booking.tickedIn(0)).toBe(1);

  server.answer(HttpConfig.ADD_LIST_ORDER, 'order');
  server.refuse(ADD_CONTACT);
  // The refused attempt does not use up the submit: the same model can book again.
  await settle(booking.submit);
  expect(server.requestsTo(ADD_CONTACT)[0]?.body).toMatchObject({
    realHouseOrderGuid: 'order',
    customerMobile: '13900139000',
  });
  expect(toasts().at(-1)).toBe('预约已提交，联系电话未能告知经纪人');
});

test('a guest logs in, and the booking goes on with the number of the account', async () => {
  // Has to come before `open()`, because the model copies the account's phone when it is
  // constructed.
  logIn(undefined);
  const { booking, screens, orders } = open();
  await settle(booking.submit);
  expect(orders()).toEqual([]);

  logIn('13800138000');
  await settle(screens.finishLogin);
  expect(orders()).toHaveLength(1);
  expect(toasts().at(-1)).toBe('发起预约成功!');
});

test('without an agent, also at the second asking, nothing is created', async () => {
  const server = scriptServer();
  const params = { agentGuid: 'gone', appoinitmentHouse: { guid: 'own' } };
  await settle(new AppointmentHouseModel(openScreens().visit('appointmentHouse', params), params).submit);
  // One request is the loader's own, the other the reload in `book()`. No order number is asked
  // for.
  expect(server.requests).toHaveLength(2);
  expect(toasts().at(-1)).toBe('当前经纪人不存在');
});

test('after a lost answer, another house with the same agent is another booking', async () => {
  const { server, orders } = open();
  server.drop(HttpConfig.ADD_LIST_ORDER);
  const numbers = ['DK1', 'DK2'];
  // Hands out a new number at each request, so a repeated DK1 in the orders proves that the number
  // was kept and not fetched again.
  server.answer(HttpConfig.GET_ORDER_ITEM_NO, () => numbers.shift());
  for (const guid of ['first', 'first', 'other']) {
    const params = { agentGuid: 'agent' };
    const booking = new AppointmentHouseModel(openScreens().visit('appointmentHouse', params), params);
    booking.toggle({ guid }, 0);
    await settle(booking.submit);
  }
  // The second attempt has the same agent and first house as the lost one and so goes out under
  // DK1. "other" changes the first house and gets DK2.
  expect(orders().map(({ body }) => body)).toMatchObject(['DK1', 'DK1', 'DK2'].map((orderItemNo) => ({ orderItemNo })));
});
