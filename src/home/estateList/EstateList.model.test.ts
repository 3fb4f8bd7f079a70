/*
 * Drives the estate list's model against a scripted server, without rendering the screen. Each
 * test opens a fresh model, acts through its filter or paging, and then checks the last request
 * body, the rows or the open toasts. The server and the starting city are set up before each test,
 * and a test may replace an answer before or after opening the page.
 */
import { pop } from '#/core/navigation';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { setItem } from '#/core/storedItems';
import { openDialogs } from '#/platform/dialogs';
import type { FilterItem } from '#/ui/filter/filterItem';
import { offer } from '#/ui/filter/offer.fixture';
import { openScreens } from '#test/screens';
import { settle } from '#test/scriptedServer';
import { bodiesTo, choose, LESHAN, moveToChengdu, pageOf, type Server, startInLeshan } from '../lists/lists.fixture';
import { EstateListModel, RANKING_HEADER } from './EstateList.model';

let server: Server;

/**
 * Reads the server when called, so it sees the one made for the current test.
 */
const lastQuery = () => bodiesTo(server, Path.ESTATE_LIST_PAGE_V3).at(-1);
const serveEstates = () => server.answer(Path.ESTATE_LIST_PAGE_V3, (request) => pageOf(25, request));

// The server must exist before its answers can be set. The V2 path supplies the recommended
// estates and the V3 path the pages of the list.
beforeEach(async () => {
  server = await startInLeshan();
  server.answer(Path.ESTATE_PARAMETER_GET, offer);
  server.answer(Path.ESTATE_LIST_PAGE_V2, [{ guid: 'recommended' }]);
  serveEstates();
});

/**
 * Waits until the requests started by the constructor have settled, so tests begin with the first
 * page handled.
 */
async function open() {
  const page = new EstateListModel(openScreens().visit('estateList'), {});
  await settle();
  return page;
}

// An age with the value 0 does not count as narrowing, so the recommended estate still leads. Any
// of the other choices removes it from both the request and the rows.
test.each<[Record<string, FilterItem['value']>, string[]]>([
  [{}, ['recommended']],
  [{ houseEstateAge: { value: 0 } }, ['recommended']],
  [{ houseEstateAge: { value: 1 } }, []],
  [{ region: { value: 'shawan' } }, []],
  [{ sort: { code: 1 } }, []],
  [{ houseEstatePrice: { value: '11000-99999' } }, []],
])('after the choice %j the list is led by %j', async (choices, leading) => {
  // Cutting the last ten rows removes the page's own estates and leaves the header with whatever
  // leads the list.
  const { filter, paging } = await open();
  await choose(filter, choices);
  expect(lastQuery()).toMatchObject({ estateGuids: leading });
  expect(paging.rows.slice(0, -10)).toEqual([RANKING_HEADER, ...leading.map((guid) => ({ guid }))]);
});

// The search sends '海棠' without its spaces. The later '海' is typed but not submitted, so sorting
// still sends the former name; emptying the field takes effect without a submit.
test('a filter keeps the name last searched for, and deleting the text takes it back', async () => {
  const { filter } = await open();
  filter.type(' 海棠 ');
  await settle(filter.submit);
  filter.type('海');
  await choose(filter, { sort: { code: 1 } });
  expect(lastQuery()).toMatchObject({ estateName: '海棠', sort: 1 });

  await settle(() => filter.type(''));
  expect(lastQuery()).toMatchObject({ estateName: '', sort: 1 });
});

// The failed load must not use up its page number, so the next try asks for page 2 again. The move
// to another city in between must not reach the open list.
test('a failed page is asked for again, in the city and company with which the list opened', async () => {
  const { paging } = await open();
  server.drop(Path.ESTATE_LIST_PAGE_V3);
  await settle(paging.loadMore);
  expect(openDialogs.toasts).toHaveLength(0);

  serveEstates();
  await moveToChengdu();
  await settle(paging.loadMore);
  expect(lastQuery()).toMatchObject({ page: 2, cityCode: LESHAN, companyGuid: 'leshan' });
});

// The held answer keeps the first load pending while refresh starts a second, whose toast has to
// replace the first one.
test('overlapping loads show one toast, which goes with the screen', async () => {
  server.hold(Path.ESTATE_LIST_PAGE_V3);
  const { paging } = await open();
  await settle(paging.refresh);
  expect(openDialogs.toasts).toHaveLength(1);
  pop();
  expect(openDialogs.toasts).toHaveLength(0);
});

// The city is stored before the page opens, since the model creates its KeptCity in the
// constructor.
test.each(['乐山', '乐山市'])('the ranking of %s says "市" once', async (city) => {
  await setItem(Constants.CHOOSELOCATION, { city_code: LESHAN, city });
  expect((await open()).rankingTitle).toBe('乐山市人气小区榜单');
});
