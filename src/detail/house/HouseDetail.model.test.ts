/*
 * Tests the house page's model through whole scenes: loading, choosing an agent, booking,
 * following and sharing. Before each test a fresh messaging scene is logged in and given default
 * answers for media, house, estate and agents. A test then overrides, holds, refuses or drops some
 * of these, opens the page, and reads the model, the requests, the toasts or the messages sent.
 * The clock is moved by pass(), so an expectation holds for the moment reached so far.
 */
import { pop, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { RealHouse } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { imStore } from '#/im/imStore';
import { openDialogs } from '#/platform/dialogs';
import { shareMiniToWeChat, shareToTimeline } from '#/services/share';
import { toasts } from '#test/dialogs';
import { agentOf, type MessagingScene, messagingScene, pass } from '#test/messagingScene';
import { HouseInfoModel } from '../blocks/sale/HouseInfo.model';
import { HouseDetailModel } from './HouseDetail.model';

// Just the two calls that leave for WeChat are replaced, and both report success; the rest of the
// share service runs as it is.
jest.mock('#/services/share', () => ({
  ...jest.requireActual('#/services/share'),
  shareMiniToWeChat: jest.fn(async () => true),
  shareToTimeline: jest.fn(async () => true),
}));

/**
 * The pattern covers h1 and h2 alike. A test that needs one house to differ scripts its full path,
 * as with h0.
 */
const HOUSE = '/real/customer/realhouse/h{n}';
const [a, b, own, opener] = [agentOf('a'), agentOf('b'), agentOf('own'), agentOf('opener')];
const house: RealHouse = { guid: 'h1', houseNo: 'LS1', title: '江景三房', price: 88.8, estateGuid: 'e1' };

/**
 * These are undefined until beforeEach fills them, so helpers may use them inside their bodies but
 * not while the file loads.
 */
let { api, socket, screens, logIn } = {} as MessagingScene;
beforeEach(async () => {
  jest.clearAllMocks();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  nimStore.reset();
  ({ api, socket, screens, logIn } = await messagingScene());
  await logIn();
  api.answer(HttpConfig.RESOURCE_GET, [{ serverPath: 'plan', catalog: 1 }, { serverPath: 'photo' }]);
  api.answer(HOUSE, house);
  api.answer(HttpConfig.ESTATE_GET_BYUD, { guid: 'e1', name: '江山里', vrUrl: 'tour' });
  api.answer(HttpConfig.RECOMMEDN_AGENT_V3, [a, b]);
});

/**
 * Visit and model get the same parameters, with those of the test winning over the defaults. The
 * pass(0) lets the answered requests finish, so a test that holds or drops one gets the page
 * partly loaded.
 */
async function open(params: RouteParams['houseDetail'] = {}) {
  const all = { guid: 'h1', houseNo: 'LS1', ...params };
  const page = new HouseDetailModel(screens.visit('houseDetail', all), all);
  await pass(0);
  return page;
}

const sentTo = (peer: string) => imStore.sessionMap.get(peer) ?? [];
/**
 * Cards travel as JSON and greetings as plain text, so the opening brace tells them apart and
 * keeps JSON.parse away from ordinary words.
 */
const cardsTo = (peer: string) => sentTo(peer).flatMap(({ data }) => (data?.startsWith('{') ? [JSON.parse(data)] : []));

describe('loading', () => {
  test('the first kind of media shows with the house, the tabs with the estate', async () => {
    api.answer(HOUSE, { ...house, videoUrl: 'film' });
    const estates = api.hold(HttpConfig.ESTATE_GET_BYUD);
    const page = await open();
    // With the estate still held, the photo is already there but the page does not count as loaded
    // and has no tabs.
    expect([page.isLoaded, page.media.imageList, page.media.tabs]).toEqual([false, [{ objUrl: 'photo' }], []]);

    // The estate brings the tour, which completes the four tabs alongside photo, plan and film.
    await estates[0]?.answer({ guid: 'e1', vrUrl: 'tour' });
    expect(page.isLoaded).toBe(true);
    expect(page.media.tabs.map(({ label }) => label)).toEqual(['图片', '户型', '直播', '沙盘']);
  });

  test('a house under a new guid is found by its number', async () => {
    api.refuse('/real/customer/realhouse/h0', 404);
    api.answer(HttpConfig.CHECK_HOUSE_REAL_HOUSE, 'h1');
    const page = await open({ guid: 'h0' });
    expect([page.isLoaded, page.guid, page.data?.title]).toEqual([true, 'h1', '江景三房']);
    // The agents must be asked for with the guid that was found, h1, and not with the h0 the page
    // was opened with.
    expect(api.requestsTo(HttpConfig.RECOMMEDN_AGENT_V3)[0]?.body).toMatchObject({ houseGuid: 'h1', limitCount: 5 });
  });

  test('a shop, which a row may open like a home, shows on its own page', async () => {
    // A price of 0 beside a rent of 4200 makes this a rental, hence tradeType 1. The house page is
    // gone from the stack, so going back leads to main.
    api.answer(HOUSE, { ...house, propertyTypeCode: 10, price: 0, rentPrice: 4200 });
    await open();
    expect([screens.keys(), screens.front().params]).toMatchObject([
      ['main', 'shopDetails'],
      { guid: 'h1', tradeType: 1 },
    ]);
  });

  // The last column counts the lookups of a new guid. A 404 alone causes one; a 500 or an empty
  // answer closes the page without it.
  test.each([
    ['unknown also under its new guid', () => api.refuse(HOUSE, 404, '已下架'), '已下架', 1],
    ['refused', () => api.refuse(HOUSE, 500, '维护中'), '维护中', 0],
    ['answered with nothing', () => api.answer(HOUSE, null), '该房源已下架', 0],
  ])('a house that is %s says so and closes', async (_, script, message, lookups) => {
    script();
    api.answer(HttpConfig.CHECK_HOUSE_REAL_HOUSE, 'h2');
    await open();
    expect(toasts()).toEqual([message]);
    await pass(2000);
    expect(screens.keys()).toEqual(['main']);
    expect(api.requestsTo(HttpConfig.CHECK_HOUSE_REAL_HOUSE)).toHaveLength(lookups);
  });

  // Silence differs from refusal: no toast appears and the page stays. Returning from another
  // screen is what starts the new attempt.
  test('a house without an answer stays open and loads when the customer comes back', async () => {
    api.drop(HOUSE);
    const page = await open();
    await pass(5000);
    push('aboutUs');
    api.answer(HOUSE, house);
    pop();
    await pass(5000);
    expect([toasts(), screens.front().key, page.data?.title]).toEqual([[], 'houseDetail', '江景三房']);
  });

  test.each([HttpConfig.RESOURCE_GET, HOUSE, HttpConfig.RECOMMEDN_AGENT_V3, HttpConfig.ESTATE_GET_BYUD])(
    'left while %s is awaited, the page asks and says nothing more',
    async (path) => {
      const held = api.hold(path);
      await open();
      pop();
      // Counting after pop() means that anything sent later, including a follow-up to the late
      // answer, would show in the slice.
      const asked = api.requests.length;
      await held[0]?.answer(path === HOUSE ? house : []);
      await pass(15_000);
      expect([api.requests.slice(asked), toasts()]).toEqual([[], []]);
    },
  );

  test.each([
    ['an ordinary house wait for the page', {}, 0],
    ['a discounted house go out at once', { tag: ['特惠好房'] }, 1],
    ['a house in another city go out at once', { cityCode: '510100' }, 1],
  ])('the side questions about %s, and are asked once', async (_, fields, atOnce) => {
    const page = await open();
    const asked = () =>
      [HttpConfig.BY_CITY_CODE_FOR_NAME, HttpConfig.HOUSE_DETAIL_GOOD_AGENT].map((path) => api.requestsTo(path).length);
    // Emptying the log in place drops the requests made by opening the page, so the counts below
    // belong to the block's own model.
    api.requests.length = 0;
    const info = new HouseInfoModel(
      page.visit,
      () => ({ ...house, cityCode: '511100', ...fields }),
      '511100',
      page.consults.cardFor,
    );
    // The ordinary house gives [0, 0] here and the other two [1, 1]. After load() all three stand
    // at [1, 1], so load() sends what was waiting and repeats nothing.
    await pass(0);
    expect(asked()).toEqual([atOnce, atOnce]);
    info.load();
    await pass(0);
    expect(asked()).toEqual([1, 1]);
  });

  // The last column is how often the lost request is repeated on return. A dropped request has no
  // answer and is tried again; a 404 for the estate is an answer, so it is final.
  test.each([
    ['agents are lost is still shown, and asks for nothing else again', HttpConfig.RECOMMEDN_AGENT_V3, 'drop', 1],
    ['estate is lost is still shown, and asks for nothing else again', HttpConfig.ESTATE_GET_BYUD, 'drop', 1],
    ['estate is deleted asks for nothing again', HttpConfig.ESTATE_GET_BYUD, 'refuse', 0],
  ] as const)('a house whose %s', async (_, path, loses, repeats) => {
    if (loses === 'drop') api.drop(path);
    else api.refuse(path, 404);
    const page = await open();
    const isAgents = path === HttpConfig.RECOMMEDN_AGENT_V3;
    expect([page.isLoaded, Boolean(page.agent), page.estateInfo?.guid]).toEqual([
      true,
      !isAgents,
      isAgents ? 'e1' : undefined,
    ]);

    api.answer(path, isAgents ? [a, b] : { guid: 'e1' });
    api.requests.length = 0;
    push('aboutUs');
    pop();
    await pass(0);
    expect(api.requestsTo(path)).toHaveLength(repeats);
    expect(api.requestsTo(HOUSE)).toEqual([]);
    // The agent is there in all three cases by now, while a deleted estate stays undefined even
    // though the server would now answer.
    expect([Boolean(page.agent), page.estateInfo?.guid]).toEqual([true, repeats ? 'e1' : undefined]);
  });

  test('once an order sheet has closed, perhaps since its price was refused, the page has the new one', async () => {
    const page = await open();
    page.updateState({ showBidding: true });
    await pass(0);
    api.answer(HOUSE, { ...house, price: 90 });
    // The change of showBidding from true to false triggers the reload, which replaces 88.8 with
    // 90.
    page.updateState({ showBidding: false });
    await pass(0);
    expect(page.data?.price).toBe(90);
  });

  test('a house that has only a rent is for rent, whatever the opener thought', async () => {
    api.answer(HOUSE, { guid: 'h1', rentPrice: 1800 });
    expect((await open({ tradeType: 2 })).isRentHouse).toBe(true);
  });

  // The visit is checked once the first second and five more have passed. The 20 seconds after
  // closing prove that the log gets one update in total and no further ones.
  test('the view is logged from a second after the load until the page closes', async () => {
    api.answer(HttpConfig.REALHOUSE_VIEWLOG_ADD, 'log');
    await open();
    await pass(1000);
    await pass(5000);
    expect(api.requestsTo(HttpConfig.CUSTOMER_VISIT)[0]?.body).toMatchObject({ actionType: 5, agentGuid: a.guid });
    pop();
    await pass(20_000);
    expect(api.requestsTo(HttpConfig.REALHOUSE_VIEWLOG_UPDATE)).toHaveLength(1);
  });
});

describe('the agent and the house card', () => {
  // The columns after the name are the customer's own agent, the opener's agent, whether the house
  // is popular, who receives the card, and the guids written on it. The opener's agent goes first,
  // then the customer's own unless the house is popular, then the first recommended.
  test.each([
    ['the first recommended', null, undefined, false, 'a', 'a,a,b'],
    ["the opener's", null, opener, false, 'opener', 'opener,a,b'],
    ["the customer's own", own, undefined, false, 'own', 'a,a,b'],
    ["even then the opener's", own, opener, true, 'opener', 'opener,a,b'],
    ['for a popular house the first recommended', own, undefined, true, 'a', 'a,a,b'],
  ])('%s agent gets one card', async (_, recommendAgentInfo, agent, houseTopAgent, peer, nextAccountGuids) => {
    nimStore.update({ recommendAgentInfo });
    api.answer(HOUSE, { ...house, houseTopAgent });
    const page = await open({ agent });
    // Two taps in a row must still leave a single card in the chat.
    for (const _tap of [1, 2]) page.consults.enterMsgChat();
    await pass(100);
    // The card holds the price in yuan: 88.8 万 becomes 888,000. For the customer's own agent the
    // list of guids still begins with a.
    expect(cardsTo(peer)).toMatchObject([{ guid: 'h1', price: 888_000, tradeType: 2, nextAccountGuids }]);
    // The agent passed in by the opener must not be changed by the page.
    expect(opener).not.toHaveProperty('trueName');
  });

  test('the discount is asked for with card and greeting once, and confirmed each time', async () => {
    api.answer(HttpConfig.HOUSE_DETAIL_GOOD_AGENT, b);
    const page = await open();
    const info = new HouseInfoModel(
      page.visit,
      () => ({ ...house, tag: ['特惠好房'] }),
      '511100',
      page.consults.cardFor,
    );
    await pass(0);
    // The refusal does not hold back the confirmation, since the chat messages still get through.
    api.refuse(HttpConfig.AGREE_ENTRUST);
    for (const answer of ['取消', '我知道了']) {
      await info.askDiscount();
      // In the second round this also shows that 取消 left the customer on the house page.
      expect(screens.front().key).toBe('houseDetail');
      const [alert] = openDialogs.alerts;
      alert?.buttons.find(({ text }) => text === answer)?.onPress?.();
    }
    // Two rounds leave three messages, not six. Each is cut to 25 characters, enough to recognise
    // the card by its title.
    expect(sentTo('b').map(({ data }) => data?.slice(0, 25))).toEqual([
      expect.stringContaining('江景三房'),
      '我想了解【LS1】特惠好房活动，请给我介绍吧！',
      '特惠好房活动咨询提醒',
    ]);
    expect(screens.front()).toEqual({ key: 'msgChat', params: { agentGuid: b.guid, houseInfo: { guid: house.guid } } });
  });

  test('a discount that nobody has heard of is not confirmed', async () => {
    api.answer(HttpConfig.HOUSE_DETAIL_GOOD_AGENT, b);
    api.drop(HttpConfig.AGREE_ENTRUST);
    const page = await open();
    const info = new HouseInfoModel(
      page.visit,
      () => ({ ...house, tag: ['特惠好房'] }),
      '511100',
      page.consults.cardFor,
    );
    await pass(0);
    // Both ways of reaching the agent are now closed, the request and the socket, so a toast takes
    // the place of the alert.
    await socket.cut();
    await info.askDiscount();
    expect([openDialogs.alerts, toasts()]).toEqual([[], ['网络连接失败，请稍后再试']]);
  });
});

describe('booking a viewing', () => {
  const orders = () => api.requestsTo(HttpConfig.ADD_REAl_HOUSE).map(({ body }) => body);
  beforeEach(() => {
    api.answer(HttpConfig.GET_ORDER_ITEM_NO, 'DK1');
    api.answer(HttpConfig.ADD_REAl_HOUSE, 'order');
  });

  // With a chosen time the order carries it with type 0. Without one it carries the current
  // moment, 09:20:05, with type 1.
  test.each([
    ['a time that she has chosen', '2025-12-30 10:00:00', { appointStartDate: '2025-12-30 10:00:00', type: 0 }],
    ['a day to be agreed', undefined, { appointStartDate: '2025-12-30 09:20:05', type: 1 }],
  ])('for %s it is made once and told to the agent', async (_, start, time) => {
    const { actions } = await open();
    jest.setSystemTime(new Date('2025-12-30T09:20:05'));
    // Both submissions start before either has finished, as with a double tap, and one order must
    // result.
    await Promise.all([actions.submitAppointment(start), actions.submitAppointment(start)]);

    expect(orders()).toMatchObject([{ orderItemNo: 'DK1', agentGuid: a.guid, ...time }]);
    await pass(100);
    expect(toasts()).toEqual(['发起预约成功']);
    expect(sentTo('a')).toMatchObject([{ data: '预约看房' }]);
  });

  test('a time that has passed meanwhile is not booked, nor is another', async () => {
    const { actions } = await open();
    // The clock stands one minute past the chosen 10:00. The order list stays empty, so the
    // booking is not quietly turned into one for a day to be agreed.
    jest.setSystemTime(new Date('2025-12-30T10:01'));
    await actions.submitAppointment('2025-12-30 10:00:00');
    expect([orders(), toasts()]).toEqual([[], ['所选看房时间已过，请重新选择']]);
  });

  // The agent is told after the order has been accepted, so a missing agent or a refused order
  // leaves the chat empty.
  test.each([
    ['without an agent', () => api.answer(HttpConfig.RECOMMEDN_AGENT_V3, []), '暂无经纪人'],
    ['when it is refused', () => api.refuse(HttpConfig.ADD_REAl_HOUSE, 500, '已约满'), '已约满'],
  ])('%s nobody is told', async (_, script, message) => {
    script();
    await (await open()).actions.submitAppointment(undefined);
    expect([toasts(), sentTo('a')]).toEqual([[message], []]);
  });
});

test('the heart is read again whenever the page is back in front', async () => {
  const { actions } = await open();
  push('aboutUs');
  // The status is scripted after the page was left, so the value seen can come from a fresh
  // reading alone.
  api.answer(HttpConfig.GET_COLLECTION_STATUS, 1);
  pop();
  await pass(0);
  expect(actions.collection).toBe(true);
});

test('following changes heart and count only when the server agrees', async () => {
  const { actions } = await open();
  const state = () => [actions.collection, nimStore.customerStatis.sellHouseCount];
  api.answer(HttpConfig.ADD_COLLECTION, true);
  // Two toggles at once count as one. If both ran, the second would undo the first or the count
  // would be off.
  await Promise.all([actions.toggleFollow(), actions.toggleFollow()]);
  expect(state()).toEqual([true, 1]);

  // The refused cancellation leaves heart and count at true and 1, and the customer sees the
  // server's message.
  api.refuse(HttpConfig.CANCEL_COLLECTION, 500, '稍后再试');
  await actions.toggleFollow();
  expect([...state(), toasts()]).toEqual([true, 1, ['稍后再试']]);
});

describe('sharing', () => {
  const activity = { activityShare: true, acitvityGuid: 'act' };
  beforeEach(() => api.answer(HttpConfig.ADD_ACTIVITY_SGARE_LOG, 'G'));

  // The third part after the page name is the trade type: 2 by default, 1 when the page was opened
  // for rent. An activity leads to another page, with the activity's guid and a session guid of 32
  // characters. Every link ends in G, the guid the server gave the share record.
  test.each([
    [{}, /\/#\/reservationPage\/agent-a\/h1\/2\/0\?companyGuid=\w*&fromWechat=&shareGuid=G$/],
    [
      { tradeType: 1, fromWechat: true },
      /\/reservationPage\/agent-a\/h1\/1\/0\?companyGuid=\w*&fromWechat=true&shareGuid=G$/,
    ],
    [activity, /\/#\/HouseDetail\/act\/agent-a\/1\/LS1\/0\/G\?sessionGuid=\w{32}&mode=\w+&fromWechat=&shareGuid=G$/],
  ])('to Moments from a page opened with %j, with the guid of its record', async (params, link) => {
    // The activity case needs a bound WeChat account to share at all; the other two do not depend
    // on it here.
    nimStore.update({ account: { appOpenId: 'bound' } });
    await (await open(params)).shares.shareTimeLine();
    expect(jest.mocked(shareToTimeline).mock.calls[0]?.[0].webpageUrl).toMatch(link);
  });

  test('a red envelope is not shared before WeChat is bound', async () => {
    await (await open(activity)).shares.shareTimeLine();
    expect(openDialogs.alerts.map(({ title }) => title)).toEqual(['绑定提示']);
    expect(shareToTimeline).not.toHaveBeenCalled();
  });

  test('a share that waits for its record shows it', async () => {
    const records = api.hold(HttpConfig.ADD_ACTIVITY_SGARE_LOG);
    // The share is not awaited, because it cannot finish until the held record is answered. The
    // toast must be gone once it is.
    (await open()).shares.shareTimeLine();
    await pass(0);
    expect(toasts()).toEqual(['提交中...']);
    await records[0]?.answer('G');
    expect([toasts(), jest.mocked(shareToTimeline).mock.calls.length]).toEqual([[], 1]);
  });

  test('a card goes to a chat only with its record', async () => {
    const { shares } = await open();
    await shares.shareWechat();
    api.refuse(HttpConfig.ADD_ACTIVITY_SGARE_LOG);
    await shares.shareWechat();
    const path = '/pages/house/secondHouseDetails?houseGuid=h1&tradeType=2&agentGuid=agent-a&fromWechat=&shareGuid=G';
    // One call after two attempts shows that the refused record stopped the second. Its path
    // carries the guid G from the first.
    expect(jest.mocked(shareMiniToWeChat).mock.calls).toMatchObject([[{ path, img_small: 'photo' }]]);
  });
});
