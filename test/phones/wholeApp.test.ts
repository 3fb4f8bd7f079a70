import { BackHandler, Platform } from 'react-native';
import { examplePages } from '#/app/examples/pages';
import { screensByRoom } from '#/app/screens';
import { currentScene, jump, push } from '#/core/navigation';
import type { RouteKey } from '#/core/routes';
import { Phone } from './Phone';

// One run of the app from start to end, once as Android and once as iOS. Whatever goes wrong while the phone waits
// fails the test: see `Phone.until`.

// On a cold cache the start compiles half the app.
jest.setTimeout(180_000);

const phone = new Phone();
const onAndroid = Platform.OS === 'android' ? test : () => {};

beforeAll(() => phone.switchOn());
afterAll(() => phone.switchOff());

onAndroid('the saved login waits for the privacy consent, which the back key does not get past', async () => {
  await phone.tap('隐私政策');
  await phone.until(() => !phone.has('同意'));
  phone.pressBackKey();
  await phone.tap('我已阅读并同意');
  phone.pressBackKey();
  await phone.shows('元/平', 'homePage');
  expect(phone.sockets).toHaveLength(0);

  await phone.tap('同意');
  await phone.until(() => !phone.has('同意') && phone.sockets.length > 0);
  const { nimStore } = await import('#/core/nimStore');
  await phone.until(() => Boolean(nimStore.recommendAgentInfo));
});

describe('logged in', () => {
  beforeAll(async () => {
    await phone.control('im/agents', { answer: false });
    const { imStore } = await import('#/im/imStore');
    await phone.until(() => imStore.loginStaus);
  });

  afterEach(async () => {
    const { callReject, isCallUnderWay } = await import('#/im/call/calls');
    await callReject();
    await phone.until(() => !isCallUnderWay());
    jump('homePage');
    await phone.until(() => currentScene() === 'homePage');
  });

  describe.each(Object.entries(screensByRoom))('room %s', (_room, screens) => {
    for (const key of Object.keys(screens) as RouteKey[]) {
      test(`${key} shows its content`, async () => {
        const opening = phone.openings[key];
        if (!opening) throw new Error(`${key} needs a row in openings/`);
        const [content, params] = opening;

        if (key === 'talkingView') await phone.control('im/ring');
        else push(key, params as never);
        await phone.shows(content, key);
        expect(currentScene()).toBe(key);
      });
    }
  });

  test('a house for rent has a page of its own kind', async () => {
    push('houseDetail', { guid: phone.seed.shared.guid, tradeType: 1 });
    await phone.shows('在线问', 'houseDetail');
  });

  test.each(Object.keys(examplePages))('the example page %s is drawn', async (page) => {
    await examplePages[page]?.load();
    push('examples', { page });
    await phone.shows('返回', 'examples');
  });

  test('a message goes out and one comes in', async () => {
    push('msgChat', { agentGuid: phone.seed.agent.guid });
    await phone.tap('表情');
    await phone.type('输入消息', '周日可以看房吗[大笑]');
    await phone.tap('发送');
    await phone.shows('未读', 'msgChat');
    await phone.control('im/say', { text: '可以的🏠' });
    await phone.shows('可以的🏠', 'msgChat');
  });

  test('every kind of message that an agent sends is drawn', async () => {
    push('msgChat', { agentGuid: phone.seed.agent.guid });
    await phone.shows('输入消息', 'msgChat');
    for (const name of phone.seed.messageKinds) {
      phone.haveAgentSend(name);
      await phone.shows(`以上是${name}。`, 'msgChat');
    }
  });

  onAndroid('the back key closes the front screen, but not from under a sheet, and leaves from the tabs', async () => {
    const exitApp = jest.spyOn(BackHandler, 'exitApp');
    push('settingView');
    push('houseComplaint', { guid: phone.seed.forSale.guid });
    await phone.tap('举报规则');
    await phone.until(() => phone.hasSheet());

    phone.pressBackKey();
    await phone.until(() => !phone.hasSheet());
    expect(currentScene()).toBe('houseComplaint');

    for (const scene of ['settingView', 'homePage']) {
      phone.pressBackKey();
      await phone.until(() => currentScene() === scene);
    }
    expect(exitApp).not.toHaveBeenCalled();
    phone.pressBackKey();
    expect(exitApp).toHaveBeenCalledTimes(1);
  });
});
