import { localValues } from '../../src/core/settings/localValues';
import type { AppDriver } from '../support/AppDriver';
import { expect, test } from '../support/test';

const TOUR = { load: true, houseGuid: localValues.callTestHouseGuid, toAccountGuid: localValues.callTestAgentAccount };
const CLOCK = /^\d\d:\d\d$/;
const RECONNECTED = { timeout: 20_000 };

const button = (app: AppDriver, name: string) => app.page.getByRole('button', { name, exact: true });
/** The stand-in names itself for as long as it carries a voice. */
const voice = (app: AppDriver) => app.page.getByText('通话引擎（开发环境模拟）');
const callOnServer = async (app: AppDriver) => (await app.control<{ call?: object }>('im/state')).call;

async function online(app: AppDriver) {
  const devices = async () => (await app.control<{ devices: number }>('im/state')).devices;
  await expect.poll(devices, RECONNECTED).toBe(1);
  await app.settle();
}

async function place(app: AppDriver, screen: string, params: object) {
  await app.open(screen, params);
  await expect.poll(() => callOnServer(app), RECONNECTED).toBeDefined();
}

async function expectCallOver(app: AppDriver) {
  await expect(app.screen('homePage')).toBeVisible();
  await expect(voice(app)).toHaveCount(0);
  await expect(button(app, '通话中..')).toHaveCount(0);
}

test.beforeEach(async ({ app }) => {
  await app.control('im/agents', { answer: false });
  await app.start({ loggedIn: true });
  await online(app);
});

test('the customer calls, leaves the screen, comes back by the bubble and hangs up', async ({ app, page }) => {
  const tour = app.screen('talkingAgent');
  await place(app, 'talkingAgent', TOUR);
  await expect(tour.getByText('经纪人正在赶来的路上...')).toBeVisible();
  await expect(tour.getByText('棕榈泉')).toBeVisible();
  await expect(button(app, '等待接听')).toHaveCount(0);

  await page.goBack();
  await button(app, '等待接听').click();
  await expect(app.screen('talkingView').getByText('何凯')).toBeVisible();
  await expect(button(app, '接听')).toHaveCount(0);
  await button(app, '返回').click();

  await app.control('im/accept');
  await expect(voice(app)).toBeVisible();
  await button(app, '通话中..').click();
  await expect(tour.getByText('何凯')).toBeVisible();

  await button(app, '挂断').click();
  await button(app, '再看看').click();
  await button(app, '挂断退出').click();
  await button(app, '确认').click();
  await expectCallOver(app);
  expect(await callOnServer(app)).toBeUndefined();
});

test('an incoming call is refused, the next is accepted and ended by the agent', async ({ app }) => {
  await app.control('im/ring');
  await expect(app.screen('talkingView').getByText('王雅婷')).toBeVisible();
  await button(app, '拒绝').click();
  await expectCallOver(app);
  expect(await callOnServer(app)).toBeUndefined();

  await app.control('im/ring');
  await button(app, '接听').click();
  const call = app.screen('talkingAgentNoHouse');
  await expect(call.getByText('王雅婷')).toBeVisible();
  await expect(call.getByText(CLOCK)).not.toHaveText('00:00');
  await expect(voice(app)).toBeVisible();
  await expect(button(app, '通话中..')).toHaveCount(0);
  await button(app, '扬声器').click();
  await expect(button(app, '听筒')).toBeVisible();

  await app.open('managerSentences');
  await app.control('im/hangUp');
  await expect(voice(app)).toHaveCount(0);
  await button(app, '返回').click();
  await expectCallOver(app);
});

test('a call outlives a cut line, and can be ended while the line is down', async ({ app, page }) => {
  await place(app, 'talkingAgentNoHouse', TOUR);
  await app.control('im/accept');
  await expect(voice(app)).toBeVisible();
  await app.control('im/cut');
  await online(app);
  await expect(app.screen('talkingAgentNoHouse').getByText(CLOCK)).toBeVisible();

  await app.control('im/refuseLogin', { times: 100 });
  await app.control('im/cut');
  await page.goBack();
  await button(app, '通话中..').click();
  await button(app, '挂断').click();
  await expectCallOver(app);
});

test('a video call shows its picture once accepted, and again after the bubble', async ({ app, page }) => {
  await place(app, 'talkingAgentVideo', TOUR);
  await expect(page.getByText('等待接听中')).toBeVisible();
  await expect(page.locator('video')).toHaveCount(0);
  await app.control('im/accept');
  await expect(app.screen('talkingAgentVideo').locator('video')).toBeVisible();

  await page.goBack();
  await button(app, '通话中..').click();
  const picture = app.screen('talkingAgentVideoAndroid').locator('video');
  await expect(picture).toHaveAttribute('src', /film-1/);
  await button(app, '摄像头').click();
  await expect(picture).toHaveAttribute('src', /film-2/);
  await button(app, '挂断').click();
  await expectCallOver(app);
});
