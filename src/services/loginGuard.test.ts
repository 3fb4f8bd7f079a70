import { on } from '#/core/events';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { AfterLogin, ResumeAction, RouteParams } from '#/core/routes';
import { openScreens } from '#test/screens';
import { afterLogin, isLogin, processEvent } from './loginGuard';

let screens: ReturnType<typeof openScreens>;

beforeEach(() => {
  nimStore.update({ currentUserInfo: { guid: 'a customer without a phone' } });
  screens = openScreens();
  push('aboutUs');
});

test('with jumping off the test never navigates', () => {
  expect([isLogin('', {}, false), screens.keys()]).toEqual([false, ['main', 'aboutUs']]);
});

test.each<[ResumeAction, AfterLogin, string[]]>([
  ['', {}, ['main', 'aboutUs', 'otherMobileLogin']],
  ['', { datail: 'isback' }, ['main', 'aboutUs']],
  ['', { datail: 'toChat', agentGuid: 'a' }, ['main', 'aboutUs', 'msgChat']],
  ['', { datail: 'replace' }, ['main']],
  ['wechatCallback', { datail: 'toChat' }, ['main', 'msgChat']],
])('after a login with %p and %j the screens are %j', (action, event, keys) => {
  const heard = jest.fn();
  const stopListening = on('wechatCallback', heard);
  isLogin(action, event);

  processEvent(action, event);

  stopListening();
  expect(screens.keys()).toEqual(keys);
  expect(heard.mock.calls).toEqual(action ? [['']] : []);
});

test('the chat after a login is the one that was asked for, with its house', () => {
  const chat = { agentGuid: 'a', estateGuid: 'e', houseInfo: { guid: 'h' } };
  isLogin('', { datail: 'toChat', ...chat });
  processEvent('', (screens.front().params as RouteParams['otherMobileLogin']).event);
  expect(screens.front()).toEqual({ key: 'msgChat', params: chat });
});

test('a guarded action waits for the login and then runs on the screen that asked', () => {
  afterLogin(() => push('feedback'));
  const { listenerFun, event } = screens.front().params as RouteParams['otherMobileLogin'];

  processEvent(listenerFun, event);

  expect(screens.keys()).toEqual(['main', 'aboutUs', 'feedback']);
});
