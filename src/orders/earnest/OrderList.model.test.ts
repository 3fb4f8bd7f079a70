/*
 * Drives the list model against a scripted server and a scripted WeChat answer. `open` lets the
 * first load settle, so each test starts from a loaded list. The tests judge by the requests sent,
 * the screen in front and the arguments given to `consult`.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { consult } from '#/im/consult';
import { openDialogs } from '#/platform/dialogs';
import { PREPAYMENT, payingScene } from '#test/paying';
import { pass, settle } from '#test/scriptedServer';
import { OrderListModel } from './OrderList.model';

jest.mock('#/im/consult', () => ({ ...jest.requireActual('#/im/consult'), consult: jest.fn() }));
jest.mock('#/platform/device', () => ({ ...jest.requireActual('#/platform/device'), ISIOS: false }));

async function open(status?: number) {
  const scene = payingScene();
  scene.server.answer(HttpConfig.SHOP_CUSTOMER_PAY, PREPAYMENT);
  const list = new OrderListModel(scene.screens.visit('orderList'), { status });
  await settle();
  return { ...scene, list };
}

test('a cancelled order of a house type is ordered anew, and the tab is loaded again', async () => {
  const { list, server, bodiesTo, wechat, screens } = await open(4);
  await settle(() => list.act({ statusCode: 4, orderTypeCode: 4, houseGuid: 'house', houseTypeGuid: 'type' }));
  await wechat.answers(0);
  // A house type goes out by its own guid, so `houseGuid` carries 'type' although the order also
  // names 'house'.
  expect(bodiesTo(HttpConfig.SHOP_CUSTOMER_PAY)).toMatchObject([{ orderType: 4, houseGuid: 'type' }]);
  expect(screens.front().key).toBe('payOk');
  // The tab stays on 4: the first load and the restart ask for it, and the 0 between them comes
  // from paying.
  expect(server.requestsTo(HttpConfig.ORDER_LIST).map(({ query }) => query.status)).toEqual(['4', '0', '4']);
});

test('card and question go out once a day for each order; the chat opens each time, about its home', async () => {
  const { list } = await open();
  const agentSimpleInfoVo = { guid: 'agent' };
  const order = { guid: 'order', houseGuid: 'home', statusCode: 1, estateName: '江语城', agentSimpleInfoVo };
  // No day passes between the two rounds, so the second finds the mark set by the first.
  for (const _day of [1, 1]) {
    list.contactAgent(order);
    await pass(100);
    await settle(() => openDialogs.sheets[0]?.choose(0));
  }
  const question = '你好，我购买了【江语城】线上订房优惠券，请尽快联系我';
  expect(jest.mocked(consult).mock.calls.map(([, enquiry]) => enquiry)).toMatchObject([
    { card: { guid: 'home' }, question },
    { chat: { houseInfo: { guid: 'home' } } },
  ]);
});
