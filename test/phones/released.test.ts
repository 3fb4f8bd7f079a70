/*
 * Walks through the released app in one go, from the first start to the page of a house. The steps
 * depend on their order, since each begins on the screen where the last one ended. The phone is
 * started here because a worker's common phone has none of these options.
 */
import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import { Phone } from '../../scripts/phone/Phone';
import { samples } from '../openings/scene';
import { expect, test } from './test';

test('the released app takes the consent and a login, and shows a house', async ({ system }, { project }) => {
  test.skip(!project.name.endsWith('390x844'), 'One size tells enough');
  const phone = await Phone.start(system, { isReleased: true, loggedIn: false, hasConsented: false });
  if (system === 'android') {
    await phone.tap('我已阅读并同意');
    await phone.tap('同意');
  }

  await phone.tap('我的');
  await phone.tap('登陆/注册 >');
  await phone.tap('其他方式登录');
  await phone.tap('账号密码登录>');
  await phone.type('请输入手机号', DEMO_CUSTOMER.phone);
  await phone.type('请输入密码', DEMO_CUSTOMER.password);
  await phone.keyboard(false);
  await phone.tap('我已阅读并同意');
  await phone.tap('立即登录');
  await phone.shows(DEMO_CUSTOMER.name);

  await phone.tap('首页');
  const { title } = samples().forSale;
  await phone.scrollTo(title);
  await phone.tap(title);
  await phone.shows('在线问', 'houseDetail');
  // Compared unfiltered: even what `isMeant` lets pass elsewhere fails here.
  expect(phone.takeFaults()).toEqual([]);
  await phone.close();
});
