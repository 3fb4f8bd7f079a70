/*
 * Sets the stage for the account tests: sample customer and login data, a scene with scripted
 * surroundings, and a helper that fills in the SMS form. Importing it also registers the clean-up
 * that runs after each test of the importing file.
 */
import { removeAllListeners } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import { signUpMessaging } from '#/core/session/messaging';
import { statusStore } from '#/core/statusStore';
import { removeLoading } from '#/platform/dialogs';
import type { SmsCode } from '#/ui/form/sms/SmsCode';
import { openScreens } from '#test/screens';
import { scriptServer } from '#test/scriptedServer';

export const MOBILE = '13800138000';
export const CUSTOMER = { guid: 'customer', accountGuid: 'im-1', phone: MOBILE };
export const LOGIN = [{ accessToken: 'token-1', account: { guid: 'account' }, customer: CUSTOMER }];

afterEach(() => {
  removeLoading();
  jest.clearAllTimers();
  jest.restoreAllMocks();
});

/** A guest on the home tab, with a fake clock, a scripted server and a messaging that only takes notes. */
export function accountScene() {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  // Listeners and stores live as long as their modules, so what an earlier test left in them would
  // reach the next one.
  removeAllListeners();
  nimStore.reset();
  statusStore.setChooseAgreement(false);
  const messaging = { login: jest.fn(), loadAgentSessions: jest.fn(), end: jest.fn() };
  signUpMessaging(messaging);
  return { server: scriptServer(), screens: openScreens(), messaging };
}

/**
 * The picture's code is typed only where the form has a picture; a test overrides just the fields
 * it cares about.
 */
export function fillIn(sms: SmsCode, { mobile = MOBILE, picture = '8831', code = '1234' } = {}): void {
  sms.typeMobile(mobile);
  sms.answerPicture({ code: picture, uuid: 'picture-1' });
  sms.options.picture?.type(picture);
  sms.typeCode(code);
}
