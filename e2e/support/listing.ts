import type { AppDriver } from './AppDriver';

/** Where and for how many 万 the tests list a home. No estate of the seed has this name. */
export const LISTING = { estate: '望江新苑', price: '91.5' };

export async function openFromMine(app: AppDriver, entry: string): Promise<void> {
  await app.open('setting');
  await app.button('setting', entry).click();
}

export async function entrustHome(app: AppDriver): Promise<void> {
  await openFromMine(app, '我要卖房');
  const typed = { 小区名称: LISTING.estate, 门牌号: '3栋502', 期望售价: '88', 如何称呼: '周先生' };
  for (const [label, text] of Object.entries(typed)) await app.screen('releaseHouse').getByLabel(label).fill(text);
  await app.button('releaseHouse', /升级vip/).click();
  await app.page.getByRole('button', { name: '暂不升级', exact: true }).click();
  await app.button('releaseHouse', '确认发布').click();
  await app.button('releaseSuccess', '返回主页').click();
}

/** Corrects price and lift in the record that the agent has sent, and confirms it: the home is then on the market. */
export async function confirmListing(app: AppDriver): Promise<void> {
  await app.open('message');
  await app.button('message', /请核对您的房源信息/).click();
  await app.screen('msgChat').getByText('编辑并确认').click();
  await app.button('houseDetailEdit', '编辑信息').click();
  await app.screen('houseDetailEdit').getByLabel('售价', { exact: true }).fill(LISTING.price);
  await app.button('houseDetailEdit', /^电梯:/).click();
  await app.answer('无');
  await app.button('houseDetailEdit', '信息确认').click();
  await app.answer('确定');
  await app.screen('houseDetailEditSuccess').waitFor();
}

export async function findListing(app: AppDriver): Promise<void> {
  await app.open('sellHouseList', { searchKey: LISTING.estate });
  await app.screen('sellHouseList').getByRole('button', { name: LISTING.price }).first().click();
}
