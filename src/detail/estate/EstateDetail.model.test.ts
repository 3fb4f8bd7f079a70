/*
 * Drives the estate page's model against a fake API, without rendering anything. Every test starts
 * with stored answers for pictures, estate, agents, houses and neighbours, then overrides, holds
 * or refuses some of them before or after opening the page. Time moves through pass, so loading,
 * the delayed close and the visit log can be checked at exact moments. The cases cover loading,
 * the tabbed lists, the visit log, and asking and sharing.
 */
import { pop } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { setItem } from '#/core/storedItems';
import { shareMiniToWeChat } from '#/services/share';
import { toasts } from '#test/dialogs';
import { agentOf, conversation, type MessagingScene, messagingScene, pass } from '#test/messagingScene';
import { EstateDetailModel } from './EstateDetail.model';
import { RELATED_TABS, ROOM_CHIPS, TRADE_TABS } from './tables';

// Jest hoists this above the imports, so the model receives the stub as well.
jest.mock('#/services/share', () => ({ shareMiniToWeChat: jest.fn(async () => true) }));

const ESTATE = '/house/customer/house/estate/e{n}';
const RANKING = '/estate/top/deal';
const VISITS = '/shop/customer/visit';
const { SAME_ESTATE_HOUSE_LIST: HOUSES, ESTATE_REALHOUSE_RECOMMEND_AGENT: AGENTS } = HttpConfig;
const { GET_NEAR_HOUSE: NEIGHBOURS, RECOMMEND_CUSTOMER_ESTATE: NEW_HOMES } = HttpConfig;
const [forSale, forRent] = TRADE_TABS;
const estate = { guid: 'e1', name: '江山里', lng: 103.7, lat: 29.5, price: 9000 };
const plan = { serverPath: 'plan', catalog: 1 };
const photo = { serverPath: 'photo', catalog: 2 };

let { api, screens, logIn } = {} as MessagingScene;
beforeEach(async () => {
  // Clears recorded calls but keeps the stub's implementation, so the sharing tests see their own
  // calls alone.
  jest.clearAllMocks();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  nimStore.reset();
  // The parentheses are needed: a statement that starts with a brace would be parsed as a block,
  // not as an assignment.
  ({ api, screens, logIn } = await messagingScene());
  // The model asks for the chosen city while it is being constructed, so the city has to be stored
  // before a page opens.
  await setItem(Constants.CHOOSELOCATION, { city_code: '156510100', city: '成都' });
  api.answer(HttpConfig.RESOURCE_GET, []);
  api.answer(ESTATE, estate);
  api.answer(AGENTS, [agentOf('a'), agentOf('b')]);
  api.answer(HOUSES, { records: [{ guid: 'first' }], total: 7 });
  api.answer(NEIGHBOURS, { records: [{ guid: 'e2' }] });
});

/**
 * Constructing the model already starts the loading; pass(0) lets the prepared answers arrive.
 * Overrides for the first load must therefore be set before this call.
 */
async function open() {
  const page = new EstateDetailModel(screens.visit('estateDetail', { guid: 'e1' }), { guid: 'e1' });
  await pass(0);
  return page;
}

/**
 * The login alone is not enough, as the guard also sends a logged-in user without a phone to the
 * login screen. The phone is set after logIn and before the page opens.
 */
async function openAsCustomer() {
  await logIn();
  nimStore.update({ currentUserInfo: { ...nimStore.currentUserInfo, phone: '13800138000' } });
  return open();
}

describe('loading', () => {
  test('ranking, agents and neighbours are asked for the chosen city, without a toast', async () => {
    // Held open, so that a loading toast for the first load would still be on show when the toasts
    // are read at the end.
    api.hold(NEIGHBOURS);
    await open();
    const cities = [RANKING, AGENTS, NEIGHBOURS].map((path) => api.requestsTo(path)[0]?.query.cityCode);
    expect(cities).toEqual(['156510100', '156510100', '156510100']);
    // The estate's numbers 103.7 and 29.5 are compared as strings, the form they have in a query.
    expect(api.requestsTo(NEIGHBOURS)[0]?.query).toMatchObject({ lng: '103.7', lat: '29.5', estateGuid: 'e1' });
    expect(toasts()).toEqual([]);
  });

  test('an estate in another city is asked about there, and leads to lists of its own', async () => {
    const elsewhere = { cityCode: '156511100', companyGuid: 'theirs', headCompanyGuid: 'theirs' };
    // The company city in the store differs from the estate's 156511100; requests and the opened
    // list must carry the estate's code.
    nimStore.update({ companyCityCode: '156510100' });
    api.answer(ESTATE, { ...estate, ...elsewhere });
    const page = await open();
    for (const path of [RANKING, NEIGHBOURS]) expect(api.requestsTo(path)[0]?.query).toMatchObject(elsewhere);
    expect(api.requestsTo(AGENTS)[0]?.query.cityCode).toBe(elsewhere.cityCode);
    page.openAllHouses(forRent);
    expect(screens.front()).toMatchObject({
      key: 'rentEstateHouseList',
      params: { estateGuid: 'e1', cityCode: '156511100' },
    });
  });

  // The plan precedes the photo in the answer, yet the photo is shown first, so the order of the
  // answer does not count. In the last row nothing is left for the tour's cover but the default
  // picture.
  test.each([
    ['nothing', [], undefined, [], undefined],
    ['plans and photos', [plan, photo], undefined, ['图片', '户型'], 'photo'],
    ['a tour and photos', [plan, photo], 'tour', ['VR', '图片', '户型'], 'photo'],
    ['a tour, its pictures refused', undefined, 'tour', ['VR'], Constants.DEFAULT_ESTATE],
  ])('the media of an estate with %s', async (_, resources, vrUrl, tabs, first) => {
    if (resources) api.answer(HttpConfig.RESOURCE_GET, resources);
    else api.refuse(HttpConfig.RESOURCE_GET);
    api.answer(ESTATE, { ...estate, vrUrl });
    const { media } = await open();
    expect([media.tabs.map(({ label }) => label), media.imageList[0]?.objUrl]).toEqual([tabs, first]);
  });

  test('an estate that is refused says so and closes', async () => {
    api.refuse(ESTATE, 404, '小区不存在');
    await open();
    expect(toasts()).toEqual(['小区不存在']);
    // The failure is shown for two seconds and then calls goBack, which leaves just the main
    // screen.
    await pass(2000);
    expect(screens.keys()).toEqual(['main']);
  });

  // The customer's own agent wins over the estate's list, whose first entry, agent-a, is the
  // fallback. It must hold even if the list never arrives.
  test.each([
    ['the first of the estate', null, true, 'agent-a'],
    ["the customer's own", agentOf('own'), true, 'agent-own'],
    ["the customer's own also when the estate's are refused", agentOf('own'), false, 'agent-own'],
  ])('the agent of the page is %s', async (_, recommendAgentInfo, agentsAnswer, guid) => {
    nimStore.update({ recommendAgentInfo });
    if (!agentsAnswer) api.refuse(AGENTS);
    expect((await open()).agent?.guid).toBe(guid);
  });
});

describe('tabs', () => {
  test('another trade starts at all rooms, and a tap on what is chosen asks nothing', async () => {
    const page = await open();
    // The second tap finds the chip already chosen and must not send a request; the same goes for
    // forSale, which is chosen from the start.
    for (let tap = 0; tap < 2; tap++) page.chooseRooms(ROOM_CHIPS[4]);
    page.chooseTrade(forSale);
    page.chooseTrade(forRent);
    await pass(0);
    const asked = api.requestsTo(HOUSES).map(({ query }) => `${query.tradeType}:${query.room}`);
    // The first load, then the chip, then the other trade: '1:' has no rooms because changing the
    // trade drops the chip.
    expect(asked).toEqual(['2:', '2:4,5,6', '1:']);
  });

  test('rooms without a hit lead to the other homes of the estate, and an estate without any to other estates', async () => {
    // A query with rooms finds 0 homes and one without finds 13, so the total tells which of the
    // two was shown last.
    api.answer(HOUSES, ({ query }) => ({ total: query.room ? 0 : 13 }));
    const page = await open();
    page.chooseRooms(ROOM_CHIPS[4]);
    await pass(0);
    // The first call has a room chip to drop and stays on the page; the second finds all rooms
    // chosen already and leaves for the estate list.
    page.openOthers();
    await pass(0);
    expect([page.houses.shown?.rows.total, screens.front().key]).toEqual([13, 'estateDetail']);
    page.openOthers();
    expect(screens.front().key).toBe('estateList');
  });

  test('the answer to an earlier choice is dropped', async () => {
    const page = await open();
    const held = api.hold(HOUSES);
    page.chooseRooms(ROOM_CHIPS[1]);
    page.chooseRooms(ROOM_CHIPS[2]);
    await pass(0);
    // Answered in reverse order: the later choice gets its total of 2 first, then the earlier one
    // brings 1, which must not replace it.
    await held[1]?.answer({ total: 2 });
    await held[0]?.answer({ total: 1 });
    // The answer had no records, and the model still delivers an empty array.
    expect(page.houses.shown).toEqual({
      choice: { trade: forSale, chip: ROOM_CHIPS[2] },
      rows: { records: [], total: 2 },
    });
    expect(toasts()).toEqual([]);
  });

  test('rows keep their kind while another loads; after a failure the mark returns and a tap tries again', async () => {
    const { related } = await open();
    const [neighbours, newHomes] = RELATED_TABS;
    const held = api.hold(NEW_HOMES);
    // Not awaited, because the request is held and would keep the test from going on.
    void related.choose(newHomes);
    await pass(0);
    // The mark moves to the new tab at once, while the rows in view still belong to the old one.
    // Since rows are already on show, this load has a toast, unlike the first.
    expect([related.chosen, related.shown?.choice, toasts()]).toEqual([newHomes, neighbours, ['加载中...']]);

    // After the refusal the mark agrees with the rows again and the loading toast is gone.
    await held[0]?.refuse();
    expect([related.chosen, related.shown?.rows, toasts()]).toEqual([neighbours, [{ estate: { guid: 'e2' } }], []]);

    api.answer(NEW_HOMES, [{ guid: 'n1' }]);
    await related.choose(newHomes);
    expect(related.shown?.rows).toEqual([{ project: { guid: 'n1' } }]);
  });

  test('a first load that failed is repeated by a tap on its tab', async () => {
    api.refuse(HOUSES);
    const page = await open();
    api.answer(HOUSES, { total: 3 });
    // The trade is already the chosen one. After a good load this tap asks nothing, but here no
    // rows have been shown yet, so it has to load.
    page.chooseTrade(forSale);
    await pass(0);
    expect(page.houses.shown?.rows.total).toBe(3);
  });
});

describe('the visit', () => {
  test('is logged two seconds after the agents came', async () => {
    await open();
    // 1900 ms is just short of the 2000 ms the model waits; the next 100 ms complete them.
    await pass(1900);
    expect(api.requestsTo(VISITS)).toEqual([]);
    await pass(100);
    expect(api.requestsTo(VISITS).map(({ body }) => body)).toMatchObject([
      { actionType: 6, agentGuid: 'agent-a', estateName: '江山里', price: 9000, lat: 29.5, locationCity: '成都' },
    ]);
  });

  test.each(['without an agent', 'left at once'])('is not logged for a page %s', async (how) => {
    // Here the agents do answer, but with nobody in the list to log the visit for.
    if (how === 'without an agent') api.answer(AGENTS, []);
    await open();
    // Leaving ends the visit before the two seconds are over.
    if (how === 'left at once') pop();
    await pass(5000);
    expect(api.requestsTo(VISITS)).toEqual([]);
  });
});

describe('asking and sharing', () => {
  test('a question names the estate and opens the chat at once', async () => {
    const page = await openAsCustomer();
    page.ask('附近有菜市场吗？');
    // Read before time is allowed to pass: the chat must be open although the message is not yet
    // in the conversation.
    expect(screens.keys().at(-1)).toBe('msgChat');
    await pass(200);
    expect(conversation('a')).toEqual([expect.stringMatching(/^你好，江山里附近有菜市场吗？/)]);
  });

  test('an estate without a cover is shared with the picture on show', async () => {
    // The estate has no coverImage and the only picture is a plan, so the first image of the
    // carousel becomes the thumbnail.
    api.answer(HttpConfig.RESOURCE_GET, [plan]);
    await (await openAsCustomer()).shareWechat();
    expect(shareMiniToWeChat).toHaveBeenCalledWith(
      expect.objectContaining({ title: '江山里', path: '/pages/house/estateDetail?houseGuid=e1', img_small: 'plan' }),
    );
  });

  test('a guest gets the login, and nothing is shared', async () => {
    await (await open()).shareWechat();
    expect(screens.keys().at(-1)).toBe('otherMobileLogin');
    expect(shareMiniToWeChat).not.toHaveBeenCalled();
  });
});
