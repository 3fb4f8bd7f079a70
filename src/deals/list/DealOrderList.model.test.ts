/*
 * Checks the deal list's model against a scripted server: that late answers stay out of a newer
 * list, how the served deal is found, and how prices are written.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { settle } from '#test/scriptedServer';
import { listedPrice } from '../blocks/dealTexts';
import { dealScene } from '../deals.fixture';
import { DealOrderListModel, LEASES } from './DealOrderList.model';

test('a late page of sales does not show among the back office’s leases', async () => {
  const { server, screens } = dealScene();
  // Held back so that the sales page can arrive after the tab and the kind have changed.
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

// A count of 0 yields no deal even where a city has a film, and neither does a film for a city
// outside the deals.
test.each([
  [1, 'emei', 'emei'],
  [1, 'leshan', 'leshan'],
  [0, 'leshan', undefined],
  [1, 'chosen', undefined],
])(
  'with a promise count of %d and the risk film of %s, the services shown are those of %s',
  async (count, filmed, served) => {
    const { server, screens } = dealScene();
    server.answer(HttpConfig.DEAL_ORDER_LIST, [{ cityCode: 'emei' }, { cityCode: 'leshan' }, { cityCode: 'leshan' }]);
    server.answer(HttpConfig.PROMISE_COMPANYCOUNT, count);
    server.answer(HttpConfig.RISK_VIDEO, ({ query }) => ({ switchRiskVideo: query.cityCode === filmed }));
    const list = new DealOrderListModel(screens.visit('dealOrderList'));
    await settle();
    // Three deals in two cities ask for two films, not three.
    expect([list.servedDeal.value?.cityCode, server.requestsTo(HttpConfig.RISK_VIDEO).length]).toEqual([served, 2]);
  },
);

// The lease price is multiplied by 10000, 0.113 becoming 1130, while the sale price stays as it
// is.
test.each([
  [{ price: 88, Price: 1 }, 88],
  [{ Trade: '出租', Price: 0.113 }, 1130],
  [{ Trade: '出售', Price: 90.5 }, 90.5],
  [{ price: 0 }, '--'],
])('%j is listed at %s', (deal, price) => {
  expect(listedPrice(deal)).toBe(price);
});
