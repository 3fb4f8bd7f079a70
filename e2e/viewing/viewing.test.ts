/*
 * Tests of house viewings from booking to rating, together with signing an entrust, changing the
 * city and correcting a noted demand. The first test plays through the whole course as a guest who
 * logs in midway. The others start logged in and open a seeded viewing or demand directly, by an
 * id that the backend's own helpers work out. Steps within a test build on each other, so their
 * order matters, and shared helpers carry out the parts in the chat.
 */
import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import { demoViewingGuid, entrustGuidOf } from '../../backend/seed/viewings';
import { demandGuid } from '../../backend/viewings/notedDemands';
import { samples } from '../../test/openings/scene';
import { logInByCode } from '../support/logIn';
import { signOn } from '../support/signing';
import { expect, test } from '../support/test';
import { ANSWERED, arriveAtViewing, confirmAndRate } from '../support/viewing';

const NEWCOMER = '13900139000';

test('a guest books a house for when it can be seen, confirms on the spot, rates, and finds it in the list', async ({
  app,
}) => {
  // Triples the time limit, as this one test runs through booking, answer, confirmation and
  // rating.
  test.slow();
  const { agent } = samples();
  // These locators can be made before the app starts, because they are looked up at the moment of
  // use.
  const booking = app.screen('appointmentHouse');
  const chat = app.screen('msgChat');
  const list = app.screen('houseMange');

  await test.step('the choices outlast the login', async () => {
    await app.start();
    await app.open('appointmentHouse', { agentGuid: agent.guid });
    await booking.getByRole('tab', { name: 'vu好房' }).click();
    await booking.getByRole('checkbox').first().click();
    await app.button('appointmentHouse', '立即预约').click();
    // The toast has to follow without another click on the booking button, so the ticked house
    // must have survived the login.
    await logInByCode(app, NEWCOMER);
    await expect(app.toast('发起预约成功!')).toBeVisible();
    await expect(booking).toBeHidden();
  });

  await test.step('the agent confirms in the chat, and on the spot sends the card', async () => {
    await app.open('msgChat', { agentGuid: agent.guid });
    // The agent's answer arrives by itself some time after the booking, hence the options passed
    // to the assertion.
    await expect(chat.getByText(/已经和业主约好了.*一共1套/)).toBeVisible(ANSWERED);
    // The card sent here is what the next step confirms, so the steps can't change places.
    await arriveAtViewing(app);
  });

  await test.step('she confirms and rates', () => confirmAndRate(app, 1));

  await app.open('houseMange');
  // Exact, since a looser match would also accept 11套.
  await expect(list.getByText('1套', { exact: true })).toBeVisible();
  await expect(list.getByText('已看房')).toBeVisible();
  await app.button('houseMange', '看房详情').click();
  await expect(app.screen('houseScheduleDetail').getByText('已带看')).toHaveCount(1);
});

test('a viewing opened by a page is confirmed house by house and rated with stars', async ({ app, page }) => {
  await app.start({ loggedIn: true });
  await app.open('reservationValidation', { orderGuid: demoViewingGuid('onSite'), agentName: '王敏' });
  // One click on the last box, and the rating page has to speak of one house.
  await app.screen('reservationValidation').getByRole('checkbox').last().click();
  await app.button('reservationValidation', '确定').click();
  await page.getByRole('alertdialog').getByRole('button', { name: '确认' }).click();

  await expect(app.screen('reservationComment').getByText('1套')).toBeVisible();
  await app.button('reservationComment', '5星').click();
  await app.button('reservationComment', '提交评价').click();
  await expect(app.toast('评价成功')).toBeVisible();
  // After the rating the app has to end on the home page, though it was opened directly on the
  // confirmation.
  await expect(app.screen('homePage')).toBeVisible();
});

test('of a proposed appointment two houses are booked, after a refusal that keeps the marks', async ({ app, page }) => {
  const proposal = app.screen('appointmentConfirmation');
  const dialog = page.getByRole('alertdialog');
  // Checks the number of houses before agreeing. It runs twice with no ticking in between, so its
  // second run proves that the refusal has kept both marks.
  async function confirm() {
    await app.button('appointmentConfirmation', '确认预约').click();
    await expect(dialog).toContainText('是否提交已选择的2套房源?');
    await dialog.getByRole('button', { name: '确定' }).click();
  }
  await app.start({ loggedIn: true });
  await app.open('appointmentConfirmation', { orderGuid: demoViewingGuid('proposed') });
  // Ticks the first and the third row. Leaving a gap would show up a mix-up between a row's place
  // and the order of ticking.
  for (const row of [0, 2]) await proposal.getByRole('checkbox').nth(row).click();

  // The refusal must be in place before the first attempt; the second one has to go through.
  await app.control('fail', { path: '/addHouseList', message: '经纪人正忙' });
  await confirm();
  await expect(dialog).toContainText('经纪人正忙');
  await dialog.getByRole('button', { name: '联系经纪人' }).click();
  // The same locator now finds the call dialog, as it is looked up anew and the refusal has given
  // way.
  await expect(dialog).toContainText('拨打电话');
  await dialog.getByRole('button', { name: '取消' }).click();

  await confirm();
  await app.button('houseDetailEditSuccess', '返回').click();
  await expect(app.button('appointmentConfirmation', '免费咨询')).toBeVisible();
  // Just the two booked houses remain in the proposal, and the button for confirming is gone.
  await expect(proposal.getByRole('checkbox')).toHaveCount(2);
  await expect(app.button('appointmentConfirmation', '确认预约')).toBeHidden();
});

test('an entrust is signed after the viewing, and the list leads to the paper', async ({ app }) => {
  await app.start({ loggedIn: true });
  // The entrust's id is worked out from that of its viewing, so the test needs no id copied from
  // the seed.
  await app.open('appointmentConfirmation', { type: 3, contractGuid: entrustGuidOf(demoViewingGuid('toSign')) });
  await app.button('appointmentConfirmation', '确认带看').click();
  await signOn(app.screen('onlineSign').frameLocator('iframe'));

  await app.open('houseMange');
  await app.screen('houseMange').getByRole('tab', { name: '实地看房' }).click();
  await app.screen('houseMange').getByRole('radio', { name: '已看房' }).click();
  // Shows that the choice of 已看房 has taken effect before the paper is opened from the list.
  await expect(app.screen('houseMange').getByText('待看房')).toBeHidden();
  await app.button('houseMange', '查看委托').click();
  await expect(app.screen('myWebView').frameLocator('iframe').getByText('带看单号')).toBeVisible();
});

test('her viewings stay in sight while another city is chosen', async ({ app, page }) => {
  await app.start({ loggedIn: true });
  await app.open('houseMange');
  await expect(app.button('houseMange', '看房详情')).toBeVisible();
  // Waiting starts before the click that causes the request, or a quick answer could be missed.
  // The word boundary keeps a longer number that begins the same from matching.
  const answered = page.waitForResponse((response) => /cityCode=156510100\b/.test(response.url()));
  await app.button('houseMange', /^乐山/).click();
  await app.screen('location').getByRole('button', { name: '成都', exact: true }).last().click();
  await answered;
  // The answer for the new city is in by now, and settling lets it reach the screen. An earlier
  // check could see the viewings just because nothing had changed yet.
  await app.settle();
  await expect(app.button('houseMange', /^成都/)).toBeVisible();
  await expect(app.button('houseMange', '看房详情')).toBeVisible();
});

test('a noted demand is corrected and confirmed, and then offers its agent', async ({ app, page }) => {
  const form = app.screen('customerHouseDetailEdit');
  await app.start({ loggedIn: true });
  // The id is derived from the customer and the kind of demand, as the seed stores it.
  await app.open('customerHouseDetailEdit', { guid: demandGuid(DEMO_CUSTOMER, '买房') });
  await app.button('customerHouseDetailEdit', '编辑').click();
  // Just the minimum is filled in, yet the maximum is expected to read 120 at the end, so the
  // range can't finish upside down.
  await form.getByLabel('期望总价最小值').fill('120');
  await form.getByRole('button', { name: /意向片区/ }).click();
  await page.getByRole('radio', { name: '肖坝' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await app.button('customerHouseDetailEdit', '购房需求确认').click();
  await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click();

  await app.button('houseDetailEditSuccess', '返回').click();
  await expect(app.button('customerHouseDetailEdit', '在线问')).toBeVisible();
  await expect(form.getByLabel('期望总价最大值')).toHaveValue('120');
  // The district has to stand at the end of the text, after a dash.
  await expect(form.getByText(/-肖坝$/)).toBeVisible();
});
