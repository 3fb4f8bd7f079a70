import { A_MOMENT } from '../../backend/deals/counterpart';
import { demoDealGuid } from '../../backend/seed/deals/deals';
import { expect, test } from '../support/test';
import { signOn } from './signing';

test('a purchase is signed after its risk video, and the schedule says so', async ({ app }) => {
  await app.start({ loggedIn: true });
  await app.open('dealOrderList');
  await app.button('dealOrderList', '查看详情').click();
  await expect(app.screen('dealSchedule').getByText('未办理')).toBeVisible();
  await app.button('dealSchedule', '查看详情').click();
  await app.button('dealSchedule', '播放风险提示视频').click();

  const agreement = app.screen('agreementDetail').frameLocator('iframe');
  await agreement.getByRole('button', { name: '确认签署' }).click({ timeout: 30_000 });
  await expect(agreement.getByRole('alert')).toHaveText('请先签名');
  await signOn(agreement);
  await expect(agreement.getByRole('status')).toHaveText('各方已签署，文件已生效', { timeout: 15_000 });

  await app.button('agreementDetail', '返回').click();
  await app.button('dealOrderList', '查看详情').click();
  await expect(app.screen('dealSchedule').getByText('已办理')).toBeVisible();
});

test('a payment is released from the to-do list, and the account shows what is left', async ({ app }) => {
  await app.start({ loggedIn: true });
  await app.open('priceDetail', { id: 260_104 });
  await app.button('priceDetail', '提前划转').click();
  await expect(app.toast('已存在待处理任务')).toBeVisible();
  await app.button('waitingMatter', /去处理/).click();
  await app.button('waitingMatterDetail', '同意付款').click();
  await expect(app.button('waitingMatter', /去处理/)).toBeHidden();
  await app.button('waitingMatter', '返回').click();
  await app.button('priceDetail', '资金明细').click();
  await expect(app.screen('priceMore').getByText('解冻金额：250000元')).toBeVisible();
});

test('a link to a signed contract leads to its document, and back to the list', async ({ app }) => {
  await app.start({ loggedIn: true });
  await app.open('contractTransferTemp', { guid: demoDealGuid('leased') });
  await app.button('agreementDetail', '签约情况').click();
  await expect(app.page.getByText('出租方:何秀兰')).toBeVisible();
  await app.page.getByRole('button', { name: '我知道了' }).click();
  await app.button('agreementDetail', '返回').click();
  await app.button('dealOrderList', '返回').click();
  await expect.poll(() => app.currentScene()).toBe('setting');
});

test('a tenant alone signs for a room, and ends the lease with her money back', async ({ app }) => {
  await app.start({ loggedIn: true });
  await app.open('onlineOrderHouse', { tradeType: 1 });
  const rooms = app.screen('onlineOrderHouse').getByTestId('order').filter({ hasText: '线下商议' });
  const title = await rooms.filter({ hasText: '已支付' }).getByText(/卧$/).textContent();
  const room = rooms.filter({ hasText: title ?? '' });
  await app.control('time', { advance: A_MOMENT });
  const [contract] = await Promise.all([
    app.page.waitForEvent('popup'),
    room.getByRole('button', { name: '发起签约' }).click(),
  ]);
  await signOn(contract);
  await contract.close();

  await app.control('time', { advance: A_MOMENT });
  await app.screen('onlineOrderHouse').getByRole('tab', { name: '全部' }).click();
  await room.getByRole('button', { name: '我要退租' }).click();
  await app.page.getByRole('button', { name: '我知道了' }).click();
  await expect(room).toContainText('作废');
  expect((await (await fetch(`${app.origin}/test/books`)).json()).data.faults).toEqual([]);
});
