/*
 * Lets the server carry out a call and lose its answer, then checks on the server's own books that
 * the action counted once. CASES holds actions that she simply brings to an end; CORRECTIONS holds
 * ones where she enters something else before the app has learned what became of the first. Both
 * pair a path with a count and the change expected of it, and their loops compare the count before
 * and after acting through the screens. Separate tests cover a new phone number, an agent's code,
 * a slow answer and a repeated payment.
 */
import { accountOfMobile } from '../../backend/accounts/accounts';
import type { Owner } from '../../backend/accounts/customerState';
import { balanceOf } from '../../backend/coins/ledger';
import { allTransfers } from '../../backend/deals/escrow/bank';
import { sum } from '../../backend/lists';
import { SHOP_STATUS } from '../../backend/orders/order';
import { ordersOf, productOrdersOf } from '../../backend/orders/store';
import { ownHouses } from '../../backend/owner/ownHouses';
import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import { ACTIVITIES, ROOM_STATUS } from '../../backend/seed/orders/activities';
import { demoViewingGuid } from '../../backend/seed/viewings';
import type { RunningBrokerage } from '../../backend/server';
import { bookingsOf } from '../../backend/viewings/store';
import { found, samples } from '../../test/openings/scene';
import type { AppDriver } from '../support/AppDriver';
import { bindMobile, enterSmsCode, logInByCode } from '../support/logIn';
import { payInWechat } from '../support/payInWechat';
import { expect, test } from '../support/test';
import { chooseAfternoon } from '../support/viewing';

interface Case {
  /** The call that is fulfilled without its answer arriving. */
  path: string;
  /** What the brokerage has on its books, and by how much one action changes it. */
  count(owner: Owner): number;
  /**
   * Signed: coins spent and orders that leave the unpaid ones count downwards.
   */
  by: number;
  /** Acts once, and sees what is true. */
  act(app: AppDriver, owner: Owner): Promise<unknown>;
}

/**
 * Looks the customer up by the demo phone number, so it has to run before a test changes that
 * number.
 */
const ownerOf = ({ brokerage }: RunningBrokerage): Owner => ({
  brokerage,
  customer: found(accountOfMobile(brokerage, DEMO_CUSTOMER.phone)),
});

/**
 * Takes the first of her orders with this status and type, or undefined if there is none. The
 * cases therefore depend on the seeded orders.
 */
const orderOf = ({ brokerage, customer }: Owner, statusCode: number, orderTypeCode: number) =>
  productOrdersOf(brokerage).find(
    (order) =>
      order.buyerGuid === customer.guid && order.statusCode === statusCode && order.orderTypeCode === orderTypeCode,
  )?.guid;

/**
 * Expects the list of her houses to be in front, and leaves the form open with its box ticked but
 * no days chosen. That lets confirmTop be repeated on the same form with other days.
 */
async function openTop(app: AppDriver) {
  await app.screen('citySaleHouseList').getByText('立即置顶').first().click();
  await app.screen('houseSetToTop').getByRole('checkbox').click();
}

/**
 * The days decide the price that the cases count on: one day costs 100 coins and three days cost
 * 260.
 */
async function confirmTop(app: AppDriver, days: number) {
  await app
    .screen('houseSetToTop')
    .getByRole('radio', { name: `${days} 天` })
    .click();
  await app.button('houseSetToTop', /确\s+定/).click();
}

/**
 * Needs the listing out of edit mode, because it begins by tapping 编辑信息. The price is the one
 * field it changes before confirming.
 */
async function verifyListing(app: AppDriver, price: number) {
  await app.button('houseDetailEdit', '编辑信息').click();
  await app.screen('houseDetailEdit').getByLabel('售价', { exact: true }).fill(String(price));
  await app.button('houseDetailEdit', '信息确认').click();
  await app.answer('确定');
}

/**
 * The payee is picked by position, buyer first and seller second, so the order of the radios
 * matters. The reason 搬家 is also what the transfer case filters the books by; change both
 * together.
 */
async function applyForTransfer(app: AppDriver, payee: 'buyer' | 'seller', amount: number) {
  const form = app.page.getByRole('dialog');
  await form
    .getByRole('radio')
    .nth(payee === 'buyer' ? 0 : 1)
    .click();
  await form.getByLabel('转款金额').fill(String(amount));
  await form.getByLabel('转款理由').fill('搬家');
  await app.answer('确定');
}

const CASES: Record<string, Case> = {
  'escrowed money is transferred': {
    path: '/fund/apply',
    // Counts transfers by the reason typed in the form, which leaves out seeded ones with other
    // remarks.
    count: ({ brokerage }) => allTransfers(brokerage).filter(({ remark }) => remark === '搬家').length,
    by: 1,
    // One submission has to be enough here: the screen must close by itself although the answer
    // was lost.
    async act(app) {
      await app.open('priceMore', { id: 260_105, showInput: true });
      await applyForTransfer(app, 'seller', 100_000);
      await expect(app.screen('priceMore')).toBeHidden();
    },
  },
  'a house is set to the top': {
    path: '/houseTOP/top',
    count: balanceOf,
    by: -260,
    // Three days cost 260 coins. If the lost answer led to a second charge, the balance would fall
    // by 520 and the count would show it.
    async act(app) {
      await app.open('citySaleHouseList', { type: 4 });
      await openTop(app);
      await confirmTop(app, 3);
      await app.page.getByRole('button', { name: '前往置顶管理' }).click();
    },
  },
  'coins are earned by signing in': {
    path: '/welfareAllowance/signIn',
    count: balanceOf,
    by: 5,
    // The success toast alone would not prove that the task list is up to date, so the list is
    // opened again and must have moved from 0/1 to 1/1.
    async act(app) {
      await app.open('welfareAllowance', { isShowTask: true });
      await app.page.getByRole('button', { name: '每日签到(0/1) 去签到' }).click();
      await expect(app.toast('签到成功')).toBeVisible();
      await app.button('welfareAllowance', '领福利津贴').click();
      await expect(app.page.getByRole('button', { name: '每日签到(1/1) 已签到' })).toBeVisible();
    },
  },
  'a viewing is booked': {
    path: '/addListOrder',
    count: (owner) => bookingsOf(owner).length,
    by: 1,
    // The loss is shown to her as an error here, and she taps again. The second tap must report
    // success and yet leave one booking on the books, not two.
    async act(app) {
      const { agent, forSale } = samples();
      await app.open('appointmentHouse', { agentGuid: agent.guid, appoinitmentHouse: forSale });
      await chooseAfternoon(app);
      await app.button('appointmentHouse', '立即预约').click();
      await expect(app.toast('请求错误')).toBeVisible();
      await app.button('appointmentHouse', '立即预约').click();
      await expect(app.toast('发起预约成功!')).toBeVisible();
    },
  },
  'a viewing is confirmed': {
    path: '/directTakeLook',
    // Counts finished viewings, not bookings: confirming moves an existing booking to another
    // stage and adds none.
    count: (owner) => bookingsOf(owner).filter(({ stage }) => stage === 'finished').length,
    by: 1,
    async act(app) {
      await app.open('appointmentConfirmation', { orderGuid: demoViewingGuid('shown') });
      await app.button('appointmentConfirmation', '确认带看').click();
      await app.answer('确认');
      await expect(app.screen('evaluateAgent').getByText('非常满意')).toBeVisible();
    },
  },
  'a portrait is changed': {
    path: '/appClientCustomer/simple',
    // Gives 1 when portrait 8 is set and 0 when another one is. She must have some portrait to
    // begin with, since Number(undefined) is NaN and no difference with it equals 1.
    count: ({ customer }) => Number(customer.avatar?.includes('app_avatar_08')),
    by: 1,
    // Both the toast and the picture on the screen are checked, so the app must show the new
    // portrait as well as the server hold it.
    async act(app) {
      await app.open('customerView');
      await app.button('customerView', /^头像/).click();
      const panel = app.page.getByRole('dialog', { name: '修改头像' });
      await panel.getByRole('button', { name: '使用Corvel系列头像' }).click();
      await panel.getByRole('radio', { name: '头像8' }).click();
      await panel.getByRole('button', { name: '确认' }).click();
      await expect(app.toast('修改成功')).toBeVisible();
      await expect(app.screen('customerView').locator('img[src*="app_avatar_08"]')).toBeVisible();
    },
  },
  'a deposit is ordered': {
    path: '/shop/order/pay',
    count: ({ brokerage }) => ordersOf(brokerage).length,
    by: 1,
    // Needs a room that is still free at the sales office. The first tap ends in an error after
    // the order was made; the second must go on to payment with that same order, so the books grow
    // by one.
    async act(app) {
      const activity = found(ACTIVITIES[0]);
      const { activityItemGuid } = found(activity.rooms.find((room) => room.statusAtSalesOffice === ROOM_STATUS.free));
      await app.open('pay', { type: 0, params: { activityGuid: activity.guid, activityItemGuid } });
      await app.button('pay', '立即支付').click();
      await expect(app.toast('请求错误')).toBeVisible();
      await app.button('pay', '立即支付').click();
      await payInWechat(app);
      await expect(app.page.getByRole('alertdialog')).toContainText('支付成功');
    },
  },
  'earnest money is ordered': {
    path: '/shop/order/goldPay',
    count: ({ brokerage }) => ordersOf(brokerage).length,
    by: 1,
    // After the error she leaves the form, opens it anew and enters a different remark. Even so
    // the second attempt must not leave a second order behind.
    async act(app) {
      async function order(remark: string) {
        await app.button('activityOrder', '优惠订购').click();
        await app.page.getByRole('textbox', { name: '备注' }).last().fill(remark);
        await app.page.getByRole('checkbox', { name: '我已阅读同意' }).click();
        await app.page.getByRole('button', { name: '提交订单' }).last().click();
      }
      await app.open('activityOrder');
      await order('南向');
      await expect(app.toast('请求错误')).toBeVisible();
      await app.button('houseDetail', '返回').click();
      await order('');
      await payInWechat(app);
      await expect(app.screen('payOk')).toBeVisible();
    },
  },
  'an order is paid': {
    path: '/wechatPay/charge',
    // Counts payments across the orders, since paying adds a payment to an existing order and no
    // new order.
    count: ({ brokerage }) => ordersOf(brokerage).flatMap(({ payments }) => payments).length,
    by: 1,
    async act(app, owner) {
      await app.open('realOrderDetail', { id: orderOf(owner, SHOP_STATUS.unpaid, 3) });
      await app.button('realOrderDetail', '去支付').click();
      await payInWechat(app);
      await expect(app.screen('realOrderDetail')).toContainText('订单待使用');
    },
  },
  'an order is cancelled': {
    path: '/cancelActivityOrder',
    // Counts the orders still unpaid, so a cancelled one shows as a change of -1.
    count: ({ brokerage }) =>
      productOrdersOf(brokerage).filter(({ statusCode }) => statusCode === SHOP_STATUS.unpaid).length,
    by: -1,
    async act(app, owner) {
      await app.open('orderDetail', { guid: orderOf(owner, SHOP_STATUS.unpaid, 1) });
      await app.button('orderDetail', '取消订单').click();
      await expect(app.screen('orderDetail')).toBeHidden();
    },
  },
  'earnest money is refunded': {
    path: '/customer/refund',
    // Refunds are counted across the orders, so a second refund of the same order would show as 2.
    count: ({ brokerage }) => ordersOf(brokerage).flatMap(({ refunds }) => refunds).length,
    by: 1,
    async act(app, owner) {
      await app.open('realOrderDetail', { id: orderOf(owner, SHOP_STATUS.toUse, 3) });
      await app.button('realOrderDetail', '申请退款').click();
      await app.answer('确定');
      await expect(app.screen('realOrderDetail')).toContainText('订单已退款');
    },
  },
};

for (const [what, { path, count, by, act }] of Object.entries(CASES)) {
  test(`${what} once, although the answer is lost`, async ({ app, server }) => {
    const owner = ownerOf(server);
    // Read before the app starts, so that the difference covers the whole run, including anything
    // the app sends by itself while starting.
    const before = count(owner);
    await app.start({ loggedIn: true });
    // Set after the start and before the act, so that it meets the call made by the action under
    // test.
    await app.control('drop', { path, late: true });
    await act(app, owner);
    // A comparison of differences leaves the seeded books free to change. Zero would mean that the
    // action got lost, and twice the expected change that it was repeated.
    expect(count(owner) - before).toBe(by);
    expect((await app.books()).faults).toEqual([]);
  });
}

// She first proves the old number by a code and then binds the new one, and it is the answer to
// the binding that gets lost.
test('a new number counts, although the answer is lost, and she reads that she logs in with it', async ({ app }) => {
  const mobile = '13600136000';
  await app.start({ loggedIn: true });
  await app.open('customerView');
  await app.button('customerView', /^手机号/).click();
  const check = app.screen('verificationMobile');
  await check.getByPlaceholder('请输入手机号').fill(DEMO_CUSTOMER.phone);
  await enterSmsCode(app, check, DEMO_CUSTOMER.phone);
  await app.button('verificationMobile', '验证').click();

  await app.control('drop', { path: '/modifyPhoneNumber', late: true });
  await bindMobile(app, 'bindingNewMobile', mobile);
  await expect(app.toast('绑定成功，请使用新手机号重新登录')).toBeVisible();
  await logInByCode(app, mobile);
  await app.open('setting');
  // The demo customer's name shows that the new number leads to her existing account and not to a
  // fresh one.
  await expect(app.screen('setting')).toContainText(DEMO_CUSTOMER.name);
});

// Logs in with a number other than the demo customer's. The form must close after a single save,
// and the agent must then be listed under 推广经纪人.
test("an agent's code binds him, although the answer is lost", async ({ app }) => {
  const { agent } = samples();
  await app.start({ loggedIn: { mobile: '13600136000' } });
  await app.control('drop', { path: '/addRecommendAgent', late: true });
  await app.open('agentInvite');
  await app.screen('agentInvite').getByPlaceholder('请输入邀请码').fill(agent.promoCode);
  await app.button('agentInvite', '保存').click();
  await expect(app.screen('agentInvite')).toBeHidden();
  await app.open('myAgentList');
  await app.screen('myAgentList').getByText('推广经纪人', { exact: true }).click();
  await expect(app.screen('myAgentList')).toContainText(agent.name);
});

test('what a tap has sent shows that it is on its way until its answer comes', async ({ app, server }) => {
  await app.start({ loggedIn: true });
  await app.open('waitingMatterDetail', { id: allTransfers(server.brokerage)[0]?.guid });
  // Two seconds keep the call pending long enough for the toast to be seen; with a quick answer it
  // could be gone before the check.
  await app.control('delay', { path: '/fund/operate', ms: 2000 });
  await app.button('waitingMatterDetail', '同意付款').click();
  await expect(app.toast('提交中')).toBeVisible();
  await expect(app.screen('waitingMatterDetail')).toBeHidden();
  // The toast must also go away once the answer is there, and not stay behind after the screen has
  // closed.
  await expect(app.toast('提交中')).toBeHidden();
});

/** She corrects what she has sent before anybody knows that it has arrived. */
const CORRECTIONS: Record<
  string,
  Pick<Case, 'path' | 'count' | 'by'> & {
    /** The question that would tell, and finds no answer at first. */
    question: string;
    /**
     * Run before the answers are dropped, so that the screen loads undisturbed.
     */
    open(app: AppDriver, owner: Owner): Promise<unknown>;
    /**
     * The first submission, whose answer is lost. The loop expects an error toast after it.
     */
    act(app: AppDriver): Promise<unknown>;
    /**
     * Run after the connection is mended. It enters different values and checks that she is told
     * what already stands.
     */
    correct(app: AppDriver): Promise<unknown>;
  }
> = {
  'a transfer': {
    path: '/fund/apply',
    question: '/todo/detail',
    // The sum tells the outcomes apart: 100,000 if the first transfer stands, 50,000 if the
    // correction replaced it, and 150,000 if both were booked.
    count: ({ brokerage }) => sum(allTransfers(brokerage).map(({ amount }) => amount)),
    by: 100_000,
    open: (app) => app.open('priceMore', { id: 260_105, showInput: true }),
    act: (app) => applyForTransfer(app, 'seller', 100_000),
    async correct(app) {
      await applyForTransfer(app, 'buyer', 50_000);
      await expect(app.toast('已存在待处理任务，请前往待办事项查看')).toBeVisible();
      await expect(app.screen('waitingMatter')).toContainText('划款申请');
    },
  },
  'days at the top': {
    path: '/houseTOP/top',
    question: '/welfareAllowance/record',
    count: balanceOf,
    by: -100,
    // Leaves the form open, so that act and correct can both choose days on it.
    async open(app) {
      await app.open('citySaleHouseList', { type: 4 });
      await openTop(app);
    },
    // One day costs 100 coins, and that is what must be charged. Had the three days of the
    // correction been taken instead, it would be 260, and both together 360.
    act: (app) => confirmTop(app, 1),
    async correct(app) {
      await confirmTop(app, 3);
      await expect(app.toast('您上一次的提交已生效，请核对')).toBeVisible();
      await expect(app.screen('citySaleHouseList').getByText('置顶管理')).toHaveCount(2);
    },
  },
  "a listing's price": {
    path: '/verify/house',
    question: '/verify/house',
    // Counts the listings at the first price, 975. If the correction to 775 had overwritten it,
    // the difference would be 0. No seeded change to 975 may be lost in this, so the house has to
    // start at another price.
    count: (owner) => ownHouses(owner).filter(({ price }) => price === 975).length,
    by: 1,
    async open(app, owner) {
      const { houseId } = found(ownHouses(owner)[0]);
      await app.open('houseDetailEdit', { houseGuid: houseId, isCustomerEdit: true });
      // Waits for the confirm button so that the listing has loaded before its later questions are
      // cut off.
      await expect(app.button('houseDetailEdit', '信息确认')).toBeVisible();
    },
    act: (app) => verifyListing(app, 975),
    async correct(app) {
      await verifyListing(app, 775);
      await expect(app.toast('您上一次的提交已生效，请核对')).toBeVisible();
      await expect(app.screen('houseDetailEdit')).toContainText('975');
      // The price field must be gone, so she sees the listing with the price that stands and not a
      // form that still holds 775.
      await expect(app.screen('houseDetailEdit').getByLabel('售价', { exact: true })).toBeHidden();
    },
  },
};

for (const [what, { path, question, count, by, open, act, correct }] of Object.entries(CORRECTIONS)) {
  test(`${what}: a correction after a lost answer is told what stands`, async ({ app, server }) => {
    const owner = ownerOf(server);
    const before = count(owner);
    await app.start({ loggedIn: true });
    await open(app, owner);
    await app.control('drop', { path, late: true });
    // The delay holds the submission open for two seconds, which leaves time to cut off the
    // question as well before the app gets round to asking it.
    await app.control('delay', { path, ms: 2000 });
    // Registered before the act, because a request sent earlier would be missed. The method is
    // checked since a listing's price is submitted and asked about under the same path.
    const sent = app.page.waitForRequest((request) => request.method() === 'POST' && request.url().includes(path));
    await act(app);
    await sent;
    // Cut off only once the submission has left, as the two may share a path. With times at -1 the
    // question stays unanswered until the mend below, so the app cannot find out what happened.
    await app.control('drop', { path: question, late: true, times: -1 });
    await expect(app.toast('请求错误')).toBeVisible();
    await app.control('mend');
    await correct(app);
    // She must not read that the correction succeeded, for the first submission is the one that
    // counts.
    await expect(app.toast('成功')).toBeHidden();
    expect(count(owner) - before).toBe(by);
  });
}

test('a house that waits for its place at the top is not paid for again from another screen', async ({
  app,
  server,
}) => {
  const owner = ownerOf(server);
  const before = balanceOf(owner);
  await app.start({ loggedIn: true });
  // Three seconds keep the first payment under way while she goes back, opens the form again and
  // confirms a second time.
  await app.control('delay', { path: '/houseTOP/top', ms: 3000 });
  await app.open('citySaleHouseList', { type: 4 });
  await openTop(app);
  await confirmTop(app, 1);
  await app.button('houseSetToTop', '返回').click();
  await openTop(app);
  await confirmTop(app, 1);
  await expect(app.page.getByRole('alertdialog')).toContainText('置顶成功');
  // One day is paid for once, 100 coins; a second payment from the reopened form would make it
  // 200.
  expect(balanceOf(owner) - before).toBe(-100);
});
