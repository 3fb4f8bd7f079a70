/*
 * Drives MoreVideoModel without drawing a screen. Each test gets a fresh scene whose API answers
 * with ten videos, opens the model, acts on it as a customer would, and then checks the queries
 * sent and the rows kept. Requests settle only while pass runs, so it has to stand between an
 * action and its check.
 */
import { emit } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import { RENT } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { findMe } from '#/services/position';
import { pass } from '#test/messagingScene';
import { guidsOf, type VideoScene, videoScene, videos } from '../video.fixture';
import { FOLLOWED, MoreVideoModel } from './MoreVideo.model';

// A bare mock returns undefined, so no position is found unless a test supplies one.
jest.mock('#/services/position', () => ({ findMe: jest.fn() }));

const { RECOMMEND_ESTATE_VIDEO: LIST, NEAR_BY_VIDEO: NEAR } = HttpConfig;

/**
 * Empty until beforeEach fills it, so these names are of use only inside hooks and tests.
 */
let { api, screens, logIn } = {} as VideoScene;
beforeEach(async () => {
  ({ api, screens, logIn } = await videoScene());
  api.answer(LIST, videos(1, 10));
});

/**
 * The constructor already starts loading; pass lets those first requests finish.
 */
async function open(params: RouteParams['moreVideo'] = {}) {
  const page = new MoreVideoModel(screens.visit('moreVideo', params), params);
  await pass(0);
  return page;
}

const lastQuery = () => api.requestsTo(LIST).at(-1)?.query;

test('without anything nearby the chip goes and the recommended houses come', async () => {
  // The empty nearby page alone makes the model change to the recommended houses, without a tap.
  api.answer(NEAR, []);
  const page = await open({ type: '1' });
  expect(api.requestsTo(NEAR)[0]?.query).toMatchObject({ lat: '0', lng: '0', tradeType: '1' });
  expect(lastQuery()).toMatchObject({ page: '1', sort: '12' });
  expect([page.chips.map(({ label }) => label), page.videos.length]).toEqual([['推荐房源'], 10]);

  // The ten rows stay in the paging; it is the videos getter that hides them.
  nimStore.update({ companyConfig: { live: false } });
  expect(page.videos).toEqual([]);
});

test('a late position does not take away what the customer has chosen', async () => {
  // The position arrives after 3000 ms, when the other chip has long been chosen, so nothing
  // nearby may be asked for.
  jest.mocked(findMe).mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 3000, { lat: 29, lng: 103 })));
  const page = await open();
  page.onClickTab('recommended');
  await pass(3000);
  expect([page.chip, page.videos.length, api.requestsTo(NEAR)]).toEqual(['recommended', 10, []]);
});

test('a search holds for all pages, and stays with the estate', async () => {
  // An estate makes the position needless, and without a type the tab is ALL, hence tradeType 3.
  const page = await open({ estateGuid: 'e1' });
  expect(findMe).not.toHaveBeenCalled();
  expect(lastQuery()).toMatchObject({ estateGuid: 'e1', tradeType: '3' });

  page.filter.onSearch([{ key: 'room', name: '户型', title: '居室', data: [], type: 'multi_choose', value: [3] }], '');
  await pass(0);
  page.loadMore();
  await pass(0);
  expect(lastQuery()).toMatchObject({ page: '2', room: '3', estateGuid: 'e1' });

  // Another city drops the estate and begins again at page 1.
  emit('chooseLocationCall', { city_code: '156510100', city: '成都' });
  await pass(0);
  expect(lastQuery()).toMatchObject({ page: '1', cityCode: '156510100', estateGuid: '' });
});

test('a price under all videos is one of homes for sale', async () => {
  const page = await open({ estateGuid: 'e1' });
  page.filter.onSearch(
    [{ key: 'price', name: '价格', title: '', data: [], type: 'multi_choose', value: ['150-99999'] }],
    '',
  );
  await pass(0);
  expect(lastQuery()).toMatchObject({ tradeType: '2', price: '150-99999' });
  page.handleTab(RENT);
  await pass(0);
  expect(lastQuery()).toMatchObject({ tradeType: '1' });
});

test('the videos beside a film are those of its city', async () => {
  const page = await open({ estateGuid: 'e1', cityCode: '156510100' });
  expect(lastQuery()).toMatchObject({ estateGuid: 'e1', cityCode: '156510100' });
  expect(page.chooseLocation?.city_code).toBe('156510100');
});

test('pages of followed houses without a video are passed over, and an unfollowed one goes', async () => {
  await logIn();
  // Pages 1 and 2 hold only an unfilmed house, so one tap on the tab runs through to page 3. Page
  // 4 is the last and adds nothing, which makes four requests in all.
  api.answer(HttpConfig.COLLECTION_PAGE, ({ query }) => ({
    pages: 4,
    records: query.page === '3' ? videos(21, 22) : [{ guid: 'unfilmed' }],
  }));
  const page = await open({ estateGuid: 'e1' });
  page.handleTab(FOLLOWED);
  await pass(0);
  expect([guidsOf(page.videos), page.paging.noMore]).toEqual(['h21 h22', false]);
  page.loadMore();
  await pass(0);
  expect([api.requestsTo(HttpConfig.COLLECTION_PAGE).length, page.paging.noMore]).toEqual([4, true]);

  // The row goes at once, without another request.
  emit('homeFollowChanged', { guid: 'h21', follows: false });
  expect(guidsOf(page.videos)).toBe('h22');
});
