/*
 * Checks the requests behind the block's two tabs and that neither tab shows the other's houses.
 * The scripted server answers nearby houses by default, so their title showing up under the price
 * tab gives a mix-up away.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { RealHouse } from '#/core/records/house';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { scriptServer, settle } from '#test/scriptedServer';
import { RecommedAround } from './RecommedAround';

/**
 * The title doubles as guid, which gives each house its own key.
 */
const pageWith = (title: string) => ({ records: [{ guid: title, title }] });

let server: ReturnType<typeof scriptServer>;
// A new server for each test keeps the request counts apart.
beforeEach(() => {
  server = scriptServer();
  server.answer(HttpConfig.GET_RECOMMEND_HOUSE, pageWith('隔壁的房子'));
});

const choose = (name: string) => act(() => settle(() => fireEvent.press(screen.getByRole('tab', { name }))));

/**
 * Having a rentPrice key, whatever its value, makes the house a rental.
 */
async function openSamePrice(house: RealHouse) {
  render(<RecommedAround houseInfo={house} isRentHouse={'rentPrice' in house} />);
  await act(() => settle());
  await choose('同价位房源');
  await act(() => settle());
}

// A sale of 64.1 becomes 641000 and spans 50000 to either side; a rent of 1500 spans 200 to either
// side.
test.each([
  [{ price: 64.1 }, { tradeType: '2', minPrice: '591000', maxPrice: '691000' }],
  [{ rentPrice: 1500 }, { tradeType: '1', minPrice: '1300', maxPrice: '1700' }],
])('houses of the same price as %j', async (price, band) => {
  await openSamePrice({ guid: 'this', ...price });
  expect(server.requestsTo(HttpConfig.SAME_ESTATE_HOUSE_LIST)[0]?.query).toMatchObject({ ...band, houseGuid: 'this' });
});

test('what lies around a house is asked for by its own city', async () => {
  const estate = { cityCode: '156510100', companyGuid: 'theirs', lat: 30.6, lng: 104.1 };
  render(<RecommedAround houseInfo={{ guid: 'this' }} estateInfo={estate} isRentHouse={false} />);
  await act(() => settle());
  expect(server.requestsTo(HttpConfig.GET_NEAR_HOUSE)[0]?.query).toMatchObject({
    cityCode: '156510100',
    companyGuid: 'theirs',
  });
});

// A failed request shows no empty wording, since nothing is known; without a price no request is
// made and the wording appears.
test.each([
  ['fails', { price: 80 }, 1, []],
  ['has no price to ask for', {}, 0, ['- 暂无同价位房源 -']],
])("a tab that %s does not show the other tab's houses", async (_, house, requests, words) => {
  await openSamePrice(house);
  expect(server.requestsTo(HttpConfig.SAME_ESTATE_HOUSE_LIST)).toHaveLength(requests);
  expect(screen.queryAllByText(/暂无/).map(({ props }) => props.children)).toEqual(words);
  expect(screen.queryByText('隔壁的房子')).toBeNull();
});

test('the late answer of a tab that is no longer chosen is dropped', async () => {
  const held = server.hold(HttpConfig.SAME_ESTATE_HOUSE_LIST);
  await openSamePrice({ price: 80 });
  await choose('推荐二手房');
  await act(() => settle());
  await act(async () => held[0]?.answer(pageWith('同价的房子')));
  // Proves that there was a late answer to drop; with no held request the optional call above
  // would do nothing and the test would pass for no reason.
  expect(held).toHaveLength(1);
  expect(screen.getByText('隔壁的房子')).toBeTruthy();
});
