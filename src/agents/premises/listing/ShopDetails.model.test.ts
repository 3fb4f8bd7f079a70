/*
 * Runs the model of the listing page against scripted answers of the API and checks what leaves
 * it: messages to agents, bookings, media tabs and share links. Each test starts from a fresh
 * scene with two agents on offer, then calls open() to load a page. Answers that differ from the
 * defaults must be set before the request they serve.
 */
import { pop } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { RouteParams } from '#/core/routes';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { wechat } from '#/platform/wechat';
import { toasts } from '#test/dialogs';
import { agentOf, type MessagingScene, pass, sentTo } from '#test/messagingScene';
import { agentsScene } from '../../agents.fixture';
import { ShopDetailsModel } from './ShopDetails.model';
import { shareTimeLine } from './shareListing';

const [a, b] = [agentOf('a'), agentOf('b')];

let scene: MessagingScene;
beforeEach(async () => {
  scene = await agentsScene();
  scene.api.answer(Path.RECOMMEDN_AGENT_V3, [a, b]);
});

/**
 * Answers for the listing before the model is made, since the model requests it by this guid. The
 * fields in `listing` override the defaults. Passing 1000 ms lets the sections load and reaches
 * the delay after which the page reveals its content.
 */
async function open(params: RouteParams['shopDetails'] = {}, listing: object = {}) {
  const opening = { guid: 'shop', ...params };
  scene.api.answer(`/realhouse/${opening.guid}`, { guid: opening.guid, houseNo: 'N1', ...listing });
  const page = new ShopDetailsModel(scene.screens.visit('shopDetails', opening), opening);
  await pass(1000);
  return page;
}

/** What an agent was sent: questions as they are, cards by the guid of their listing. */
const got = (peer: string) => sentTo(peer).map((data) => (data.startsWith('{') ? JSON.parse(data).guid : data));

test('a question goes to the first agent, behind the card of the listing', async () => {
  await scene.logIn();
  const { consults } = await open({ tradeType: '1' }, { rentPrice: 4200 });
  // The last question is asked twice in a row on purpose. Each pop() brings the page back to the
  // front, without which houseIntroduceProblem would ignore the next question.
  for (const question of ['装修怎么样', '能注册公司么', '能注册公司么']) {
    consults.houseIntroduceProblem(question);
    await pass(0);
    pop();
  }
  // Three questions make three messages: the card once, then each different question once. The
  // second agent gets nothing.
  expect([got('a'), got('b')]).toEqual([['shop', '装修怎么样', '能注册公司么'], []]);
  // The trade '1' of the route has become the number 1. The listing gives a rentPrice of 4200 but
  // no price, and the card's price is 0.
  expect(JSON.parse(sentTo('a')[0] ?? '')).toMatchObject({ tradeType: 1, price: 0, room: '', agentGuid: a.guid });
});

test('without any agent a question is not asked', async () => {
  scene.api.answer(Path.RECOMMEDN_AGENT_V3, []);
  (await open()).consults.houseIntroduceProblem('装修怎么样');
  // The visitor gets a toast and stays on the page: neither a chat nor a login has opened.
  expect([toasts(), scene.screens.front().key]).toEqual([['经纪人不存在！'], 'shopDetails']);
});

test("a guest's booking is made after the login, for the day she chose", async () => {
  scene.api.answer(Path.GET_ORDER_ITEM_NO, 'number');
  scene.api.answer(Path.ADD_REAl_HOUSE, 'order');
  const page = await open({ tradeType: 1 });
  // Called while still a guest, so the booking has to wait; only finishLogin() lets it go on, with
  // the start time unchanged.
  page.book('2030-01-01 10:00:00');
  await scene.logIn();
  scene.screens.finishLogin();
  await pass(0);
  expect(scene.api.requestsTo(Path.ADD_REAl_HOUSE).map(({ body }) => body)).toMatchObject([
    { agentGuid: a.guid, houseGuid: 'shop', tradeType: 1, type: 0, appointStartDate: '2030-01-01 10:00:00' },
  ]);
});

// The VR and video tabs depend on the listing's own urls, the picture tab on the resource request.
// Null pictures count as none.
test.each([
  [{ vrUrl: 'tour', videoUrl: 'film' }, [{ serverPath: 'photo' }], ['VR', '图片', '直播']],
  [{ videoUrl: 'film' }, null, ['直播']],
  [{}, null, []],
])('a listing with %j and the pictures %j has the media %j', async (listing, pictures, labels) => {
  scene.api.answer(Path.RESOURCE_GET, pictures);
  const { media, showSwpier } = await open({}, listing);
  // The swiper is shown in all three cases, even with no tab at all, because the flag means that
  // the pictures are settled.
  expect([showSwpier, media.tabs.map(({ label }) => label)]).toEqual([true, labels]);
});

// Without parameters the trade falls back to sale, hence the 2 in the first link, and the house is
// the record's 'shop'. In an activity the link names 'known' from the parameters instead, and the
// share guid G stands both in the path and in the query.
test.each([
  [{}, /#\/reservationPage\/agent-a\/shop\/2\/0&companyGuid=firm&shareGuid=G$/],
  [
    { activityHouse: true, activityHouseGuid: 'known' },
    /#\/HouseDetail\/known\/agent-a\/1\/N1\/0\/G\?sessionGuid=\w{32}&shareGuid=G&mode=\w+&companyGuid=firm$/,
  ],
])('a listing opened with %j has its link to Moments, with the guid of its record', async (params, link) => {
  const handOver = jest.spyOn(wechat, 'shareToMoments').mockResolvedValue(true);
  // The bound appOpenId matters for the activity row: without it shareTimeLine would ask to bind
  // WeChat and share nothing.
  nimStore.update({ cityCompany: { companyGuid: 'firm' }, account: { appOpenId: 'bound' } });
  scene.api.answer(Path.ADD_ACTIVITY_SGARE_LOG, 'G');
  shareTimeLine(await open(params));
  await pass(0);
  expect(handOver.mock.lastCall?.[0].webpageUrl).toMatch(link);
});
