/*
 * Tests the form for a house's details and its result page: what is sent, what is kept as unsent,
 * and what happens when an answer never comes. The scripted server reads a shared detailData, so a
 * test can change the record between two requests as another person or an earlier submission
 * would. The open helper sets that record and waits until the form has loaded it. Outcomes are
 * read from the posted bodies, the alerts, the toasts and the screen stack.
 */
import { nimStore } from '#/core/nimStore';
import type { RouteParams } from '#/core/routes';
import { EARLIER_STANDS } from '#/core/sendOnce';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { location } from '#/platform/location';
import { answerAlert, toasts } from '#test/dialogs';
import { pass, settle } from '#test/scriptedServer';
import { alerts, type OwnerScene, ownerScene } from '../owner.fixture';
import { HouseDetailEditSuccessModel } from '../result/HouseDetailEditSuccess.model';
import { HouseDetailEditModel } from './HouseDetailEdit.model';

jest.mock('#/platform/location', () => ({ location: { current: jest.fn() } }));

/**
 * PrpDir and Unknown are there to be followed: a verification sends the first under another name
 * and leaves the second out, while an edit passes Unknown on.
 */
const RECORD = { HouseId: 7, HouseGuid: 'house', Trade: '出售', Price: 80, Square: 90, PrpDir: '南', Unknown: 'kept' };
const SUBMISSIONS = [
  HttpConfig.CUSTOME_VERIFY_HOUSE_EDIT,
  HttpConfig.UP_SHELF_HOUSE,
  HttpConfig.CUSTOMER_VERIFY_RECOMMEND,
];
const [PAGE, RESULT] = ['houseDetailEdit', 'houseDetailEditSuccess'];
const OWN = { isCustomerEdit: true };
let scene: OwnerScene;
/**
 * Undefined stands for a house that the server has no details of.
 */
let detailData: object | undefined;
/**
 * Drops the requests without a body, so that plain reads of the same path do not count as
 * submissions.
 */
const posted = (path: string) => scene.bodies(path).filter(Boolean);

beforeEach(() => {
  scene = ownerScene();
  // Given as a function, so each request sees detailData as it is at that moment.
  for (const path of [HttpConfig.HOUSE_VERIFY, HttpConfig.INTERVIEW_HOUSE_DETAIL])
    scene.server.answer(path, () => ({ detailData }));
  scene.server.answer(HttpConfig.CUSTOMER_OWNER_HOUSE_V2, []);
});

/**
 * Without fields there is no record at all. The params are spread last, so a test can replace the
 * houseGuid of 7.
 */
async function open(params: RouteParams['houseDetailEdit'], fields?: object) {
  detailData = fields && { ...RECORD, ...fields };
  const page = new HouseDetailEditModel(scene.screens.visit('houseDetailEdit'), { houseGuid: 7, ...params });
  await settle();
  return page;
}

test('a verification is sent once, and the way back from its result shows the next task', async () => {
  const page = await open({ isCustomerEdit: true }, { OwnerConfirmStatus: 0 });
  page.toggleEdit();
  // The space and the leading zero must be gone in the body below, which has '78.5'.
  page.typeAmount('Price', ' 078.5');
  // Two presses in one go must raise a single question.
  await settle(() => [page.confirm(), page.confirm()]);
  expect(alerts()).toEqual(['房源验真信息仅能编辑一次,是否保存编辑,并提交?']);
  await answerAlert('确定');
  // A press after the submission must neither ask nor send again.
  await settle(page.confirm);
  await pass(1500);

  expect(alerts()).toEqual([]);
  expect(posted(HttpConfig.UPDATE_HOUSE_VERIFY)).toEqual([
    { HouseId: 7, HouseGuid: 'house', Trade: '出售', Price: '78.5', Square: 90, PropertyDirection: '南' },
  ]);
  expect(scene.screens.front()).toMatchObject({
    key: 'houseDetailEditSuccess',
    params: { type: 1, houseGuid: 'house' },
  });

  // The server has moved on to the next task, and the form that is still open has to notice on the
  // way back.
  detailData = { ...RECORD, OwnerConfirmStatus: 1 };
  const { params } = scene.screens.front();
  await settle(
    new HouseDetailEditSuccessModel(scene.screens.visit('houseDetailEditSuccess', params), { type: 1 }).goOn,
  );
  expect([scene.screens.front().key, page.mode.task]).toEqual(['houseDetailEdit', 'recommendation']);
});

test('typed values survive a cancelled question and a refusal, and the back arrow asks about them', async () => {
  scene.server.refuse(HttpConfig.CUSTOME_VERIFY_HOUSE_EDIT, 500, '底价不能高于报价');
  const page = await open({ isCustomerEdit: true }, { OwnerConfirmStatus: -1, CanEdit: true });
  page.typeAmount('MinPrice', '99');
  await settle(page.confirm);
  await answerAlert('取消');
  // The cancelled question has sent nothing, so the same value can be confirmed again.
  await settle(page.confirm);
  await answerAlert('确定');
  expect(toasts()).toEqual(['底价不能高于报价']);
  expect(posted(HttpConfig.CUSTOME_VERIFY_HOUSE_EDIT)).toMatchObject([{ MinPrice: '99', Unknown: 'kept' }]);

  // The refusal has left the edit unsaved, so leaving still asks.
  await settle(page.goBack);
  expect(alerts()).toEqual(['您编辑的房源还未保存,是否退出?']);
});

test('unsent edits lie over the newest record of the same task, until the owner agrees to leave them', async () => {
  const waiting = { OwnerConfirmStatus: 0 };
  (await open({}, waiting)).typeAmount('Price', '78');
  // Another activation or another house is another task, so the 78 typed before must not show up
  // there.
  for (const other of [{ isActivation: false }, { houseGuid: 8 }])
    expect((await open(other, waiting)).record?.Price).toBe(80);

  // Only the typed field comes from the unsent edit: Price is 78, while Square is the server's new
  // 95. The form opens in editing, since there is something unsent.
  const page = await open({}, { ...waiting, Square: 95 });
  expect([page.record, page.isEdit]).toMatchObject([{ Price: '78', Square: 95 }, true]);
  await settle(page.goBack);
  await answerAlert('确定');
  // Agreeing to leave has dropped the edit, and the record's own 80 is back.
  expect((await open({}, waiting)).record?.Price).toBe(80);
});

// The first text has nine characters, one too few. The second has ten but a Latin letter among
// them; the third passes with ten, a comma and a digit included.
test.each([
  ['一二三四五六七八九', '您自荐的内容太少啦~', 'houseDetailEdit'],
  ['一二三四五六七八九a', '经纪人只认识中文哦~', 'houseDetailEdit'],
  ['一二三四五六七八，9', '提交成功，即将前往领津贴', 'welfareAllowance'],
])('the recommendation "%s" of a coin task gets "%s"', async (OwnerComment, toast, end) => {
  nimStore.update({ appExtention: { isEnterWelfareAllowanceForRecommend: true } });
  scene.server.answer(HttpConfig.CUSTOMER_VERIFY_RECOMMEND, true);
  const page = await open({ isRecommend: true }, { OwnerConfirmStatus: 9, OwnerComment });
  page.togglePhrase('采光很好');
  // The second toggle takes the phrase out again, so the text under test is unchanged.
  page.togglePhrase('采光很好');
  await settle(page.confirm);
  expect(toasts()).toEqual([toast]);
  await pass(2000);
  expect(scene.screens.front().key).toBe(end);
});

const COMMENT = '南北通透，楼下就是学校';
/** Servers take the floor down with it. */
const LOWER = { Price: 75 };
/** More decimals than she may type. */
const EXACT = { Price: 88.888, MinPrice: 88.888 };

// Each row gives the params, the record's fields, what is typed, what the record says afterwards
// and the screen that must then be in front. PAGE means that the submission did not count. '78.0'
// matches a standing 78, but a co-owner's 90 does not match '78', and an old recommendation with
// nothing new typed proves nothing.
test.each<[string, RouteParams['houseDetailEdit'], fields: object, typed: object, standing: object, string]>([
  ['a verification', {}, { OwnerConfirmStatus: 0 }, { Price: '78.0' }, { Price: 78, OwnerConfirmStatus: 1 }, RESULT],
  [
    'a lower price',
    {},
    { OwnerConfirmStatus: 0, MinPrice: 80 },
    LOWER,
    { ...LOWER, MinPrice: 75, OwnerConfirmStatus: 1 },
    RESULT,
  ],
  ["a co-owner's", {}, { OwnerConfirmStatus: 0 }, { Price: '78' }, { Price: 90, OwnerConfirmStatus: 1 }, PAGE],
  ['one that came too late', {}, { OwnerConfirmStatus: 0 }, {}, { OwnerConfirmStatus: 9 }, PAGE],
  ['an edit', OWN, { OwnerConfirmStatus: -1, CanEdit: true }, { MinPrice: '' }, { CanEdit: false }, 'setMoreService'],
  ['an activation', { isActivation: false }, { OwnerConfirmStatus: 3 }, {}, {}, RESULT],
  [
    "a new home's",
    { isActivation: false },
    { OwnerConfirmStatus: 0, ...EXACT },
    { Square: '95' },
    { Square: 95 },
    RESULT,
  ],
  ['a recommendation', { isRecommend: true }, {}, { OwnerComment: COMMENT }, { OwnerComment: COMMENT }, RESULT],
  ['an old recommendation', { isRecommend: true }, { OwnerComment: COMMENT }, {}, {}, PAGE],
])('without an answer, %s counts only if the record tells of it', async (_, params, fields, typed, standing, end) => {
  const page = await open(params, fields);
  // Sets the fields directly, past the typing methods, so values can go in that typing would have
  // changed.
  page.update(typed);
  // The id is a string here and a number in the record; the activation has to be recognised all
  // the same.
  scene.server.answer(HttpConfig.CUSTOMER_OWNER_HOUSE_V2, [{ houseId: '7' }]);
  for (const path of SUBMISSIONS) scene.server.drop(path);
  // One path serves both directions: the post fails like a broken connection, while the read
  // reports what stands.
  scene.server.answer(HttpConfig.HOUSE_VERIFY, ({ method }) => {
    if (method === 'POST') throw new TypeError('Network request failed');
    return { detailData: { ...detailData, ...standing } };
  });
  await settle(page.confirm);
  // Some of the rows raise no question, so it is answered only if present.
  if (alerts().length) await answerAlert('确定');
  await pass(1500);
  expect(scene.screens.front().key).toBe(end);
});

test('a correction is no success while the first figures stand, and does not come back as unsent', async () => {
  const waiting = { OwnerConfirmStatus: 0 };
  const page = await open({}, waiting);
  async function verify(price: string) {
    page.typeAmount('Price', price);
    await settle(page.confirm);
    await answerAlert('确定');
  }
  // Now even the record cannot be read, so nothing shows whether the first price arrived. The form
  // reports an error and keeps what was typed.
  scene.server.drop(HttpConfig.HOUSE_VERIFY);
  await verify('97.5');
  expect([toasts(), page.record?.Price]).toEqual([['请求错误'], '97.5']);

  // The first price did arrive, and it comes to light when the second is confirmed.
  detailData = { ...RECORD, Price: 97.5, OwnerConfirmStatus: 1 };
  scene.server.answer(HttpConfig.HOUSE_VERIFY, () => ({ detailData }));
  await verify('77.5');
  // The first figure wins: the form shows 97.5 and moves on to the next task, and 77.5 is never
  // posted.
  expect([toasts().at(-1), page.record?.Price, page.mode.task]).toEqual([EARLIER_STANDS.msg, 97.5, 'recommendation']);
  expect(posted(HttpConfig.UPDATE_HOUSE_VERIFY)).toMatchObject([{ Price: '97.5' }]);
  // A price of 80 shows that neither typed figure was kept as unsent.
  expect((await open({}, waiting)).record?.Price).toBe(80);
});

test('with both open, a new price goes out as an edit, and the recommendation that she has begun stays', async () => {
  scene.server.answer(HttpConfig.CUSTOME_VERIFY_HOUSE_EDIT, true);
  const earlier = '采光很好,';
  const page = await open(OWN, { OwnerConfirmStatus: 1, CanEdit: true, OwnerComment: earlier });
  expect(page.isChosen('采光很好')).toBe(true);
  // Begun before editing starts, and left unsent on purpose.
  page.update({ OwnerComment: COMMENT });
  page.toggleEdit();
  page.typeAmount('Price', '78.5');
  await settle(page.confirm);
  await answerAlert('确定');
  await pass(1500);
  // The edit carries the comment from the record, not the one just begun, and no recommendation
  // goes out with it.
  expect([posted(HttpConfig.CUSTOME_VERIFY_HOUSE_EDIT), posted(HttpConfig.CUSTOMER_VERIFY_RECOMMEND)]).toMatchObject([
    [{ Price: '78.5', OwnerComment: earlier }],
    [],
  ]);
  expect(scene.screens.keys()).toEqual(['main', 'setMoreService']);

  // The price was sent and is no longer laid over the record, but the begun comment returns.
  const next = await open(OWN, { OwnerConfirmStatus: 1, OwnerComment: earlier });
  expect([next.record, next.mode.task]).toMatchObject([{ Price: 80, OwnerComment: COMMENT }, 'recommendation']);
});

test('an expired verification shows no record, and a missing one closes the screen', async () => {
  expect((await open({}, { OwnerConfirmStatus: 9 })).record).toBeUndefined();
  await answerAlert('残忍拒绝');
  // No fields, so the server answers without details; the toast comes first and the screen closes
  // after it.
  await open({});
  expect(toasts()).toEqual(['该房源信息有误,请重试']);
  await pass(1500);
  expect(scene.screens.keys()).toEqual(['main']);
});

test("without a position an interview prompts once and sends the agent's coordinate", async () => {
  // Fails on each call, so the second confirmation has no position either.
  jest.mocked(location.current).mockRejectedValue({ message: '拒绝' });
  scene.server.answer(HttpConfig.POST_CUSTOMER_INTERVIEW);
  const page = await open({ type: 1, empCoordinate: '103.7,29.5' }, { OwnerConfirmStatus: 9 });
  await page.confirm();
  // Six seconds in which the question must not come up a second time.
  await pass(6000);
  expect(alerts()).toEqual(['请打开定位权限，保持网络畅通!(拒绝)']);

  await settle(page.confirm);
  await answerAlert('确定');
  // The coordinate passed in with the route stands in for the missing position.
  expect(posted(HttpConfig.POST_CUSTOMER_INTERVIEW)).toMatchObject([{ HouseId: 7, OwnerCoordinate: '103.7,29.5' }]);
});

test.each([
  ['a let that is on offer again', { type: 7, Trade: '出租' }, 1],
  ['a home that she has recommended', { type: 2, ownerConfirmStatus: -1, Trade: '出售' }, 2],
])('from the result for %s, her houses open with it, and back leads past the form', (_, params, tradeType) => {
  // Builds the stack that the owner would have, with the form between the services page and the
  // result. Afterwards the form and the result must be gone, so back cannot reach a form that is
  // done with.
  scene.screens.visit('setMoreService');
  scene.screens.visit('houseDetailEdit');
  new HouseDetailEditSuccessModel(scene.screens.visit('houseDetailEditSuccess'), params).goOn();
  expect([scene.screens.keys(), scene.screens.front().params]).toEqual([
    ['main', 'setMoreService', 'myBusinessList'],
    { tradeType },
  ]);
});

test("the result page's rows keep their trade, and a failed tab goes back to them", async () => {
  // Holds the requests, so the test chooses when each is answered or refused.
  const requests = scene.server.hold('.*');
  const page = new HouseDetailEditSuccessModel(scene.screens.visit('houseDetailEditSuccess'), {
    type: 7,
    estateGuid: 'estate',
  });
  await settle();
  await requests[0]?.answer({ records: [{ guid: 'for sale' }] });
  await settle(() => page.chooseTab(1));
  // The tab changes at once, but the rows still shown are those for sale and keep trade type 2
  // until new ones arrive.
  expect([page.tab, page.neighbours.value?.tradeType]).toEqual([1, 2]);
  await requests[1]?.refuse();
  // The refusal puts the tab back to 2, in line with the rows that are still there.
  expect(page.tab).toBe(2);
});
