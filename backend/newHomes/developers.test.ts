/*
 * Follows a developer's account through the operations themselves: refused applications, one let
 * in, and the listings it then allows. `developer` is a logged-in customer, while `guest` calls
 * without logging in and also works the `/test/` switches for the operator's decision and the
 * clock. Order matters in the long test, since listing is tried before and after the decision.
 */
import { localBrokerage } from '#test/localBrokerage';
import { LESHAN } from '../seed/geography';

const { guest, logIn } = localBrokerage();
const APPLY = '/auth/apply/company';
const LIST = '/real/estate/customer/listDevEstateInfo';
const APPLICATION = {
  ...{ applyMobile: '13700137000', applyName: '王', companyName: '嘉瑞', companyMobile: '08332100000' },
  ...{ cityCode: LESHAN.code, license: 'licence.png', password: 'secret' },
};
/**
 * Has no `estateName`; `list` adds it, so that two listings can be told apart.
 */
const LISTING = {
  ...{ cityCode: LESHAN.code, address: '滨江路', propertyType: 2, averagePrice: '8000', totalPrice: '80' },
  ...{ name: '王', mobile: '13700137000', coverImage: 'cover.png', houseTypeImage: 'plan.png', houseTypeArea: '100' },
};

test.each([
  [{ password: '12345' }, '密码应为6-16位'],
  [{ license: '' }, '请上传施工许可证'],
  [{ cityCode: 'atlantis' }, '请选择已开通的城市'],
])('an application with %j is refused', async (change, message) => {
  const developer = await logIn();
  expect(await developer.post(APPLY, { ...APPLICATION, ...change })).toMatchObject({ message });
  // A refusal must leave nothing behind: 0 is the code for someone who has not applied.
  expect((await developer.get(`${APPLY}/exist/bindComapny`)).data).toEqual({ statusCode: 0 });
});

test('a developer applies once, lists when let in, and alone sees her unpublished projects', async () => {
  const developer = await logIn();
  const list = (estateName: string) => developer.post('/real/estate/agent', { ...LISTING, estateName });
  expect((await developer.post(APPLY, APPLICATION)).code).toBe(0);
  expect((await developer.post(APPLY, APPLICATION)).message).toContain('请勿重复');
  expect((await list('太早')).message).toContain('审核通过后');

  await guest.post('/test/developer');
  await list('一期');
  await list('二期');
  const { data } = await developer.get<{ guid: string; name: string }[]>(LIST);
  expect(data.map(({ name }) => name)).toEqual(['二期', '一期']);
  // Another customer gets an empty list, not an error, because her own account is not active.
  expect((await (await logIn('13900139000')).get(LIST)).data).toEqual([]);

  // The same guid is asked twice, and the answer differs by who asks: only its owner learns that
  // the project exists.
  const page = ['/real/estate/customer/estateInfo', { estateGuid: data[0]?.guid }] as const;
  expect(await developer.get(...page)).toMatchObject({ code: 404, message: '该楼盘正在审核，尚未发布' });
  expect(await guest.get(...page)).toMatchObject({ code: 404, message: '未找到该楼盘' });
});

test.each([
  ['nobody decides', undefined, '已开通'],
  ['the operator holds it back', 1, '待审核'],
  ['the operator refuses it', 2, '审核未通过'],
])('a minute after an application, when %s (%s), it is %s', async (_, statusCode, status) => {
  const developer = await logIn();
  await developer.post(APPLY, APPLICATION);
  // With `undefined` no decision is sent and time alone decides. A decision of 1 must hold the
  // application at pending although the waiting time has passed.
  if (statusCode) await guest.post('/test/developer', { statusCode });
  await guest.post('/test/time', { advance: 60_000 });
  expect((await developer.get(`${APPLY}/exist/bindComapny`)).data).toMatchObject({ status });
});
