/*
 * Drives the chat with an agent from the customer's side, while `app.control` changes how the
 * server behaves or lets a message arrive. The first test is one long story whose steps build on
 * each other: login, messages of several kinds, then a message that comes in while the chat is
 * closed. The second starts logged in, on a small viewport, and checks that a new message is
 * scrolled into view.
 */
import { logInByCode } from './support/logIn';
import { PHOTO } from './support/photo';
import { expect, test } from './support/test';

const NEWCOMER = '13900139000';
const QUESTION = /^你好，请帮我算下【.+】的首付和税费\?$/;
const LAST_WORD = '钥匙我已经拿到了';
const ANSWERED = { timeout: 20_000 };
const [TEXT, PICTURE, VOICE, HOUSE] = [1, 2, 3, 4];

test('a newcomer goes from the home tab to a house and its agent, talks, leaves and comes back', async ({
  app,
  page,
}) => {
  test.slow();
  const house = app.screen('houseDetail');
  const chat = app.screen('msgChat');
  const button = (name: string | RegExp) => chat.getByRole('button', { name, exact: true });
  const own = chat.getByTestId('own-message');
  // Picks the conversation in which the customer herself has written, and gives undefined when
  // there is none.
  async function conversation() {
    const conversations = await app.conversations(NEWCOMER);
    return conversations.find(({ messages, customer }) => messages.some(({ fromGuid }) => fromGuid === customer));
  }

  await test.step('the house card and the question go out, and the agent answers', async () => {
    await app.start();
    await app.screen('homePage').getByRole('button', { name: /\d万/ }).first().click();
    await house.getByRole('button', { name: '咨询经纪人首付、税费及贷款' }).click();
    await logInByCode(app, NEWCOMER);

    await expect(own.filter({ hasText: '立即砍价' })).toContainText('已读', ANSWERED);
    await expect(own.filter({ has: page.getByText(QUESTION) })).toContainText('已读', ANSWERED);
    await expect(chat.getByTestId('peers-message').filter({ hasText: '首付' }).first()).toBeInViewport(ANSWERED);
  });

  await test.step('a text with an emoji', async () => {
    await chat.getByRole('textbox', { name: '输入消息' }).fill('谢谢');
    await button('表情').click();
    await button('[大笑]').click();
    await button('发送').click();
    await expect(own.getByRole('img', { name: '[大笑]' })).toBeInViewport();
    await expect(chat.getByText(/^不客气/)).toBeInViewport(ANSWERED);
  });

  await test.step('a picture, which stands there before it is uploaded', async () => {
    // Slows the upload by three seconds, so that the picture can be caught while it is still
    // marked 发送中.
    await app.control('delay', { path: '/upload', ms: 3000 });
    await button('更多').click();
    // Listening starts before the tap, or the chooser could open unheard. Awaiting it here would
    // hang, because the tap that opens it comes after.
    const chooser = page.waitForEvent('filechooser');
    await button('相册').click();
    await (await chooser).setFiles(PHOTO);
    await expect(own.filter({ has: page.getByLabel('发送中') }).getByRole('button', { name: '图片' })).toBeVisible();
    await expect(chat.getByText(/^图片收到了/)).toBeInViewport(ANSWERED);
    await app.control('mend');
  });

  await test.step('a voice message', async () => {
    await button('语音').click();
    await button('按住 说话').hover();
    await page.mouse.down();
    // The length of the recording, with room for a microphone that is slow to open.
    await page.waitForTimeout(3000);
    await page.mouse.up();
    await expect(own.getByRole('button', { name: /^语音 \d+秒/ })).toBeInViewport(ANSWERED);
    await expect(chat.getByText(/^语音听到了/)).toBeInViewport(ANSWERED);
  });

  // Without a conversation the defaults give an empty list, so the comparison below fails with a
  // readable difference instead of a type error.
  const { messages = [], customer, peer } = (await conversation()) ?? {};
  const written = messages.filter(({ fromGuid }) => fromGuid === customer).map(({ contentType }) => contentType);
  // House card, question, emoji text, picture, voice: in this order and each once. The agent's
  // replies are filtered out, so their number doesn't matter, but a message of hers that was
  // stored twice fails here.
  expect(written).toEqual([HOUSE, TEXT, TEXT, PICTURE, VOICE]);

  await test.step('away from the chat a message shows as a badge, until it is read', async () => {
    await button('返回').click();
    await house.getByRole('button', { name: '返回' }).click();
    // A string given to `toHaveText` must match the whole text, so a badge left over from the
    // agent's replies would fail here. The 1 expected below therefore counts the new message
    // alone.
    await expect(app.tab('消息')).toHaveText('消息');
    await app.control('im/say', { mobile: NEWCOMER, from: peer, text: LAST_WORD });
    await expect(app.tab('消息')).toContainText('1');

    await app.tab('消息').click();
    await app
      .screen('message')
      .getByRole('button', { name: `1条未读，${LAST_WORD}` })
      .click();
    await expect(chat.getByText(LAST_WORD)).toBeInViewport();
    // Reopening the chat must neither lose the voice message nor show it twice.
    await expect(own.getByRole('button', { name: /^语音/ })).toHaveCount(1);
    await button('返回').click();
    await expect(app.tab('消息')).toHaveText('消息');
  });
});

test.describe('on a small phone', () => {
  test.use({ viewport: { width: 360, height: 640 } });

  test('the answer to a card taller than its list comes into sight', async ({ app }) => {
    const mobile = '13700137000';
    await app.start({ loggedIn: { mobile } });
    await app.answer('关闭');
    await app.control('im/agents', { answer: false });
    await app.button('homePage', '二手房').tap();
    await app.button('sellHouseList', /\d万/).tap();
    await app.button('houseDetail', /约看房$/).tap();
    await app.button('appointmentHouse', '立即预约').tap();
    await app.button('houseDetail', '在线咨询').tap();
    await expect(app.screen('msgChat').getByTestId('own-message').first()).toBeVisible();
    await app.settle();
    // Conversations without messages are dropped, so `talk` is one in which the booking has
    // already left something.
    const [talk] = (await app.conversations(mobile)).filter(({ messages }) => messages.length > 0);
    await app.control('im/say', { mobile, from: talk?.peer, text: '约好了' });
    await expect(app.screen('msgChat').getByText('约好了')).toBeInViewport();
  });
});
