/*
 * Runs both on-site models against a scripted server, with fake timers and no screen drawn. The
 * first tests follow the confirmation from its ways of closing, through a lost answer, to a finish
 * sent twice; the last group follows the rating. A test either sets an answer in advance or holds
 * a request and settles it by hand, then compares toasts, open screens, request bodies or the
 * model's fields.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { removeLoading } from '#/platform/dialogs';
import { location } from '#/platform/location';
import { answerAlert, toasts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { ReservationCommentModel } from './ReservationComment.model';
import { ReservationValidationModel } from './ReservationValidation.model';

beforeEach(() => {
  jest.useFakeTimers();
  // The tests run without a position, which is why the finish goes out with lat and lng 0.
  jest.spyOn(location, 'current').mockRejectedValue({ message: '已拒绝' });
  removeLoading();
});
afterEach(() => jest.useRealTimers());

async function openValidation(orderGuid: string | undefined, items: object) {
  const server = scriptServer();
  // Set before the model is built, because its constructor already asks for the items.
  server.answer(HttpConfig.GET_ORDER_ITEM, items);
  const screens = openScreens();
  const page = new ReservationValidationModel(screens.visit('reservationValidation'), { orderGuid, agentName: '王敏' });
  await jest.advanceTimersByTimeAsync(10);
  return { server, screens, page };
}

// The first row has an item to give but no order guid, so the page leaves without looking at it;
// {} is no list and counts as empty.
test.each([
  [undefined, [{ guid: 'a' }], '当前预约不匹配'],
  ['order', [], '当前预约不匹配'],
  ['order', {}, '当前预约不匹配'],
  ['order', [{ status: '已带看' }, { status: '已带看' }], '该带看已完成'],
])('the order %s with %j cannot be confirmed', async (orderGuid, items, reason) => {
  const { screens } = await openValidation(orderGuid, items);
  expect([toasts(), screens.keys()]).toEqual([[reason], ['main']]);
});

test('without an answer the page stays, and says nothing of the order', async () => {
  const server = scriptServer();
  server.drop(HttpConfig.GET_ORDER_ITEM);
  const screens = openScreens();
  const page = new ReservationValidationModel(screens.visit('reservationValidation'), { orderGuid: 'order' });
  await jest.advanceTimersByTimeAsync(3000);
  expect([toasts(), screens.front().key]).toEqual([[], 'reservationValidation']);

  server.answer(HttpConfig.GET_ORDER_ITEM, [{ guid: 'a' }]);
  await settle(page.items.restart);
  expect(page.items.value).toEqual([{ guid: 'a' }]);
});

test('houses go out in the order of their ticks, also without a position, and again after a refusal', async () => {
  const { server, screens, page } = await openValidation('order', [{ guid: 'a' }, { guid: 'b' }]);
  const asked = server.hold(HttpConfig.ORDER_FINISH);
  // The ticks run a; a, b; b; b, a: the third tap removes a and the fourth puts it at the end.
  for (const guid of 'abaa') page.toggle(guid);
  for (const outcome of ['refuse', 'answer'] as const) {
    await settle(page.finish);
    await answerAlert('确认');
    // The newest request gets the outcome: the first is refused, and the same ticks go out again
    // on the second round.
    await asked.at(-1)?.[outcome]();
  }
  expect(toasts()).toContain('服务器开小差了');
  expect(asked.map(({ body }) => body)).toEqual(Array(2).fill({ value: 'order', itemGuid: 'b,a,', lat: 0, lng: 0 }));
  expect(screens.keys()).toEqual(['main', 'reservationComment']);
  expect(screens.front().params).toEqual({ prpCount: 2, agentName: '王敏', orderGuid: 'order' });
});

describe('the rating', () => {
  async function open() {
    const asked = scriptServer().hold(HttpConfig.ORDER_SCORING);
    const screens = openScreens();
    const form = new ReservationCommentModel(screens.visit('reservationComment'), 'order');
    await settle();
    return { asked, screens, form };
  }

  // [3, 3] goes to 3, then 2; [1, 1] stays at 1; [5, 2] drops straight to 2, since a star other
  // than the current score is taken as it is.
  test.each([
    [[3], 3, '哎哟，不错哟！'],
    [[3, 3], 2, '哎哟，不错哟！'],
    [[1, 1], 1, '一般'],
    [[5, 2], 2, '哎哟，不错哟！'],
    [[2, 5], 5, '非常棒！'],
  ])('taps on the stars %j give %i', async (stars, score, grade) => {
    const { form } = await open();
    for (const star of stars) form.tapStar(star);
    expect([form.score, form.grade]).toEqual([score, grade]);
  });

  test('needs a score, sends its tags in table order, and goes out once however long it takes', async () => {
    const { asked, screens, form } = await open();
    await settle(form.submit);
    expect(toasts()).toEqual(['请先选择一个分数哦 :)']);

    form.tapStar(4);
    await settle(form.submit);
    await asked[0]?.refuse(500, '该带看已评价');
    expect(toasts().at(-1)).toBe('该带看已评价');
    // Chosen against the order of TAGS, to show that the marks follow the table.
    for (const tag of ['认真细致', '思路清晰']) form.choose(tag);
    await settle(form.submit);
    jest.advanceTimersByTime(11_000);
    // The second request is still unanswered after 11 seconds, and this press adds no third: the
    // list below has exactly two bodies.
    await settle(form.submit);
    await asked[1]?.answer();
    expect(asked.map(({ body }) => body)).toMatchObject([
      { marks: null },
      { score: 4, marks: '["思路清晰","认真细致"]' },
    ]);
    expect(screens.front().key).toBe('homePage');
  });
});
