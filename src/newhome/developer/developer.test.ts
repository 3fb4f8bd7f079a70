/*
 * Checks the forms for registering a developer and for putting up an estate through their models,
 * without drawing them. Each test fills a form, answers the alerts that confirm it, and compares
 * the toasts, the requests sent and the screens open. The scripted server decides whether and when
 * a request succeeds.
 */
import { emit, on } from '#/core/events';
import { pop } from '#/core/navigation';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { answerAlert, toasts } from '#test/dialogs';
import { type Scene, startAsGuest } from '../newhome.fixture';
import { PutEstateFormModel } from './PutEstateForm.model';
import { RegisterDevModel, type RegistrationForm } from './RegisterDev.model';

let { server, screens, sent } = {} as Scene;
beforeEach(async () => {
  ({ server, screens, sent } = await startAsGuest());
});

/**
 * Emitted after a form's model has been made, because an event doesn't reach a listener that is
 * added later.
 */
const chooseCity = () => emit('getChooseCity', { city: '乐山', city_code: 'leshan' });

/**
 * The changes are spread last, so a case can spoil one field of an otherwise complete form. The
 * default password, "secret", has exactly the six characters that are required.
 */
function filledRegistration(changes: Partial<RegistrationForm> = {}) {
  const page = new RegisterDevModel(screens.visit('registerDev'));
  chooseCity();
  page.licence.address = 'licence.png';
  page.change({
    companyName: '嘉瑞',
    name: '王',
    mobile: '1',
    companyMobile: '2',
    pwd: 'secret',
    rePwd: 'secret',
    ...changes,
  });
  page.toggleRead();
  return page;
}

// The third case is both too short and mistyped, and the complaint is about the mismatch, so that
// check comes before the one for length. The fourth repeats its five characters correctly and
// reaches the length check.
test.each([
  [{ rePwd: '' }, '请确认已阅读开发商注册协议'],
  [{ cityCode: '' }, '请完善表单信息！'],
  [{ pwd: 'abcde', rePwd: 'edcba' }, '密码输入不一致！'],
  [{ pwd: 'abcde', rePwd: 'abcde' }, '密码至少需要输入6位！'],
])('a registration with %j is stopped by "%s"', async (changes, complaint) => {
  void filledRegistration(changes).register();
  // Where an alert has been opened it is confirmed, so the empty list of requests also holds after
  // a confirmation.
  if (openDialogs.alerts.length > 0) await answerAlert('确定');
  expect([toasts(), sent(Path.REGISTER_DEV)]).toEqual([[complaint], []]);
});

test('a registration can be repeated after a refusal, but not by an alert left over after its success', async () => {
  const page = filledRegistration();
  for (let taps = 0; taps < 3; taps++) void page.register();
  expect(openDialogs.alerts[0]?.message).toBe('请确认您的登录密码：******');
  server.refuse(Path.REGISTER_DEV);
  // Of the three answers, the first sends an application that is refused, the second sends one
  // that succeeds, and the third must send nothing. The two entries expected below also fix the
  // count, since toMatchObject compares the length of arrays.
  await answerAlert('确定');
  server.answer(Path.REGISTER_DEV, true);
  await answerAlert('确定');
  await answerAlert('确定');

  const application = { city: '乐山', license: 'licence.png', password: 'secret', type: 1, bindCustomer: true };
  expect(sent(Path.REGISTER_DEV)).toMatchObject([application, application]);
  page.openProjects();
  expect(screens.keys()).toEqual(['main', 'sellEstateList']);
});

test('a listing takes whole numbers, needs both pictures but no licence, and is announced also after leaving', async () => {
  const page = new PutEstateFormModel(screens.visit('putEstateForm'));
  // The race ends with whichever settles first, the form or the answered alert. Waiting for
  // page.confirm() alone could block the test once the server holds its reply.
  const confirm = () => Promise.race([page.confirm(), answerAlert('确定')]);
  page.typeNumber('averagePrice', '12.5');
  expect([page.form.averagePrice, toasts()]).toEqual(['', ['请输入整数！']]);

  chooseCity();
  for (const field of ['averagePrice', 'totalPrice', 'houseTypeArea'] as const) page.typeNumber(field, '90');
  page.change({ estateName: '云著', address: '滨江路', name: '王', mobile: '1', licence: false });
  page.change({ propertyType: 8, propertyTypeName: '写字楼' });
  page.coverImage.address = 'cover.png';
  await confirm();
  expect(toasts()).toContain('请完善表单信息！');

  page.houseTypeImage.address = 'plan.png';
  // Holding the reply lets the test leave the form between sending and success. The late answer
  // must still be announced once, and must leave the list in front.
  const held = server.hold(Path.PUT_ESTATE);
  const announced = jest.fn();
  const stop = on('refreshPutEstateList', announced);
  await confirm();
  pop();
  screens.visit('sellEstateList');
  await held[0]?.answer(true);
  stop();
  expect(held).toMatchObject([{ body: { licence: false, averagePrice: '90', propertyType: 8 } }]);
  expect([announced.mock.calls.length, screens.front().key]).toEqual([1, 'sellEstateList']);
});
