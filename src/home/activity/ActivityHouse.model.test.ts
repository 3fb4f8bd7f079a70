/*
 * Runs the promotion page against scripted replies, from its tabs to a consultation with an agent.
 * The tests check that late replies and a change of city do not disturb the list, that the
 * messages of a consultation go out once, and that a house without an agent leads to a notice. The
 * last one covers the badge texts on their own.
 */
import { emit } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { CHENGDU, LESHAN, MOBILE } from '#/home/demand/demand.fixture';
import { answerAlert, toasts } from '#test/dialogs';
import { agentOf, type MessagingScene, messagingScene, pass, sentTo } from '#test/messagingScene';
import { settle } from '#test/scriptedServer';
import { ACTIVITY_TABS, ActivityHouseModel } from './ActivityHouse.model';
import { activityBadge } from './activityTexts';

const [, LOW_DOWN_PAYMENT, WITH_TOUR] = ACTIVITY_TABS;
const HOUSE = { guid: 'house', houseNo: 'LS1', price: 66.6, tag: ['特惠好房'] };

/**
 * Empty until beforeEach fills it, so these names are of use inside tests and hooks only.
 */
let { api, screens, logIn } = {} as MessagingScene;
beforeEach(async () => {
  ({ api, screens, logIn } = await messagingScene());
  jest.spyOn(console, 'log').mockImplementation(() => {});
  await logIn();
  nimStore.update({ cityCompany: { companyGuid: 'leshan' } });
  api.answer(Path.HOT_ESTATE, [HOUSE]);
  api.answer(Path.HOUSE_DETAIL_GOOD_AGENT, agentOf('a'));
});

/**
 * Settling lets the kept city be read and the first page come in, so a test starts with a loaded
 * page.
 */
async function open() {
  const params = { index: 1, weightsType: [5, 6] };
  const activity = new ActivityHouseModel(screens.visit('activityHouse', params), params);
  await settle();
  return activity;
}

const givePhone = () => nimStore.update({ currentUserInfo: { ...nimStore.currentUserInfo, phone: MOBILE } });

test('a tab shows only its own houses, of the city and company that the page opened with', async () => {
  const activity = await open();
  expect(api.requestsTo(Path.HOT_ESTATE)).toMatchObject([{ query: { itemsPerPage: '30', weightsType: '5,6' } }]);
  // Held back so that its reply can arrive after another tab has been chosen.
  const cheap = api.hold(Path.LOW_DOWN_PAY_MENT_HOUSE);
  await settle(() => activity.chooseTab(LOW_DOWN_PAYMENT));
  expect(activity.paging.rows).toEqual([]);

  // City and company now change behind the open page, but the request below must still carry those
  // it started with.
  nimStore.update({ cityCompany: { companyGuid: 'chengdu' }, companyCityCode: CHENGDU.city_code });
  api.answer(Path.LOAD_COMPANY_BY_CITY_CODE, { cityCompanyGuid: 'leshan' });
  emit('chooseLocationCall', CHENGDU);
  api.answer(Path.REALHOUSE_GET_V2, { records: [{ guid: 'with tour' }] });
  await settle(() => activity.chooseTab(WITH_TOUR));
  // The reply for the tab that was left comes last and must not replace the rows of the present
  // one.
  await cheap[0]?.answer([{ guid: 'cheap' }]);
  expect([activity.paging.rows, toasts()]).toEqual([[{ guid: 'with tour' }], []]);
  expect(api.requestsTo(Path.REALHOUSE_GET_V2)).toMatchObject([
    { body: { tags: ['VR'], weightsType: [5, 6], cityCode: LESHAN.city_code, companyGuid: 'leshan' } },
  ]);
});

test('a guest logs in, comes back and consults: card, question and reminder go once, even without the entrustment', async () => {
  const activity = await open();
  // Refused throughout the test, to show that the consultation goes on without it.
  api.refuse(Path.AGREE_ENTRUST);
  activity.consultOnline(HOUSE);
  givePhone();
  screens.finishLogin();
  activity.consultOnline(HOUSE);
  await pass(2000);
  await answerAlert('取消');
  // Cancelling the alert leaves the reader on the page, with no chat opened.
  expect(screens.keys()).toEqual(['main', 'activityHouse']);

  await settle(() => activity.consultOnline(HOUSE));
  await answerAlert('我知道了');
  await pass(2000);
  expect(screens.front()).toEqual({ key: 'msgChat', params: { agentGuid: 'agent-a', houseInfo: { guid: 'house' } } });
  expect(api.requestsTo(Path.AGREE_ENTRUST)).toHaveLength(2);
  // The card carries the price in full, 66.6 times 10,000 being 666000, and the question names the
  // house number and the first tag.
  expect(sentTo('a')).toEqual([
    expect.stringContaining('"price":666000'),
    '我想了解【LS1】特惠好房活动，请给我介绍吧！',
    '特惠好房活动咨询提醒',
  ]);
});

test('a house without an agent says so', async () => {
  const activity = await open();
  // A reply that succeeds but has no data counts as having no agent.
  api.answer(Path.HOUSE_DETAIL_GOOD_AGENT, null);
  await settle(() => activity.consultByPhone(HOUSE));
  expect(toasts()).toEqual(['暂无经纪人!']);
});

// The tag 必看好房 gives a badge with type 6 and none with type 5, so the tag alone does not decide.
test.each([
  [6, '必看好房', '店长推荐'],
  [4, '特惠好房', '特惠好房'],
  [5, '必看好房', undefined],
])('the badge of weight type %d with the first tag %s is %s', (weightsType, first, badge) => {
  expect(activityBadge({ weightsType, tag: [first] })).toBe(badge);
});
