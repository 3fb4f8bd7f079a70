/*
 * A customer's wishes are turned into a card and compared with the houses offered for it. One test
 * takes a card to buy through the wizard, the editor, a chat and its deletion; the other submits a
 * demand to rent with a budget set on a slider. Both begin on the card page with its welcome
 * dialog closed, then read the matches there, so every choice made in the wizard is judged by the
 * houses that come out of it.
 */
import type { Locator } from '@playwright/test';
import type { AppDriver } from '../support/AppDriver';
import { expect, test } from '../support/test';

/**
 * Playwright ignores exact when the name is a pattern, so it narrows plain strings only.
 */
const button = (place: Locator, name: string | RegExp) => place.getByRole('button', { name, exact: true });
const choose = (place: Locator, role: 'radio' | 'checkbox', name: string) =>
  place.getByRole(role, { name, exact: true }).click();

async function openCardPage(app: AppDriver) {
  await app.start({ loggedIn: true });
  // The page is opened only after the switch has reached the store, because the allowance dialog
  // closed next is expected to appear.
  await expect.poll(() => app.page.evaluate('corvel.stores.nimStore.companyConfig.welfareSwitch')).toBe(true);
  await app.open('houseCardList');
  await button(app.page.getByRole('dialog', { name: '创建找房卡领津贴' }), '关闭').click();
  return app.screen('houseCardList');
}

/**
 * Works only while the wizard stands on the step that asks for the district.
 */
async function pickDistrict(app: AppDriver, district: string) {
  await button(app.screen('demandHouse'), /城区/).click();
  const picker = app.page.getByRole('dialog', { name: '城区' });
  await choose(picker, 'radio', district);
  await button(picker, '确定').click();
}

/** Waits until houses are shown and the text of each fits. */
async function expectMatches(cardPage: Locator, fits: RegExp) {
  const houses = cardPage.getByRole('button', { name: /m²/ });
  // An empty list would satisfy the count of zero below, so one house must be visible first.
  await expect(houses.first()).toBeVisible();
  // Retried until houses from an earlier card have left the list.
  await expect(houses.filter({ hasNotText: fits })).toHaveCount(0);
}

test('a card from the first question to its matches, changed, sent to an agent and deleted', async ({ app, page }) => {
  // Keeps the agents from answering, so the conversation holds what the customer sends.
  await app.control('im/agents', { answer: false });
  const cardPage = await openCardPage(app);
  const card = cardPage.getByRole('group', { name: '我的找房条件' });
  const wizard = app.screen('demandHouse');
  const editor = app.screen('editHouseCard');

  await button(cardPage, '开始生成').click();
  // Pressed without a price on purpose: the wizard must refuse and stay on its first step.
  await button(wizard, '下一步 (1/3)').click();
  await expect(page.getByRole('alert').filter({ hasText: '请完善找房卡价格信息' })).toBeVisible();
  await button(wizard, '最低总价 最小').click();
  const budgets = page.getByRole('dialog', { name: '你的总价预算' });
  // Both groups offer amounts, so the lower limit is chosen in the first and the upper in the
  // last.
  await choose(budgets.getByRole('radiogroup').first(), 'radio', '50万');
  await choose(budgets.getByRole('radiogroup').last(), 'radio', '80万');
  await button(budgets, '确定').click();
  await button(wizard, '下一步 (1/3)').click();
  await choose(wizard, 'checkbox', '三室');
  await pickDistrict(app, '市中区');
  await button(wizard, '下一步 (2/3)').click();
  await choose(wizard, 'radio', '改善居住');
  await button(wizard, '下一步 (3/3)').click();
  await wizard.getByRole('textbox').fill('离学校近一点');
  await button(wizard, '生成找房卡').click();

  await expect(card).toContainText(/总价\s+50-80万.*改善居住.*乐山-市中区.*3居.*离学校近一点/);
  // Accepts prices from 50 up to 79.99 and exactly 80. The \D in front keeps 150万 from passing as
  // 50万.
  await expectMatches(cardPage, /市中区.*3室\d厅.*\D([5-7]\d(\.\d+)?|80)万/);

  await button(card, '修改找房卡').click();
  await expect(editor.getByRole('checkbox', { name: '三室' })).toBeChecked();
  // This click unticks 三室, which was stored with the card; 二室 is then ticked by keyboard.
  await choose(editor, 'checkbox', '三室');
  await editor.getByRole('checkbox', { name: '二室' }).press('Space');
  await button(editor, '保存找房卡').click();
  await expect(card).toContainText('2居');
  await expectMatches(cardPage, /2室\d厅/);

  await button(cardPage, '在线问').first().click();
  const chat = app.screen('msgChat');
  await button(chat, '我的找房卡').click();
  await button(page.getByRole('dialog', { name: '我的找房卡' }), '修改').click();
  // The editor opened from the chat must hold the same card, including the words typed in the
  // wizard.
  await expect(editor.getByRole('textbox')).toHaveValue('离学校近一点');
  await choose(editor, 'radio', '二套');
  await button(editor, '保存并发送').click();
  await expect(chat.getByTestId('own-message').filter({ hasText: '我要购买二套房' })).toContainText(
    /我要购买二套房.*改善居住.*离学校近一点/,
  );
  // Searches the server's whole messaging state as text, which proves the arrival without relying
  // on the shape of a message.
  await expect.poll(async () => JSON.stringify(await app.control('im/state'))).toContain('离学校近一点');

  await button(chat, '返回').click();
  // The change was made from the chat and has to show on the card page too.
  await expect(card).toContainText('二套');
  await button(card, '删除找房卡').click();
  await button(page.getByRole('alertdialog'), '确定').click();
  await expect(cardPage.getByText('当前城市下，您还没有找房卡')).toBeVisible();
});

test('a demand to rent, with a slider that follows finger, mouse and keys', async ({ app, page }) => {
  const cardPage = await openCardPage(app);
  await cardPage.getByRole('tab', { name: '租房' }).click();
  await button(cardPage, '开始生成').click();
  const wizard = app.screen('demandHouse');
  const upper = wizard.getByRole('slider', { name: '最高预算' });

  // The whole gesture is repeated if the slider is not drawn yet or the range does not end at
  // 4000.
  await expect(async () => {
    const [handle, label] = [await upper.boundingBox(), await wizard.getByText('4000元').boundingBox()];
    if (!handle || !label) throw new Error('The slider is not drawn');
    const from = { x: handle.x + handle.width / 2, y: handle.y + handle.height / 2 };
    // Playwright's touchscreen only taps, so the drag is sent as raw touch events over the
    // DevTools protocol, which needs Chromium.
    const finger = await page.context().newCDPSession(page);
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [from] });
    // The finger strays 30 pixels below the handle on its way, and the slider must still follow it
    // sideways.
    const to = { x: label.x + label.width / 2, y: from.y + 30 };
    await finger.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [to] });
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await expect(wizard.getByText('1000元-4000元')).toBeVisible({ timeout: 2000 });
  }).toPass();
  await upper.dragTo(wizard.getByText('2000元'), { force: true });
  // One key press is a step of 100, from 2000 down to 1900.
  await upper.press('ArrowLeft');
  await expect(wizard.getByText('1000元-1900元')).toBeVisible();

  await button(wizard, '下一步 (1/3)').click();
  await button(wizard, '返回').click();
  // Going forward and back again must not reset the budget.
  await expect(upper).toHaveAttribute('aria-valuenow', '1900');
  await button(wizard, '下一步 (1/3)').click();
  await pickDistrict(app, '市中区');
  await button(wizard, '下一步 (2/3)').click();
  await button(wizard, '下一步 (3/3)').click();
  await expect(wizard.getByText('138****8000')).toBeVisible();
  await button(wizard, '提交找房需求').click();

  await expect(cardPage.getByRole('group', { name: '我的找房条件' })).toContainText('乐山-市中区');
  // Matches rents from 1000 to 1999; the \D in front rules out 11500.
  await expectMatches(cardPage, /\D1\d{3}元\/月/);
});
