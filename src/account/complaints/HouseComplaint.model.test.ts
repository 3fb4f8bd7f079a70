/*
 * Tests the complaint form in two layers: `faultOf` alone with a table of changed fields, then the
 * model against a scripted server. The model tests start from `openForm`, which lets the
 * permission request settle, and judge by toasts, open screens and recorded requests.
 */
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { storage } from '#/core/storage';
import { toasts } from '#test/dialogs';
import { accountScene, CUSTOMER } from '../account.fixture';
import { type ComplaintForm, faultOf } from './complaintChecks';
import { HouseComplaintModel } from './HouseComplaint.model';

/**
 * A valid form at its limits: the shortest remark, and the longest ID and card. The runs of one
 * digit are also easy to search for in a log.
 */
const FILLED = { remark: '字'.repeat(15), name: '林', idCard: '1'.repeat(18), bankCard: '6'.repeat(19) };
const settle = () => jest.advanceTimersByTimeAsync(0);

// Each row changes one or two fields of a valid form and gives the first fault expected, so with
// reason and remark both missing the reason is named. A remark of 14 characters fails where 15
// pass, and an ID of 17 digits may end in `x` but not in `Y`.
test.each<[Partial<ComplaintForm>, string | undefined]>([
  [{ tag: [], remark: '' }, '请选择举报原因！'],
  [{ remark: '' }, '请填写补充说明！'],
  [{ remark: '字'.repeat(14) }, '补充说明字数不足15个！'],
  [{ name: '' }, '请填写姓名！'],
  [{ idCard: '' }, '请填身份证号！'],
  [{ idCard: '1'.repeat(16) }, '身份证号输入有误！'],
  [{ idCard: `${'1'.repeat(17)}Y` }, '身份证号输入有误！'],
  [{ bankCard: '' }, '请填写银行卡号！'],
  [{ bankCard: '6'.repeat(15) }, '银行卡号有误！'],
  [{ bankCard: '0'.repeat(19) }, '银行卡号有误！'],
  [{ idCard: '1'.repeat(15), bankCard: '6'.repeat(16) }, undefined],
  [{ tag: ['其他(不涉及赔付)'], bankCard: '' }, undefined],
  [{ tag: ['价格不真实', '其他(不涉及赔付)'], bankCard: '' }, '请填写银行卡号！'],
  [{ idCard: `${'1'.repeat(17)}x` }, undefined],
])('checks %j', (change, fault) => {
  expect(faultOf({ tag: ['房源不存在'], ...FILLED, ...change })).toBe(fault);
});

async function openForm({ refusal = '' } = {}) {
  const { server, screens } = accountScene();
  nimStore.update({ currentUserInfo: CUSTOMER });
  if (refusal) server.refuse(HttpConfig.HOME_REPORT_AUTH, 1, refusal);
  else server.answer(HttpConfig.HOME_REPORT_AUTH, true);
  const form = new HouseComplaintModel(screens.visit('houseComplaint'), {
    guid: 'house',
    houseNo: 'LS1',
    tradeType: 2,
  });
  await settle();
  return { server, screens, form };
}

test('a house that may not be reported closes the form', async () => {
  const { screens } = await openForm({ refusal: '您已举报过该房源' });
  expect([screens.keys(), toasts()]).toEqual([['main'], ['您已举报过该房源']]);
});

test('a complaint needs the rules accepted, and its numbers stay out of the request log', async () => {
  const { server, screens, form } = await openForm();
  await storage.save({ key: 'account', data: { devLogIP: 'http://log.test/mirror' } });
  server.answer(HttpConfig.HOME_REPORT_ADD, FILLED);
  form.change(FILLED);
  // Chosen in the reverse of their listed order; the body sent must have them in the listed order
  // again.
  form.choose('价格不真实');
  form.choose('房源不存在');
  await form.submit();
  expect(toasts()).toEqual(['请确认已阅读协议！']);

  form.toggleAcceptance();
  await form.submit();
  await settle();
  expect(server.requestsTo(HttpConfig.HOME_REPORT_ADD).map(({ body }) => body)).toEqual([
    { houseGuid: 'house', houseNo: 'LS1', tradeType: 2, tag: ['房源不存在', '价格不真实'], ...FILLED },
  ]);
  expect(screens.keys()).toEqual(['main']);
  const log = JSON.stringify(server.requestsTo('/mirror'));
  // Finding the remark shows that the request was logged at all, without which the missing numbers
  // would prove nothing.
  expect(log).toContain(FILLED.remark);
  expect(log).not.toMatch(/1{18}|6{19}/);
});

test('after a lost answer only the complaint itself is a proof, not that the house takes none', async () => {
  const { server, screens, form } = await openForm();
  const sent = () => server.requestsTo(HttpConfig.HOME_REPORT_ADD).length;
  // From now on the house takes no complaints, which must not pass for a sign that the first one
  // arrived.
  server.refuse(HttpConfig.HOME_REPORT_AUTH, 1, '房源已下架');
  server.drop(HttpConfig.HOME_REPORT_ADD);
  server.answer(HttpConfig.HOME_REPORT_LIST, []);
  // The added newline makes the remark sent differ from the one listed later, and the two must
  // still match.
  form.change({ ...FILLED, tag: ['房源不存在'], remark: `${FILLED.remark}\n` });
  form.toggleAcceptance();
  await form.submit();
  await form.submit();
  expect([sent(), screens.keys()]).toEqual([2, ['main', 'houseComplaint']]);

  // With the complaint now listed, the third try closes the form and the count stays at 2.
  server.answer(HttpConfig.HOME_REPORT_LIST, [{ houseGuid: 'house', remark: FILLED.remark }]);
  await form.submit();
  await settle();
  expect([sent(), screens.keys()]).toEqual([2, ['main']]);
});
