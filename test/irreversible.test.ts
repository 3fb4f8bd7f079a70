/*
 * Checks that steps which cannot be taken back ask first and name what is at stake. Each row of
 * the table gives the expected title, the first line of the message, the two buttons, the server
 * path and a function that presses the button on its page. The shared test presses, refuses,
 * presses again and agrees, and counts the requests to the path after each step.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { hash } from '#/platform/hash';
import { OnlineOrderHouseModel } from '../src/deals/online/OnlineOrderHouse.model';
import type { ButtonText } from '../src/deals/online/orderStates';
import { RealOrderDetailModel } from '../src/orders/earnest/RealOrderDetail.model';
import { CitySaleHouseListModel } from '../src/owner/houses/CitySaleHouseList.model';
import { ScannerModel } from '../src/rewards/scanner/Scanner.model';
import { answerAlert } from './dialogs';
import { payingScene } from './paying';
import { settle } from './scriptedServer';

// Jest lifts this call above the imports, so the scanner model already gets the replacement:
// camera permission is granted and vibrating does nothing.
jest.mock('#/platform/codeScanner', () => ({ codeScanner: { mayUseCamera: async () => true, vibrate() {} } }));

type Scene = ReturnType<typeof payingScene>;

const HOME = { guid: 'order', houseTitle: '江语城' };
const OFFER = { ...HOME, dealPrice: 88.8, payPrice: 2000 };
const LEASE = { ...HOME, rentPrice: 1800, payWay: '月付', cashPledge: 3600 };
/**
 * The lease amount is a sum: one month's rent of 1800 plus the pledge of 3600 makes the 5400
 * already paid. The sale shows its `payPrice` of 2000 as it is.
 */
const [SALE_STAKES, LEASE_STAKES] = ['江语城，还价88.8万，已付2000元', '江语城，租金1800元/月，已付5400元'];

/**
 * Returns the press instead of doing it, since the scene exists only once the test runs. `params`
 * goes both to the visit and to the model, and sets whether she acts as owner and whether it is a
 * lease.
 */
const inOrderCentre = (button: ButtonText, order: object, params: { isOwner?: boolean; tradeType?: number }) => {
  return ({ screens }: Scene) =>
    new OnlineOrderHouseModel(screens.visit('onlineOrderHouse', params), params).actions.press(order, button);
};

/**
 * The page loads its order by itself, so the answer is scripted before the model is made, and
 * `settle` lets it arrive before the button is pressed.
 */
async function cancelDeposit({ screens, server }: Scene) {
  const order = { orderGuid: 'order', statusCode: 0, orderTypeCode: 1, title: '江语城 3栋301', deposit: 5000 };
  server.answer(HttpConfig.ORDER_DETAIL, order);
  const page = new RealOrderDetailModel(screens.visit('realOrderDetail'), 'order');
  await settle();
  page.act('取消订单');
}

/**
 * Takes the first action offered for the house and calls its handler, so the cancelling action has
 * to stay first for a house in a joint sale.
 */
async function leaveJointSale({ screens }: Scene) {
  const list = new CitySaleHouseListModel(screens.visit('citySaleHouseList'), {});
  const house = { guid: 'house', title: '江语城', price: 88.8, unitedSell: true, cancelUnitedSell: true };
  list.houseActions(house)[0]?.[1]();
}

/**
 * The scanned code carries just a guid; the contract comes from the server as JSON in base64. The
 * 100 and MM7 in the question are taken from it.
 */
async function scanDeduction({ screens, server }: Scene) {
  const contract = {
    ContractId: 7,
    ContractNo: 'MM7',
    OwnerAmount: 100,
    Owners: [{ Mobile: '13800138000', IdCard: '5' }],
  };
  server.answer(HttpConfig.WELFARE_ALLOWANCE_RECORD, {});
  server.answer(HttpConfig.QR_CODE_INFO, hash.base64(JSON.stringify(contract)));
  new ScannerModel(screens.visit('scannerScreen'), {}).barcodeReceived('{"guid":"code"}');
}

// biome-ignore format: a table
test.each<[title: string, stakes: string, buttons: [no: string, yes: string], path: string, press: (scene: Scene) => unknown]>([
  ['确定取消订单吗？', SALE_STAKES, ['再想想', '取消订单'], '/onlineOrderHouseBuyer/cancel', inOrderCentre('取消订单', OFFER, {})],
  ['确定取消订单吗？', LEASE_STAKES, ['再想想', '取消订单'], '/onlineOrderRentHouse/cancel', inOrderCentre('取消订单', LEASE, { tradeType: 1 })],
  ['确定退租吗？', LEASE_STAKES, ['再想想', '退租'], '/onlineOrderRentHouse/refund', inOrderCentre('我要退租', LEASE, { tradeType: 1 })],
  ['确定拒绝出租吗？', LEASE_STAKES, ['再想想', '拒绝出租'], '/cancelContract', inOrderCentre('拒绝出租', LEASE, { isOwner: true, tradeType: 1 })],
  ['确定同意出售吗？', SALE_STAKES, ['关 闭', '我是业主'], '/onlineOrderHouseSeller/status', inOrderCentre('同意出售', OFFER, { isOwner: true })],
  ['确定拒绝还价吗？', SALE_STAKES, ['关 闭', '我是业主'], '/onlineOrderHouseSeller/cancel', inOrderCentre('残忍拒绝', OFFER, { isOwner: true })],
  ['确定取消订单吗？', '江语城 3栋301，定金5000元，尚未付款', ['再想想', '取消订单'], HttpConfig.SHOP_ORDER_CANCEL, cancelDeposit],
  ['确定取消联卖吗？', '江语城，售价88.8万', ['再想想', '取消联卖'], HttpConfig.UNITED_SELL_CACEL, leaveJointSale],
  ['确定抵扣佣金吗？', '将扣除您的100元福利津贴，用于合同【MM7】', ['再想想', '抵扣佣金'], HttpConfig.WELFARE_ALLOWANCE_DEDUCTION, scanDeduction],
])('"%s" about "%s" is asked before anything is sent', async (title, stakes, [no, yes], path, press) => {
  const scene = payingScene();
  // A function, so that the requests are counted afresh at each check.
  const sent = () => scene.server.requestsTo(path).length;
  scene.server.answer(path, true);

  await settle(() => void press(scene));
  const [question] = openDialogs.alerts;
  // Only the first line of the message is compared, which leaves further lines free to change. The
  // 0 shows that nothing goes out while the question is open.
  expect([question?.title, question?.message.split('\n')[0], sent()]).toEqual([title, stakes, 0]);
  await answerAlert(no);
  expect([sent(), openDialogs.alerts.length]).toEqual([0, 0]);

  // The refusal closed the first question, so the page is opened and pressed anew. Exactly one
  // request after agreeing also shows that the refused press left nothing waiting.
  await settle(() => void press(scene));
  await answerAlert(yes);
  expect(sent()).toBe(1);
});
