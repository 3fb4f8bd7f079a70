/*
 * Plays the purchase of days at the top against a scripted server whose balance and coin record
 * change as the tests go on. Before each test the page opens with 95 coins, 5 short of the price
 * of 100, and waits for its data. The tests cover the balance after a detour, the checks and
 * repetition of an order, and what a second try does when the first got no answer.
 */
import { pop, push } from '#/core/navigation';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { answerAlert, toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { type RewardsScene, rewardsScene } from '../rewards.fixture';
import { HouseSetToTopModel } from './HouseSetToTop.model';

/**
 * Both options cost 100. The model finds the days by the price, so it takes them from the first
 * option, which is 1 day.
 */
const OPTIONS = [
  { topDays: 1, topSpend: 100 },
  { topDays: 2, topSpend: 100 },
];

let scene: RewardsScene;
let page: HouseSetToTopModel;
/** What the coin record says, the latest first. */
let entries: { remark: string }[];

beforeEach(async () => {
  scene = rewardsScene();
  scene.server.answer(HttpConfig.USER_CORVEL_COIN, { balance: 95 });
  entries = [{ remark: '房源置顶1天（LS1）' }];
  // Answered by a function, so each request sees the entries of that moment; the last test
  // replaces them midway.
  scene.server.answer(HttpConfig.WELFARE_ALLOWANCE_RECORD, () => ({ list: [{ record: entries }] }));
  scene.server.answer(HttpConfig.HOUSE_TOP_CONFIG, { welfareOtherConfig: { welfareHouseTOPConfig: OPTIONS } });
  const params = { house: { guid: 'house', houseNo: 'LS1', cityCode: 'elsewhere' } };
  page = new HouseSetToTopModel(scene.screens.visit('houseSetToTop', params), params);
  await settle();
});

// 95 >= 100 is false and 100 >= 100 is true. The new balance is fetched because pop brings the
// page to the front again.
test('coins earned in the coin centre count on the way back', async () => {
  page.choose({ topSpend: 100 });
  expect(page.canAfford).toBe(false);
  push('welfareAllowance');
  scene.server.answer(HttpConfig.USER_CORVEL_COIN, { balance: 100 });
  await settle(pop);
  expect(page.canAfford).toBe(true);
});

test('an order needs a choice and the consent, can be repeated after a refusal, and is paid once', async () => {
  // Of the four calls before the refusal, the first two fail a check and send nothing, and the
  // fourth comes while the third is still waiting. One request is there to be refused.
  const orders = scene.server.hold(HttpConfig.HOUSE_TOP);
  await page.order();
  page.choose({ topDays: 2, topSpend: 100 });
  await page.order();
  page.toggleConsent();
  await settle(page.order);
  await settle(page.order);
  await orders[0]?.refuse(400, '余额不足');
  expect(toasts()).toEqual(['请选择置顶天数!', '请先阅读并同意推广规则', '余额不足']);

  // The refusal has freed the order, so this call sends the second request. Once that has
  // succeeded, the next call sends nothing and the count stays at 2.
  await settle(page.order);
  await orders[1]?.answer('');
  await settle(page.order);
  expect(orders).toHaveLength(2);
  expect(orders[1]?.body).toMatchObject({ houseGuid: 'house', days: 1, cityCode: 'elsewhere' });

  await answerAlert('前往置顶管理');
  expect(scene.screens.keys()).toEqual(['main', 'dynamicHouse']);
});

test('an order that never arrived is not announced, and is sent again', async () => {
  page.choose({ topDays: 1, topSpend: 100 });
  page.toggleConsent();
  scene.server.drop(HttpConfig.HOUSE_TOP);
  await settle(page.order);
  expect(openDialogs.alerts).toEqual([]);

  scene.server.answer(HttpConfig.HOUSE_TOP, '');
  await settle(page.order);
  // The coin record has gained no entry for the house since the first try, so the second call
  // sends the order anew.
  expect(scene.server.requestsTo(HttpConfig.HOUSE_TOP)).toHaveLength(2);
  await answerAlert('返回主页');
});

test('a lost answer was a success when the coin record names the house once more', async () => {
  // Opens a separate page for the house and orders once. The form is returned so that the same one
  // can try again later.
  const buy = async (houseNo: string) => {
    const params = { house: { guid: houseNo, houseNo } };
    const form = new HouseSetToTopModel(scene.screens.visit('houseSetToTop', params), params);
    await settle();
    form.choose({ topSpend: 100 });
    form.toggleConsent();
    await settle(form.order);
    return form;
  };
  // Object() lets houseGuid be read from a body of unknown type.
  const bought = () => scene.server.requestsTo(HttpConfig.HOUSE_TOP).map(({ body }) => Object(body).houseGuid);

  // The line breaks, and another house is put on top before she tries again.
  scene.server.drop(HttpConfig.HOUSE_TOP);
  const first = await buy('LS1');
  scene.server.answer(HttpConfig.HOUSE_TOP, '');
  await buy('LS2');
  // The new entry names LS2, which proves nothing about LS1, so the retry does send LS1 a second
  // time.
  entries = [{ remark: '房源置顶1天（LS2）' }, ...entries];
  await settle(first.order);
  expect(bought()).toEqual(['LS1', 'LS2', 'LS1']);

  // This time only the answer got lost, and coins that she has earned meanwhile hide it in the balance.
  scene.server.drop(HttpConfig.HOUSE_TOP);
  const second = await buy('LS3');
  // The entry for LS3 lies below a newer one and is still found. The retry therefore adds no fifth
  // request and ends in the success alert.
  entries = [{ remark: '每日签到' }, { remark: '房源置顶1天（LS3）' }, ...entries];
  await settle(second.order);
  expect(bought()).toEqual(['LS1', 'LS2', 'LS1', 'LS3']);
  expect(openDialogs.alerts.at(-1)?.title).toBe('置顶成功');
});
