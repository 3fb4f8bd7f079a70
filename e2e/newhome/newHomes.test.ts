/*
 * Follows visitors, customers and a developer through the new-home screens: boards, projects,
 * buildings, house types, the group buy, a chat question and the listing of a project. The longer
 * journeys are chains in which each screen is reached from the one before, so a step depends on
 * where the last one ended. Filling in a form with city, pictures and texts is shared by the
 * developer's registration and the listing of a project.
 */
import type { Locator } from '@playwright/test';
import type { AppDriver } from '../support/AppDriver';
import { PHOTO } from '../support/photo';
import { expect, test } from '../support/test';

/**
 * Playwright refuses to act on a locator that matches several elements, so the first match is
 * taken; a name that is not exact may well fit more than one.
 */
const button = (within: Locator, name: string | RegExp) => within.getByRole('button', { name }).first();

test('a guest goes from a board to a project and a house type, and signs up for a group buy', async ({ app, page }) => {
  // Triples the time limit, as three long journeys share one test.
  test.slow();
  const refusals: string[] = [];
  page.on('response', async (response) => {
    // A body that is not JSON becomes false, as does a response from outside the API, so neither
    // counts. Only a reply with a code other than 0 is recorded as refused.
    const reply = response.url().includes('/api/') && (await response.json().catch(() => false));
    if (reply?.code) refusals.push(response.url());
  });
  await app.start();

  await test.step('from the boards to an estate, and to a project near it', async () => {
    await app.open('houseNewHome');
    await button(app.screen('houseNewHome'), '热搜房源榜').click();
    const board = app.screen('houseNewList');
    await expect(button(board, 'TOP1')).toContainText('人已浏览');
    await board.getByRole('tab', { name: '人气小区榜' }).click();
    await expect(app.button('houseNewList', '价格')).toBeDisabled();
    await button(board, /TOP1.*人已关注/).click();
    await app.screen('estateDetail').getByRole('tab', { name: /新房/ }).click();
    // Matches a range of areas such as 建面86-114m², whatever the numbers are.
    await button(app.screen('estateDetail'), /建面\d+-\d+m²/).click();
    await expect(app.screen('newEstateDetail').getByText('参考均价', { exact: true })).toBeVisible();
  });

  await test.step('from the new-home tab to a building and its house type', async () => {
    await app.open('newEstateHome');
    await button(app.screen('newEstateHome'), '在售楼盘').click();
    await button(app.screen('newEstateList'), '三江云著').click();
    const project = app.screen('newEstateDetail');
    await expect(project.getByText('专家讲房')).toBeAttached();
    await app.settle();
    await project.getByRole('tab', { name: '详情' }).click();
    // The tap above needs exactly one such tab, while here a second one may have appeared, so the
    // last is read.
    await expect(project.getByRole('tab', { name: '详情' }).last()).toHaveAttribute('aria-selected', 'true');
    await button(project, '楼栋总览').click();
    await app.screen('newEstateBuilding').getByRole('tab', { name: /^2栋/ }).click();
    await expect(app.screen('newEstateBuilding').getByText('#三江云著#-户型-2栋')).toBeVisible();
    await button(app.screen('newEstateBuilding'), '2室2厅').click();
    await expect(app.screen('newHouseTypeDetail').getByText('约63万/套')).toBeVisible();
  });

  await test.step('from the banner of the group buy to a sign-up', async () => {
    await app.open('newEstateHome');
    await button(app.screen('newEstateHome'), '限时团购').click();
    // The article is a document of its own inside an iframe, which locators of the screen do not
    // enter by themselves.
    await app.screen('articleView').frameLocator('iframe').getByRole('button', { name: '报名三江云著' }).click();
    const form = app.screen('estateDiscount');
    await form.getByPlaceholder('请输入您的称呼').fill('王女士');
    await form.getByPlaceholder('请输入您的联系方式').fill('13700137000');
    await app.button('estateDiscount', '选择户型').click();
    await button(app.screen('newHouseType'), '3室2厅').click();
    // The house type was tapped on another screen, so its text here proves that the choice was
    // carried back to the form.
    await expect(form.getByText('3室2厅2卫')).toBeVisible();
    await form.getByRole('radio', { name: '2%' }).click();
    await app.button('estateDiscount', '提交').click();
    await expect(app.toast('提交成功！')).toBeVisible();
    await expect(app.screen('articleView')).toBeVisible();
  });
  // Checked at the very end so that it covers the calls of all three steps.
  expect(refusals).toEqual([]);
});

test('a question about a project reaches the agent behind its card, and follows no project', async ({ app }) => {
  await app.start({ loggedIn: true });
  await app.open('newEstateList');
  await button(app.screen('newEstateList'), '三江云著').click();
  await app.settle();
  await button(app.screen('newEstateDetail'), '开盘咨询').click();
  const own = app.screen('msgChat').getByTestId('own-message');
  await expect(own.filter({ hasText: '你好，请给我介绍【三江云著】开盘时间?' })).toBeVisible();
  // The project's card is a message apart from the question, told from it by the range of areas. A
  // tap on it must lead back to the project.
  await own.filter({ hasText: '86-114平' }).getByText('三江云著').click();
  // The button still offers to follow, so asking the question has not made the customer a
  // follower.
  await expect(app.button('newEstateDetail', '关注楼盘')).toBeVisible();
});

test('a developer registers, is let in, lists a project and sees its state', async ({ app, page }) => {
  test.slow();
  // The same tap leads to three places in turn: the registration form, the notice that approval is
  // pending, and the developer's own list.
  const enterPortal = () => app.button('newEstateHome', '项目放盘').click();
  await app.start({ loggedIn: true });
  await app.open('newEstateHome');
  await enterPortal();

  await fill(app, 'registerDev', ['施工许可证'], {
    公司名称: '嘉瑞置业有限公司',
    申请人姓名: '王瑞',
    申请人手机号码: '13700137000',
    公司联系电话: '08332100000',
    设置密码: 'secret1',
    确认密码: 'secret1',
  });
  await app.screen('registerDev').getByRole('checkbox').click();
  await app.button('registerDev', '注册').click();
  await page.getByRole('button', { name: '确定' }).click();
  await page.getByRole('button', { name: '关闭' }).click();
  // Held back: on a slow machine it would be let in before the next tap.
  await app.control('developer', { statusCode: 1 });
  await enterPortal();
  await expect(app.screen('messagePage').getByText('待审核')).toBeVisible();
  await app.button('messagePage', '返回').click();

  // Without a status code this lets the developer in, as the next tap has to reach the list.
  await app.control('developer');
  await enterPortal();
  await app.button('sellEstateList', '我要放盘').click();
  await fill(app, 'putEstateForm', ['封面图', '户型图'], {
    '楼 盘 名': '嘉瑞江山',
    参考均价: '8200',
    参考总价: '85',
    楼盘地址: '滨江路1号',
    楼盘负责人: '王瑞',
    联系电话: '13700137000',
    户型面积: '104',
  });
  await button(app.screen('putEstateForm'), '物业类型').click();
  await page.getByRole('button', { name: '别墅' }).click();
  await app.button('putEstateForm', '确认放盘').click();
  await page.getByRole('button', { name: '确定' }).click();
  await button(app.screen('sellEstateList'), /嘉瑞江山.*审核中/).click();
  await expect(app.screen('newEstateDetail').getByText('该楼盘正在审核，尚未发布')).toBeVisible();
});

/** Chooses the city, uploads the pictures and types the texts. */
async function fill(app: AppDriver, screen: string, pictures: string[], texts: Record<string, string>) {
  const form = app.screen(screen);
  // The button is found by the first character of its name, which lets both forms share this
  // helper.
  await button(form, /^城/).click();
  await app.button('location', '成都').click();
  for (const picture of pictures) {
    // The wait begins before the tap and is awaited only after it; awaited here it would block,
    // since nothing has opened the chooser yet.
    const chooser = app.page.waitForEvent('filechooser');
    await app.button(screen, `上传${picture}`).click();
    await (await chooser).setFiles(PHOTO);
    // The delete button appears once the picture is in place, so the next upload does not begin
    // before that.
    await expect(app.button(screen, `删除${picture}`)).toBeVisible();
  }
  // The callers leave out the full-width colon, which is added here: 参考均价 fills the field labelled
  // 参考均价：.
  for (const [label, text] of Object.entries(texts)) await form.getByLabel(`${label}：`).fill(text);
}

test("a project's map loads when it comes near", async ({ app }) => {
  await app.start();
  await app.open('newEstateList');
  await button(app.screen('newEstateList'), '三江云著').click();
  const map = button(app.screen('newEstateDetail'), '查看三江云著周边地图');
  await expect(map).toBeAttached();
  await app.settle();
  // The button's accessible name holds the project's name from the start, but this reads the text
  // inside it, which is still without the map's label even after everything has settled.
  await expect(map).not.toContainText('三江云著');
  await map.scrollIntoViewIfNeeded();
  await expect(map).toContainText('三江云著');
});
