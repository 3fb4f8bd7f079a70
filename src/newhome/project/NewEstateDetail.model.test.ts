/*
 * Opens the detail model of a project with scripted replies and checks what it shows, requests and
 * shares. The shared open() waits until the first round of requests has settled, so a test scripts
 * its special answers before that call and changes them afterwards to play a later event. Logging
 * in, following and sharing are then driven through the model's parts, without any view.
 */
import { nimStore } from '#/core/nimStore';
import type { NewEstate } from '#/core/records/newHome';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { wechat } from '#/platform/wechat';
import { toasts } from '#test/dialogs';
import { settle, wait } from '#test/scriptedServer';
import { logIn, type Scene, startAsGuest } from '../newhome.fixture';
import { NewEstateDetailModel } from './NewEstateDetail.model';

// Jest hoists these mocks above the imports, so the model gets them too: nothing reaches WeChat
// itself, and its calls can be inspected.
jest.mock('#/platform/wechat');
jest.mock('#/im/consult');

/**
 * The first tab has a count and the second has none, which gives the titles 全部(12) and 3居室(0).
 */
const TYPES = {
  houseType: [{ name: '0', value: 12 }, { name: '3' }],
  realHouseEstateHouseType: [{ guid: 'a' }, { guid: 'b' }],
};

let { server, screens, sent } = {} as Scene;
// These are defaults: a test that answers the same path again replaces them.
beforeEach(async () => {
  ({ server, screens, sent } = await startAsGuest());
  server.answer(Path.RESOURCE_GET, [{ serverPath: 'picture' }]);
  server.answer(Path.NEW_ESTATE_HOUSE_TYPE_LIST, TYPES);
  server.answer(Path.RECOMMEDN_AGENT_V3, [{ guid: 'agent', accountGuid: 'account' }]);
});

/**
 * The given fields are laid over a plain project, so a test names only what matters to it.
 */
async function open(project: NewEstate = {}, cityCode?: string) {
  server.answer(Path.NEW_ESTATE_BASE_INFO, { guid: 'p', name: '云著', ...project });
  const page = new NewEstateDetailModel(screens.visit('newEstateDetail'), { estateGuid: 'p', cityCode });
  await settle();
  return page;
}

/**
 * The same path also serves to read whether the project is followed, so only the PUT requests
 * count as a change.
 */
const toggles = () => server.requestsTo(Path.ESTATE_ATTENTION).filter(({ method }) => method === 'PUT');

// The toast comes first and the screen closes later, within 1500 ms. Until then compare() must
// leave the detail screen in front.
test('a sold-out project says so, cannot be compared, and closes', async () => {
  const page = await open({ sellState: 3 });
  page.compare();
  expect([toasts(), screens.front().key, page.hasMedia]).toEqual([['楼盘已售罄'], 'newEstateDetail', false]);
  await wait(1500);
  expect(screens.keys()).toEqual(['main']);
});

test('a project of another city does not wait for her agent there', async () => {
  logIn();
  nimStore.update({ companyCityCode: 'here' });
  server.answer(Path.LOAD_COMPANY_BY_CITY_CODE, { headCompanyGuid: 'theirs' });
  // The agent's reply is held back, so the project's name can be there only if loading it doesn't
  // wait for the agent. Once answered, the agent still has to appear.
  const asked = server.hold(Path.GET_AGENT_INFO);
  const page = await open({ cityCode: 'there' }, 'there');
  expect([page.project.value?.name, page.agent]).toEqual(['云著', undefined]);
  await asked[0]?.answer({ guid: 'hers', cityCode: 'there' });
  expect(page.agent?.guid).toBe('hers');
});

// The project is p but its pictures lie under album, so the last request for pictures must end in
// that guid.
test('pictures that lie under another guid are requested from there', async () => {
  const { media } = await open({ imagesGuid: 'album', videoUrl: 'film' });
  expect(server.requestsTo(Path.RESOURCE_GET).at(-1)?.path).toMatch(/album$/);
  expect(media.tabs.map(({ imageType }) => imageType)).toEqual([2, 4]);
});

// The offer is matched by guid, so b gains its mark and a stays as it was. When the tab with 3
// rooms fails, its request has gone out, yet the mark returns to tab 0 and the earlier house types
// remain.
test('a house type on offer shows with its offer, and a tab that fails gives the mark back', async () => {
  server.answer(Path.ORDER_HOUSE_TYPE_CAN, [{ guid: 'b', qiang: true }]);
  const { houseTypes } = await open();
  expect(houseTypes.titles).toEqual(['全部(12)', '3居室(0)']);
  server.drop(Path.NEW_ESTATE_HOUSE_TYPE_LIST);
  await houseTypes.rows.choose(1);
  expect(sent(Path.NEW_ESTATE_HOUSE_TYPE_LIST)).toMatchObject([{ room: '' }, { room: '3' }]);
  expect([houseTypes.rows.chosen, houseTypes.houseTypes]).toEqual([0, [{ guid: 'a' }, { guid: 'b', qiang: true }]]);
});

// Asking a question never follows the project, but opening the chat does, provided it is known not
// to be followed. If the state could not be read, no change is sent, as a toggle might undo an
// existing follow.
test.each([
  ['not followed', () => server.answer(Path.ESTATE_ATTENTION, false), 1],
  ['followed', () => server.answer(Path.ESTATE_ATTENTION, true), 0],
  ['not known to be followed', () => server.refuse(Path.ESTATE_ATTENTION), 0],
])('a consult about a project that is %s', async (_, script, count) => {
  script();
  logIn();
  const page = await open();
  await settle(() => page.ask('优惠'));
  expect(toggles()).toEqual([]);
  await settle(page.chat);
  expect(toggles()).toHaveLength(count);
});

// The tap is made while the project counts as not followed. After the login the server says it is
// followed, so carrying the tap out blindly would end that; no PUT may be sent.
test('a guest who follows logs in first, and does not undo the follow that she turns out to have', async () => {
  server.answer(Path.ESTATE_ATTENTION, false);
  const { follow } = await open();
  follow.toggle();
  logIn();
  server.answer(Path.ESTATE_ATTENTION, true);
  await settle(screens.finishLogin);
  expect([follow.isFollowed, toggles()]).toEqual([true, []]);
});

// The envelope was offered on the reply for a guest. A change of user has to ask again, and the
// empty reply then withdraws it.
test('a guest who turns out to have had her red envelope is offered none', async () => {
  server.answer(Path.ESTATE_ACTIVITY, { activityRuleDto: { minPrice: 1, maxPrice: 88 } });
  const { shares } = await open();
  expect(shares.offersEnvelope).toBe(true);
  server.answer(Path.ESTATE_ACTIVITY, {});
  await settle(() => nimStore.update({ currentUserInfo: { guid: 'me' } }));
  expect(shares.offersEnvelope).toBe(false);
});

// The rule's 1 and 88 become the reward text 1-88元. The first try stops at the request to bind the
// account and shares nothing; the second, with the account bound, goes through.
test('a share to Moments carries the activity, once WeChat is bound', async () => {
  const activityRuleDto = { minPrice: 1, maxPrice: 88, distributorCompanyGuid: 'seller' };
  server.answer(Path.ESTATE_ACTIVITY, { activityRuleDto, activityDto: { guid: 'activity' } });
  const { shares } = await open();
  expect([shares.sheet, shares.reward]).toEqual(['redEnvelope', '1-88元']);
  shares.shareTimeLine();
  expect(openDialogs.alerts).toMatchObject([{ title: '绑定提示' }]);
  expect(wechat.shareToMoments).not.toHaveBeenCalled();

  // The share guid in the link differs from run to run, so only its 32 characters are matched. The
  // log must carry the very link that was shared.
  nimStore.update({ account: { appOpenId: 'bound' } });
  await settle(shares.shareTimeLine);
  const link = expect.stringMatching(
    /\/\?&#\/realHouseEstate\/p\?agentGuid=&companyGuid=seller&shareGuid=\w{32}&deep=1&mode=\w+\?companyGuid=leshan$/,
  );
  const card = { webpageUrl: link, description: '云著(点击领取现金红包)', thumbImage: 'picture' };
  expect(wechat.shareToMoments).toHaveBeenCalledWith(expect.objectContaining(card));
  expect(sent(Path.ADD_ACTIVITY_SGARE_LOG)).toMatchObject([
    { sharePath: link, activityGuid: 'activity', houseNo: '云著' },
  ]);
});

// With a house type the visit takes its price 63 and room 2. Without one it falls back on the
// project's own range, 60 to 90, written as text, and on room 0.
test.each([
  [[{ guid: 'a', price: 63, room: 2 }], { price: 63, room: 2 }],
  [[], { price: '60-90', room: 0 }],
])('with the house types %j the visit is recorded with %j', async (realHouseEstateHouseType, facts) => {
  server.answer(Path.NEW_ESTATE_HOUSE_TYPE_LIST, { realHouseEstateHouseType });
  await open({ totalPrices: 60, maxTotalPrice: 90 });
  expect(sent(Path.CUSTOMER_VISIT)).toMatchObject([{ actionType: 4, estateGuid: 'p', estateName: '云著', ...facts }]);
});

// A reply of plain text must not break opening the page; it simply yields no agent.
test('replies that are no lists count as empty ones', async () => {
  for (const path of [Path.RESOURCE_GET, Path.RECOMMEDN_AGENT_V3]) server.answer(path, 'text');
  const page = await open();
  expect([page.hasMedia, page.agent]).toEqual([true, undefined]);
});
