/*
 * Runs the models of the new-home tab, the project list and the holiday list against a scripted
 * server on a fake clock. Most checks read the requests that were sent rather than the rows,
 * because presets, city and agent show up there. Comparing a whole array of requests also fixes
 * their number, so one request too many fails a test, while fields that a case doesn't name are
 * left open.
 */
import { emit } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import type { RouteParams } from '#/core/routes';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { settle, wait } from '#test/scriptedServer';
import { logIn, rows, type Scene, search, startAsGuest } from '../newhome.fixture';
import { NewEstateHomeModel } from './NewEstateHome.model';
import { NewEstateListModel } from './NewEstateList.model';
import { TravelEstateModel } from './TravelEstate.model';

const PAGES = Path.NEW_ESTATE_PAGE_LIST_V2;

/**
 * The empty object only gives the variables their types; beforeEach fills them anew for each test.
 */
let { server, screens, sent } = {} as Scene;
beforeEach(async () => {
  ({ server, screens, sent } = await startAsGuest());
  // Ten rows make a full first page, which is what sets off the second load in the project list.
  server.answer(PAGES, rows(10));
});

describe('the new-home tab', () => {
  async function open() {
    const page = new NewEstateHomeModel(screens.visit('newEstateHome'), {});
    await settle();
    return page;
  }

  test('the agent is looked up first and leads the list, up to a change of city', async () => {
    logIn();
    server.answer(Path.GET_AGENT_INFO, { guid: 'agent', companyGuid: 'hers' });
    const { paging, filter } = await open();
    expect(sent(PAGES)).toMatchObject([{ companyGuid: 'hers', sellState: [1, 2] }]);

    // With this answer gone, the agent row after the search has to come from the first lookup.
    server.drop(Path.GET_AGENT_INFO);
    await search(filter, { room: { value: [2] } });
    expect(paging.rows[0]).toEqual({ type: 'agent' });

    // No new rows can arrive now, so the empty list shows that the change of city cleared the old
    // ones. The chosen room still has to be in the next request.
    server.drop(PAGES);
    await settle(() => emit('chooseLocationCall', { city_code: 'chengdu', city: '成都' }));
    expect(paging.rows).toEqual([]);
    expect(sent(PAGES).at(-1)).toMatchObject({ cityCode: 'chengdu', room: [2] });
  });

  // Each block starts with its first tab marked. Choosing 低价 turns true, false into false, true,
  // and the block with 旅居 alone keeps its true.
  test('a tab of one layout block leaves the other block its mark', async () => {
    const block = (...names: string[]) => ({ category: names.map((name, place) => ({ name, selected: place === 0 })) });
    server.answer(Path.LOAD_LAYOUT, [block('热门', '低价'), block('旅居')]);
    const page = await open();
    page.chooseTab({ data: '低价' });
    const marks = page.layout.value?.map(({ category }) => category?.map(({ selected }) => selected));
    expect(marks).toEqual([[false, true], [true]]);
  });

  // Both taps start before either has its answer, so a guard set only after the reply would open
  // two screens. The slice skips the two screens that lie below.
  test.each([
    [null, 'registerDev'],
    [{ statusCode: 5 }, 'registerDev'],
    [{ statusCode: 2 }, 'messagePage'],
    [{ statusCode: 3 }, 'sellEstateList'],
  ])('two taps of a developer with the account %j open %s once', async (account, screen) => {
    logIn();
    server.answer(Path.VERIFY_DEV, account);
    const page = await open();
    await Promise.all([page.enterPortal(), page.enterPortal()]);
    expect(screens.keys().slice(2)).toEqual([screen]);
  });
});

describe('the list of projects', () => {
  async function open(params: RouteParams['newEstateList'] = {}) {
    const page = new NewEstateListModel(screens.visit('newEstateList'), params);
    await settle();
    return page;
  }

  // The first case lets the preset's sort '4' replace the default 0. In the next two the preset is
  // incomplete, so the defaults stay: sellState 1 and 2, or sort 0. In the last, title and label
  // are equal and their choices merge.
  test.each<[RouteParams['newEstateList'], object]>([
    [
      { labelKey: 'sort', labelName: '最近开盘', labelValue: '4', firstTime: 3 },
      { sort: '4', firstTime: 3, maxPrice: 999_999_999 },
    ],
    [{ labelKey: 'sellState', labelName: '', labelValue: '1' }, { sellState: [1, 2] }],
    [
      { params: { tag: '江景房', activityEstate: true, labelKey: 'sort' } },
      { tag: '江景房', activityEstate: true, sort: 0 },
    ],
    [
      { params: { title: '在售', tag: '江景房' }, labelKey: 'sellState', labelName: '在售', labelValue: '1' },
      { tag: '江景房', sellState: '1' },
    ],
  ])('opened with %j it requests %j', async (params, query) => {
    await open(params);
    expect(sent(PAGES)).toMatchObject([query]);
  });

  // The agent belongs to leshan and the list to chengdu, so the agent's guid stays out and the
  // company comes from the lookup by city.
  test('opened for another city it names the company of that city, not that of her agent', async () => {
    nimStore.update({
      companyCityCode: 'leshan',
      recommendAgentInfo: { guid: 'agent', companyGuid: 'hers', cityCode: 'leshan' },
    });
    server.answer(Path.LOAD_COMPANY_BY_CITY_CODE, { guid: 'settings', headCompanyGuid: 'theirs' });
    await open({ cityCode: 'chengdu' });
    expect(sent(PAGES)).toMatchObject([{ cityCode: 'chengdu', companyGuid: 'theirs', agentGuid: '' }]);
  });

  // Opening and its reload give two requests for page 1, and the second wait adds none. The search
  // asks for page 1 again, then page 2 follows before a second has passed and cancels the reload,
  // which makes four.
  test('a full first page is loaded once more, unless the second has been asked for', async () => {
    const { filter, paging } = await open();
    await wait(1000);
    await wait(1000);
    await search(filter);
    await paging.loadMore();
    await wait(1000);
    expect(sent(PAGES)).toMatchObject([{ page: 1 }, { page: 1 }, { page: 1 }, { page: 2 }]);
  });

  test('a unit price takes the place of the total price', async () => {
    const { filter } = await open();
    await search(filter, { price: { value: ['0-50'] } });
    await search(filter, { price: { value: ['0-8000'], currentKey: 'avgPrice' } });
    expect(sent(PAGES).at(-1)).toMatchObject({ avgPrice: ['0-8000'] });
    expect(sent(PAGES).at(-1)).not.toHaveProperty('price');
  });

  // Ten rows look like a full page, so only the model's noMore keeps loadMore from asking again.
  test('the best sellers have one page', async () => {
    server.answer(Path.HOTSALE, rows(10));
    await (await open({ params: { type: 1 } })).paging.loadMore();
    expect([sent(Path.HOTSALE).length, sent(PAGES).length]).toEqual([1, 0]);
  });
});

// The requests are traced in order: opening lists all cities, the first tap emei, the search still
// emei, the second tap all, the third emei again.
test('among holiday homes a city card narrows the list until its second tap, also through a search', async () => {
  const page = new TravelEstateModel(screens.visit('travelEstate'), { params: { tag: '旅居' } });
  const tapCard = () => settle(() => page.chooseCity({ city: '峨眉山', cityCode: 'emei' }));
  await tapCard();
  await search(page.filter);
  expect(page.city?.city).toBe('峨眉山');
  await tapCard();
  await tapCard();
  expect(sent(Path.TRAVAL_ESTATE_LIST_V2)).toMatchObject([
    { cityCode: '', tag: ['旅居'], sort: 3 },
    ...['emei', 'emei', '', 'emei'].map((cityCode) => ({ cityCode })),
  ]);
  expect(page.city?.cityCode).toBe('emei');
});
