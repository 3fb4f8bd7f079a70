import { pop, push } from '#/core/navigation';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { answerAlert, toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { type RewardsScene, rewardsScene } from '../rewards.fixture';
import { HouseSetToTopModel } from './HouseSetToTop.model';

const OPTIONS = [
  { topDays: 1, topSpend: 100 },
  { topDays: 2, topSpend: 100 },
];

let scene: RewardsScene;
let page: HouseSetToTopModel;

beforeEach(async () => {
  scene = rewardsScene();
  scene.server.answer(HttpConfig.USER_CORVEL_COIN, { balance: 95 });
  scene.server.answer(HttpConfig.HOUSE_TOP_CONFIG, { welfareOtherConfig: { welfareHouseTOPConfig: OPTIONS } });
  const params = { house: { guid: 'house', cityCode: 'elsewhere' } };
  page = new HouseSetToTopModel(scene.screens.visit('houseSetToTop', params), params);
  await settle();
});

test('coins earned in the coin centre count on the way back', async () => {
  page.choose({ topSpend: 100 });
  expect(page.canAfford).toBe(false);
  push('welfareAllowance');
  scene.server.answer(HttpConfig.USER_CORVEL_COIN, { balance: 100 });
  await settle(pop);
  expect(page.canAfford).toBe(true);
});

test('an order needs a choice and the consent, can be repeated after a refusal, and is paid once', async () => {
  const orders = scene.server.hold(HttpConfig.HOUSE_TOP);
  await page.order();
  page.choose({ topDays: 2, topSpend: 100 });
  await page.order();
  page.toggleConsent();
  await settle(page.order);
  await settle(page.order);
  await orders[0]?.refuse(400, '余额不足');
  expect(toasts()).toEqual(['请选择置顶天数!', '请先阅读并同意推广规则', '余额不足']);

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
  expect(scene.server.requestsTo(HttpConfig.HOUSE_TOP)).toHaveLength(2);
  await answerAlert('返回主页');
});

describe('with another house', () => {
  async function orderTop(guid: string) {
    const params = { house: { guid } };
    const model = new HouseSetToTopModel(scene.screens.visit('houseSetToTop', params), params);
    await settle();
    model.choose({ topDays: 1, topSpend: 100 });
    model.toggleConsent();
    await settle(model.order);
  }
  const houses = () => scene.server.requestsTo(HttpConfig.HOUSE_TOP).map(({ body }) => Object(body).houseGuid);

  test('its coins do not pass for those of an order that never arrived', async () => {
    scene.server.answer(HttpConfig.USER_CORVEL_COIN, { balance: 300 });
    scene.server.drop(HttpConfig.HOUSE_TOP);
    await orderTop('house');
    scene.server.answer(HttpConfig.HOUSE_TOP, '');
    await orderTop('another');
    scene.server.answer(HttpConfig.USER_CORVEL_COIN, { balance: 200 });
    await orderTop('house');
    expect(houses()).toEqual(['house', 'another', 'house']);
  });

  test('its order waits for the one under way, and follows', async () => {
    const orders = scene.server.hold(HttpConfig.HOUSE_TOP);
    await orderTop('house');
    await orderTop('another');
    expect(houses()).toEqual(['house']);
    await orders[0]?.answer('');
    expect(houses()).toEqual(['house', 'another']);
  });
});
