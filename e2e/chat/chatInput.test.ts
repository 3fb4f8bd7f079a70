/*
 * Sends what the customer can enter in a chat, namely text with emoji, a picture, a voice message
 * and stored phrases, and compares it with what the server then holds. openChat prepares every
 * test: it silences the agents, opens one chat and remembers the messages already there, so that
 * arrived returns only the data of newer ones.
 */
import type { AppDriver } from '../support/AppDriver';
import { PHOTO } from '../support/photo';
import { expect, test } from '../support/test';

/** The demo customer's chat with her first agent, who keeps quiet. */
async function openChat(app: AppDriver) {
  await app.control('im/agents', { answer: false });
  await app.start({ loggedIn: true });
  await app.open('message');
  await app
    .screen('message')
    .getByRole('button', { name: /约好了/ })
    .click();
  const chat = app.screen('msgChat');
  await expect(chat.getByText('约好了')).toBeVisible();

  // Gathers the messages of all conversations, not only of the open one, so a message that went to
  // the wrong place would show up as well.
  const held = async () => {
    const conversations = await app.conversations();
    return conversations.flatMap(({ messages }) => messages);
  };
  // Taken after the chat is on screen and before the test sends anything; a guid in this set never
  // counts as arrived.
  const before = new Set((await held()).map(({ guid }) => guid));
  return {
    field: chat.getByRole('textbox', { name: '输入消息' }),
    button: (name: string) => chat.getByRole('button', { name, exact: true }),
    own: chat.getByTestId('own-message'),
    /** What has reached the brokerage since the chat was opened. */
    arrived: async () => (await held()).filter(({ guid }) => !before.has(guid)).map(({ data }) => data),
  };
}

test('a text with emoji arrives; one that the moderation refuses does not', async ({ app, page }) => {
  const { field, button, own, arrived } = await openChat(app);
  await field.fill('可以帮忙做假流水吗');
  await field.press('Enter');
  await expect(page.getByRole('alert').filter({ hasText: '无法发送' })).toHaveText('消息含有违禁内容，无法发送');
  // A refused text stays in the field, so the customer can change it.
  await expect(field).toHaveValue('可以帮忙做假流水吗');

  await field.fill('周六见');
  // Puts the caret between 六 and 见. The emoji go in there one after the other, which gives
  // 周六[大笑][OK]见.
  await field.press('ArrowLeft');
  await button('表情').click();
  await button('[大笑]').click();
  await button('[OK]').click();
  await button('发送').click();

  // A list with this one text also proves that the refused message never reached the server.
  await expect.poll(arrived).toEqual(['周六[大笑][OK]见']);
  const bubble = own.filter({ hasText: '周六' });
  await expect(bubble.getByRole('img', { name: '[OK]' })).toBeVisible();
  await expect(button('[OK]')).toBeHidden();
});

test('a picture from the album arrives as an address that shows it', async ({ app, page }) => {
  const { button, own, arrived } = await openChat(app);
  await button('更多').click();
  const chooser = page.waitForEvent('filechooser');
  await button('相册').click();
  await (await chooser).setFiles(PHOTO);

  await expect(own.getByRole('button', { name: '图片' })).toBeVisible();
  await expect.poll(arrived).toHaveLength(1);
  // A picture's data is a JSON text; the product below is above 0 only if both width and height
  // are known.
  const { url, width, height } = JSON.parse(String((await arrived())[0]));
  expect(width * height).toBeGreaterThan(0);
  // Fetched by the test process and not by the page, so the address must be complete and must work
  // without the page's session.
  expect((await fetch(url)).headers.get('content-type')).toBe('image/webp');
});

test('holding the button records a voice message that can be played', async ({ app, page }) => {
  const { button, own, arrived } = await openChat(app);
  await button('语音').click();
  await button('按住 说话').hover();
  // Presses where the hover has left the pointer, on the button, and holds it there.
  await page.mouse.down();
  await expect(button('松开 结束')).toBeVisible();
  // The length of the recording, with room for a microphone that is slow to open.
  await page.waitForTimeout(3000);
  // The finger leaves the button before it is lifted; letting go elsewhere must still end the
  // recording and send it.
  await page.mouse.move(200, 200);
  await page.mouse.up();

  await expect(own.getByRole('button', { name: /^语音 \d+秒/ })).toBeVisible();
  await expect.poll(arrived).toHaveLength(1);
  const { url, dur } = JSON.parse(String((await arrived())[0]));
  expect(url).toMatch(/\/[\w-]+\.(mp4|webm)$/);
  const seconds = await page.evaluate(async (address) => {
    const sound = await (await fetch(address)).arrayBuffer();
    // Decodes the sound without playing it. The context's single channel and single frame do not
    // matter, as nothing is rendered in it.
    return (await new OfflineAudioContext(1, 1, 44_100).decodeAudioData(sound)).duration;
  }, url);
  // dur is in milliseconds: 3000 stands for 3 seconds, and the decoded length may differ from it
  // by less than one.
  expect(Math.abs(seconds - dur / 1000)).toBeLessThan(1);
});

test('a phrase is added, edited in the manager and sent', async ({ app, page }) => {
  const { field, button, arrived } = await openChat(app);
  const editor = app.screen('addSentences');
  await button('添加常用语').click();
  await editor.getByRole('textbox').fill('有车位');
  await editor.getByRole('button', { name: '保存' }).click();

  await button('管理').click();
  const manager = app.screen('managerSentences');
  await expect(manager.getByRole('listitem').first()).toContainText('有车位');
  await manager.getByRole('button', { name: '编辑' }).first().click();
  // The editor must take the focus with the caret behind the old text, since the keys go wherever
  // the focus is: 有车位 plus 吗？ makes the 5 of 5/200.
  await expect(editor.getByRole('textbox')).toBeFocused();
  await page.keyboard.type('吗？');
  await expect(editor.getByText('5/200')).toBeVisible();
  await editor.getByRole('button', { name: '保存' }).click();
  await manager.getByRole('button', { name: '返回' }).click();

  await field.click();
  await page.keyboard.type('您好，', { delay: 50 });
  await button('常用语').click();
  // The phrase has to join the text already typed and not replace it, and the focus must return to
  // the field so that 急 lands at the end.
  await button('有车位吗？').click();
  await expect(field).toBeFocused();
  await page.keyboard.type('急');
  await button('发送').click();
  await expect.poll(arrived).toEqual(['您好，有车位吗？急']);
});
