/*
 * Opens the list of deposit activities on a fake clock and checks the countdowns, the reload after
 * a long absence, the city asked for and the closing of an empty page. The shared `open` lets
 * three seconds pass, so the countdowns expected below already lack them.
 */
import { emit } from '#/core/events';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { payingScene } from '#test/paying';
import { pass } from '#test/scriptedServer';
import { EstateOrderListModel } from './EstateOrderList.model';

async function open(activities: object[], params = {}) {
  const { server, screens } = payingScene();
  server.answer(HttpConfig.ORDER_ESTATE_LIST, activities);
  const list = new EstateOrderListModel(screens.visit('estateOrderList'), params);
  await pass(3000);
  return { list, screens, server };
}

test('countdowns run from the opening, and activities without house types are left out', async () => {
  // 90064 seconds less 3 are 90061: one day, hour, minute and second. The countdown of 2 has run
  // out and stops at zero, and the last activity lacks house types.
  const houseTypeItems = [{}];
  const { list } = await open([
    { beginning: true, countdown: 90_064, houseTypeItems },
    { beginning: true, countdown: 2, houseTypeItems },
    { beginning: false, countdown: 50, houseTypeItems },
    { beginning: true, countdown: 50 },
  ]);
  expect(list.activities.map(list.countdownOf)).toEqual([
    '倒计时：01天01时01分01秒',
    '倒计时：00天00时00分00秒',
    '活动结束',
  ]);
});

test('after hours away the countdown is the new one', async () => {
  const { list, server } = await open([{ beginning: true, countdown: 7200, houseTypeItems: [{}] }]);
  server.answer(HttpConfig.ORDER_ESTATE_LIST, [{ beginning: true, countdown: 61, houseTypeItems: [{}] }]);
  // The old countdown would still have 96 seconds left at the check, so a result of one minute
  // proves that the new answer is in use.
  await pass(7_100_000);
  emit('APP_ACTIVE', {});
  await pass(1000);
  expect(list.activities.map(list.countdownOf)).toEqual(['倒计时：00天00时01分00秒']);
});

test.each([
  [{}, '156511100'],
  [{ cityCode: '156510100' }, '156510100'],
])('opened with %j it lists the activities of %s', async (params, cityCode) => {
  // One activity, even without house types, is enough to keep the page open.
  const { server } = await open([{}], params);
  expect(server.requestsTo(HttpConfig.ORDER_ESTATE_LIST)[0]?.query).toMatchObject({ cityCode });
});

test('without any activity the page closes', async () => {
  expect((await open([])).screens.keys()).toEqual(['main']);
});
