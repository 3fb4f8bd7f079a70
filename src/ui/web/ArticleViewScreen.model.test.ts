/*
 * Opens ArticleViewModel on a scripted server and checks the requests it sends, the screens it
 * opens and the links it hands to the mocked WeChat module. The article's author and the agent who
 * shared it have different guids, so a mix-up of the two would show. Login state and company live
 * in nimStore, which tests change before opening a page.
 */
import { nimStore } from '#/core/nimStore';
import type { RouteParams } from '#/core/routes';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { wechat } from '#/platform/wechat';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { ArticleViewModel } from './ArticleViewScreen.model';

jest.mock('#/platform/wechat');

const ARTICLE = `${HttpConfig.ARTICLE_CURD}/{guid}`;
let server: ReturnType<typeof scriptServer>;
let screens: ReturnType<typeof openScreens>;

/**
 * Settling lets the requests made by the constructor be answered before a test looks at the page.
 */
async function open(params: RouteParams['articleView'] = { guid: 'a1', agentGuid: 'sharer' }) {
  const page = new ArticleViewModel(screens.visit('articleView', params), params);
  await settle();
  return page;
}

const logIn = () => nimStore.update({ currentUserInfo: { accountGuid: 'me', phone: '13800138000' } });

// nimStore and the WeChat mock are shared by the tests, so both are reset. The article has neither
// title nor cover, which brings the fallbacks for both into play.
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  nimStore.update({ currentUserInfo: {}, recommendAgentInfo: null, cityCompany: { companyGuid: 'co' } });
  screens = openScreens();
  server = scriptServer();
  server.answer(ARTICLE, { guid: 'a1', categoryGuid: 'c1', agentGuid: 'author', tmpImages: 'one.png,two.png' });
  server.answer(HttpConfig.GET_AGENT_DETAIL, { name: '王静' });
  server.answer(HttpConfig.GET_AGENT_COLLECTION_STATUS, 0);
});
afterEach(() => jest.useRealTimers());

// Tracking is decided when the article loads, so the customer needs a page opened after the login.
// The visit names the sharer, not the author.
test('a guest is not tracked and is asked to log in to follow; a customer is tracked', async () => {
  (await open()).follow();
  expect(screens.front().key).toBe('otherMobileLogin');
  expect(server.requestsTo(HttpConfig.CUSTOMER_VISIT)).toEqual([]);

  logIn();
  await open();
  expect(server.requestsTo(HttpConfig.CUSTOMER_VISIT)).toMatchObject([
    { body: { actionType: 3, houseGuid: 'a1', agentGuid: 'sharer', houseTitle: '文章标题' } },
  ]);
});

// Both taps start before the first is answered, and the second is dropped. The later call finds
// the agent followed and therefore asks to unfollow; since that is refused, collection stays true.
test('a double tap follows once, and a refused unfollow keeps the state', async () => {
  logIn();
  server.answer(HttpConfig.ADD_AGENT_COLLECTION, true);
  server.refuse(HttpConfig.CANCEL_AGENT_COLLECTION);
  const page = await open();
  await Promise.all([page.follow(), page.follow()]);
  expect(server.requestsTo(HttpConfig.ADD_AGENT_COLLECTION)).toHaveLength(1);

  await page.follow();
  expect(page.collection).toBe(true);
  expect(JSON.stringify(openDialogs.toasts)).toContain('取消收藏失败！');
});

// No agent is recommended at first, so the city's agent is asked for. The store is read when a
// page loads, so the second page finds the recommended one.
test('the contact bar shows the recommended agent, else that of the city', async () => {
  server.answer(HttpConfig.CITIESSETAGENTBYCITYCODE, { guid: 'of the city' });
  expect((await open({ guid: 'a1', showLeagueAgent: true })).showAgent?.guid).toBe('of the city');
  nimStore.update({ recommendAgentInfo: { guid: 'recommended' } });
  expect((await open({ guid: 'a2', showLeagueAgent: true })).showAgent?.guid).toBe('recommended');
});

// Without a guid no article loads and sharing stops early. In the chat path the model writes no
// companyGuid itself, so the one expected at its end is added by the share service.
test("shares name the article's own agent and its first picture, once it has loaded", async () => {
  await (await open({})).shareTimeLine();
  expect(wechat.shareToMoments).not.toHaveBeenCalled();

  const page = await open();
  await page.shareTimeLine();
  await page.shareWechat();
  const chain = 'sessionGuid=[0-9a-f]{32}&deep=0&shareGuid=[0-9a-f]{32}';
  expect(jest.mocked(wechat.shareToMoments).mock.calls[0]?.[0]).toMatchObject({
    thumbImage: 'one.png',
    webpageUrl: expect.stringMatching(`/#/articleDetail/a1/c1/author\\?${chain}&companyGuid=co&companyGuid=co$`),
  });
  expect(jest.mocked(wechat.shareToChat).mock.calls[0]?.[0].path).toMatch(
    new RegExp(`^/pages/article/articleDetail\\?guid=a1&categoryGuid=c1&agentGuid=author&${chain}&companyGuid=co$`),
  );
});

// Slash and question mark are encoded, so the guid stays one path segment. Encoding would leave
// two dots as they are, so that guid gives no address at all.
test('the body names the company, and a guid cannot lead it to another address', async () => {
  expect((await open({ guid: '../x?y' })).bodyAddress).toMatch(/\/detail\/\.\.%2Fx%3Fy\?companyGuid=co$/);
  expect((await open({ guid: '..' })).bodyAddress).toBeUndefined();
});
