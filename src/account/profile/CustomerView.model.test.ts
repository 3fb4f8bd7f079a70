/*
 * Tests the profile page from the login to the logout, mostly by the requests it sends and by what
 * store and storage hold afterwards. openProfile logs a customer in and leaves her detail request
 * unanswered, so each test decides when and how that answer comes. The dialogs are answered
 * through `choose` and `answerPrompt`, which also let the pending work run. Much of it is about
 * order: late, lost and refused answers must not undo what the customer sees or has chosen.
 */
import { ActionSheetIOS } from 'react-native';
import { nimStore } from '#/core/nimStore';
import { SessionStorage } from '#/core/session/SessionStorage';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { wechat } from '#/platform/wechat';
import { completeLogin } from '#/services/login';
import { toasts } from '#test/dialogs';
import { accountScene, CUSTOMER, LOGIN } from '../account.fixture';
import { CustomerFieldEditModel } from './CustomerFieldEdit.model';
import { CustomerViewModel } from './CustomerView.model';

/**
 * Moves the fake clock on by 100 ms and lets the promises in between run, so it stands for waiting
 * without real time.
 */
const settle = () => jest.advanceTimersByTimeAsync(100);

async function openProfile() {
  const scene = accountScene();
  await completeLogin({ data: LOGIN }, {});
  // Comes after the login, so that these values are the ones the page finds in the store.
  nimStore.update({ currentUserInfo: { ...CUSTOMER, name: '林', showAvatar: 'own.png' } });
  // Held before the model is made, as the model asks for the detail on its own. The request is
  // then found at `detail[0]`.
  const detail = scene.server.hold(HttpConfig.CUSTOMER_DETAIL);
  scene.server.answer(HttpConfig.CUSTOMER_INFO_UPDATE, true);
  const page = new CustomerViewModel(scene.screens.visit('customerView'));
  await settle();
  return { ...scene, page, detail };
}

/**
 * Answers the sheet with an index counted from 0. For the sex, 0 is saved as 1 and 1 as 2.
 */
async function choose(index: number) {
  jest.spyOn(ActionSheetIOS, 'showActionSheetWithOptions').mockImplementation((_, answer) => answer(index));
  await settle();
}

/**
 * Types into the first open prompt and presses its last button.
 */
async function answerPrompt(text: string) {
  const [prompt] = openDialogs.alerts;
  prompt?.field?.type(text);
  prompt?.buttons.at(-1)?.onPress?.();
  await settle();
}

test('a change of the sex keeps the picture, though the detail has failed', async () => {
  const { page, server, detail } = await openProfile();
  await detail[0]?.refuse();
  expect(toasts()).toContain('登录信息异常');

  page.chooseSex();
  await choose(0);
  const [saved] = server.requestsTo(HttpConfig.CUSTOMER_INFO_UPDATE);
  // The whole profile goes out, not just the changed field. The picture comes from the store, as
  // the detail never arrived.
  expect(saved?.body).toEqual({ avatar: 'own.png', sex: 1, phone: CUSTOMER.phone, name: '林' });
  expect(await SessionStorage.getCustomer()).toMatchObject({ sex: '男' });
});

test('a change of the name shows, and keeps the picture chosen before', async () => {
  const { page, server, screens } = await openProfile();
  page.chooseAvatar('chosen.png');
  await page.onSubmit();

  const form = new CustomerFieldEditModel(screens.visit('customerFieldEdit'));
  form.type('小雨');
  await form.save();
  // The first request is the one for the picture and is skipped.
  const [, saved] = server.requestsTo(HttpConfig.CUSTOMER_INFO_UPDATE);
  expect(saved?.body).toMatchObject({ avatar: 'chosen.png', name: '小雨' });
  expect(nimStore.currentUserInfo.showName).toBe('小雨');
});

// The columns say how the save ends, which picture the server holds when asked again, which one
// has to show, and the single toast expected. When the answer is lost, the stored picture settles
// the matter: the old one means failure, the chosen one success.
test.each([
  ['refused', undefined, 'own.png', '服务器开小差了'],
  ['lost on its way', 'own.png', 'own.png', '请求错误'],
  ['taken, and the answer lost', 'chosen.png', 'chosen.png', '修改成功'],
])('a portrait that is %s shows as it stands, and does not go out later by itself', async (_, found, shown, told) => {
  const { page, server } = await openProfile();
  page.chooseAvatar('chosen.png');
  if (found) server.drop(HttpConfig.CUSTOMER_INFO_UPDATE);
  else server.refuse(HttpConfig.CUSTOMER_INFO_UPDATE);
  server.answer(HttpConfig.CUSTOMER_DETAIL, { showAvatar: found });
  await page.onSubmit();
  expect([page.avatar, nimStore.currentUserInfo.showAvatar, toasts()]).toEqual([shown, shown, [told]]);

  // A later save of another field must carry the picture that is shown, not a refused choice left
  // over from before.
  server.answer(HttpConfig.CUSTOMER_INFO_UPDATE, true);
  page.chooseSex();
  await choose(1);
  expect(server.requestsTo(HttpConfig.CUSTOMER_INFO_UPDATE).at(-1)?.body).toMatchObject({ avatar: shown, sex: 2 });
});

test('a late detail does not replace a picture chosen meanwhile', async () => {
  const { page, detail } = await openProfile();
  page.chooseAvatar('chosen.png');
  await detail[0]?.answer({ showAvatar: 'own.png' });
  // The two are separate: the answer fills the saved picture, while the one being edited stays as
  // she chose it.
  expect([page.avatar, page.editAvatar]).toEqual(['own.png', 'chosen.png']);
});

test('a save that is answered after the logout brings nobody back', async () => {
  const { page, server, screens, messaging } = await openProfile();
  const saves = server.hold(HttpConfig.CUSTOMER_INFO_UPDATE);
  // Not awaited, because its request is held and would not end before the logout.
  page.onSubmit();
  await settle();
  // Two logouts at once must end the messaging session only once.
  await Promise.all([page.logOut(), page.logOut()]);
  await saves[0]?.answer(true);

  expect(messaging.end.mock.calls).toEqual([[CUSTOMER.accountGuid]]);
  expect(screens.keys()).toEqual(['main']);
  // Had the late answer written the customer back to storage, this read would succeed.
  await expect(SessionStorage.getCustomer()).rejects.toThrow();
});

// The columns are the customer whom the WeChat login returns, the picture to edit and the access
// token kept. The new token is taken only if the guid is her own; a stranger's answer still lends
// its picture but leaves the session alone.
test.each([
  ['her own', { ...CUSTOMER, avatar: 'wechat.png' }, 'wechat.png', 'token-2'],
  ["somebody else's", { guid: 'other', avatar: 'wechat.png' }, 'wechat.png', 'token-1'],
  ['a pictureless', { ...CUSTOMER, showAvatar: 'own.png' }, 'own.png', 'token-2'],
])('the picture of %s WeChat', async (_, customer, picture, token) => {
  const { page, server } = await openProfile();
  jest.spyOn(wechat, 'isInstalled').mockResolvedValue(true);
  jest.spyOn(wechat, 'authorise').mockResolvedValue({ code: 'code' });
  server.answer(HttpConfig.CHECK_ACCOUNT_BINDING, { mobile: '13900139000' });
  server.answer(HttpConfig.WX_LOGIN_REGIST_NOVAILD, [{ accessToken: 'token-2', account: {}, customer }]);

  await page.getAvatarByWechat();
  expect(page.editAvatar).toBe(picture);
  expect(await SessionStorage.getAccessToken()).toBe(token);
  expect(nimStore.currentUserInfo.guid).toBe(CUSTOMER.guid);
});

describe('the developer mode', () => {
  test('asks for its code at every sixteenth tap, and forgives blanks and capitals', async () => {
    const { page, screens } = await openProfile();
    const { developer } = page;
    // The first two codes are wrong, and the check at the start of the next round proves that they
    // changed nothing. The count also begins again after each prompt: fifteen taps open none, the
    // sixteenth does.
    for (const code of ['', 'dev0001', ' DEV 0000']) {
      expect(developer.userAccount.showDev).toBeUndefined();
      for (let tap = 0; tap < 15; tap++) developer.setDevelopment();
      expect(openDialogs.alerts).toHaveLength(0);
      developer.setDevelopment();
      await answerPrompt(code);
    }
    expect(await SessionStorage.getAccount()).toEqual({ guid: 'account', showDev: true });
    // The accepted code also takes her back to the main screen.
    expect(screens.keys()).toEqual(['main']);
  });

  // Blanks are removed, and an address without a scheme gets http in front; one that has a scheme
  // is stored unchanged.
  test.each([
    ['10.0.0.2: 9000', 'http://10.0.0.2:9000'],
    ['https://log.test', 'https://log.test'],
  ])('stores the address "%s"', async (typed, devLogIP) => {
    const { page } = await openProfile();
    page.developer.toggleConfigIP();
    // The prompt for the address comes only after the first option of a sheet.
    await choose(0);
    await answerPrompt(typed);
    expect(await SessionStorage.getAccount()).toMatchObject({ devLogIP });
  });
});
