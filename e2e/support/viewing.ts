import { expect } from '@playwright/test';
import type { AppDriver } from './AppDriver';

/** An agent takes some seconds to answer. */
export const ANSWERED = { timeout: 20_000 };

/** On the booking screen. */
export async function chooseAfternoon(app: AppDriver): Promise<void> {
  const booking = app.screen('appointmentHouse');
  await booking.getByRole('tab', { name: /^周/ }).nth(1).click();
  await booking.getByRole('radio', { name: /^下午/ }).click();
}

/** In the chat with the agent: says that she has arrived, and opens the card that he sends. Days ahead he asks first. */
export async function arriveAtViewing(app: AppDriver): Promise<void> {
  const chat = app.screen('msgChat');
  const say = async (words: string) => {
    await chat.getByRole('textbox', { name: '输入消息' }).fill(words);
    await app.button('msgChat', '发送').click();
  };
  const card = chat.getByRole('button', { name: /请现场确认本次带看/ });
  const question = chat.getByText('您现在就想看的话');
  await say('我到了');
  await expect(card.or(question)).toBeVisible(ANSWERED);
  if (await question.isVisible()) await say('我到了');
  await card.click(ANSWERED);
}

/** Ends in the chat again. */
export async function confirmAndRate(app: AppDriver, houses: number): Promise<void> {
  await app.button('appointmentConfirmation', '确认带看').click();
  await expect(app.page.getByRole('alertdialog')).toContainText(`是否提交已选择的${houses}套房源?`);
  await app.answer('确认');
  await app.screen('evaluateAgent').getByText('非常满意').click();
  await app.button('evaluateAgent', /提交/).click();
  await expect(app.toast('评价成功')).toBeVisible();
  await expect(app.screen('msgChat')).toBeVisible();
}
