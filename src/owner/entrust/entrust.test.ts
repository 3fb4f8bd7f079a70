/*
 * Runs the models of both entrusting forms against a scripted server and checks what is sent, what
 * is said and which screen ends up in front. The helpers open a form, let its first reads settle
 * and fill it in; the tests then vary the services on offer, the answers or single fields. Drafts
 * outlive a model within a test, so opening a second model shows what was kept.
 */
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { pass, settle } from '#test/scriptedServer';
import { type OwnerScene, ownerScene } from '../owner.fixture';
import { DecorationEntrustModel } from './DecorationEntrust.model';
import { type EntrustField, ReleaseHouseModel } from './ReleaseHouse.model';

const DEMAND = HttpConfig.DEMAND_HOUSE_FORM;
let scene: OwnerScene;

// Each test starts from a fresh scene whose server accepts demands; a test that needs a refusal or
// a lost answer sets it over this one.
beforeEach(() => {
  scene = ownerScene();
  scene.server.answer(DEMAND, true);
});

/**
 * Settling comes before typing, so that a late draft or city cannot overwrite what is typed.
 * `fields` goes last and can blank a field, as `{ price: '' }` does.
 */
async function filledForm(tradeType: number, fields: Partial<Record<EntrustField, string>> = {}) {
  const page = new ReleaseHouseModel(scene.screens.visit('releaseHouse'), { tradeType });
  await settle();
  const typed = { estateName: '嘉州长卷', address: '3栋502', price: '80.07', name: '林女士', ...fields };
  for (const [key, text] of Object.entries(typed))
    page.change(text, { key: key as EntrustField, type: 'TextInput', title: '' });
  return page;
}

// With both services on, the form opens with the good house chosen, hence type 14 without a
// choice. The let ignores the joint sale and sends its price as text.
test.each([
  ['a sale', 2, {}, { type: 2, totalPrice: 800_700 }, 'releaseSuccess'],
  ['a good house', 2, { unitedSell: true, goodRoomSwitch: true }, { type: 14 }, 'homePage'],
  ['a let', 1, { unitedSell: true }, { type: 12, rentType: 2, totalPrice: '80.07' }, 'homePage'],
])('%s is entrusted once', async (_, tradeType, companyConfig, sent, end) => {
  nimStore.update({ companyConfig });
  const page = await filledForm(tradeType);
  // The first call is not awaited, so the second falls into its run. The match below also compares
  // the length of the list, which proves that one demand went out.
  page.submit();
  page.submit();
  // The good house and the let leave the form only after their message, so time must pass before
  // the front screen is read.
  await pass(2000);

  expect(scene.bodies(DEMAND)).toMatchObject([
    { regionName: '嘉州长卷-3栋502', cityName: '乐山', mobile: '13800138000', ...sent },
  ]);
  expect(scene.screens.front().key).toBe(end);
});

test('the first empty field is named, and nothing is sent', async () => {
  await (await filledForm(1, { price: '', name: '' })).submit();
  expect([toasts(), scene.bodies(DEMAND)]).toEqual([['请完善租价'], []]);
});

test('a joint sale waits for the consent to its agreement, which a draft keeps', async () => {
  nimStore.update({ companyConfig: { unitedSell: true } });
  const first = await filledForm(2);
  await first.submit();
  expect([toasts(), scene.bodies(DEMAND)]).toEqual([['请先同意《全城联卖协议》'], []]);

  first.toggleAgree();
  // Without a trade type this is a sale too, so it reads the draft that the first form saved with
  // the consent.
  const reopened = new ReleaseHouseModel(scene.screens.visit('releaseHouse'), {});
  await settle();
  await reopened.submit();
  expect(scene.bodies(DEMAND)).toMatchObject([{ type: 11 }]);
});

test("an upgrade can be chosen where the company of the home's city offers it", async () => {
  // The user's own company offers the good house, which the form therefore starts with; the
  // company of the other city offers the joint sale alone. After the move the stored choice no
  // longer counts, and type 2 is sent.
  nimStore.update({ companyConfig: { goodRoomSwitch: true }, companyCityCode: '156511100' });
  scene.server.answer(HttpConfig.LOAD_COMPANY_BY_CITY_CODE, { guid: 'settings', unitedSell: true });
  const page = await filledForm(2);
  page.chooseCity({ city_code: '156511181', city: '峨眉山' });
  await page.submit();
  expect(scene.bodies(DEMAND)).toMatchObject([{ type: 2, cityCode: '156511181' }]);
  expect(page.upgrades).toEqual(['暂不升级', '全城联卖']);
});

test('a refused upgrade says why, and can be sent again', async () => {
  nimStore.update({ companyConfig: { goodRoomSwitch: true } });
  scene.server.refuse(DEMAND, 500, '该房源已委托，请勿重复提交');
  const page = await filledForm(2);
  await page.submit();
  expect(toasts()).toEqual(['该房源已委托，请勿重复提交']);
  // The refusal must have released the submit, or this second demand would not go out.
  await page.submit();
  expect(scene.bodies(DEMAND)).toHaveLength(2);
});

test('a home whose first answer got lost is not said to have been refused', async () => {
  scene.server.drop(DEMAND);
  const page = await filledForm(2);
  await page.submit();
  // The same refusal is a failure in the test above. Here it follows a lost answer to the same
  // demand, so it means that the home has arrived: no second toast, and the success page opens.
  scene.server.refuse(DEMAND, 500, '该房源已委托，请勿重复提交');
  await page.submit();
  expect([toasts(), scene.screens.front().key]).toEqual([['请求错误'], 'releaseSuccess']);
});

/**
 * Writes the data directly instead of through the handlers, and leaves the area as the model set
 * it unless `fields` names it.
 */
async function decorationForm(fields: object = {}) {
  const page = new DecorationEntrustModel(scene.screens.visit('decorationEntrust'));
  await settle();
  const typed = { estateName: '嘉州长卷', address: '502', price: '12.5', name: '林', phone: '13800138000' };
  page.data = { ...page.data, ...typed, ...fields };
  return page;
}

test('a home to be decorated is refused with the reason, and counts as listed when only the answer got lost', async () => {
  scene.server.refuse(DEMAND, 500, '该房源已委托，请勿重复提交');
  const page = await decorationForm();
  await page.submit();
  expect(toasts()).toEqual(['提交失败！该房源已委托，请勿重复提交']);
  // Nothing was in doubt at the first refusal, so it was reported. After this lost answer, the
  // same words count as success.
  scene.server.drop(DEMAND);
  await page.submit();
  scene.server.refuse(DEMAND, 500, '该房源已委托，请勿重复提交');
  await page.submit();
  expect(toasts().at(-1)).toBe('发布成功,经纪人会在稍后联系您！');
});

// A price of 12.5 goes out as 125000. An untouched area is sent as 0, while an emptied one is
// refused; the refused phone has the full eleven digits.
test.each([
  [{}, '发布成功,经纪人会在稍后联系您！', [{ type: 10, houseArea: 0, totalPrice: 125_000 }]],
  [{ price: '1.' }, '请输入正确的房源价格!', []],
  [{ phone: '12800138000' }, '请输入正确手机号', []],
  [{ area: '' }, '请输入正确的面积!', []],
])('the decoration form with %j says "%s"', async (fields, toast, sent) => {
  await (await decorationForm(fields)).submit();
  expect([toasts(), scene.bodies(DEMAND)]).toMatchObject([[toast], sent]);
});

test('a draft comes back in its own form, survives a refusal, and goes with the entrustment', async () => {
  const reopened = async (tradeType: number) => {
    const page = new ReleaseHouseModel(scene.screens.visit('releaseHouse'), { tradeType });
    await settle();
    return page;
  };
  nimStore.update({ companyConfig: { goodRoomSwitch: true } });
  scene.server.refuse(DEMAND);
  const first = await filledForm(2);
  first.chooseCity({ city_code: '156510100', city: '成都' });
  await first.submit();

  // The upgrade kept in the draft is no longer on offer, so the reopened form must fall back to
  // none.
  nimStore.update({ companyConfig: {} });
  // A let has a draft of its own and must not show the texts of the sale.
  expect((await reopened(1)).form.estateName).toBe('');
  const second = await reopened(2);
  expect(second.form).toMatchObject({ cityName: '成都', estateName: '嘉州长卷', price: '80.07' });
  expect(second.upgrade).toBe('暂不升级');

  scene.server.answer(DEMAND, true);
  await second.submit();
  // Once the demand is accepted the draft is gone, and the form opens in the chosen city again.
  expect((await reopened(2)).form).toMatchObject({ cityName: '乐山', estateName: '' });
});
