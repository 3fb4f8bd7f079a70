/*
 * Checks that chat messages survive a lost line, a restart of the app and a server that does not
 * answer. Before each test the agents are silenced and she is logged in on the message list. The
 * tests then cut the line with loseLine, write, often start the app again, and bring the line back
 * with `im/mend`. The red marks of failed messages are counted on the screen, and `written` tells
 * what has reached the brokerage.
 */
import type { AppDriver } from '../support/AppDriver';
import { PHOTO } from '../support/photo';
import { expect, test } from '../support/test';

const BACK = { timeout: 20_000 };
const AGENT = /王雅婷/;

const chatOf = (app: AppDriver) => app.screen('msgChat');
/**
 * `exact` matters for a string only; Playwright ignores it for a pattern.
 */
const button = (app: AppDriver, name: string | RegExp) =>
  chatOf(app).getByRole('button', { name, exact: true }).first();
const field = (app: AppDriver) => chatOf(app).getByRole('textbox', { name: '输入消息' });
const failed = (app: AppDriver) => chatOf(app).getByRole('button', { name: /发送失败/ });

/** The contents that the brokerage has got from her, newest last. */
async function written(app: AppDriver): Promise<string[]> {
  // Keeps the messages whose sender is the customer of the conversation, so what agents said is
  // left out. Copies are not merged, and a message that was sent twice appears twice.
  const conversations = await app.conversations();
  const own = ({ messages, customer }: (typeof conversations)[number]) =>
    messages.filter(({ fromGuid }) => fromGuid === customer);
  return conversations.flatMap(own).map(({ data }) => data);
}

/**
 * Needs the message list on the screen. The wait for an agent's message makes sure that the
 * history is shown before a test goes on.
 */
async function openChat(app: AppDriver): Promise<void> {
  await app.screen('message').getByRole('button', { name: AGENT }).click();
  await expect(chatOf(app).getByTestId('peers-message').last()).toBeVisible();
}

/** Only a message that the phone has stored turns read. */
async function talkUntilStored(app: AppDriver): Promise<void> {
  // Needs an open chat, since it begins by leaving it, and a line that is up, so it has to come
  // before loseLine. The text is said from another device, and the chat is opened anew to show it.
  await app.control('im/elsewhere', { text: '在吗' });
  await button(app, '返回').click();
  await openChat(app);
  const own = chatOf(app).getByTestId('own-message').filter({ hasText: '在吗' });
  await expect(own).toContainText('未读');
  await app.control('im/read');
  await expect(own).toContainText('已读', BACK);
}

/** Taps the red marks until there is none. What was written a moment ago goes by itself. */
async function sendFailed(app: AppDriver): Promise<void> {
  // A mark can vanish between the count and the tap. The short timeouts end such a round quickly,
  // and toPass starts the next one, for up to 20 seconds. With three marks, one round taps the
  // first, fails on the count, and leaves the others to later rounds.
  await expect(async () => {
    if (await failed(app).count()) await failed(app).first().click({ timeout: 500 });
    await expect(failed(app)).toHaveCount(0, { timeout: 500 });
  }).toPass(BACK);
}

/** Messaging is out of reach, the rest of the brokerage is not. */
async function loseLine(app: AppDriver): Promise<void> {
  // Logins are refused before the cut, or the app could be back at once. The poll waits until the
  // server counts no device, so that nothing written next slips out over the old line.
  await app.control('im/refuseLogin', { times: 1000 });
  await app.control('im/cut');
  await expect.poll(async () => (await app.control<{ devices: number }>('im/state')).devices).toBe(0);
}

test.beforeEach(async ({ app }) => {
  await app.control('im/agents', { answer: false });
  await app.start({ loggedIn: true });
  await app.open('message');
});

test('what was read and written on another phone stands where it was said', async ({ app }) => {
  await openChat(app);
  await app.settle();
  await button(app, '返回').click();
  await loseLine(app);
  await app.control('im/say', { text: '周六改到下午三点' });
  // These 45 messages push the first one far up, so it has to be found by scrolling.
  await app.control('im/say', { text: '刚上了一套', times: 45 });
  await app.control('im/elsewhere', { text: '好的，三点见' });
  await app.control('im/mend');
  await app.control('im/say', { text: '到时候见' });
  await expect(app.screen('message').getByRole('button', { name: /到时候见/ })).toBeVisible(BACK);

  await openChat(app);
  await expect(chatOf(app).getByText('到时候见')).toBeInViewport();
  await expect(chatOf(app).getByTestId('own-message').filter({ hasText: '好的，三点见' })).toBeInViewport();
  // Each round scrolls up by 500 pixels and looks for a tenth of a second, until the oldest of the
  // new messages comes into view.
  await expect(async () => {
    await chatOf(app)
      .getByTestId('messages')
      .evaluate((list) => list.scrollBy(0, -500));
    await expect(chatOf(app).getByText('周六改到下午三点')).toBeInViewport({ timeout: 100 });
  }).toPass(BACK);
});

test('a text, a voice message and a picture made without a line outlive the app, and go out when it is back, each once', async ({
  app,
  page,
}) => {
  await openChat(app);
  const before = await written(app);
  // What is new is told by content, not by position. A message that went out twice would be in
  // here twice and break the expected length of 3.
  const arrived = async () => (await written(app)).filter((data) => !before.includes(data));
  await loseLine(app);
  await field(app).click();
  await page.keyboard.type('周六几点见');
  await page.keyboard.press('Enter');
  await expect(failed(app)).toHaveCount(1);

  await button(app, '更多').click();
  // The wait starts before the tap, as the chooser could otherwise open unheard.
  const chooser = page.waitForEvent('filechooser');
  await button(app, '相册').click();
  await (await chooser).setFiles(PHOTO);
  await expect(failed(app)).toHaveCount(2);

  await button(app, '语音').click();
  await button(app, '按住 说话').hover();
  await page.mouse.down();
  await expect(button(app, '松开 结束')).toBeVisible();
  // The length of the recording, with room for a microphone that is slow to open.
  await page.waitForTimeout(4000);
  await page.mouse.up();
  await expect(failed(app)).toHaveCount(3);
  await app.settle();

  await app.start();
  await app.open('message');
  await openChat(app);
  // The text, the picture and the recording must all come back, still marked as failed, before the
  // line is mended.
  await expect(failed(app)).toHaveCount(3);
  await app.control('im/mend');
  await sendFailed(app);
  await expect.poll(arrived, BACK).toHaveLength(3);
  // Reduces each content to the one word that tells its kind: the text itself, `width` for the
  // picture, `dur` for the recording. Both lists are sorted, so the order of arrival does not
  // matter.
  const kinds = (await arrived()).map((data) => /周六几点见|width|dur/.exec(data)?.[0]);
  expect(kinds.sort()).toEqual(['dur', 'width', '周六几点见'].sort());
});

test('a message that has failed outlives the app, and goes at a tap on its mark', async ({ app, page }) => {
  await openChat(app);
  await talkUntilStored(app);
  await loseLine(app);
  await field(app).click();
  await page.keyboard.type('我到门口了');
  await page.keyboard.press('Enter');
  await expect(failed(app)).toHaveCount(1);
  // The focus is still in the field after Enter, so this stays there as a draft. It must return
  // after the restart without being sent.
  await page.keyboard.type('还没写完');
  await app.settle();

  await app.start();
  await app.open('message');
  await openChat(app);
  await expect(field(app)).toHaveValue('还没写完');
  await expect(chatOf(app).getByTestId('own-message').filter({ hasText: '我到门口了' })).toBeVisible();
  await app.control('im/mend');
  await sendFailed(app);
  await expect.poll(async () => (await written(app)).filter((data) => data === '我到门口了')).toHaveLength(1);
});

test('without any server the app opens with her conversations, and shows what was said in them', async ({ app }) => {
  await app.control('im/say', { text: '周六下午三点，小区东门见' });
  await openChat(app);
  await expect(chatOf(app).getByText('小区东门见')).toBeVisible();
  await talkUntilStored(app);
  // loseLine takes only the messaging away, so the other paths are dropped as well. The control
  // calls do not fall under them, as loseLine still needs them afterwards.
  for (const path of ['/api', '/map', '/erp']) await app.control('drop', { path, times: -1 });
  await loseLine(app);

  await app.start();
  await app.tab('消息').click();
  await expect(app.screen('message').getByRole('button', { name: /在吗/ })).toBeVisible();
  await openChat(app);
  await expect(chatOf(app).getByText('小区东门见')).toBeVisible();
});

test('a consult that is tapped without a line opens the chat, and house and question follow', async ({ app }) => {
  await loseLine(app);
  await app.open('sellHouseList');
  await app.screen('sellHouseList').getByRole('button', { name: /\d万/ }).first().click();
  await app.screen('houseDetail').getByRole('button', { name: '咨询经纪人首付、税费及贷款' }).click();
  // One mark is for the house and one for the question.
  await expect(failed(app)).toHaveCount(2);
  await app.control('im/mend');
  // No mark is tapped here, unlike in sendFailed: both messages have to go by themselves.
  await expect(failed(app)).toHaveCount(0, BACK);
  await expect(chatOf(app).getByTestId('own-message').filter({ hasText: '首付和税费' })).toContainText('未读');
});
