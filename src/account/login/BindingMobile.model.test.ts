/*
 * Checks what binding a WeChat account sends and in which order the rest of the app hears of it.
 * The scene supplies a scripted server, the stack of screens and the messaging mock. The listener
 * and the mock append to one list, so the order of events can be read from the array.
 */
import { on } from '#/core/events';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { accountScene, CUSTOMER, fillIn, LOGIN, MOBILE } from '../account.fixture';
import { BindingMobileModel } from './BindingMobile.model';

jest.mock('#/platform/push');

test('the binding sends the WeChat record whole, resumes at once, and then tells the home tab', async () => {
  const { server, screens, messaging } = accountScene();
  server.answer(HttpConfig.WX_LOGIN_REGIST, LOGIN);
  const happened: string[] = [];
  on('refrenshHomeList', () => happened.push(`home tab, below ${screens.front().key}`));
  messaging.loadAgentSessions.mockImplementation(() => happened.push('agents'));

  const params = {
    resume: () => push('msgChat', { agentGuid: 'agent' }),
    customerRegisterVo: { openId: 'wx-1' },
  };
  const form = new BindingMobileModel(screens.visit('bindingMobile', params), params);
  fillIn(form.sms);
  // Two taps at once: the second finds the login under way, so the server sees one request.
  await Promise.all([form.bind(), form.bind()]);

  expect(server.requestsTo(HttpConfig.WX_LOGIN_REGIST).map(({ body }) => body)).toEqual([
    { openId: 'wx-1', mobile: MOBILE, vaildCode: '1234' },
  ]);
  // The front screen is read when the event fires, so msgChat here proves that resume had already
  // opened it.
  expect(happened).toEqual(['home tab, below msgChat', 'agents']);
  expect(server.requestsTo(HttpConfig.GET_AGENT_INFO)).toEqual([]);
});

test('a customer who is logged in binds WeChat to her own number', () => {
  const { screens } = accountScene();
  nimStore.update({ currentUserInfo: CUSTOMER });
  expect(new BindingMobileModel(screens.visit('bindingMobile'), {}).sms.mobile).toBe(MOBILE);
});
