import { HttpConfig } from '#/core/settings/HttpConfig';
import { settle } from '#test/scriptedServer';
import { listedPrice } from '../blocks/dealTexts';
import { dealScene } from '../deals.fixture';
import { DealOrderListModel, LEASES } from './DealOrderList.model';

test('a late page of sales does not show among the back office’s leases', async () => {
  const { server, screens } = dealScene();
  const online = server.hold(HttpConfig.DEAL_ORDER_LIST);
  server.answer(HttpConfig.OFFLINE_CONTRACT_LIST, [{ ContractId: 1 }]);
  const list = new DealOrderListModel(screens.visit('dealOrderList'));
  list.changeTab(LEASES);
  await settle(() => list.chooseKind(LEASES.kinds[1] ?? list.kind));
  await online[0]?.answer([{ guid: 'sale' }]);
  expect([list.paging.rows, list.isShowBottomView]).toEqual([[{ ContractId: 1 }], true]);
  expect(server.requestsTo(HttpConfig.OFFLINE_CONTRACT_LIST)[0]?.body).toMatchObject({
    SearchType: 1,
    ContractType: 0,
    PageIndex: 1,
  });
});

test.each([
  [1, true, true],
  [0, true, false],
  [1, false, false],
])(
  'with a promise count of %d and the video switch %s, services are offered: %s',
  async (count, switchRiskVideo, areOffered) => {
    const { server, screens } = dealScene();
    server.answer(HttpConfig.DEAL_ORDER_LIST, [{ cityCode: '1' }]);
    server.answer(HttpConfig.PROMISE_COMPANYCOUNT, count);
    server.answer(HttpConfig.RISK_VIDEO, { switchRiskVideo });
    const list = new DealOrderListModel(screens.visit('dealOrderList'));
    await settle();
    expect(list.hasServices.value).toBe(areOffered);
  },
);

test.each([
  [{ price: 88, Price: 1 }, 88],
  [{ Trade: '出租', Price: 0.113 }, 1130],
  [{ Trade: '出售', Price: 90.5 }, 90.5],
  [{ price: 0 }, '--'],
])('%j is listed at %s', (deal, price) => {
  expect(listedPrice(deal)).toBe(price);
});
