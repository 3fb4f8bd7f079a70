/*
 * Checks the wording helpers for house types and the models behind the detail page, the list and
 * the group buy form. Replies are scripted on the server before a model is built, since building
 * it starts the loading; settle then lets the requests finish. The model tests compare what the
 * model holds, what was sent, which toasts appeared and which screens remain. No component is
 * drawn.
 */
import { nimStore } from '#/core/nimStore';
import type { EstateFormInfo } from '#/core/records/newHome';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { consult } from '#/im/consult';
import { wechat } from '#/platform/wechat';
import { callMerchant } from '#/services/phone';
import { houseTypeTitle } from '#/ui/estate/houseTypeShare';
import { toasts } from '#test/dialogs';
import { settle, wait } from '#test/scriptedServer';
import { logIn, rows, type Scene, startAsGuest } from '../newhome.fixture';
import { aboutLoan } from '../project/questions';
import { EstateDiscountModel } from './EstateDiscount.model';
import { projectFacts, timeLeft } from './houseTypeFacts';
import { NewHouseTypeModel } from './NewHouseType.model';
import { NewHouseTypeDetailModel } from './NewHouseTypeDetail.model';

// Jest lifts these calls above the imports, so the models receive the mocks as well and no chat,
// share or phone call really starts.
jest.mock('#/im/consult');
jest.mock('#/platform/wechat');
jest.mock('#/services/phone');

/**
 * Empty until beforeEach fills it; a test gets its own server and screens, and must not read them
 * while the tests are being declared.
 */
let { server, screens, sent } = {} as Scene;
beforeEach(async () => {
  ({ server, screens, sent } = await startAsGuest());
  jest.mocked(callMerchant).mockClear();
});

// 90,061 seconds are one day, one hour, one minute and one second, and only the day is named. 7200
// seconds are two full hours, with the padded digits kept. Half an hour has neither days nor
// hours.
test.each([
  [90_061, '最后 01 天'],
  [864_000, '最后 10 天'],
  [7200, '最后 02 时'],
  [1800, ''],
])('%i seconds before the end the badge reads "%s"', (seconds, text) => expect(timeLeft(seconds)).toBe(text));

// The full layout is used when the bathroom count is there too; without it the price takes its
// place. Without a project name there is no title, whatever else is known.
test.each([
  ['云著', { room: 3, hall: 2, bathRoom: 1, price: 80 }, '云著3室2厅1卫'],
  ['云著', { room: 3, hall: 2, price: 80 }, '云著约 80 万/套'],
  [undefined, { room: 3 }, ''],
])('the share of %s %j is titled "%s"', (name, houseType, title) =>
  expect(houseTypeTitle(name, houseType)).toBe(title),
);

// The type's own 98 is expected although the project says 63. A missing record reads 未知, while a
// record that lacks the company reads blank: the second row has both records and so shows neither
// word. An average price of 0 is blank as well.
test.each([
  [{ realHouseEstateVo: { averagePrice: 7300, totalPrices: 63 } }, ['7300 元/m²', '98 万/套', '未知']],
  [{ realHouseEstateVo: { averagePrice: 0 }, realHouseEstateMgtVo: {} }, ['98 万/套']],
  [{}, ['98 万/套', '未知', '未知']],
])('the costs and companies of a house type at 98万 in %j read %j', (information, values) => {
  // An empty value becomes an empty array, which flatMap dissolves, so the expected lists name
  // just the facts that have text.
  expect(projectFacts(information, { price: 98 }).flatMap(([, value]) => value || [])).toEqual(values);
});

describe('the page of a house type', () => {
  // The house type must be scripted before this is called, because the constructor sends the
  // requests. Without an argument the project is answered with null.
  async function open(information: EstateFormInfo | null = null) {
    server.answer(Path.NEW_ESTATE_DETAIL, information);
    const page = new NewHouseTypeDetailModel(screens.visit('newHouseTypeDetail'), { guid: 'type' });
    await settle();
    return page;
  }

  // With distribution the question goes to the agent's chat and dial rings her, hence one call.
  // Without it dial and consult both ring the sales phone, hence two. With no phone either,
  // nothing is rung and the toast says so.
  test.each([
    [true, 'sales', ['你好，请问【云著3室2厅1卫建面98m²】的首付及贷款明细？'], ['agent']],
    [false, 'sales', [], ['sales', 'sales']],
    [false, undefined, [], []],
  ])(
    'distributed: %s, sales phone: %s; the agent is asked %j, and %j is dialled',
    async (is, phone, questions, dialled) => {
      logIn();
      // The agent is known in all three rows, so it is the distribution reply that decides whether
      // she is used.
      nimStore.update({ recommendAgentInfo: { guid: 'a', mobile: 'agent' } });
      const houseType = { guid: 'type', estateGuid: 'p', room: 3, hall: 2, bathRoom: 1, buildingArea: 98 };
      server.answer(Path.NEW_ESTATE_HOUSE_TYPE_DETAIL, houseType);
      server.answer(Path.DISTRIBUTOR_ESTATE, is);
      server.answer(Path.NEW_ESTATE_SELL_INFO, { phone });
      const page = await open({ realHouseEstateVo: { guid: 'p', name: '云著' } });
      page.dial();
      page.consult(aboutLoan);
      expect(jest.mocked(consult).mock.calls).toMatchObject(
        questions.map((question) => [{ guid: 'a' }, { card: { guid: 'p', title: '云著', isEstate: true }, question }]),
      );
      expect(jest.mocked(callMerchant).mock.calls).toEqual(dialled.map((number) => [{ phone: number }, 'phone']));
      expect(toasts().includes('暂无联系方式!')).toBe(!phone);
    },
  );

  // The shares run one after the other, which fixes the order of the two log entries compared at
  // the end. The house type has no rooms, so the title falls back to its price.
  test('each share is recorded with its link, and names the company once', async () => {
    server.answer(Path.NEW_ESTATE_HOUSE_TYPE_DETAIL, { guid: 'type', estateGuid: 'p', price: 80 });
    server.answer(Path.NEW_ESTATE_BASE_INFO, { name: '云著' });
    const page = await open();
    await settle(page.shareWechat);
    await settle(page.shareTimeLine);
    const title = '云著约 80 万/套';
    const path = '/pages/house/realHouseTypeDetail?guid=type&estateGuid=p&agentGuid=&companyGuid=leshan';
    const link = `${Path.CORVEL_TO_WEIXIN}/#/realhouseTypeDetail/type/p`;
    const webpageUrl = `${link}?companyGuid=leshan`;
    expect(wechat.shareToChat).toHaveBeenCalledWith(expect.objectContaining({ title, path }));
    expect(wechat.shareToMoments).toHaveBeenCalledWith(expect.objectContaining({ title, webpageUrl }));
    // The chat share is logged with the bare link, the moments share with the company added.
    // Arrays must agree in length here, so this also shows that two entries were sent.
    expect(sent(Path.ADD_ACTIVITY_SGARE_LOG)).toMatchObject([{ sharePath: link }, { sharePath: webpageUrl }]);
  });

  // The request itself succeeds, yet an empty house type counts as a failure. After the retry the
  // null project reply is held as {}, which lets the page draw its blocks without a project.
  test('a reply without the house type is a failure, from which a retry recovers', async () => {
    server.answer(Path.NEW_ESTATE_HOUSE_TYPE_DETAIL, null);
    const page = await open();
    expect(page.failure).toBeDefined();
    server.answer(Path.NEW_ESTATE_HOUSE_TYPE_DETAIL, { guid: 'type', estateGuid: 'p' });
    await settle(page.retry);
    expect([page.failure, page.information.value]).toEqual([undefined, {}]);
  });
});

test('the list has as many house types as its tab says', async () => {
  const all = rows(12);
  // Serves ten rows a page: page 1 is slice(0, 10) and page 2 is slice(10, 20), which holds the
  // last two. The test never asks for more, so the model has to fetch the second page by itself.
  server.answer(Path.NEW_ESTATE_HOUSE_TYPE_LIST, ({ query }) => ({
    houseType: [{ name: '0', value: 12 }],
    realHouseEstateHouseType: all.slice((Number(query.page) - 1) * 10, Number(query.page) * 10),
  }));
  const { tabs } = new NewHouseTypeModel(screens.visit('newHouseType'), { estateGuid: 'p' });
  await settle();
  expect([tabs.titles, tabs.houseTypes]).toEqual([['全部(12)'], all]);
});

test('a group buy names what is missing, keeps the form over a refusal, and is filed once', async () => {
  const project = { cityCode: '156510100', companyGuid: 'theirs', headCompanyGuid: 'partner' };
  nimStore.update({ companyCityCode: 'leshan' });
  server.answer(Path.NEW_ESTATE_DETAIL, { realHouseEstateVo: project });
  server.answer(Path.BY_CITY_CODE_FOR_NAME, { name: '成都' });
  const page = new EstateDiscountModel(screens.visit('estateDiscount'), { estateGuid: 'p' });
  // The toast must be the only one showing, so the wait gives it time to go before the next
  // complaint.
  async function expectComplaint(text: string) {
    await page.submit();
    expect(toasts()).toEqual([text]);
    await wait(2000);
  }
  // The checks run in a fixed order: phone, name, house type, discount. Each step fills in one
  // answer, so the next complaint names the following gap.
  await expectComplaint('请输入您的联系方式');
  page.change({ mobile: '1' });
  await expectComplaint('请输入您的称呼');
  page.change({ customerName: '王' });
  await expectComplaint('请选择您中意的户型');

  const list = new NewHouseTypeModel(screens.visit('newHouseType'), { chooseType: '1' });
  // Two presses at once must choose and go back once. The first guid is the one filed later, and a
  // second step back would have left the form, which the next line rules out.
  await Promise.all([list.press({ guid: 'first' }), list.press({ guid: 'second' })]);
  expect(screens.front().key).toBe('estateDiscount');
  await expectComplaint('请选择您想要的优惠');

  page.chooseDiscount('2');
  page.typeDiscount('5');
  server.refuse(Path.DEMAND_HOUSE_FORM, 400, '活动已满');
  await expectComplaint('活动已满');
  server.answer(Path.DEMAND_HOUSE_FORM, true);
  // The simultaneous submits count as one. Together with the refused attempt that makes two
  // requests with equal contents, which shows that the refusal cleared nothing; success then
  // closes the form.
  await Promise.all([page.submit(), page.submit()]);
  const discount = { estateDiscount: '5', otherEstateDiscount: '5' };
  const signUp = { type: 5, estateHouseTypeGuid: 'first', ...discount, ...project, cityName: '成都' };
  expect(sent(Path.DEMAND_HOUSE_FORM)).toMatchObject([signUp, signUp]);
  expect(screens.keys()).toEqual(['main']);
});
