/*
 * Reads and writes conversations as the customer, while im/say supplies messages from the other
 * side. The tests start logged in on the message tab, and openChat goes from a row there into the
 * chat screen. The first ones follow messages, cards and unread counts; the later ones fill a
 * conversation until it overflows and check that the list keeps its place when a bar, an older
 * page or a new message comes in.
 */
import type { AppDriver } from '../support/AppDriver';
import { expect, test } from '../support/test';

const ANSWERED = { timeout: 15_000 };

/** Opens the conversation whose row on the message tab holds these words. */
async function openChat(app: AppDriver, row: RegExp) {
  // The click needs exactly one matching row, so the words must single it out; a row's name holds
  // its unread count and last message.
  await app.screen('message').getByRole('button', { name: row }).click();
  const chat = app.screen('msgChat');
  // Exact applies to strings only. A regular expression may match a part of the name, which the
  // long card titles rely on.
  const button = (name: string | RegExp) => chat.getByRole('button', { name, exact: true });
  async function send(text: string) {
    await chat.getByRole('textbox', { name: '输入消息' }).fill(text);
    await button('发送').click();
  }
  return { chat, button, send };
}

test.beforeEach(async ({ app }) => {
  await app.start({ loggedIn: true });
  await app.open('message');
});

test('the customer writes, is answered, leaves, sees the badge and comes back to read', async ({ app }) => {
  // Found by the agent's name, because the last message in the row changes during the test.
  const row = app.screen('message').getByRole('button', { name: /王雅婷/ });
  const { chat, button, send } = await openChat(app, /2条未读，约好了/);
  await expect(chat.getByText('约好了')).toBeInViewport();

  await send('发一张电话');
  await expect(chat.getByTestId('own-message').filter({ hasText: '发一张电话' })).toContainText('已读', ANSWERED);
  await expect(button('[立即拨打]')).toBeInViewport(ANSWERED);

  await button('返回').click();
  await expect(row).not.toHaveAccessibleName(/未读/);
  // Sent while the chat is closed, so it has to raise the count, which starts again from nothing
  // after the reading: 1, not 3.
  await app.control('im/say', { text: '钥匙我已经拿到了' });
  await expect(row).toHaveAccessibleName(/1条未读，钥匙我已经拿到了/);

  await row.click();
  await expect(chat.getByText('钥匙我已经拿到了')).toBeInViewport();
  // After coming back, a message must not show twice.
  await expect(chat.getByText('发一张电话')).toHaveCount(1);
  await button('返回').click();
  await expect(row).not.toHaveAccessibleName(/未读/);
});

test('the answer to a call request is also in the cloud history, and a picture opens large', async ({ app, page }) => {
  const { chat, button, send } = await openChat(app, /约好了/);
  await send('发一张通话授权');
  await button('非常乐意').click(ANSWERED);
  await expect(chat.getByText('您已授权')).toBeVisible();

  await button('云端历史记录').click();
  const history = app.screen('cloudHistoryMsg');
  await expect(history.getByText('您已授权')).toBeInViewport();
  await history.getByRole('button', { name: '返回' }).click();

  await app.control('im/say', { contentType: 2, text: JSON.stringify({ url: '/files/photos/living-01-0.jpg' }) });
  // The picture just sent is picked by its address, since the chat may hold others.
  await button('图片')
    .filter({ has: page.locator('[src*="living-01-0"]') })
    .tap();
  const viewer = page.getByRole('dialog', { name: '查看图片' });
  await viewer.tap();
  await expect(viewer).toBeHidden();
});

test('the cards of a system account lead to their matters', async ({ app, page }) => {
  const { chat, button } = await openChat(app, /业主服务/);
  await expect(button('查看更多')).toBeInViewport();
  await expect(chat.getByRole('textbox')).toHaveCount(0);

  await button(/钥匙存管成功/).click();
  await expect(chat.getByRole('textbox', { name: '输入消息' })).toBeVisible();
  await button('返回').click();

  // The returned locators are not needed: button looks inside the msgChat screen anew at each use,
  // so it also serves this second conversation.
  await openChat(app, /服务通知/);
  await button(/请确认您的租房需求/).click();
  await expect(page.getByRole('alertdialog')).toContainText('验真已失效');
  await page.getByRole('button', { name: '残忍拒绝' }).click();
  await button(/请确认您的买房需求/).click();
  await expect.poll(() => app.currentScene()).toBe('customerHouseDetailEdit');
});

test('the reconnect bar does not push the newest message out of sight', async ({ app, page }) => {
  // Ten messages come first to fill the list; the last has words of its own, by which both row and
  // bubble are found.
  await app.control('im/say', { text: '刚上了一套', times: 10 });
  await app.control('im/say', { text: '就这些了' });
  const { chat } = await openChat(app, /就这些了/);
  await expect(chat.getByText('就这些了')).toBeInViewport();

  // Going offline before the cut makes the attempts to reconnect fail, so the bar stays up.
  await page.context().setOffline(true);
  await app.control('im/cut');
  await expect(chat.getByText(/点击重连/)).toBeVisible(ANSWERED);
  // Ratio 1 asks for the whole bubble; by default a sliver in view would be enough.
  await expect(chat.getByTestId('peers-message').filter({ hasText: '就这些了' })).toBeInViewport({ ratio: 1 });
});

test('a long conversation opens at its end and is read back to its first message', async ({ app }) => {
  await app.control('im/say', { text: '从这里说起' });
  await app.control('im/say', { text: '刚上了一套', times: 130 });
  await app.control('im/say', { text: '就这些了' });
  const { chat } = await openChat(app, /就这些了/);
  await expect(chat.getByText('就这些了')).toBeInViewport();
  await app.settle();
  // Every try scrolls up by 600 pixels and looks for 50 ms, until the first of the 132 new
  // messages is in the list. Attached is enough, as it may still lie outside the view.
  await expect(async () => {
    await chat.getByTestId('messages').evaluate((list) => list.scrollBy(0, -600));
    await expect(chat.getByText('从这里说起')).toBeAttached({ timeout: 50 });
  }).toPass({ intervals: [50] });
});

test('an older page leaves the view where the customer reads', async ({ app }) => {
  // Awaiting each message before the next keeps the numbers in the order of arrival.
  for (let no = 1; no <= 60; no++) await app.control('im/say', { text: `第${no}套` });
  const { button } = await openChat(app, /第60套/);
  await button('云端历史记录').click();
  const history = app.screen('cloudHistoryMsg');
  const message = (no: number) => history.getByText(`第${no}套`, { exact: true });
  const list = history.getByTestId('messages');
  await expect(message(60)).toBeInViewport();
  await app.settle();
  // Scrolls on until the list stays at its top.
  await expect(async () => {
    await list.evaluate((view) => view.scrollBy(0, -600));
    await expect(list).toHaveJSProperty('scrollTop', 0, { timeout: 50 });
  }).toPass({ intervals: [50] });
  await app.settle();

  const texts = await history.getByText(/^第\d+套$/).allTextContents();
  // The lowest number tells how far back the loaded messages reach: '第41套' loses its first
  // character, and parseInt reads 41 from '41套'.
  const oldest = Math.min(...texts.map((text) => Number.parseInt(text.slice(1), 10)));
  const place = await message(oldest).boundingBox();
  await history.getByRole('button', { name: '刷新' }).press('Enter');
  // The next older message proves that the page has arrived; before that, an unmoved view would
  // mean nothing.
  await expect(message(oldest - 1)).toBeAttached();
  // Precision -1 allows a difference of less than 5 pixels. A missing box gives NaN, which nothing
  // is close to, so the check then fails.
  await expect.poll(async () => (await message(oldest).boundingBox())?.y).toBeCloseTo(place?.y ?? Number.NaN, -1);
});

test('a new message leaves her where she reads', async ({ app }) => {
  for (let no = 1; no <= 30; no++) await app.control('im/say', { text: `第${no}套` });
  const { chat } = await openChat(app, /第30套/);
  await app.settle();
  const list = chat.getByTestId('messages');
  // In steps, as a finger does: one jump could be the list's own, whose rows are being measured.
  await list.hover();
  for (let step = 0; step < 8; step++) {
    await app.page.mouse.wheel(0, -50);
    await app.page.waitForTimeout(50);
  }
  await app.settle();

  const row = await chat.getByText('第20套').elementHandle();
  const watch = await list.evaluateHandle((list, row) => {
    const top = () => row?.getBoundingClientRect().top ?? Number.NaN;
    const before = top();
    const height = list.scrollHeight;
    const shift = new Promise<number>((resolve) => {
      // Measures at the first change after which the list has grown, and thus catches a jump that
      // is corrected later. The promise keeps its first value, so further changes do not count.
      const watcher = new MutationObserver(() => list.scrollHeight > height && resolve(top() - before));
      watcher.observe(list, { attributes: true, childList: true, subtree: true });
    });
    // The promise is wrapped in an object because evaluateHandle would await a bare one, and that
    // could not settle before the message below is sent.
    return { shift };
  }, row);
  await app.control('im/say', { text: '还有一套' });
  expect(await watch.evaluate(({ shift }) => shift)).toBeCloseTo(0, -1);
  await app.settle();
  // The shift above covers the moment of arrival; this one covers the state after everything has
  // settled.
  await expect(chat.getByText('第20套')).toBeInViewport({ ratio: 1 });
});
