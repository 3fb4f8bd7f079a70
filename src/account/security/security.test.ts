/*
 * Drives the models for a new password, a new number and the number check against a scripted
 * server, and looks at what the customer is left with: messages, open screens and the login. A
 * login is completed before each test, so that there is one to lose. Requests are answered,
 * refused, dropped or held back, which covers both a clear reply and one that never comes. Timers
 * are then moved on by hand to let messages close and delayed steps run.
 */
import { pop } from '#/core/navigation';
import { isLoggedIn, nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { keyValueStore } from '#/platform/keyValueStore';
import { completeLogin } from '#/services/login';
import { userInfo } from '#/services/userInfo';
import { toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { accountScene, CUSTOMER, fillIn, LOGIN, MOBILE } from '../account.fixture';
import { BindingNewMobileModel } from './BindingNewMobile.model';
import { ResetPasswordModel } from './ResetPassword.model';
import { VerificationMobileModel } from './VerificationMobile.model';

jest.mock('#/platform/push');

let scene: ReturnType<typeof accountScene>;

beforeEach(async () => {
  scene = accountScene();
  await completeLogin({ data: LOGIN }, {});
  await settle();
  // This screen lies beneath the form under test, and is the one in front again when a customer
  // pops the form early.
  scene.screens.visit('customerView');
});

/**
 * Looks at the three traces of a login: the state in memory, the stored customer, and the
 * messaging session, which must have been ended for this very account.
 */
async function expectLoggedOut() {
  expect([isLoggedIn(), await keyValueStore.getItem('customer')]).toEqual([false, null]);
  expect(scene.messaging.end).toHaveBeenCalledWith(CUSTOMER.accountGuid);
}

describe('a new password', () => {
  // Fills the SMS fields with good values, so that the password alone decides the outcome.
  async function resetTo(password: string) {
    const form = new ResetPasswordModel(scene.screens.visit('resetPassword'));
    fillIn(form.sms);
    form.typePassword(password);
    await form.resetPassword();
  }

  // The form asks for 6 to 18 characters: 'abc12' has 5 and the row of exclamation marks 19. The
  // latter also has wrong characters, but the length is complained of first. 'abcd 123' has a good
  // length of 8 and fails on its space.
  test.each([
    ['abc12', '密码长度不正确'],
    ['!'.repeat(19), '密码长度不正确'],
    ['abcd 123', '密码只能是数字和字母'],
  ])('"%s" is refused', async (password, complaint) => {
    await resetTo(password);
    expect([toasts(), isLoggedIn()]).toEqual([[complaint], true]);
  });

  test('leaves nothing but the login screen, which leads to the tabs', async () => {
    scene.server.answer(HttpConfig.RESET_PASSWORD, true);
    await resetTo('abc123');
    // Both the form and the customerView screen beneath it must be gone, so there is no way back
    // into the account.
    expect(scene.screens.keys()).toEqual(['otherMobileLogin']);
    expect(scene.screens.front().params).toEqual(undefined);
    await expectLoggedOut();
  });
});

describe('a new number', () => {
  test('that is her present one is refused, and her login goes on', async () => {
    scene.server.refuse(HttpConfig.BIND_NEW_MOBILE, 500, '该手机号已注册');
    // Her record matches the number she typed although this request changed nothing, so a match
    // alone must not pass for a success.
    scene.server.answer(HttpConfig.CUSTOMER_DETAIL, { phone: MOBILE });
    const form = new BindingNewMobileModel(scene.screens.visit('bindingNewMobile'));
    fillIn(form.sms);
    await settle(() => form.bind());
    expect([toasts(), isLoggedIn()]).toEqual([['该手机号已注册'], true]);
  });

  // With the form still in front, the answer leads on to bindingNewMobile. After a pop it must
  // push nothing, which leaves customerView in front.
  test.each([
    ['stays', () => {}, 'bindingNewMobile'],
    ['has left', pop, 'customerView'],
  ])('the check of the old one answers a customer who %s', async (_, meanwhile, front) => {
    // The answer is held back so that `meanwhile` can run between the request and its reply.
    const checks = scene.server.hold(HttpConfig.CHECK_PREVIOUS_MOBILE);
    // Empty params leave isCancellation false, which selects the way to a new number.
    const form = new VerificationMobileModel(scene.screens.visit('verificationMobile'), {});
    fillIn(form.sms);
    await settle(() => form.verify());
    meanwhile();
    await checks[0]?.answer(true);
    expect([checks[0]?.body, scene.screens.front().key]).toEqual([{ account: MOBILE, code: '1234' }, front]);
  });

  test('ends the login, also when the customer has left before the answer', async () => {
    const bindings = scene.server.hold(HttpConfig.BIND_NEW_MOBILE);
    const form = new BindingNewMobileModel(scene.screens.visit('bindingNewMobile'));
    fillIn(form.sms, { mobile: '13700137000' });
    await settle(() => form.bind());
    // She leaves while the request is still open. The binding takes effect on the server all the
    // same, so the login must end without the form.
    pop();
    await bindings[0]?.answer(true);
    // Unlike the password reset, this ends at main and not on the login screen.
    expect([toasts(), scene.screens.keys()]).toEqual([['绑定成功，请使用新手机号重新登录'], ['main']]);
    await expectLoggedOut();
  });
});

// Presses verify three times: the first answer is lost, the second is good, and the third comes
// after the success and must send nothing.
test('a cancellation survives a lost line, goes out once, and leaves only after its farewell', async () => {
  const deletions = scene.server.hold(HttpConfig.CANCEL_ACCOUNT);
  const params = { isCancellation: true };
  const form = new VerificationMobileModel(scene.screens.visit('verificationMobile', params), params);
  form.sms.typeCode('1234');
  await settle(() => form.verify());
  await deletions[0]?.drop();
  // The lost answer must take down the waiting dialog and leave the stored customer alone, or a
  // second try would not be possible.
  expect(toasts()).not.toContain('验证中···');
  expect(await keyValueStore.getItem('customer')).not.toBeNull();

  // Five seconds outlast the failure message of 1.5 seconds, since the farewell is expected to
  // stand alone further down.
  jest.advanceTimersByTime(5000);
  await settle(() => form.verify());
  await deletions[1]?.answer(true);
  await settle(() => form.verify());
  // Two bodies for three presses: the retry after the failure went out, the press after the
  // success did not.
  expect(deletions.map(({ body }) => body)).toEqual([{ value: '1234' }, { value: '1234' }]);
  // While the farewell shows, the customer record is still in place; the logout waits for the
  // message to close.
  expect([toasts(), nimStore.currentUserInfo.phone]).toEqual([['注销成功,即将离开···'], MOBILE]);

  // Exactly the 1.5 seconds of the farewell.
  await settle(() => jest.advanceTimersByTime(1500));
  expect(scene.screens.keys()).toEqual(['main']);
  await expectLoggedOut();
});

// In these tests the server may have done the deed although its answer never came. What becomes of
// the login then depends on the request for her record, which sendEndingDeed makes next.
describe('an answer that got lost', () => {
  // This and the two helpers below each carry one form from filled to settled, so that the table
  // can use them as its `act`.
  async function deleteAccount() {
    const params = { isCancellation: true };
    const form = new VerificationMobileModel(scene.screens.visit('verificationMobile', params), params);
    form.sms.typeCode('1234');
    await settle(() => form.verify());
  }

  async function bindNewNumber() {
    const form = new BindingNewMobileModel(scene.screens.visit('bindingNewMobile'));
    fillIn(form.sms, { mobile: '13700137000' });
    await settle(() => form.bind());
  }

  async function resetPassword() {
    const form = new ResetPasswordModel(scene.screens.visit('resetPassword'));
    fillIn(form.sms);
    form.typePassword('abc123');
    await settle(() => form.resetPassword());
  }

  test.each([
    ['the account is gone', deleteAccount, HttpConfig.CANCEL_ACCOUNT, '注销成功'],
    ['the new number counts', bindNewNumber, HttpConfig.BIND_NEW_MOBILE, '绑定成功，请使用新手机号重新登录'],
    ['the new password counts', resetPassword, HttpConfig.RESET_PASSWORD, '重置成功,请用新密码登录'],
  ])('%s: the login page says so', async (_, act, path, explanation) => {
    // The deed gets no answer, and the 401 for her record shows that the servers no longer take
    // the login. The explanation was left with expectLoginEnd before the record was asked for,
    // which is why the login page can give it.
    scene.server.drop(path);
    scene.server.respond(HttpConfig.CUSTOMER_DETAIL, 401);
    await act();
    await settle(() => jest.advanceTimersByTime(1));
    expect([toasts(), scene.screens.keys()]).toEqual([[explanation], ['otherMobileLogin']]);
    await expectLoggedOut();
  });

  test('is told with the next refusal, when the line is dead', async () => {
    // With both requests unanswered, nothing shows whether the number was changed. She stays
    // logged in, sees a plain error, and the explanation is kept for later.
    scene.server.drop(HttpConfig.BIND_NEW_MOBILE);
    scene.server.drop(HttpConfig.CUSTOMER_DETAIL);
    await bindNewNumber();
    expect([toasts(), isLoggedIn()]).toEqual([['请求错误'], true]);

    // A request that has nothing to do with the binding is the first to be refused, and it brings
    // up the kept explanation.
    scene.server.respond(HttpConfig.GET_CUSTOMER_STATIS, 401);
    await settle(() => userInfo.updateCustomerStatis());
    await settle(() => jest.advanceTimersByTime(1));
    expect([toasts(), scene.screens.keys()]).toEqual([
      expect.arrayContaining(['绑定成功，请使用新手机号重新登录']),
      ['otherMobileLogin'],
    ]);
  });

  test('is found in her record, where her login goes on', async () => {
    scene.server.drop(HttpConfig.BIND_NEW_MOBILE);
    // The record already carries the new number, which shows that the lost request did arrive. It
    // counts as a success, and the app itself ends the login.
    scene.server.answer(HttpConfig.CUSTOMER_DETAIL, { phone: '13700137000' });
    await bindNewNumber();
    expect([toasts(), scene.screens.keys()]).toEqual([['绑定成功，请使用新手机号重新登录'], ['main']]);
    await expectLoggedOut();
  });

  test('explains no later end of her login, when the servers have gone on with it', async () => {
    scene.server.drop(HttpConfig.BIND_NEW_MOBILE);
    // The old number and a working login show that the binding has had no effect so far. It may
    // still arrive, so the explanation is kept for MAY_ARRIVE_MS and then taken back.
    scene.server.answer(HttpConfig.CUSTOMER_DETAIL, { phone: MOBILE });
    await bindNewNumber();
    // Runs out the 60 seconds of MAY_ARRIVE_MS, so the 401 that follows must have another reason.
    await settle(() => jest.advanceTimersByTime(60_000));

    scene.server.respond(HttpConfig.GET_CUSTOMER_STATIS, 401);
    await settle(() => userInfo.updateCustomerStatis());
    await settle(() => jest.advanceTimersByTime(1));
    expect(scene.screens.keys()).toEqual(['otherMobileLogin']);
    expect(toasts()).not.toContain('绑定成功，请使用新手机号重新登录');
  });
});
