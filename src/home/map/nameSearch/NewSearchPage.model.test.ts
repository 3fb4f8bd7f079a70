/*
 * Checks the name search of the map against a scripted server: which requests the typing sends,
 * which answers may show, and what a pick or a deletion leaves in the stored history. The tests
 * hold requests back and answer them by index, and so decide the order in which the answers
 * arrive.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { getItem, setItem } from '#/core/storedItems';
import { openDialogs } from '#/platform/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { NewSearchPageModel } from './NewSearchPage.model';

const garden = { guid: 'garden', name: '花园', lat: 29.59, lng: 103.74 };
const tower = { guid: 'tower', name: '高楼' };

/**
 * The map is visited first, so it lies beneath the search page, hears the pick and comes to the
 * front when the page closes. Without a type the page falls back to the first kind.
 */
async function open(type?: number | string) {
  const server = scriptServer();
  const screens = openScreens();
  const picked = jest.fn();
  screens.visit('mapHouse').listen('refreshMapEmit', picked);
  const page = new NewSearchPageModel(screens.visit('newSearchPage'), { type });
  await settle();
  const estates = server.hold(HttpConfig.ESTATE_LIST_GET);
  return { screens, page, picked, estates, projects: server.hold(HttpConfig.NEW_ESTATE_PAGE_LIST_V2) };
}

// The second request is answered before the first, whose late answer must neither replace the rows
// nor raise a toast.
test('each letter asks, and only the answer to the last text shows', async () => {
  const { page, estates } = await open();
  for (const text of ['花', ' 花园 ']) await settle(() => page.type(text));
  expect(estates[1]?.query).toMatchObject({ estateName: '花园', tradeType: '1', itemsPerPage: '15' });
  await estates[1]?.answer({ records: [garden] });
  await estates[0]?.answer({ records: [tower] });
  expect(page.results.rows).toEqual([garden]);
  expect(openDialogs.toasts).toHaveLength(0);

  // Here the field is emptied while the request is under way, and the late answer must not fill
  // the list again.
  await settle(() => page.type('高'));
  page.type('');
  await estates[2]?.answer({ records: [tower] });
  expect(page.results.rows).toEqual([]);
});

// The type arrives as the text '3' and still selects projects, whose pages hold 10 rows. Page 2
// has been asked for when the text changes.
test('another text starts with the first page', async () => {
  const { page, projects } = await open('3');
  await settle(() => page.type('城'));
  await projects[0]?.answer(Array.from({ length: 10 }, () => tower));
  await settle(page.results.loadMore);
  await settle(() => page.type('城东'));
  expect(projects.map(({ body }) => body)).toMatchObject([{ page: 1 }, { page: 2 }, { page: 1, name: '城东' }]);
});

test.each([
  [1, 'RENT_HOUSE_HISTORY'],
  [2, 'SELL_HOUSE_HISTORY'],
  [3, 'NEW_HOUSE_HISTORY'],
])('a pick on tab %i goes to the map once, and to the front of %s', async (type, key) => {
  // Stored before the page opens, because the model reads its history on construction. Picking the
  // garden moves it to the front instead of adding it twice; the second pick finds the page
  // closed.
  await setItem(key, [tower, garden]);
  const { screens, page, picked } = await open(type);
  page.pick(garden);
  await settle(() => page.pick(tower));
  expect(picked.mock.calls).toEqual([[garden]]);
  expect(await getItem(key)).toEqual([garden, tower]);
  expect(screens.front().key).toBe('mapHouse');
});

test('a deleted history does not come back', async () => {
  await setItem('RENT_HOUSE_HISTORY', [tower]);
  const { page } = await open();
  await settle(page.clearHistory);
  expect(await getItem('RENT_HOUSE_HISTORY')).toEqual([]);
});
