/*
 * Checks that nothing of one customer is left when another logs in on the same device. A test is
 * made for each way in which the change can happen: it first leaves traces of the first customer,
 * namely open screens, an unsent draft and a running call, then changes the customer and looks for
 * those traces on the page and in the messaging server.
 */
import type { AppDriver } from '../support/AppDriver';
import { logInByCode } from '../support/logIn';
import { expect, test } from '../support/test';

const NEXT_MOBILE = '13900139000';
const DRAFT = '我的身份证号是';

/**
 * Each way has to end with NEXT_MOBILE logged in, and its key completes the title of the test.
 */
const WAYS: Record<string, (app: AppDriver) => Promise<void>> = {
  async 'she logs out'(app) {
    await app.open('customerView');
    await app.screen('customerView').getByText('退出登录').click();
    await app.button('homePage', '立即登录').click();
    await logInByCode(app, NEXT_MOBILE);
  },
  async 'her login expires'(app) {
    await app.control('expire');
    // The app has to find out about the expiry by itself; opening a screen that needs a login
    // brings up the form.
    await app.open('attentionHouse');
    await logInByCode(app, NEXT_MOBILE);
  },
  async 'somebody else logs in over her login'(app) {
    await app.open('otherMobileLogin');
    await logInByCode(app, NEXT_MOBILE);
  },
};

for (const [way, changeCustomer] of Object.entries(WAYS)) {
  test(`nothing of a customer reaches the next when ${way}`, async ({ app, page }) => {
    // Without a number this reports on the first customer, with NEXT_MOBILE on the next.
    const messaging = (mobile?: string) => app.control<{ devices: number; call?: object }>('im/state', { mobile });
    await app.control('im/agents', { answer: false });
    await app.start({ loggedIn: true });
    await expect.poll(async () => (await messaging()).devices).toBe(1);
    await app.tab('我的').click();
    await expect(app.screen('setting').getByText('业主周报')).toBeVisible();
    await app.open('personReportList');
    await expect(app.screen('personReportList').getByText('房源编号').first()).toBeVisible();
    const { peer } =
      (await app.conversations()).find(({ messages }) => messages.some(({ data }) => data.includes('约好了'))) ?? {};
    await app.open('msgChat', { agentAccountGuid: peer });
    await app.screen('msgChat').getByRole('textbox', { name: '输入消息' }).fill(DRAFT);
    await app.control('im/ring');
    await app.button('talkingView', '接听').click();
    // The call must really be running before the change, or its absence afterwards would prove
    // nothing.
    await expect.poll(async () => (await messaging()).call).toHaveProperty('acceptedBy');
    await app.open('aboutUs');

    await changeCustomer(app);

    await expect.poll(async () => (await messaging(NEXT_MOBILE)).devices).toBe(1);
    await expect.poll(messaging).toMatchObject({ devices: 0 });
    expect((await messaging()).call).toBeUndefined();
    await expect(app.screen('homePage').getByText('元/平').first()).toBeVisible();
    // Of all the screens opened above, only the home page may remain, not even a covered one.
    await expect(page.getByTestId(/^screen-/)).toHaveCount(1);
    await expect(page.getByText('通话中..')).toHaveCount(0);
    await app.tab('我的').click();
    // A count of 0 also holds on a tab that is still loading, so the app has to come to rest
    // first.
    await app.settle();
    await expect(page.getByText(/林晓雨|业主周报/)).toHaveCount(0);
    expect(JSON.stringify(await app.conversations(NEXT_MOBILE))).not.toContain(DRAFT);
  });
}
