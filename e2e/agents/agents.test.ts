/*
 * Follows guests and customers in their dealings with agents: following, asking, rating,
 * searching, booking a viewing and becoming a referral agent. Houses and agents are picked from
 * the seed by their data and then looked up in the app. Several tests act as a guest up to the
 * point where a login is demanded, log in as NEWCOMER, and expect the interrupted action to go on
 * without a second press.
 */
import { isHome, RENT, SALE } from '../../backend/seed/houses/house';
import { seedMarket } from '../../backend/seed/market';
import { logInByCode } from '../support/logIn';
import { expect, test } from '../support/test';

const NEWCOMER = '13900139000';
/**
 * Passed to checks that depend on the messaging and on an agent's reaction, which may take longer
 * than the default wait.
 */
const ANSWERED = { timeout: 20_000 };
/**
 * The seed runs in the test process here, so its guids, names and numbers have to agree with the
 * data that the app is served.
 */
const { houses, agents } = seedMarket(Date.now());

test('a guest goes from a house to its agent, follows, asks, rates, and finds the agent under 我的', async ({
  app,
  page,
}) => {
  test.slow();
  const house = houses.find((house) => isHome(house) && house.tradeType === SALE);
  // The fallback only keeps the destructuring from throwing when no house matches; the test would
  // then fail further on.
  const { guid, name = '' } = house?.agent ?? {};
  const agentPage = app.screen('agentDetail');
  await app.start();
  await app.open('houseDetail', { guid: house?.guid, tradeType: SALE });
  // Enter instead of a click also shows that the agent can be reached by keyboard.
  await app.button('houseDetail', name).press('Enter');

  await app.button('agentDetail', '关注').click();
  await logInByCode(app, NEWCOMER);
  // The button was pressed once, before the login, so the login has to carry out the follow.
  await expect(app.button('agentDetail', '取消关注')).toBeVisible();

  await app.button('agentDetail', /^行情解读/).click();
  // The question and the read mark may come in either order, and the s flag lets the dot run
  // across line breaks between them.
  await expect(app.screen('msgChat').getByTestId('own-message')).toContainText(
    /新房行情.*已读|已读.*新房行情/s,
    ANSWERED,
  );

  await app.button('msgChat', '评价').click();
  await app.screen('chatComment').getByRole('textbox').fill('行情讲得很清楚，回复也很及时');
  await app.button('chatComment', '提交评价').click();
  // A second rating has to be stopped at the button, by a toast.
  await app.button('msgChat', '评价').click();
  await expect(app.toast('请勿重复评价')).toBeVisible();
  await app.button('msgChat', '返回').click();
  await app.open('agentDetail', { guid });
  await expect(agentPage.getByText('行情讲得很清楚，回复也很及时')).toBeVisible();

  await app.open('setting');
  await app.button('setting', /经纪人/).click();
  await page.getByRole('tab', { name: '关注经纪人' }).click();
  await expect(app.button('myAgentList', name)).toBeVisible();
});

test('an agent is found by phone number, and one without houses says so', async ({ app }) => {
  // The test needs this agent, the last but one of the seed, to have no house on sale.
  const newcomer = agents.at(-2);
  const list = app.screen('agentList');
  await app.start();
  await app.open('agentList');
  await list.getByRole('button', { name: '综合评分从高到低' }).click();
  await app.page.getByRole('dialog').getByText('成交量从高到低').click();
  await app.page.getByRole('dialog').getByRole('button', { name: /确/ }).click();
  await expect(app.button('agentList', '成交量从高到低')).toBeVisible();

  await list.getByRole('textbox').fill(newcomer?.mobile ?? '');
  await app.button('agentList', '搜索').click();
  // The label stands for the rows: found once, it shows that the search by number left a single
  // agent.
  await expect(list.getByText('历史成交')).toHaveCount(1);
  await list.getByText(newcomer?.name ?? '').click();
  await expect(app.screen('agentDetail').getByText('该经纪人暂无在售房源哟')).toBeVisible();
  await app.button('agentDetail', '在线咨询').click();
  await logInByCode(app, NEWCOMER);
  await app.screen('msgChat').getByRole('textbox', { name: '输入消息' }).fill('有其他推荐吗');
  await app.button('msgChat', '发送').click();
  await expect(app.screen('msgChat').getByTestId('peers-message').first()).toBeVisible(ANSWERED);
});

test('a guest filters offices, asks about one and books a viewing', async ({ app, page }) => {
  test.slow();
  const list = app.screen('houseListByType');
  await app.start();
  await app.open('shopHome');
  await app.screen('shopHome').getByRole('tab', { name: '买写字楼' }).first().click();
  await expect(app.screen('shopHome').getByText('热门写字楼买卖')).toBeVisible();
  await app.open('houseListByType', { title: '写字楼租赁', tradeType: RENT, houseType: 15 });

  await app.button('houseListByType', '区域').click();
  await page.getByRole('dialog').getByText(/^乐山/).click();
  await page.getByRole('dialog').getByText('市中区').click();
  // Only a request that carries a region matches, so an earlier unfiltered page cannot be taken
  // for the answer. The wait starts before the press that sends the request.
  const filtered = page.waitForResponse(/realhouse\/page\?.*region=\d+/);
  await page.getByRole('dialog').getByRole('button', { name: /确/ }).click();
  // An empty result would leave no row to press in the next step.
  expect((await (await filtered).json()).data.records).not.toHaveLength(0);
  await list
    .getByRole('button', { name: /元\/月/ })
    .first()
    .click();

  await app.button('shopDetails', '预约看房').click();
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click();
  await logInByCode(app, NEWCOMER);
  // The time was confirmed before the login, so the booking has to go through without being
  // confirmed again.
  await expect(app.toast('发起预约成功')).toBeVisible();

  await app.button('shopDetails', '能注册公司么').click();
  const own = app.screen('msgChat').getByTestId('own-message');
  // The question and the text about the office are looked for separately, so their order does not
  // matter.
  await expect(own.filter({ hasText: '能注册公司么' })).toBeVisible(ANSWERED);
  await expect(own.filter({ hasText: '写字楼' })).toBeVisible(ANSWERED);
});

test('a customer picks a department and becomes a referral agent', async ({ app }) => {
  const form = app.screen('registerAgent');
  // Logs in with the given number from the start, so no login interrupts the form.
  await app.start({ loggedIn: { mobile: NEWCOMER } });
  await app.open('registerAgent');
  await form.getByPlaceholder('请输入姓名').fill('林青');
  await form.getByPlaceholder('请输入密码').fill('secret');
  await form.getByPlaceholder('再次验证密码').fill('secret');
  await app.button('registerAgent', '请选择部门').click();
  await app.screen('searchPageByType').getByRole('textbox').fill('绿心');
  await app.page.keyboard.press('Enter');
  await app.button('searchPageByType', '绿心店').click();
  // The department is picked on another screen. The name and passwords typed before that have to
  // survive the visit, since they are not entered again before the form is sent.
  await expect(form.getByText('绿心店')).toBeVisible();
  await form.getByRole('checkbox').click();
  await app.button('registerAgent', '成为全民经纪人').click();
  await expect(form.getByText('恭喜成为全民经纪人!!')).toBeVisible();
  await expect(app.button('registerAgent', '在线问')).toBeVisible();
});
