/*
 * Tests the registration and the department picker through their models, without drawing anything.
 * Each test starts from a logged-in scene with a prepared city configuration, then changes the
 * referrer or the answers to reach its case. What counts is what the customer and the server would
 * notice: messages, requests sent and the screens left open.
 */
import { nimStore } from '#/core/nimStore';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { answerAlert, toasts } from '#test/dialogs';
import { type MessagingScene, pass } from '#test/messagingScene';
import { agentsScene } from '../agents.fixture';
import { RegisterAgentModel } from './RegisterAgent.model';
import { SearchPageByTypeModel } from './SearchPageByType.model';

const erpIp = 'http://erp.example:81';
const [LOOKUP, SEARCH] = ['/corvel/GetDeptDetailByGuid', '/corvelv2/GetRegistDepts'];
/**
 * Meets all four rules of the form, so a test has to spoil only the fields it is about.
 */
const FILLED = { name: '林青', pwd: 'secret', rePwd: 'secret', read: true };

let scene: MessagingScene;
beforeEach(async () => {
  scene = await agentsScene();
  await scene.logIn();
  scene.api.answer(Path.CITY_CONFIG, { proxyCompanyGuid: 'proxy', erpIp });
});

/**
 * The wait lets the requests begun by the constructor be answered, so that the tests find the page
 * past its first check.
 */
async function open() {
  const page = new RegisterAgentModel(scene.screens.visit('registerAgent'), undefined);
  await pass(0);
  return page;
}

// The first and third rows break two rules at once and thereby fix the order of the complaints:
// the agreement comes before the name, and the mismatch before the length.
test.each([
  [{ read: false, name: '' }, '请确认已阅读用户注册协议'],
  [{ name: '' }, '请完善注册信息！'],
  [{ pwd: 'a', rePwd: 'b' }, '密码输入不一致！'],
  [{ pwd: 'short', rePwd: 'short' }, '密码至少需要输入6位！'],
])('a form with %j is answered with %s', async (fields, complaint) => {
  const page = await open();
  page.fill({ ...FILLED, ...fields });
  await page.doSubmit();
  expect([toasts(), scene.api.requestsTo(Path.REGISTER_CORVEL)]).toEqual([[complaint], []]);
});

test("a customer joins her agent's department, and the back office never sees her token", async () => {
  nimStore.update({ recommendAgentInfo: { guid: 'hers', companyGuid: 'firm', departmentName: '绿心店' } });
  scene.api.respond(LOOKUP, 200, { result: { id: 'shop' } });
  const registrations = scene.api.hold(Path.REGISTER_CORVEL);
  const page = await open();
  page.fill(FILLED);
  // Must not open the picker, since the referrer settles the department; the registration is still
  // in front further down.
  page.pickDepartment();
  page.doSubmit();
  // A second tap while the answer is held back. The single request expected below shows that it
  // was not sent twice.
  page.doSubmit();
  await pass(0);
  expect([registrations.length, toasts()]).toEqual([1, ['提交中···']]);
  expect(registrations[0]?.body).toMatchObject({ companyGuid: 'firm', departmentGuid: 'shop', parentGuid: 'hers' });
  expect(registrations[0]?.headers.Authorization).toBe('token-me');
  expect(JSON.stringify(scene.api.requestsTo(LOOKUP))).not.toContain('token-me');

  await registrations[0]?.answer(true);
  page.leave();
  // Leaving after a registration waits for the reminder to be confirmed, so the screen is still
  // there.
  expect(scene.screens.front().key).toBe('registerAgent');
  await answerAlert('确定');
  expect(scene.screens.keys()).toEqual(['main']);
});

test('a registration whose answer got lost is known to stand', async () => {
  const page = await open();
  page.fill(FILLED);
  scene.api.drop(Path.REGISTER_CORVEL);
  // Set only after `open`, so the first check finds no account and shows the form. The later check
  // finds one, which proves that the dropped request had arrived.
  scene.api.answer(Path.VERIFY_CORVEL, { trueName: '林青' });
  page.doSubmit();
  await pass(0);
  expect(page.stage).toBe('registered');
});

test('without the address of a back office no department is looked up', async () => {
  nimStore.update({ recommendAgentInfo: { guid: 'hers' } });
  // Overrides the answer from `beforeEach`, which did contain an `erpIp`.
  scene.api.answer(Path.CITY_CONFIG, {});
  await open();
  expect([toasts(), scene.api.requestsTo(LOOKUP)]).toEqual([['获取推荐经纪人门店信息错误！'], []]);
});

test('the picker sends any text as one value, keeps its rows after a failure, and hands its choice back', async () => {
  const page = await open();
  const picker = new SearchPageByTypeModel(scene.screens.visit('searchPageByType'), { type: '1', params: { erpIp } });
  const department = { id: 'shop', name: '绿心店' };
  scene.api.respond(SEARCH, 200, { result: [department] });
  // Sent raw, `&` and `=` would start a second `type` parameter and `#` would cut the query off.
  picker.type('绿 心&type=2#');
  await picker.search();
  expect(scene.api.requestsTo(SEARCH)[0]?.query).toEqual({ type: '1', name: '绿 心&type=2#' });

  scene.api.respond(SEARCH, 500, {});
  await picker.search();
  // The failed second search shows its message but leaves the rows of the first in place.
  expect([toasts(), picker.found.value]).toEqual([['获取门店信息错误'], [department]]);
  picker.pick(department);
  expect([page.form.departmentName, scene.screens.front().key]).toEqual(['绿心店', 'registerAgent']);
});
