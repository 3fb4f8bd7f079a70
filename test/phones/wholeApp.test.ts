/*
 * Drives the app on a phone and fails at any fault that `isMeant` does not excuse. A loop makes
 * one test for each screen in `screensByRoom`; the tests after it cover what a single opening
 * cannot show, such as folding, messages, the keyboard and the back key. Most use the one phone of
 * their worker, so whatever a test leaves behind meets the next. Tests that need another size,
 * another start or a rebuilt window start their own phone and close it.
 */
import { createServer } from 'node:http';
import { SAMPLES } from '../../backend/im/agents/samples';
import { talkOf } from '../../backend/im/agents/talk';
import { text } from '../../backend/im/contents';
import { post } from '../../backend/im/post';
import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import { Phone } from '../../scripts/phone/Phone';
import { freePort } from '../../scripts/ports';
import { examplePages } from '../../src/app/examples/pages';
import { screensByRoom } from '../../src/app/screens';
import type { RouteKey } from '../../src/core/routes';
import { found, samples } from '../openings/scene';
import { isMeant } from './allowed';
import { expect, test } from './test';

// The scripts that Android phones and iPhones run, on a large and on a small screen (see playwright.config.ts).

const seed = samples();

/** Fails at whatever the app complained of, and at what a customer could not read or tap. */
function expectNoFaults(phone: Phone): void {
  // Compared with an empty list, so a failure prints the faults themselves.
  expect(phone.takeFaults().filter((fault) => !isMeant(fault))).toEqual([]);
}

// Takes the worker's phone back to a known screen, whatever the last test left in front.
test.beforeEach(({ phone }) => phone.open('homePage'));

// The tests are made while the file loads, so a screen added to a room gets its test without a
// change here.
for (const [room, screens] of Object.entries(screensByRoom)) {
  for (const key of Object.keys(screens) as RouteKey[]) {
    test(`room ${room}: ${key}`, async ({ phone }) => {
      // A screen without a row is not skipped: it waits for this text in vain, and the failure
      // says what to add.
      const [content] = phone.openings[key] ?? [`a row for ${key} in test/openings/`];
      // This screen belongs to an incoming call, so the brokerage rings instead of the test
      // opening it.
      if (key === 'talkingView') await phone.control('im/ring');
      else await phone.open(key);
      await phone.shows(content, key);
      expect(phone.currentScene()).toBe(key);
      expectNoFaults(phone);

      // Checked again with typing begun, since the keyboard can cover what was in sight before.
      if (await phone.beginTyping()) expectNoFaults(phone);
      // A call left running would reach into the next test on this phone. The prefix takes in
      // `talkingAgent` and `talkingView`, but not `talkView`.
      if (key.startsWith('talking')) await phone.control('im/hangUp');
    });
  }
}

test('a house for rent has a page of its own kind', async ({ phone }) => {
  // The table has one row for a key, so a second kind of house needs a test of its own.
  await phone.open('houseDetail', { guid: seed.shared.guid, tradeType: 1 });
  await phone.shows('在线问', 'houseDetail');
  expectNoFaults(phone);
});

test('what lies around a project is found', async ({ phone }) => {
  await phone.open('newEstateDetail');
  await phone.shows('直线 0');
});

test('every size follows a phone that is folded', async ({ system }, { project }) => {
  test.skip(project.name !== 'android 390x844', 'One phone tells enough');
  const phone = await Phone.start(system, { width: 720, height: 840 });
  await phone.open('msgChat');
  // The width halves from 720 to 360 and the height stays. `msgChat` was open before the fold; the
  // other four are opened after it.
  await phone.fold(360, 840);
  for (const key of ['msgChat', 'welfareAllowance', 'rentHouseListNew', 'demandHouse', 'sellHouseList'] as const) {
    await phone.open(key);
    expectNoFaults(phone);
  }
  await phone.close();
});

test('a window that Android rebuilds can be used like the first', async ({ system }, { project }) => {
  test.skip(project.name !== 'android 390x844', 'One phone tells enough');
  const phone = await Phone.start(system);
  await phone.open('msgChat');
  await phone.restartRoot();
  // `msgChat` was in front before, so `homePage` shows that the navigation began anew.
  expect(phone.currentScene()).toBe('homePage');
  await phone.tap('消息');
  await phone.shows(seed.agent.name, 'message');
  await phone.open('aboutUs');
  await phone.back();
  expect(phone.currentScene()).toBe('message');
  expectNoFaults(phone);
  await phone.close();
});

test('every example page is drawn', async ({ phone }) => {
  for (const page of Object.keys(examplePages)) {
    await phone.open('examples', { page });
    await phone.shows('返回', 'examples');
    expectNoFaults(phone);
  }
});

test('a message goes out and one comes in', async ({ phone }) => {
  await phone.open('msgChat');
  await phone.type('输入消息', '周日可以看房吗');
  await phone.tap('发送');
  await phone.shows('未读', 'msgChat');
  // The emoji takes two UTF-16 units and four bytes of UTF-8, so a text cut or counted wrongly on
  // its way would not match.
  await phone.control('im/say', { text: '可以的🏠' });
  await phone.shows('可以的🏠', 'msgChat');
  expectNoFaults(phone);
});

test('a touch of the button that records is too short, which no phone takes for a failure', async ({ phone }) => {
  await phone.open('msgChat');
  await phone.tap('语音');
  // A tap lets go at once, well within the second that a recording needs.
  await phone.tap('按住 说话');
  await phone.shows('不能发送时间小于1秒的语音');
  expectNoFaults(phone);
});

test('every kind of message that an agent sends is drawn', async ({ phone }) => {
  // The server runs in this process, so the test can post to it directly.
  const { brokerage } = phone.server;
  const { accountGuid } = DEMO_CUSTOMER;
  await phone.open('msgChat');
  for (const [kind, sampleOf] of Object.entries(SAMPLES)) {
    const sample = found(sampleOf(talkOf(brokerage, seed.agent, accountGuid, [])));
    // The text comes after the sample and names its kind, so waiting for it works for samples
    // without words and is not met by an earlier round.
    post(brokerage, seed.agent.accountGuid, accountGuid, sample, text(`以上是${kind}。`));
    await phone.shows(`以上是${kind}。`, 'msgChat');
    expectNoFaults(phone);
  }
});

test('the keyboard goes with the field that it writes into', async ({ phone }) => {
  await phone.open('sellHouseList');
  await phone.tap('价格');
  await phone.type('最小', '50');
  await phone.tap('确定');
  expect(phone.hasKeyboard).toBe(false);
});

test('the keyboard goes for a sheet that opens', async ({ phone }) => {
  await phone.open('freeDesign');
  await phone.scrollTo('小区名称');
  await phone.type('小区名称', '柏杨');
  await phone.scrollTo('城市');
  await phone.tap('城市');
  await phone.shows('城市选择');
  expect(phone.hasKeyboard).toBe(false);
});

test('a field that has been scrolled to stays in sight above the keyboard', async ({ phone }) => {
  // The screen, the text to scroll to, and the field to type into, which may be the same.
  for (const [key, place, field] of [
    ['registerDev', '登录账号为该手机号码', '登录账号为该手机号码'],
    ['shopDetails', '热门咨询', '向经纪人提问'],
  ] as const) {
    await phone.open(key);
    await phone.scrollTo(place);
    await phone.type(field, '139');
    // Tried again for up to five seconds, as the screen may still be moving for the keyboard. The
    // key names the screen in a failure.
    await expect(() => phone.tap(field), key).toPass({ timeout: 5000 });
  }
});

test('the tick that a login asks for is in sight then', async ({ phone }) => {
  await phone.open('otherMobileLogin');
  await phone.tap('其他方式登录');
  await phone.type('请输入手机号', DEMO_CUSTOMER.phone);
  await phone.type('请输入短信验证码', '1234');
  await phone.scrollTo('立即登录');
  await phone.tap('立即登录');
  await phone.shows('我已阅读并同意');
});

test('a web page that does not load can be tried again', async ({ phone }) => {
  // Nothing listens on the free port yet, so the first load is refused. The server below then
  // takes the same port.
  const [port, retry] = [await freePort(0), '加载失败，点击重试'];
  await phone.open('myWebView', { url: `http://127.0.0.1:${port}` });
  await phone.shows(retry);
  expectNoFaults(phone);

  const server = createServer((_request, answer) => answer.end()).listen(port, '127.0.0.1');
  await phone.tap(retry);
  expect(phone.has(retry)).toBe(false);
  server.close();
});

test('the back key closes the front screen, but not from under a sheet, and leaves from the tabs', async ({
  phone,
  system,
}) => {
  test.skip(system === 'ios', 'An iPhone has no such key');
  await phone.open('settingView');
  await phone.open('houseComplaint');
  await phone.scrollTo('举报规则');
  await phone.tap('举报规则');
  await phone.back();
  expect(phone.currentScene()).toBe('houseComplaint');

  // The stack is `homePage`, `settingView`, `houseComplaint` with its sheet. The first back took
  // the sheet; these two uncover the screens below, and the one after them leaves the app.
  for (const scene of ['settingView', 'homePage']) {
    await phone.back();
    expect(phone.currentScene()).toBe(scene);
  }
  expect(phone.hasBeenLeft).toBe(false);
  await phone.back();
  expect(phone.hasBeenLeft).toBe(true);
});

test('the saved login waits for the privacy consent, which the back key does not get past', async ({ system }) => {
  test.skip(system === 'ios', 'There the shop asks for it');
  const phone = await Phone.start(system, { hasConsented: false });
  const messaging = () => phone.control<{ devices: number }>('im/state');
  await phone.tap('隐私政策');
  await phone.back();
  await phone.tap('我已阅读并同意');
  // The first back left the policy page; this one meets the consent itself. A tick alone must not
  // connect messaging either, hence 0 devices.
  await phone.back();
  expect((await messaging()).devices).toBe(0);

  await phone.tap('同意');
  expect(phone.has('我已阅读并同意')).toBe(false);
  // Messaging connects some time after the tap, so the count is polled.
  await expect.poll(async () => (await messaging()).devices).toBe(1);
  await phone.close();
});
