/*
 * Runs the joint sale's models against a scripted server and a clock that the tests move
 * themselves. They cover the commission form, the wait for the name check, overlapping polls and
 * the activity page. Each test gets a fresh scene, and the results are read from the screen stack,
 * the alerts, the toasts and the request bodies.
 */
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { setItem } from '#/core/storedItems';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { answerAlert, toasts } from '#test/dialogs';
import { pass, settle } from '#test/scriptedServer';
import { alerts, type OwnerScene, ownerScene } from '../owner.fixture';
import { CitySaleHouseDetailModel } from './CitySaleHouseDetail.model';
import { CommissionConfirmModel } from './CommissionConfirm.model';
import { SaleAgreementDetailModel } from './SaleAgreementDetail.model';
import { SaleAgreementSurveyModel } from './SaleAgreementSurvey.model';

let scene: OwnerScene;

beforeEach(() => {
  scene = ownerScene();
});

describe('the commission form', () => {
  // The bodies sent to draw up an agreement, in order; an empty list proves that nothing was sent.
  const drawnUp = () => scene.bodies(HttpConfig.UNITED_SELL_CONTRACT);

  // The parameters override the defaults, so a test names just what matters to it. Settling lets
  // the first requests finish before the form is used.
  async function open(parameters: object = {}) {
    scene.server.answer(HttpConfig.UNITED_SELL_PARAM, {
      Address: '嘉州长卷',
      Price: 800_000,
      ReservePrice: 760_000,
      ...parameters,
    });
    scene.server.answer(HttpConfig.UNITED_SELL_CONTRACT, { ContractId: 'new', HtmlUrl: 'https://paper' });
    const page = new CommissionConfirmModel(scene.screens.visit('commissionConfirm'), { houseGuid: 'house' });
    await settle();
    return page;
  }

  // A step is 0.5. From 2.3 a step down would give 1.8, below the 2% limit, so the value stays, as
  // 10 does on the way up. The first row also guards the rounding: plain arithmetic makes 4.1 -
  // 0.5 come out as 3.5999999999999996.
  test.each([
    ['4.1', -1, '3.6'],
    ['2.3', -1, '2.3'],
    ['2.3', 1, '2.8'],
    ['10', 1, '10'],
    ['', 1, '0.5'],
  ] as const)('"%s" stepped by %i is "%s"', async (typed, direction, result) => {
    const page = await open();
    page.typeCommission(typed);
    page.stepCommission(direction);
    expect(page.form.Commission).toBe(result);
  });

  test.each([
    ['', '请完善参数哦~'],
    ['11', '佣金只能在2%-10%之间哦~'],
  ])('a commission of "%s" is not sent', async (typed, complaint) => {
    const page = await open();
    page.typeCommission(typed);
    await page.confirm();
    expect([toasts().at(-1), drawnUp()]).toEqual([complaint, []]);
  });

  test('unsent terms come back in an open form, but never in a locked one', async () => {
    // The three openings build on each other: the first leaves 3 unsent, the locked form must
    // ignore it, and the last shows it beside the new price, so the locked visit must not have
    // erased it.
    (await open()).typeCommission('3');
    expect((await open({ type: 1 })).form.Commission).toBe('2');
    expect((await open({ Price: 790_000 })).form).toMatchObject({ Commission: '3', Price: '790000' });
  });

  test('a second confirmation changes the agreement that the first drew up', async () => {
    const page = await open();
    page.confirm();
    await pass(1500);
    expect(scene.screens.front().params).toMatchObject({ ContractId: 'new', url: 'https://paper', showEdit: true });
    // The same page confirms again, now with the id from the first reply, as the second body
    // shows.
    await settle(page.confirm);
    expect(drawnUp()).toMatchObject([
      { ContractId: '', HouseUsage: '住宅', Commission: '2', type: 2 },
      { ContractId: 'new' },
    ]);
  });

  test('without its saved terms an agreement does not open, and a locked form takes no change', async () => {
    scene.server.refuse(HttpConfig.UNITED_SELL_EDIT_PARAM, 500, '系统繁忙');
    const page = await open({ ContractId: 'old', type: 1 });
    // The refused request leaves no terms, so there is nothing to confirm until the restart
    // succeeds.
    expect(page.terms.value).toBeUndefined();
    scene.server.answer(HttpConfig.UNITED_SELL_EDIT_PARAM, { Commission: 3.5, Price: 790_000, MinPrice: 750_000 });
    await settle(page.terms.restart);
    // The form is locked, so this step must leave 3.5 as it was.
    page.stepCommission(1);
    await settle(page.confirm);
    expect(drawnUp()).toMatchObject([{ ContractId: 'old', Commission: '3.5', Price: '790000', MinPrice: '750000' }]);
  });
});

test('an owner whose name is being checked waits eleven seconds, and is then offered the check again', async () => {
  // No verifyStatus in the reply, so the stored key alone decides between waiting and the
  // real-name page.
  jest.spyOn(AgentCustomerService, 'loadSignStatus').mockResolvedValue({ code: 0, data: {} });
  await setItem(Constants.REAL_NAME_STATUS, { key: 1 });
  const page = new SaleAgreementSurveyModel(scene.screens.visit('saleAgreementSurvey'), {});
  await settle();
  await page.goOn();
  expect(alerts()).toEqual(['认证中,请稍后!']);
  await answerAlert('确定');

  // Two seconds bring tick 2, the first one shown: 11 - 2 = 9. The press in between raises no
  // alert.
  await pass(2000);
  await page.goOn();
  expect([page.secondsLeft, alerts()]).toEqual([9, []]);
  // The eleventh second ends the wait, so the next press leads to the real-name page.
  await pass(9000);
  await page.goOn();
  await answerAlert('确定');
  expect(scene.screens.front().key).toBe('selectDocumentType');
});

test('a slow poll counts, but never after a newer one', async () => {
  const polls = scene.server.hold(HttpConfig.UNITED_SELL_COMTRACT_STATUS);
  const page = new SaleAgreementDetailModel(scene.screens.visit('saleAgreementDetail'), { signUrl: 'https://sign' });
  const buttons = () => Object.values(page.buttons).map((button) => button?.[0]);
  // Time for several polls, none of them answered yet. The route's address is unsigned, so there
  // are no buttons.
  await pass(9000);
  expect(buttons()).toEqual([]);
  // The newer poll is answered first. If the older one then counted, state 2 would turn the main
  // button from reading the agreement back into the invitation.
  await polls[1]?.answer(3);
  await polls[0]?.answer(2);
  expect(buttons()).toEqual(['浏览我的房源', '查看协议']);
  page.goBack();
  expect(scene.screens.keys()).toEqual(['main', 'citySaleHouseList']);
});

test('the activity page asks for the houses again after a failure, and counts no let for the good house', async () => {
  scene.server.refuse(HttpConfig.CUSTOMER_OWNER_HOUSE_V2);
  const page = new CitySaleHouseDetailModel(scene.screens.visit('citySaleHouseDetail'), { type: 1 });
  await page.entrust();
  expect(scene.screens.front().key).toBe('citySaleHouseDetail');
  // A house with trade type 1 exists, yet the owner is still led to release one.
  scene.server.answer(HttpConfig.CUSTOMER_OWNER_HOUSE_V2, [{ tradeType: 1 }]);
  await page.entrust();
  expect(scene.screens.front().key).toBe('releaseHouse');
});
