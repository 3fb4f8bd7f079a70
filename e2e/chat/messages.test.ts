/*
 * Plays the customer's message tab and chat in a browser, while `app.control` steers the messaging
 * server behind them: it drops lines, refuses logins, lets agents speak, or restarts the server.
 * Three tests begin with openMessages, which logs in and fixes the starting badge; the last one
 * comes as a guest. What counts is what she can see: the names and order of the rows, the badges,
 * the reconnect bar and the read marks.
 */
import { seededGuid } from '../../backend/seed/chance';
import type { AppDriver } from '../support/AppDriver';
import { expect, test } from '../support/test';

const RECONNECT = '当前网络不佳,点击重连！';
/** Not one of the demo customer's agents. */
const STRANGER = seededGuid('agent', 7);

const rowsOf = (app: AppDriver) => app.screen('message').getByRole('button');

async function openMessages(app: AppDriver) {
  await app.start({ loggedIn: true });
  await app.open('message');
  await expect(rowsOf(app).first()).toHaveAccessibleName(/2条未读，约好了/);
}

test('after a cut line the tab shows what agents wrote meanwhile, with the right badges', async ({ app }) => {
  await openMessages(app);
  // Read before the cut, because the later check is relative: one message from the known agent and
  // two from the stranger make it 3 higher.
  const unreadBefore = Number(/\d+/.exec(await app.tab('消息').innerText())?.[0]);

  await app.control('im/refuseLogin', { times: 1000 });
  await app.control('drop');
  await app.control('im/say', { text: '钥匙我已经拿到了' });
  await app.control('im/say', { from: STRANGER, text: '您关注的小区新上了一套', times: 2 });
  // Shows that the line is really cut. Without this the messages could have come in live, and the
  // catching up would go untested.
  await expect(app.screen('message').getByText('钥匙我已经拿到了')).toBeHidden();
  await app.control('im/mend');

  // The stranger spoke last and stands on top with 2. The known agent had 2 unread and got 1 more,
  // so 3.
  await expect(rowsOf(app).nth(0)).toHaveAccessibleName(/2条未读，您关注的小区新上了一套/, { timeout: 15_000 });
  await expect(rowsOf(app).nth(1)).toHaveAccessibleName(/3条未读，钥匙我已经拿到了/);
  await expect(app.tab('消息')).toContainText(String(unreadBefore + 3));

  // The agent's 3 unread become 103, too many for the badge, which turns into dots.
  await app.control('im/say', { text: '在吗', times: 100 });
  await expect(rowsOf(app).first()).toContainText('···');
  await expect(rowsOf(app).first()).toContainText('在吗');
});

test('without a network the reconnect bar shows, until the line is back', async ({ app, context }) => {
  await openMessages(app);
  await app.settle();
  const bar = app.screen('message').getByRole('button', { name: RECONNECT });

  await context.setOffline(true);
  await app.control('drop');
  await bar.click({ timeout: 15_000 });
  await expect(app.page.getByText('网络连接失败，请稍后再试')).toBeVisible();

  await context.setOffline(false);
  // Nothing taps the bar again: it has to go by itself once the network is back.
  await expect(bar).toBeHidden({ timeout: 15_000 });
});

test('messages outlive a reload in the database of the browser, also when the server has lost them', async ({
  app,
}) => {
  const chat = app.screen('msgChat');
  const openChat = () => rowsOf(app).filter({ hasText: '王雅婷' }).click();
  await app.control('im/agents', { answer: false });
  await openMessages(app);
  await openChat();
  await app.control('im/say', { text: '钥匙我已经拿到了' });
  await expect(chat.getByText('钥匙我已经拿到了')).toBeVisible();
  await chat.getByRole('textbox', { name: '输入消息' }).fill('下午见');
  await chat.getByRole('button', { name: '发送', exact: true }).click();
  // A locator looks anew at each use, so the same one serves after the reload.
  const own = chat.getByTestId('own-message').filter({ hasText: '下午见' });
  await expect(own).toContainText('未读');
  // Only a message that the table holds turns read.
  await app.control('im/read');
  await expect(own).toContainText('已读');
  await app.settle();

  await app.control('im/restart', { forget: true });
  await app.start();
  await app.open('message');
  await openChat();
  await expect(chat.getByText('钥匙我已经拿到了')).toBeVisible();
  await expect(own).toContainText('已读');
});

test('a guest is invited to log in', async ({ app }) => {
  await app.start();
  await app.open('message');
  await app.screen('message').getByRole('button', { name: '登录后查看消息' }).click();

  await expect.poll(() => app.currentScene()).toBe('otherMobileLogin');
});
