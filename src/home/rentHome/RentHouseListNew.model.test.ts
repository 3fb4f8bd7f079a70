/*
 * Checks the model of the rent home page against a scripted server in Leshan: the card with its
 * count, the list beneath it, the position, the change of city and the banner. Many tests compare
 * the bodies of the requests, since the count and the list use the same service and differ only in
 * what they ask.
 */
import { emit } from '#/core/events';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { getLocation } from '#/services/position';
import { openScreens } from '#test/screens';
import { pass, settle } from '#test/scriptedServer';
import {
  bodiesTo,
  CHENGDU,
  choose,
  LESHAN,
  logIn,
  moveToChengdu,
  rowNames,
  type Server,
  startInLeshan,
} from '../lists/lists.fixture';
import { RentHouseListModel } from '../tradeList/RentHouseList.model';
import { RentHouseListNewModel } from './RentHouseListNew.model';
import { RENT_TABS } from './tables';

// Replaces the positioning before the imports are loaded; a test that looks for what is nearby has
// to call standIn first.
jest.mock('#/services/position');

const HERE = { lat: 29.5, lng: 103.7 };

let server: Server;
let screens: ReturnType<typeof openScreens>;

beforeEach(async () => {
  server = await startInLeshan();
  screens = openScreens();
});

async function open() {
  const page = new RentHouseListNewModel(screens.visit('rentHouseListNew'), {});
  await settle();
  return page;
}

function standIn(ad_info: { city: string; city_code: string }) {
  const result = { ad_info, location: HERE, formatted_addresses: { recommend: '肖坝' } };
  jest.mocked(getLocation).mockResolvedValue({ city: ad_info, result });
}

// A new tab selects all four chips, and chip 4 brings 5 and 6 with it, hence the six rooms of the
// first body. The answers come in reverse, so the late 9 must not replace the 0 of the newer
// choice.
test('tabs and rooms change the count and what the button opens, never the list', async () => {
  const page = await open();
  expect(page.countText).toBe('查看55套房源');
  const counts = server.hold(Path.REALHOUSE_GET_V2);
  await settle(() => page.chooseTab(RENT_TABS[1]));
  await settle(() => page.toggleRoom({ value: 1 }));
  await counts[1]?.answer({ total: 0 });
  await counts[0]?.answer({ total: 9 });

  expect(counts.map(({ body }) => body)).toMatchObject([
    { page: 1, rentType: 2, room: [1, 2, 3, 4, 5, 6] },
    { page: 1, rentType: 2, room: [2, 3, 4, 5, 6] },
  ]);
  expect(page.countText).toBe('查 询');
  expect(rowNames(page.list)).toHaveLength(10);

  // Without 4 the rooms 5 and 6 go as well, which leaves 2 and 3.
  page.toggleRoom({ value: 4 });
  page.openList();
  expect(screens.front()).toEqual({ key: 'rentHouseList', params: { rentType: 2, room: [2, 3] } });
});

// Coming back after five minutes counts again without resetting the number, so a failure keeps the
// 55. Choosing a tab resets it first, so the same failure leaves the button without a number.
test('a count that is lost after a while away leaves the old one, which only another choice takes away', async () => {
  const page = await open();
  server.drop(Path.REALHOUSE_GET_V2);
  await pass(5 * 60_000);
  await settle(() => emit('APP_ACTIVE', {}));
  expect(page.countText).toBe('查看55套房源');
  await settle(() => page.chooseTab(RENT_TABS[1]));
  expect(page.countText).toBe('查 询');
});

// Scrolling and pulling before the agent is known must not send a request without her company. The
// bodies with rooms belong to the count and are left out, so exactly one list request remains.
test('the first page waits for the agent, also when the customer scrolls or pulls meanwhile', async () => {
  await logIn(server);
  const agents = server.hold(Path.GET_AGENT_INFO);
  const page = await open();
  await settle(page.list.paging.loadMore);
  await settle(page.refresh);
  await agents[0]?.answer({ guid: 'agent', companyGuid: 'hers' });

  expect(bodiesTo(server).filter(({ room }) => !room)).toMatchObject([{ page: 1, companyGuid: 'hers' }]);
  expect(rowNames(page.list).slice(0, 2)).toEqual(['agent', '1']);
});

// A place is accepted when its name or its code is that of the current city. When it is refused,
// no position is taken over, and the last request carries no latitude.
test.each([
  [{ city: '乐山市', city_code: LESHAN }, '已为您找到最近的商圈', '肖坝', HERE.lat],
  [{ city: '成都市', city_code: CHENGDU }, '位置信息与当前访问城市不符', '', undefined],
])('"附近" in %j says %s', async (place, toast, shownName, lat) => {
  standIn(place);
  const page = await open();
  await settle(page.findNearby);
  expect(openDialogs.toasts.at(-1)).toMatchObject({ text: toast });
  expect(page.estateName).toBe(shownName);
  expect(bodiesTo(server).at(-1)?.lat).toBe(lat);
});

// The tab, the rooms and the place belong to the card and start again, while decoration and
// sorting survive. The district goes because it belongs to the old city.
test('another city starts the card anew and keeps the choices of the bar, but for the district', async () => {
  standIn({ city: '乐山', city_code: LESHAN });
  const page = await open();
  await settle(page.findNearby);
  page.chooseTab(RENT_TABS[2]);
  await choose(page.list.filter, { city: { value: 'shawan' }, decorate: [2], sort: { code: 1 } });
  await moveToChengdu();

  expect(bodiesTo(server).at(-1)).toMatchObject({ cityCode: CHENGDU, decorate: [2], sort: 1 });
  expect(bodiesTo(server).at(-1)).not.toHaveProperty('area2');
  expect(page.estateName).toBe('');
  page.openList();
  expect(screens.front().params).toEqual({ rentType: 1, room: [1, 2, 3, 4, 5, 6] });
});

test('the button counts with the very request of the list that it opens', async () => {
  standIn({ city: '乐山', city_code: LESHAN });
  const page = await open();
  // Builds the list page from the very parameters that were pushed. The last two bodies are then
  // the card's latest count and the first request of that list.
  const countAndList = async () => {
    page.openList();
    const { params = {} } = screens.front();
    new RentHouseListModel(screens.visit('rentHouseList', params), params);
    await settle();
    return bodiesTo(server).slice(-2);
  };
  // A district chosen in the bar concerns only the list beneath, so it must not turn up in the
  // count.
  await choose(page.list.filter, { city: { value: 'shawan' } });
  await settle(() => page.chooseTab(RENT_TABS[2]));
  await settle(page.findNearby);
  const [nearby, listed] = await countAndList();
  expect(nearby).toMatchObject({ ...HERE, houseType: [3], room: [1, 2, 3, 4, 5, 6] });
  expect(listed).toEqual(nearby);

  await settle(page.clearPlace);
  await settle(() => page.toggleRoom({ value: 4 }));
  const [anywhere, listedThere] = await countAndList();
  expect(anywhere).toMatchObject({ houseType: [3], room: [1, 2, 3] });
  expect(anywhere).not.toHaveProperty('lat');
  expect(listedThere).toEqual(anywhere);
});

// The first picture of the first category wins. A category without items gives no banner, even if
// the block has a picture of its own; that one counts only when there are no categories.
test.each([
  [{ category: [{ items: [{ image: 'first' }, { image: 'second' }] }] }, 'first'],
  [{ category: [{}], image: 'own' }, undefined],
  [{ image: 'own' }, 'own'],
])('the carousel %j gives the banner %s', async (block, image) => {
  server.answer(Path.LOAD_LAYOUT, [
    { layout: 'other', image: 'other' },
    { layout: 'homeCarousel', ...block },
  ]);
  expect((await open()).homeCarousel?.image).toBe(image);
});
