/*
 * Plays voice and video calls from both ends: the customer's in the browser, the agent's through
 * the im/ controls. The server's im/state tells which call and devices exist and which packets
 * reached the agent, while the media helpers tell what the page receives and still holds open.
 * Before a test, the agents are told not to answer, the media watch is set up, and only then does
 * the app start and come online. A test then places or receives a call, and its end counts only
 * when no media is left open.
 */
import { localValues } from '../../src/core/settings/localValues';
import type { AppDriver } from '../support/AppDriver';
import { expect, test } from '../support/test';
import { received, refuseDevice, stillOpen, watchMedia } from './media';

const TOUR = { load: true, houseGuid: localValues.callTestHouseGuid, toAccountGuid: localValues.callTestAgentAccount };
const CLOCK = /^\d\d:\d\d$/;
const RECONNECTED = { timeout: 20_000 };

const button = (app: AppDriver, name: string) => app.page.getByRole('button', { name, exact: true });
/**
 * Undefined means that the server holds no call; the tests wait for it to be defined after placing
 * one and to be gone after the end.
 */
const callOnServer = async (app: AppDriver) => (await app.control<{ call?: object }>('im/state')).call;

async function online(app: AppDriver) {
  const devices = async () => (await app.control<{ devices: number }>('im/state')).devices;
  await expect.poll(devices, RECONNECTED).toBe(1);
  await app.settle();
}

async function place(app: AppDriver, screen: string, params: object) {
  await app.open(screen, params);
  // Returns only when the server knows the call, so that a following im/accept finds one to
  // accept.
  await expect.poll(() => callOnServer(app), RECONNECTED).toBeDefined();
}

/**
 * A kind without packets counts as 0, which keeps the polls comparing numbers until the first one
 * arrives.
 */
const packetsAtAgent = async (app: AppDriver, kind: 'voice' | 'video') =>
  (await app.control<{ packets: Record<string, number> }>('im/state')).packets[kind] ?? 0;

/** The browser's microphone beeps, and the agent sends that back. */
async function expectVoice(app: AppDriver) {
  // Covers both directions: first the packets that reached the agent, then the sound that came
  // back to the page.
  await expect.poll(() => packetsAtAgent(app, 'voice')).toBeGreaterThan(10);
  await expect.poll(async () => (await received(app.page)).soundEnergy).toBeGreaterThan(0);
}

async function expectPicture(app: AppDriver, screen: string) {
  await expect.poll(() => packetsAtAgent(app, 'video')).toBeGreaterThan(10);
  await expect.poll(async () => (await received(app.page)).frames).toBeGreaterThan(10);
  await expect(app.screen(screen).getByLabel('对方画面')).toHaveJSProperty('videoHeight', 640);
  // The list must match exactly, so a camera or connection left over from a switch or from an
  // earlier call screen fails here.
  expect(await stillOpen(app.page)).toEqual(['audio', 'connection', 'connection', 'video']);
}

async function expectCallOver(app: AppDriver) {
  await expect(app.screen('homePage')).toBeVisible();
  // Media may close a little later than the screen changes, hence the poll.
  await expect.poll(() => stillOpen(app.page)).toEqual([]);
  await expect(button(app, '通话中..')).toHaveCount(0);
}

test.beforeEach(async ({ app }) => {
  // With silent agents, the test itself decides by im/accept when a call is taken.
  await app.control('im/agents', { answer: false });
  await watchMedia(app.page);
  await app.start({ loggedIn: true });
  await online(app);
});

test('the customer calls, leaves the screen, comes back by the bubble and hangs up', async ({ app, page }) => {
  const tour = app.screen('talkingAgent');
  await place(app, 'talkingAgent', TOUR);
  await expect(tour.getByText('经纪人正在赶来的路上...')).toBeVisible();
  await expect(tour.getByText('棕榈泉')).toBeVisible();
  // The bubble shows only once the call's screen has been left; while that screen is open there
  // must be none.
  await expect(button(app, '等待接听')).toHaveCount(0);

  await page.goBack();
  await button(app, '等待接听').click();
  await expect(app.screen('talkingView').getByText('何凯')).toBeVisible();
  await expect(button(app, '接听')).toHaveCount(0);
  await button(app, '返回').click();

  // The agent accepts while the customer is away from the call screen, so the voice has to flow
  // with only the bubble showing, whose text turns from 等待接听 to 通话中...
  await app.control('im/accept');
  await expectVoice(app);
  await button(app, '通话中..').click();
  await expect(tour.getByText('何凯')).toBeVisible();

  // On this screen 挂断 alone does not finish the call: 再看看, 挂断退出 and 确认 follow. The other call
  // screens end at 挂断.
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
  // Passes as soon as the clock has left 00:00, which proves that it runs.
  await expect(call.getByText(CLOCK)).not.toHaveText('00:00');
  await expectVoice(app);
  await expect(button(app, '通话中..')).toHaveCount(0);
  await button(app, '扬声器').click();
  await expect(button(app, '听筒')).toBeVisible();

  // The agent hangs up while another screen covers the call. The media must close at once, and
  // going back must then lead home and not to the dead call.
  await app.open('managerSentences');
  await app.control('im/hangUp');
  await expect.poll(() => stillOpen(app.page)).toEqual([]);
  await button(app, '返回').click();
  await expectCallOver(app);
});

test('a call outlives a cut line, and can be ended while the line is down', async ({ app, page }) => {
  await place(app, 'talkingAgentNoHouse', TOUR);
  await app.control('im/accept');
  await expectVoice(app);
  await app.control('im/cut');
  await online(app);
  await expect(app.screen('talkingAgentNoHouse').getByText(CLOCK)).toBeVisible();

  // Refusing the next 100 logins keeps the line down for the rest of the test. The hang-up is
  // therefore checked on the customer's side only, not on the server.
  await app.control('im/refuseLogin', { times: 100 });
  await app.control('im/cut');
  await page.goBack();
  await button(app, '通话中..').click();
  await button(app, '挂断').click();
  await expectCallOver(app);
});

test('a video call carries pictures both ways, from either camera and again after the bubble', async ({
  app,
  page,
}) => {
  const ownPicture = page.getByLabel('我的画面').filter({ visible: true });
  await place(app, 'talkingAgentVideo', TOUR);
  await expect(page.getByText('等待接听中')).toBeVisible();
  // Neither camera nor microphone may be open before the agent has accepted.
  expect(await stillOpen(page)).toEqual([]);
  await app.control('im/accept');
  await expectPicture(app, 'talkingAgentVideo');
  await expectVoice(app);

  await button(app, '摄像头').click();
  await expect(ownPicture).toHaveCSS('scale', 'none');
  // The count already includes packets from the first camera, so 20 more are demanded to prove
  // that the second one sends too.
  const sent = await packetsAtAgent(app, 'video');
  await expect.poll(() => packetsAtAgent(app, 'video')).toBeGreaterThan(sent + 20);

  await page.goBack();
  await button(app, '通话中..').click();
  // Coming back by the bubble opens a different call screen, and the own picture is mirrored again
  // as before the switch (scale -1 1).
  await expect(ownPicture).toHaveCSS('scale', '-1 1');
  await expectPicture(app, 'talkingAgentVideoAndroid');
  await button(app, '摄像头').click();
  await expect(ownPicture).toHaveCSS('scale', 'none');
  await expectPicture(app, 'talkingAgentVideoAndroid');
  await button(app, '挂断').click();
  await expectCallOver(app);
});

/**
 * Name, preparation and expected toast. The preparation runs when the app is online but before the
 * call is placed, and the fault shows after im/accept, when the media are opened.
 */
const FAILURES: [string, (app: AppDriver) => Promise<unknown>, string][] = [
  ['a refused microphone', ({ page }) => refuseDevice(page, 'audio'), '请打开麦克风权限'],
  ['a refused camera', ({ page }) => refuseDevice(page, 'video'), '请打开相机权限'],
  ['a media server that is down', (app) => app.control('im/cutMedia', { forGood: true }), '无法连接通话服务器'],
];

for (const [name, prepare, message] of FAILURES) {
  test(`${name} is told, and ends the call on both sides`, async ({ app }) => {
    await prepare(app);
    await place(app, 'talkingAgentVideoAndroid', TOUR);
    await app.control('im/accept');
    await app.toast(message).waitFor();
    await expectCallOver(app);
    // The customer's screens can close before the server has dropped the call, so this is polled.
    await expect.poll(() => callOnServer(app)).toBeUndefined();
  });
}

test('a cut media connection is made anew, and one that stays cut ends the call', async ({ app }) => {
  await place(app, 'talkingAgentNoHouse', TOUR);
  await app.control('im/accept');
  await expectVoice(app);
  await app.control('im/cutMedia');
  await expectVoice(app);

  // The same cut as above, but now the connection cannot be made again, so the app has to give up
  // by itself.
  await app.control('im/cutMedia', { forGood: true });
  await app.toast('网络连接已断开，通话结束').waitFor();
  await expectCallOver(app);
  await expect.poll(() => callOnServer(app)).toBeUndefined();
});

for (const cuts of [['cut'], ['cut', 'cutMedia']]) {
  test(`the agent's hang-up ends the call also after ${cuts.join(' and ')}`, async ({ app }) => {
    await place(app, 'talkingAgentNoHouse', TOUR);
    await app.control('im/accept');
    await expectVoice(app);
    // With logins refused, the cut chat line stays down, and the hang-up has to become known some
    // other way.
    await app.control('im/refuseLogin', { times: 100 });
    for (const cut of cuts) await app.control(`im/${cut}`);
    await app.control('im/hangUp');
    await expectCallOver(app);
    // A regular hang-up must not be reported like a failure, as in 网络连接已断开，通话结束.
    await expect(app.toast('通话')).toHaveCount(0);
  });
}
