/*
 * Tests which requests the viewing list sends, and in which order, as tabs, states and the
 * drop-down change. The order and VR requests are held open, so each test decides when an answer
 * arrives and can let one come too late.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { HouseMangeModel, NEW_HOMES, SECOND_HAND } from './HouseMange.model';

/**
 * Enough rows for `loadMore` to go on to page 2 in the first test.
 */
const ten = Array.from({ length: 10 }, (_, i) => ({ guid: `${i}` }));

async function open() {
  const server = scriptServer();
  const [orders, tours] = [server.hold(HttpConfig.GET_CUSTOMER_ORDER_GUID), server.hold(HttpConfig.VR_TAKE_LOOK_LOG)];
  const screens = openScreens();
  const page = new HouseMangeModel(screens.visit('houseMange'));
  await settle();
  return { server, screens, page, orders, tours };
}

test('a new tab replaces the load under way and starts unfiltered', async () => {
  const { page, orders } = await open();
  await settle(() => page.chooseMainTab(NEW_HOMES));
  await settle(() => page.chooseState(2));
  await settle(() => page.chooseMainTab(SECOND_HAND));
  // The third request belongs to the tab that was just left, so its rows must not appear. Only the
  // fourth one, sent by the last switch, may fill the list.
  await orders[2]?.answer({ records: ten });
  expect(page.paging.rows).toEqual([]);
  await orders[3]?.answer({ records: ten });
  await settle(page.paging.loadMore);
  expect(orders.map(({ query }) => `${query.orderType} ${query.status} ${query.pageIndex}`)).toEqual([
    '1 -1 1',
    '2 -1 1',
    '2 2 1',
    '1 -1 1',
    '1 -1 2',
  ]);
});

test('the list stays the VR log until the drop-down closes', async () => {
  const { page, orders, tours } = await open();
  await settle(page.showVrLog);
  await tours[0]?.answer(ten);
  page.openDropDown();
  // The drop-down is open but nothing is chosen yet, so the next page still comes from the VR log:
  // two log requests, and one for orders from the opening.
  await settle(page.paging.loadMore);
  expect([page.holdsVrLog, tours.length, orders.length]).toEqual([true, 2, 1]);

  // Closing alone, without choosing a state, is enough to empty the list and ask for orders.
  await settle(page.reset);
  expect([page.holdsVrLog, page.paging.rows, orders.length]).toEqual([false, [], 2]);
});

test('an order leads to the chat with its agent, whom only its details name', async () => {
  const { server, screens, page } = await open();
  server.answer(HttpConfig.GET_CUSTOMER_ORDER_ITEM_GUID_v2, { agentGuid: 'agent' });
  await page.contactAgent({ guid: 'order' });
  expect(screens.front()).toEqual({ key: 'msgChat', params: { agentGuid: 'agent' } });
});
