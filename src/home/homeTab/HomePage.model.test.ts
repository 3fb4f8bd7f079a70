/*
 * Drives the whole home tab, with its feeds, city content, offers and consent, against a scripted
 * server and fake timers. serveCity() lays down the answers of a working server, single tests then
 * refuse, drop or hold some of them, and openHome() builds the model and lets it finish its start.
 * Most outcomes are read as a string of guids in the order of the rows, besides the requests that
 * were recorded. Events such as chooseLocationCall and APP_ACTIVE stand for what other parts of
 * the app would send.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { emit, on } from '#/core/events';
import { pop, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { SessionStorage } from '#/core/session/SessionStorage';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { storage } from '#/core/storage';
import { getItem } from '#/core/storedItems';
import { device, isAndroid } from '#/platform/device';
import { closeAlert, openDialogs } from '#/platform/dialogs';
import { openScreens } from '#test/screens';
import { pass, type RecordedRequest, scriptServer, settle } from '#test/scriptedServer';
import { feedTabs } from './feed/HomeFeed';
import { HomePageModel } from './HomePage.model';

// The rest of the module stays real; isAndroid alone becomes a mock, so that a test can switch the
// platform.
jest.mock('#/platform/device', () => ({ ...jest.requireActual('#/platform/device'), isAndroid: jest.fn() }));

const [, SALE_TAB, NEW_HOME_TAB, RENT_TAB] = feedTabs;
const LESHAN = { city_code: Constants.DEFAULT_CITY_CODE, city: '乐山' };
const CHENGDU = { city_code: '156510100', city: '成都' };
/**
 * The first mixed batch with the usual stock: seven sale houses with the article at place 3 and
 * the estate at place 5, then the rent house.
 */
const FIRST_BATCH = 's1 s2 s3 a1 s4 e1 s5 s6 s7 r1';

let server: ReturnType<typeof scriptServer>;
/**
 * How many records of each kind the server has. A test may lower a number before opening the tab.
 */
let stock: Record<'s' | 'r' | 'a' | 'e', number>;

/** The asked page of sale houses, rent houses, articles or estates, named by their initial and their place. */
function pageOf(kind: keyof typeof stock, { body, query }: RecordedRequest) {
  // Some requests carry their paging in the body and others in the query, so whichever is there is
  // used. Page 2 with 10 per page skips 10 records and starts with s11.
  const { page, itemsPerPage } = (body ?? query) as { page: number; itemsPerPage: number };
  const all = Array.from({ length: stock[kind] }, (_, place) => ({ guid: `${kind}${place + 1}` }));
  return all.slice((page - 1) * itemsPerPage, page * itemsPerPage);
}

/**
 * Tests call this again to bring the server back after failures. The company's guid contains the
 * city code, so a request shows in which city's company it was made.
 */
function serveCity() {
  server.answer(Path.COMPANY_CONFIG, {});
  server.answer(Path.LOAD_COMPANY_BY_CITY_CODE, ({ query }) => ({
    guid: 'settings',
    headCompanyGuid: `company of ${query.cityCode}`,
    welfareSwitch: true,
  }));
  server.answer(Path.HOUSE_TOP_LIST, []);
  server.answer(Path.LOAD_LAYOUT, [{ layout: 'homeCarousel', category: [{ items: [{ image: 'slide.png' }] }] }]);
  server.answer(Path.APP_CONFIG, { goodRoomTipImg: 'tip.png', goodRoomGoodPriceImg: 'price.png' });
  server.answer(Path.CUSTOMER_SECURITY_SCRVICE, ({ query }) => ({ securityService: [{ header: query.cityCode }] }));
  server.answer(Path.VIDEO_COVER_IMAGE, 'cover.png');
  server.answer(Path.COMPANY_HOUSE_VIEW_COUNT, 12);
  // Sale and rent houses share one path and differ by trade: 1 gives rent houses, anything else
  // sale houses.
  server.answer(Path.REALHOUSE_GET_V2, (request) => ({
    records: pageOf((request.body as { tradeType: number }).tradeType === 1 ? 'r' : 's', request),
  }));
  server.answer(Path.ARTICLE_LIST, (request) => ({ records: pageOf('a', request) }));
  server.answer(Path.NEW_ESTATE_PAGE_LIST_V2, (request) => pageOf('e', request));
}

/**
 * Must run before the home tab opens if the agent is to lead the first page. serveCity() does not
 * touch the agent's answer, so it outlasts a repair of the server.
 */
async function logIn() {
  await storage.save({ key: 'token', data: 'token' });
  nimStore.update({ currentUserInfo: { phone: '13800138000' } });
  server.answer(Path.GET_AGENT_INFO, { guid: 'agent', companyGuid: 'her company' });
}

/**
 * The clock stands still under fake timers, so the 400 ms are run by hand, with the requests
 * settled before and after.
 */
async function openHome() {
  const home = new HomePageModel(openScreens().visit('homePage'));
  await settle();
  await jest.advanceTimersByTimeAsync(400);
  await settle();
  return home;
}

/**
 * Takes the second value of each row as its record, so it depends on the order in which the feed
 * writes the row's properties.
 */
function shown({ feed }: HomePageModel): string {
  return feed.data.map((row) => (Object.values(row)[1] as { guid: string }).guid).join(' ');
}

// Storage, session and store outlive a single test, so they are emptied here. Timers still pending
// after the reset are run out before the new server is in place.
beforeEach(async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation();
  jest.spyOn(console, 'warn').mockImplementation();
  jest.mocked(isAndroid).mockReturnValue(false);
  await SessionStorage.clearInfo();
  await AsyncStorage.clear();
  nimStore.reset();
  jest.runAllTimers();
  stock = { s: 25, r: 12, a: 1, e: 12 };
  server = scriptServer();
  serveCity();
});

afterEach(() => {
  jest.clearAllTimers();
  jest.restoreAllMocks();
});

describe('the start', () => {
  // toEqual passes over undefined properties, so the activity needs to list just its tip picture,
  // price picture and parameters. The goodRoomGoodPriceImg of the answer has become priceImg.
  test('fills the tab and the stores, every request in the company of the city', async () => {
    server.answer(Path.COMPANY_CONFIG, { prefixName: 'Corvel', logo: '{"miniLogo":"logo.png"}' });
    const home = await openHome();

    expect(shown(home)).toBe(FIRST_BATCH);
    expect(home.content).toMatchObject({ browseNumber: 12, videoCoverImg: 'cover.png', layout: [] });
    expect(nimStore.companyConfig).toMatchObject({ firstName: 'Corvel', miniLogo: 'logo.png', welfareSwitch: true });
    expect(nimStore.appConfig).toEqual([{ tipImg: 'tip.png', priceImg: 'price.png', params: { weightsType: [4] } }]);
    expect(nimStore.serviceCommitmentConfig.data).toEqual([{ header: LESHAN.city_code, type: 1 }]);
    expect(server.requestsTo(Path.HOUSE_TOP_LIST)[0]?.query.companyGuid).toBe(`company of ${LESHAN.city_code}`);
  });

  // A stored city is there in each case. The configuration's own city replaces it only in the
  // first; an empty list, broken JSON or no configuration at all leaves the stored one.
  test.each([
    [{ citys: '[{"cityCode":"156510100","city":"成都"}]' }, '成都'],
    [{ citys: '[]', logo: '{"' }, '峨眉山'],
    [{ citys: '[{"' }, '峨眉山'],
    [null, '峨眉山'],
  ])('with the company configuration %j leads to %s', async (config, city) => {
    await AsyncStorage.setItem(Constants.CHOOSELOCATION, '{"city_code":"156511181","city":"峨眉山"}');
    server.answer(Path.COMPANY_CONFIG, config);
    const home = await openHome();
    expect([home.chooseLocation?.city, shown(home)]).toEqual([city, FIRST_BATCH]);
  });

  // Without its configuration this edition knows no city, so not even the layout is requested.
  // Coming back from another screen is enough to ask again.
  test('of an edition of one company waits for its city, and asks for that again by itself', async () => {
    jest.spyOn(device, 'name').mockReturnValue('Dalvy');
    server.drop(Path.COMPANY_CONFIG);
    const home = await openHome();
    expect([home.hasNoCity, server.requestsTo(Path.LOAD_LAYOUT)]).toEqual([true, []]);

    push('aboutUs');
    server.answer(Path.COMPANY_CONFIG, { citys: '[{"cityCode":"156510100","city":"成都"}]' });
    await settle(pop);
    await jest.advanceTimersByTimeAsync(400);
    await settle();
    expect([home.hasNoCity, home.chooseLocation?.city, shown(home)]).toEqual([false, '成都', FIRST_BATCH]);
  });

  // The houses load although the requests around them fail. The recorded requests are emptied
  // before the pull, so the list shows what the pull alone has sent: the cover had succeeded, and
  // failed commitments count as loaded.
  test('goes on past failed requests, and a pull repeats those only', async () => {
    const failing = [Path.LOAD_COMPANY_BY_CITY_CODE, Path.HOUSE_TOP_LIST, Path.LOAD_LAYOUT, Path.APP_CONFIG];
    for (const path of [...failing, Path.COMPANY_CONFIG, Path.CUSTOMER_SECURITY_SCRVICE]) server.refuse(path);
    const home = await openHome();
    expect([shown(home), home.showHeaderSearch, home.content.carousel]).toEqual([FIRST_BATCH, false, undefined]);

    serveCity();
    server.answer(Path.HOUSE_TOP_LIST, [{ guid: 'top' }]);
    server.requests.length = 0;
    await settle(home.pull);
    expect(shown(home)).toBe(`top ${FIRST_BATCH}`);
    expect([home.content.carousel?.length, nimStore.appConfig?.length]).toEqual([1, 1]);
    // The company was unknown at the start; the first page asked for by the pull already carries
    // it.
    expect(server.requestsTo(Path.REALHOUSE_GET_V2)[0]?.body).toHaveProperty('companyGuid', expect.any(String));
    for (const path of [Path.COMPANY_CONFIG, Path.CUSTOMER_SECURITY_SCRVICE, Path.VIDEO_COVER_IMAGE]) {
      expect(server.requestsTo(path)).toEqual([]);
    }
  });

  // Nobody pulls here: the return from the other screen alone repeats the layout and the company
  // settings.
  test('started without a network, has its search and its banners as soon as they can come', async () => {
    for (const path of [Path.LOAD_COMPANY_BY_CITY_CODE, Path.LOAD_LAYOUT]) server.drop(path);
    const home = await openHome();
    push('aboutUs');
    serveCity();
    await settle(pop);
    expect([home.content.carousel?.length, nimStore.cityCompany.guid]).toEqual([1, 'settings']);
  });

  // The feed loads behind the question. Agreeing with the box unticked brings a toast, and
  // agreeing twice with it ticked starts the app once. The last line opens a second home tab to
  // show that the consent is remembered.
  test('on Android asks for consent over the feed, and starts the app once', async () => {
    jest.mocked(isAndroid).mockReturnValue(true);
    const started = jest.fn();
    const stop = on('initAppStatus', started);
    const home = await openHome();
    expect([home.consent.isAsking, shown(home)]).toEqual([true, FIRST_BATCH]);

    home.consent.agree();
    expect(openDialogs.toasts.at(-1)?.text).toBe('请确认已阅读并同意相关协议!');
    home.consent.toggleBox();
    home.consent.agree();
    await settle(home.consent.agree);
    stop();
    expect(started).toHaveBeenCalledTimes(1);
    expect(shown(home)).toBe(FIRST_BATCH);
    expect(await getItem(Constants.CHOOSELOCATION)).toEqual(LESHAN);
    expect((await openHome()).consent.isAsking).toBe(false);
  });
});

describe('the recommendations', () => {
  // The top house s2 is taken out of the seven, which leaves six. The article therefore goes to
  // the end, making seven again, and the estate still finds place 5, before s7.
  test('begin with agent and top houses, and go on without a source that has run out', async () => {
    await logIn();
    server.answer(Path.HOUSE_TOP_LIST, [{ guid: 's2' }]);
    const home = await openHome();
    expect(shown(home)).toBe('agent s2 s1 s3 s4 s5 s6 e1 s7 a1 r1');

    // 25 sale houses make batches of 7, 7, 7 and 4, so three further loads reach the end and the
    // other two find nothing. The second request for articles comes back empty, after which they
    // are not asked for again.
    for (let end = 0; end < 5; end++) await home.feed.loadMore();
    expect(shown(home)).toMatch(/ r1 s8 s9 s10 s11 s12 e2 s13 s14 r2 .* s22 s23 s24 s25 e4 r4$/);
    expect(home.feed.noMore).toBe(true);
    expect(server.requestsTo(Path.ARTICLE_LIST)).toHaveLength(2);
  });

  // Two houses are too few for fixed places, so article, estate and rent house follow them in
  // turn. The top house that the server offers does not appear.
  test('of a city with few houses are one batch without top houses', async () => {
    stock.s = 2;
    server.answer(Path.HOUSE_TOP_LIST, [{ guid: 'top' }]);
    const home = await openHome();
    expect([shown(home), home.feed.noMore]).toEqual(['s1 s2 a1 e1 r1', true]);
  });
});

// The agent's answer is held to show that the rows stay put while it is awaited. Afterwards the
// agent is set before the two batches already read, and page 3 comes next, not page 1.
test('after a login she reads on where she was, now with her agent', async () => {
  const home = await openHome();
  await home.feed.loadMore();
  const before = shown(home);
  await logIn();
  const held = server.hold(Path.GET_AGENT_INFO);
  await settle(() => emit('refrenshHomeList', ''));
  expect(shown(home)).toBe(before);
  await held[0]?.answer({ guid: 'agent' });
  expect(shown(home)).toBe(`agent ${before}`);
  await home.feed.loadMore();
  expect(server.requestsTo(Path.REALHOUSE_GET_V2).at(-2)?.body).toMatchObject({ page: 3 });
});

// The failed refresh after five minutes keeps the rows and the count of 12. Becoming active again
// straight afterwards does not change the top house either; the pull does.
test('after a while away on a dead line all stays as it was, and follows once the line is back', async () => {
  server.answer(Path.HOUSE_TOP_LIST, [{ guid: 'top' }]);
  const home = await openHome();
  const lost = [Path.HOUSE_TOP_LIST, Path.COMPANY_HOUSE_VIEW_COUNT, Path.REALHOUSE_GET_V2];
  for (const path of lost) server.drop(path);
  await pass(5 * 60_000);
  await settle(() => emit('APP_ACTIVE', {}));
  expect([shown(home), home.content.browseNumber]).toEqual([`top ${FIRST_BATCH}`, 12]);

  serveCity();
  server.answer(Path.HOUSE_TOP_LIST, [{ guid: 'newTop' }]);
  await settle(() => emit('APP_ACTIVE', {}));
  expect(shown(home)).toBe(`top ${FIRST_BATCH}`);
  await settle(home.pull);
  expect(shown(home)).toBe(`newTop ${FIRST_BATCH}`);

  // A failed count keeps the old number within a city, but a change of city clears it first, so
  // here nothing is left.
  server.drop(Path.COMPANY_HOUSE_VIEW_COUNT);
  await settle(() => emit('chooseLocationCall', CHENGDU));
  expect(home.content.browseNumber).toBeUndefined();
});

describe('the other feeds', () => {
  // r3 moves to the front and is missing from its usual place between r2 and r4. The sale house s1
  // is in the same answer but stays out of the rent feed.
  test('show a top house once, and only under its own trade', async () => {
    const home = await openHome();
    server.answer(Path.HOUSE_TOP_LIST, [
      { guid: 'r3', tradeType: 1 },
      { guid: 's1', tradeType: 2 },
    ]);
    await home.feed.handleTabNav(RENT_TAB);
    await home.feed.loadMore();
    expect([shown(home), home.feed.noMore]).toEqual(['r3 r1 r2 r4 r5 r6 r7 r8 r9 r10 r11 r12', true]);
  });

  // The top houses are asked for before the records. Four taps thus wait for top houses, but just
  // two house requests follow, one for each tap that was still the latest when its answer came.
  test('show the tab tapped last, whatever was still loading', async () => {
    const home = await openHome();
    const tops = server.hold(Path.HOUSE_TOP_LIST);
    const houses = server.hold(Path.REALHOUSE_GET_V2);
    for (const tab of [RENT_TAB, SALE_TAB, RENT_TAB]) await settle(() => home.feed.handleTabNav(tab));
    // Reversing a copy keeps the held list in its order, so that at(-1) below is the newest
    // request.
    for (const { answer } of [...tops].reverse()) await answer([]);
    await settle(() => home.feed.handleTabNav(SALE_TAB));
    await tops.at(-1)?.answer([]);
    await houses[1]?.answer({ records: [{ guid: 's1' }] });
    // The rent answer arrives last, after the tab has moved to sale, and must not replace s1.
    await houses[0]?.answer({ records: [{ guid: 'r1' }] });
    expect([home.feed.tab, shown(home), houses.length]).toEqual([SALE_TAB, 's1', 2]);
  });

  // A refused page is not the end of the list: noMore stays false, and retry asks for page 2 again
  // and adds its rows to those of page 1.
  test("ask for new homes in the agent's company, and for a failed page again", async () => {
    await logIn();
    const home = await openHome();
    await home.feed.handleTabNav(NEW_HOME_TAB);
    server.refuse(Path.NEW_ESTATE_PAGE_LIST_V2);
    await home.feed.loadMore();
    expect(home.feed.noMore).toBe(false);

    serveCity();
    await settle(home.feed.retry);
    expect(shown(home)).toBe('agent e1 e2 e3 e4 e5 e6 e7 e8 e9 e10 e11 e12');
    expect(server.requests.at(-1)?.body).toMatchObject({ page: 2, companyGuid: 'her company', agentGuid: 'agent' });
  });
});

describe('a chosen city', () => {
  // Three answers for the first city are held back until the second city has loaded. The one reply
  // has fields for both houses and commitments, and would show up as a row named late or as an
  // empty list of commitments if it were accepted.
  test('drops the answers for the one before', async () => {
    const late = [Path.CUSTOMER_SECURITY_SCRVICE, Path.APP_CONFIG, Path.REALHOUSE_GET_V2].map(server.hold);
    const home = await openHome();
    serveCity();
    await settle(() => emit('chooseLocationCall', CHENGDU));
    for (const request of late.flat()) await request.answer({ records: [{ guid: 'late' }], securityService: [] });

    expect(shown(home)).toBe(FIRST_BATCH);
    expect(nimStore.appConfig).toHaveLength(1);
    expect(nimStore.serviceCommitmentConfig.data[0]?.header).toBe(CHENGDU.city_code);
    expect(server.requestsTo(Path.REALHOUSE_GET_V2).at(-1)?.body).toMatchObject({
      cityCode: CHENGDU.city_code,
      companyGuid: `company of ${CHENGDU.city_code}`,
    });
  });

  // The feed keeps its position too: two pages were read before the event, and the next request is
  // for page 3.
  test('that is already shown reloads nothing, and goes on with the next page', async () => {
    const home = await openHome();
    await home.feed.loadMore();
    server.requests.length = 0;
    await settle(() => emit('chooseLocationCall', LESHAN));
    expect(server.requests).toEqual([]);
    await home.feed.loadMore();
    expect(server.requestsTo(Path.REALHOUSE_GET_V2)[0]?.body).toMatchObject({ page: 3 });
  });
});

// The two parts of the wish act separately: the list reloads unless isRefrenshHomeList is false,
// and the warning depends on whether the city differs from the one shown. The third case warns
// without reloading.
test.each([
  [undefined, true, undefined],
  [{ cityCode: LESHAN.city_code, isRefrenshHomeList: false }, false, undefined],
  [{ cityCode: CHENGDU.city_code, isRefrenshHomeList: false }, false, '置顶房源归属成都，如需查看请切换城市'],
  [{ cityCode: CHENGDU.city_code }, true, '置顶房源归属成都，如需查看请切换城市'],
])('asked to load again with %j: refreshes %s, warns %s', async (wish, refreshes, warning) => {
  server.answer(Path.BY_CITY_CODE_FOR_NAME, { name: '成都' });
  await openHome();
  server.requests.length = 0;
  await settle(() => emit('refrenshHomeList', wish));
  // The alert is picked up before it is closed, since its message is compared afterwards; in the
  // cases without a warning it is undefined.
  const [alert] = openDialogs.alerts;
  closeAlert(alert?.key);
  expect([server.requestsTo(Path.REALHOUSE_GET_V2).length > 0, alert?.message]).toEqual([refreshes, warning]);
});

// A customer who is past the time for it or already bound to a code is not asked. For the first
// one the offer is closed and the tab pulled, which must not bring it back.
test.each([
  [{}, true],
  [{ registryTimeout: true }, false],
  [{ bindPromoCode: true }, false],
])('a customer with %j is asked for a promotion code: %s, and never again', async (standing, isAsked) => {
  await logIn();
  server.answer(Path.AGENT_PROMO_CODE, standing);
  const { offers, pull } = await openHome();
  expect(offers.isShowPromotionCode).toBe(isAsked);
  offers.closePromotionCode();
  await settle(pull);
  expect(offers.isShowPromotionCode).toBe(false);
});
