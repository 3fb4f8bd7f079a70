/*
 * Drives the house and project lists of the earnest-money pages through their models, against a
 * scripted server and a stack of test screens. A test acts as the customer would and then reads
 * either the request bodies the server received or the screen that is in front. Since the lists
 * load on their own when a page opens, the tests let pending work settle before they act on a
 * loaded list.
 */
import type { RouteParams } from '#/core/routes';
import { HttpConfig } from '#/core/settings/HttpConfig';
import type { FilterItem } from '#/ui/filter/filterItem';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { ActivityOrderModel } from './ActivityOrder.model';
import { CostEffectiveModel } from './CostEffective.model';
import { HOUSES, PROJECTS } from './offers';

jest.spyOn(console, 'log').mockImplementation();

const SORTED: FilterItem = {
  key: 'sort',
  name: '排序',
  title: '排序',
  type: 'sort',
  value: { name: '价格', code: 2 },
  data: [],
};
/**
 * Five rows, as many as OFFERS_PER_PAGE, so the list counts as having a further page and loadMore
 * asks for page 2.
 */
const FULL_PAGE = [{}, {}, {}, {}, {}];

test('only a tap on the picture takes a coupon; the filters stay, and its chip takes it back', async () => {
  const server = scriptServer();
  server.answer(HttpConfig.SECOND_LIST, FULL_PAGE);
  const page = new CostEffectiveModel(openScreens().visit('costEffective'), {});
  const coupon = { productGuid: 'coupon' };
  await settle();
  page.filter.onSearch([SORTED], '');
  await settle();
  page.offer(coupon);
  // Offering a coupon, or nothing, sends no request by itself: page 2 below still goes out with an
  // empty productGuid.
  page.offer();
  await page.paging.loadMore();
  page.offer(coupon);
  await page.takeOffered();
  await page.toggleChip(coupon);

  const asked = server.requestsTo(HttpConfig.SECOND_LIST).map(({ body }) => body as Record<string, unknown>);
  // One row per request: opening, filter, page 2, coupon taken, chip tapped. Taking the coupon and
  // giving it back both return to page 1 and keep sort 2.
  expect(asked.map(({ page, productGuid, sort }) => [page, productGuid, sort])).toEqual([
    [1, '', undefined],
    [1, '', 2],
    [2, '', 2],
    [1, 'coupon', 2],
    [1, '', 2],
  ]);
});

test('a home of the weekly deals opens with what is on offer', () => {
  const screens = openScreens();
  for (const kind of [HOUSES, PROJECTS]) {
    kind.open({ guid: 'home' }, true);
    expect(screens.front().params).toMatchObject({ showActivityHouse: true });
  }
});

test("a guest's tap goes on after the login", () => {
  scriptServer();
  const screens = openScreens();
  const page = new ActivityOrderModel(screens.visit('activityOrder'));
  page.order({ guid: 'home' });
  expect(screens.front().key).toBe('otherMobileLogin');
  // The login page receives the interrupted tap as `resume`, and calling it here plays the part of
  // a finished login.
  (screens.front().params as RouteParams['otherMobileLogin']).resume?.();
  expect(screens.front()).toMatchObject({ key: 'houseDetail', params: { guid: 'home', showActivityHouse: true } });
});

test('the other tab opens while a page is under way, and starts without the filters', async () => {
  const server = scriptServer();
  server.answer(HttpConfig.LOAD_CONFIG);
  server.answer(HttpConfig.LOAD_SIGN);
  server.answer(HttpConfig.NEW_HOUSE_LIST, []);
  // Holds back the first page of houses, so the tab is switched while that request is still open.
  const houses = server.hold(HttpConfig.SECOND_LIST);
  const page = new ActivityOrderModel(openScreens().visit('activityOrder'));
  page.filter.items = [SORTED];
  await settle(() => page.switchTo(PROJECTS));
  expect(page.kind.isNewHouse).toBe(true);

  // The late answer brings five houses, which must not land among the projects, whose own answer
  // was empty.
  await houses[0]?.answer(FULL_PAGE);
  expect(page.paging.rows).toEqual([]);
  expect(server.requestsTo(HttpConfig.NEW_HOUSE_LIST)[0]?.body).not.toHaveProperty('sort');
});
