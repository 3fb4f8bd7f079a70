/*
 * Takes the customer through the pages around a deal: contracts, escrow, payments, leases, offers,
 * the identity check and the seal. Each test logs in for itself and opens its page directly by
 * name, with the parameters that the page takes. Documents to sign stand in a frame or in a window
 * of their own, where signOn does the signing. Some tests also look past the screen, at the
 * request that was sent or at the books of the brokerage.
 */
import type { FileChooser } from '@playwright/test';
import { A_MOMENT } from '../../backend/deals/counterpart';
import { demoDealGuid } from '../../backend/seed/deals/deals';
import { PHOTO } from '../support/photo';
import { signOn } from '../support/signing';
import { expect, test } from '../support/test';

test('a purchase and its escrow are signed after the risk video, and every page says so', async ({ app }) => {
  await app.start({ loggedIn: true });
  await app.open('dealOrderList');
  await app.button('dealOrderList', '查看详情').click();
  await expect(app.screen('dealSchedule').getByText('未办理')).toBeVisible();
  // The price, a whole number of 万, is kept to find the same deal in the list after the signing.
  const house = await app
    .screen('dealSchedule')
    .getByText(/^\d+万$/)
    .innerText();
  await app.button('dealSchedule', '查看详情').click();
  await app.button('dealSchedule', '播放风险提示视频').click();

  const agreement = app.screen('agreementDetail').frameLocator('iframe');
  // The risk video comes before the document, hence the long timeout. The first tap is made
  // without a signature on purpose and must be turned down with an alert.
  await agreement.getByRole('button', { name: '确认签署' }).click({ timeout: 30_000 });
  await expect(agreement.getByRole('alert')).toHaveText('请先签名');
  await signOn(agreement);
  await expect(agreement.getByRole('status')).toHaveText('各方已签署，文件已生效', { timeout: 15_000 });

  await app.button('agreementDetail', '返回').click();
  await expect(app.screen('dealOrderList').getByTestId('deal').filter({ hasText: house })).toContainText('已签');
  await app.button('dealOrderList', '查看详情').click();
  await expect(app.screen('dealSchedule').getByText('已办理')).toBeVisible();

  await app.open('priceDetail', { id: 260_101 });
  // The wait for the window and the tap start together, because a window that opens before anyone
  // listens would be missed.
  const [escrow] = await Promise.all([app.page.waitForEvent('popup'), app.button('priceDetail', '立即签约').click()]);
  await signOn(escrow);
  await escrow.close();
  // Tells the app that she is back from the other window. The button has to go without the page
  // being opened again.
  await app.emit('APP_ACTIVE', {});
  await expect(app.button('priceDetail', '立即签约')).toBeHidden();
});

test('a payment is released from the to-do list, and the account shows what is left', async ({ app }) => {
  await app.start({ loggedIn: true });
  await app.open('priceDetail', { id: 260_104 });
  await app.button('priceDetail', '提前划转').click();
  // A second request is refused while one is waiting, and she is led to the to-do list, where the
  // waiting one can be agreed to.
  await expect(app.toast('已存在待处理任务')).toBeVisible();
  await app.button('waitingMatter', /去处理/).click();
  await app.button('waitingMatterDetail', '同意付款').click();
  await expect(app.button('waitingMatter', /去处理/)).toBeHidden();
  await app.button('waitingMatter', '返回').click();
  await app.button('priceDetail', '资金明细').click();
  await expect(app.screen('priceMore').getByText('解冻金额：250000元')).toBeVisible();
  await expect(app.screen('priceMore')).toContainText('卖方信息姓名：陈国华');
});

test('an early transfer is applied for with a finger and a keyboard', async ({ app, page }) => {
  await app.start({ loggedIn: true });
  await app.open('priceMore', { id: 260_105, showInput: true });
  // `showInput` brings the form up with the page, so no button is tapped for it.
  const form = page.getByRole('dialog', { name: '提前转款申请' });
  await form.getByRole('radio').last().click();
  await form.getByRole('textbox', { name: '转款金额' }).click();
  await page.keyboard.type('5000');
  await form.getByRole('textbox', { name: '转款理由' }).click();
  await page.keyboard.type('过户完成');
  const applying = page.waitForRequest(/fund\/apply/);
  await form.getByRole('button', { name: '确定' }).click();
  // The amount travels as the text that was typed, not as a number. Other fields of the request
  // are not compared.
  expect((await applying).postDataJSON()).toMatchObject({ amount: '5000', remark: '过户完成' });
  await expect(app.toast('提交成功~')).toBeVisible();
});

test('a link to a signed contract leads to its document, and back to the list', async ({ app }) => {
  await app.start({ loggedIn: true });
  await app.open('contractTransferTemp', { guid: demoDealGuid('leased') });
  // The link was opened under another name, but the document page is what she sees. Going back
  // must not lead into the link again: it ends in the list, and then in the settings.
  await app.button('agreementDetail', '签约情况').click();
  await expect(app.page.getByText('出租方:何秀兰')).toBeVisible();
  await app.answer('我知道了');
  await app.button('agreementDetail', '返回').click();
  await app.button('dealOrderList', '返回').click();
  await expect.poll(() => app.currentScene()).toBe('setting');
});

test('a tenant alone signs for a room, and ends the lease with her money back', async ({ app }) => {
  await app.start({ loggedIn: true });
  await app.open('onlineOrderHouse', { tradeType: 1 });
  const rooms = app.screen('onlineOrderHouse').getByTestId('order').filter({ hasText: '线下商议' });
  const title = await rooms.filter({ hasText: '已支付' }).getByText(/卧$/).textContent();
  // Found by its title, not by 已支付. The locator is evaluated at each use, and the state changes
  // along the way, to 作废 in the end.
  const room = rooms.filter({ hasText: title ?? '' });
  // Moves the clock of the server instead of waiting.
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
  await app.answer('退租');
  await app.answer('我知道了');
  await expect(room).toContainText('作废');
  expect((await app.books()).faults).toEqual([]);
});

test('an owner who refuses a paid offer gives the earnest money back; leaving the question does nothing', async ({
  app,
  page,
}) => {
  await app.start({ loggedIn: true });
  // The sum before the refusal. Only growth is checked, so the test does not depend on what was
  // refunded earlier.
  const { refundedFen } = await app.books();
  await app.open('onlineOrderHouse', { isOwner: true });
  const offer = app.screen('onlineOrderHouse').getByTestId('order').first();
  await offer.getByRole('button', { name: '残忍拒绝' }).click();
  // Leaves the question open. That the same button can be pressed again right after shows that
  // nothing was refused.
  await page.getByRole('alertdialog').press('Escape');
  await offer.getByRole('button', { name: '残忍拒绝' }).click();
  await app.answer('我是业主');
  await expect(app.screen('onlineOrderHouse').getByTestId('order').filter({ hasText: '已取消' })).toBeVisible();
  const books = await app.books();
  expect([books.refundedFen > refundedFen, books.faults]).toEqual([true, []]);
});

test('a page that the browser blocks opens with one more tap', async ({ app, page }) => {
  await app.start({ loggedIn: { mobile: '13700001234' } });
  await app.open('selectDocumentType');
  // Acts like a popup blocker for one call: `open` returns null, as it does for a blocked window,
  // and puts the real function back. The tap on 打开 then gets a true window.
  await page.evaluate(() => {
    const { open } = window;
    window.open = () => {
      window.open = open;
      return null;
    };
  });
  await app.button('selectDocumentType', '下一步').click();
  await expect(app.screen('selectDocumentType')).toBeHidden();
  // Listens on the context, which reports a new page whichever page has opened it.
  const [check] = await Promise.all([page.context().waitForEvent('page'), app.answer('打开')]);
  await expect(check.getByRole('button', { name: '提交认证' })).toBeVisible();
});

test('a seal is picked from the album and saved as the PNG that it is', async ({ app, page }) => {
  async function pick(file: Parameters<FileChooser['setFiles']>[0]) {
    const chooser = page.waitForEvent('filechooser');
    await app.button('uploadSignImage', '添加图片').click();
    await (await chooser).setFiles(file);
  }
  await app.start({ loggedIn: true });
  // Any small PNG will do as a seal, so a corner of the screen is taken. With the `css` scale it
  // is 130 by 60 pixels also on a screen of higher density.
  const seal = await page.screenshot({ clip: { x: 0, y: 0, width: 130, height: 60 }, scale: 'css' });
  await app.open('uploadSignImage');
  // The photo is not a PNG and must be turned down, before the true seal is picked in the same
  // way.
  await pick(PHOTO);
  await expect(page.getByRole('alertdialog')).toContainText('请上传PNG格式的图片');
  await app.answer('确认');

  await pick({ name: 'seal.png', mimeType: 'image/png', buffer: seal });
  await expect(app.button('uploadSignImage', '删除图片')).toBeVisible();
  const saving = page.waitForRequest(/companySignature/);
  await app.button('uploadSignImage', '保存').click();
  // Compares the whole content, so an image that was encoded again on the way, or sent with a
  // prefix, would fail.
  expect((await saving).postDataJSON().value).toBe(seal.toString('base64'));
  await expect(app.toast('保存成功！')).toBeVisible();
  await expect(app.screen('uploadSignImage')).toBeHidden();
});
