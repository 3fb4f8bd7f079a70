/*
 * Shares houses to WeChat Moments and checks what is paid for it. The first test goes through
 * WeChat's consent and the binding of a phone number, and lets one share fail before one succeeds.
 * The second takes a rental, a shop and a project from the server's own data and shares all three.
 * Payments are read from the chat or from the coin total.
 */
import { marketOf } from '../../backend/market';
import { isHome, RENT } from '../../backend/seed/houses/house';
import { NEW_HOMES } from '../../backend/seed/newHomes/projects';
import { found } from '../../test/openings/scene';
import { enterSmsCode } from '../support/logIn';
import { expect, test } from '../support/test';

const MOBILE = '13700137000';

test('a red envelope binds WeChat to whoever is logged in, and pays only a share that went out', async ({
  app,
  page,
}) => {
  await app.start({ loggedIn: { mobile: MOBILE } });
  await app.open('redBagHouse');
  await app.button('redBagHouse', /去领红包/).click();
  await app.button('agentHouseList', /红包房源/).click();
  await app.button('houseDetail', '分享').click();

  // Goes as far as WeChat's consent, where `wechat` names the button of the account that agrees.
  const share = async (wechat: string) => {
    await page.getByRole('button', { name: '朋友圈', exact: true }).click();
    await app.answer('确定');
    await page.getByRole('button', { name: wechat }).click();
  };
  await share('允许（另一位客户周子航的微信）');
  await expect(app.toast('该微信已绑定其他账号')).toBeVisible();
  // The refusal bound nothing, so sharing starts over with another account.
  await app.button('houseDetail', '分享').click();
  await share('允许（新用户的微信，未绑定手机号）');
  const binding = app.screen('bindingMobile');
  // The number is shown masked, with three digits in front and four at the end: 13700137000
  // becomes 137****7000.
  await expect(binding.getByPlaceholder('请输入手机号')).toHaveValue('137****7000');
  await enterSmsCode(app, binding, MOBILE);
  await app.button('bindingMobile', '提交').click();

  const envelope = page.getByRole('dialog', { name: '分享红包' });
  await expect(envelope).toContainText(/\d-\d元/);
  await envelope.getByText('分享到朋友圈', { exact: true }).click();
  const messages = async () => JSON.stringify(await app.conversations(MOBILE));
  await page.getByRole('button', { name: '模拟失败' }).click();
  // The notice is awaited first, because the check for missing thanks looks only once and would
  // pass if it came too early.
  await expect(app.toast('微信返回错误')).toBeVisible();
  expect(await messages()).not.toContain('感谢分享');

  await app.button('houseDetail', '分享').click();
  await page.getByRole('button', { name: '朋友圈', exact: true }).click();
  await page.getByRole('button', { name: '发表' }).click();
  await expect.poll(messages).toContain('感谢分享');
});

test('a rental, a shop and a project that are shared to Moments are paid as promised', async ({
  app,
  page,
  server,
}) => {
  // Read from the running brokerage, so the guids are those that the app can open.
  const { houses } = marketOf(server.brokerage);
  const rental = found(houses.find((house) => isHome(house) && house.tradeType === RENT));
  const shop = found(houses.find((house) => !isHome(house)));
  const { guid: estateGuid, cityCode } = found(NEW_HOMES.find(({ name }) => name === '澜山悦府'));
  await app.start({ loggedIn: true });
  const publish = () => page.getByRole('button', { name: '发表' }).click();

  await app.open('newEstateDetail', { estateGuid, cityCode });
  const envelope = page.getByRole('dialog', { name: '分享领红包' });
  await expect(envelope).toContainText('1-88元');
  await envelope.getByText('分享到朋友圈', { exact: true }).click();
  await publish();
  // Any whole amount will do, as the envelope promises only a range.
  await expect.poll(async () => JSON.stringify(await app.conversations())).toMatch(/您的\d+元红包/);
  await expect(app.button('newEstateDetail', '分享到朋友圈领红包')).toBeHidden();

  for (const [screen, { guid, tradeType }] of [
    ['houseDetail', rental],
    ['shopDetails', shop],
  ] as const) {
    await app.open(screen, { guid, tradeType });
    await app.button(screen, '分享').click();
    await page.getByRole('button', { name: '朋友圈', exact: true }).click();
    await publish();
  }
  await app.open('myCoin');
  // Read after both shares, so a payment that is missing or made twice would change the total.
  await expect(app.screen('myCoin')).toContainText('总资产430');
});
