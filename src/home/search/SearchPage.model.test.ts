/*
 * Drives the search page's model against a scripted server, with `beforeEach` starting anew in
 * Leshan and with fresh screens. `open` visits the page under a trade and a house type and lets
 * its first loads settle. The tests then type, wait, submit and choose as the page would, and look
 * at three outcomes: the requests the server got, the screen in front, and the history in the
 * store. Where the order of answers matters the server holds the requests, and the test answers
 * them by hand.
 */
import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { getItem, setItem } from '#/core/storedItems';
import { openDialogs } from '#/platform/dialogs';
import { keyValueStore } from '#/platform/keyValueStore';
import { openScreens } from '#test/screens';
import { settle, wait } from '#test/scriptedServer';
import { bodiesTo, CHENGDU, LESHAN, moveToChengdu, type Server, startInLeshan } from '../lists/lists.fixture';
import { SearchPageModel } from './SearchPage.model';

const HAITANG = { name: '海棠名苑', guid: 'haitang' };

let server: Server;
let screens: ReturnType<typeof openScreens>;

beforeEach(async () => {
  server = await startInLeshan();
  // Sends the request body back as a hot estate, so a test can read from the suggestions which
  // city they were asked for.
  server.answer('/searchPageEstate', ({ body }) => ({ hotEstate: [body] }));
  screens = openScreens();
});

async function open(tradeType?: number, houseType?: number) {
  const page = new SearchPageModel(screens.visit('searchPage'), { tradeType, houseType });
  await settle();
  return page;
}

/**
 * Read from the store and not from the model, so the tests see what would outlive the page.
 */
const stored = () => getItem(Constants.SEARCH_HISTORY);

describe('the search', () => {
  test('waits for a pause in the typing, and shows only the answer for the text in the input', async () => {
    const searches = server.hold(Path.ESTATE_LIST_GET);
    const page = await open();
    // '海' gets 499 ms, one short of the pause of 500, and is never asked for. '海棠 ' gets its 499
    // here and the last one from the single `wait(1)` below, so it is the first search to go out,
    // without its trailing blank.
    for (const text of ['海', '海棠 ']) {
      page.type(text);
      await wait(499);
    }
    await wait(1);
    page.type('A&B');
    await wait(500);
    // Answered in reverse order: the late answer for '海棠' must not replace the rows of the newer
    // text.
    await searches[1]?.answer({ records: [{ name: 'A&B' }] });
    await searches[0]?.answer({ records: [HAITANG] });

    expect(searches.map(({ query }) => query.estateName)).toEqual(['海棠', 'A&B']);
    expect(page.results.rows).toEqual([{ name: 'A&B' }]);
  });

  test('a pull and the loss of focus ask once; a later one keeps the rows under the finger', async () => {
    const searches = server.hold(Path.ESTATE_LIST_GET);
    const page = await open();
    page.type('海棠');
    // The first submit asks at once and ends the typing pause; the second finds that load still
    // running and asks nothing. The full pause further down shows that no timer was left to ask
    // again.
    await settle(page.submit);
    await settle(page.submit);
    await searches[0]?.answer({ records: [HAITANG] });
    await wait(500);
    expect(searches).toHaveLength(1);

    // This request stays unanswered, so the rows seen next are those of the earlier answer, kept
    // during the refresh.
    await settle(page.submit);
    expect(page.results.rows).toEqual([HAITANG]);
  });

  test('the search key opens the list for the typed text, and nothing without one', async () => {
    const page = await open();
    page.searchTyped();
    expect(screens.front().key).toBe('searchPage');
    page.type('海棠');
    await settle(page.searchTyped);
    expect(screens.front()).toEqual({ key: 'sellHouseList', params: { searchKey: '海棠' } });
    expect(await stored()).toEqual({ 2: [{ name: '海棠' }] });
  });

  test('goes on under another trade', async () => {
    const page = await open();
    page.type('海棠');
    await wait(500);
    // Sale and rent both search estates, so the rows found remain valid and the switch sends no
    // second request. The fallback to `page.search` is there for the type; the homes have two
    // searches.
    page.switchTo(page.searches[1] ?? page.search);
    page.listTyped();
    expect(screens.front()).toEqual({ key: 'rentHouseList', params: { searchKey: '海棠' } });
    expect(server.requestsTo(Path.ESTATE_LIST_GET)).toHaveLength(1);
  });

  test('another city clears the text and brings its own suggestions', async () => {
    const page = await open();
    page.type('海棠');
    // The move comes inside the typing pause, so the pending search has to be dropped along with
    // the text.
    await moveToChengdu();
    await wait(500);
    expect(page).toMatchObject({ searchText: '', suggestions: { value: { hotEstate: [{ cityCode: CHENGDU }] } } });
    expect(server.requestsTo(Path.ESTATE_LIST_GET)).toEqual([]);
  });
});

describe('a choice', () => {
  // The estate below has a `rentCount` of 2 and no `saleCount`, which gives '2套在租' under rent and
  // 0 under sale.
  test.each([
    [1, 'rentHouseList', '2套在租'],
    [2, 'sellHouseList', '0套在售'],
  ])('of trade %i opens %s, and is logged and remembered', async (tradeType, key, count) => {
    const page = await open(tradeType);
    // `rentCount` goes in with the choice but must not reach the store: an entry keeps name and
    // guid alone.
    await settle(() => page.choose({ ...HAITANG, rentCount: 2 }));
    expect(page.search.figure({ rentCount: 2 })).toBe(count);
    expect(screens.front()).toEqual({ key, params: { searchKey: '海棠名苑' } });
    expect(await stored()).toEqual({ [tradeType]: [HAITANG] });
    expect(bodiesTo(server, Path.CUSTOMER_VISIT)).toMatchObject([
      { actionType: 6, estateGuid: 'haitang', cityCode: LESHAN },
    ]);
  });

  test('from the new homes is a project, and a typed name lists its projects', async () => {
    const projects = server.hold(Path.NEW_ESTATE_PAGE_LIST_V2);
    const page = await open(3);
    page.type('云著 ');
    await wait(500);
    await projects[0]?.answer([{ guid: 'p', name: '云著' }]);
    expect(projects[0]?.body).toMatchObject({ name: '云著', cityCode: LESHAN });
    page.listTyped();
    expect(screens.front()).toEqual({ key: 'newEstateList', params: { searchKey: '云著' } });
    // A picked project opens its own page, whereas the typed name above led to a list.
    await settle(() => page.pick(page.results.rows[0] ?? {}));
    expect(screens.front()).toMatchObject({ key: 'newEstateDetail', params: { estateGuid: 'p', cityCode: LESHAN } });
  });

  // With a house type that matches shops or offices, the tabs for homes are not offered at all,
  // and trade 1 decides which of the two comes first.
  test('from the shops and offices stays among those', async () => {
    const page = await open(1, 15);
    expect([page.searches.map(({ tab }) => tab), page.search.tab]).toEqual([['租写字楼', '买写字楼'], '租写字楼']);
    await settle(() => page.choose(HAITANG));
    const params = { title: '写字楼租赁', tradeType: 1, houseType: 15, searchKey: '海棠名苑' };
    expect(screens.front()).toEqual({ key: 'houseListByType', params });
  });

  test.each([
    ['activityHouse', 'activityHouse'],
    ['noSuchScreen', 'searchPage'],
  ])('that names the screen %s leads to %s and is not remembered', async (named, front) => {
    const page = await open();
    // A suggestion with a `page` goes by that name and skips the history, so the store stays empty
    // even where the screen is unknown and the search page remains in front.
    await settle(() => page.choose({ name: '活动', page: named }));
    expect(screens.front().key).toBe(front);
    expect(await stored()).toBeNull();
  });

  test('of the promoted homes is offered where the company promotes some', async () => {
    const page = await open();
    // A function, so that the list is read again after the company's settings change. The scripted
    // suggestions hold no discoveries, which leaves the shortcuts alone.
    const offered = () => page.discoveries.map(({ name }) => name);
    expect(offered()).toEqual(['直播选房']);
    nimStore.update({ companyConfig: { goodRoomSwitch: true } });
    expect(offered()).toEqual(['购房赚津贴', '直播选房']);
  });

  test('of the lives is refused where the company has none', async () => {
    const page = await open();
    page.choose(page.discoveries[0] ?? {});
    expect(screens.front().key).toBe('searchPage');
    expect(openDialogs.toasts.at(-1)).toMatchObject({ text: '当前城市暂未启用该功能!' });
  });
});

describe('the history', () => {
  test('holds each name once, newest first, and is cleared for one trade alone', async () => {
    // The null must be dropped on reading. The typed '海棠' is recorded by the search key and again
    // by the submit, yet stands once; choosing HAITANG then moves it from the end to the front.
    await setItem(Constants.SEARCH_HISTORY, { 1: [{ name: '肖坝' }], 2: [null, { name: '通江' }, HAITANG] });
    const page = await open();
    page.type('海棠 ');
    page.searchTyped();
    page.submit();
    await settle(() => page.choose(HAITANG));
    expect(page.historyList).toEqual([HAITANG, { name: '海棠' }, { name: '通江' }]);

    await settle(page.clearHistory);
    expect(await stored()).toEqual({ 1: [{ name: '肖坝' }], 2: [] });
  });

  test('is not overwritten while it cannot be read', async () => {
    await setItem(Constants.SEARCH_HISTORY, { 1: [{ name: '肖坝' }] });
    // While reading fails, the choice of '通江' is not written at all. After the restore the next
    // choice reads the record first, so the rent list survives and '通江' is missing from the
    // result.
    const reading = jest.spyOn(keyValueStore, 'getItem').mockRejectedValue(new Error('locked'));
    const page = await open();
    await settle(() => page.choose({ name: '通江' }));
    reading.mockRestore();
    await settle(() => page.choose(HAITANG));
    expect(await stored()).toEqual({ 1: [{ name: '肖坝' }], 2: [HAITANG] });
  });
});
