import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import { demoViewingGuid } from '../../backend/seed/viewings';
import { demandGuid } from '../../backend/viewings/notedDemands';
import { samples } from '../../test/phones/openings/scene';
import { logInByCode } from '../support/logIn';
import { expect, test } from '../support/test';

const NEWCOMER = '13900139000';
const ANSWERED = { timeout: 20_000 };

test('a guest books three houses for an afternoon, confirms on the spot, rates, and finds it in the list', async ({
  app,
  page,
}) => {
  test.slow();
  const { agent } = samples();
  const booking = app.screen('appointmentHouse');
  const chat = app.screen('msgChat');
  const list = app.screen('houseMange');

  await test.step('the choices outlast the login', async () => {
    await app.start();
    await app.open('appointmentHouse', { agentGuid: agent.guid });
    await booking.getByRole('tab', { name: /^周/ }).nth(1).click();
    await booking.getByRole('radio', { name: /^下午/ }).click();
    await booking.getByRole('tab', { name: 'vu好房' }).click();
    for (const row of [0, 1, 2]) await booking.getByRole('checkbox').nth(row).click();
    await app.button('appointmentHouse', '立即预约').click();
    await logInByCode(app, NEWCOMER);
    await expect(app.toast('发起预约成功!')).toBeVisible();
    await expect(booking).toBeHidden();
  });

  await test.step('the agent confirms in the chat, and on the spot sends the card', async () => {
    await app.open('msgChat', { agentGuid: agent.guid });
    await expect(chat.getByText(/已经和业主约好了.*下午.*一共3套/)).toBeVisible(ANSWERED);
    await chat.getByRole('textbox', { name: '输入消息' }).fill('我到了');
    await app.button('msgChat', '发送').click();
    await chat.getByRole('button', { name: /请现场确认本次带看/ }).click(ANSWERED);
  });

  await test.step('she confirms and rates', async () => {
    await app.button('appointmentConfirmation', '确认带看').click();
    await expect(page.getByRole('alertdialog')).toContainText('是否提交已选择的3套房源?');
    await page.getByRole('alertdialog').getByRole('button', { name: '确认' }).click();
    await app.screen('evaluateAgent').getByText('非常满意').click();
    await app.button('evaluateAgent', /提交/).click();
    await expect(app.toast('评价成功')).toBeVisible();
    await expect(chat).toBeVisible();
  });

  await app.open('houseMange');
  await expect(list.getByText('3套', { exact: true })).toBeVisible();
  await expect(list.getByText('已看房')).toBeVisible();
  await app.button('houseMange', '看房详情').click();
  await expect(app.screen('houseScheduleDetail').getByText('已带看')).toHaveCount(3);
});

test('a viewing opened by a page is confirmed house by house and rated with stars', async ({ app, page }) => {
  await app.start({ loggedIn: true });
  await app.open('reservationValidation', { orderGuid: demoViewingGuid('onSite'), agentName: '王敏' });
  await app.screen('reservationValidation').getByRole('checkbox').last().click();
  await app.button('reservationValidation', '确定').click();
  await page.getByRole('alertdialog').getByRole('button', { name: '确认' }).click();

  await expect(app.screen('reservationComment').getByText('1套')).toBeVisible();
  await app.button('reservationComment', '5星').click();
  await app.button('reservationComment', '提交评价').click();
  await expect(app.toast('评价成功')).toBeVisible();
  await expect(app.screen('homePage')).toBeVisible();
});

test('a noted demand is corrected and confirmed, and then offers its agent', async ({ app, page }) => {
  const form = app.screen('customerHouseDetailEdit');
  await app.start({ loggedIn: true });
  await app.open('customerHouseDetailEdit', { guid: demandGuid(DEMO_CUSTOMER, '买房') });
  await app.button('customerHouseDetailEdit', '编辑').click();
  await form.getByLabel('期望总价最小值').fill('120');
  await form.getByRole('button', { name: /意向片区/ }).click();
  await page.getByRole('radio', { name: '肖坝' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await app.button('customerHouseDetailEdit', '购房需求确认').click();
  await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click();

  await app.button('houseDetailEditSuccess', '返回').click();
  await expect(app.button('customerHouseDetailEdit', '在线问')).toBeVisible();
  await expect(form.getByLabel('期望总价最大值')).toHaveValue('120');
  await expect(form.getByText(/-肖坝$/)).toBeVisible();
});
