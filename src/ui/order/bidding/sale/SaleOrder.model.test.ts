/*
 * Drives SaleOrderModel through offers, payments and contract facts against a scripted server.
 * open() holds back the product list, so a test decides whether the earnest money is known before
 * a button is pressed; orders and payments succeed unless a test says otherwise. Unsent offers and
 * drafts of facts outlive their model, which is why some tests open a second one to see what was
 * kept.
 */
import { emit } from '#/core/events';
import { EARLIER_STANDS } from '#/core/sendOnce';
import { answerAlert, toasts } from '#test/dialogs';
import { PREPAYMENT, payingScene } from '#test/paying';
import { pass, settle } from '#test/scriptedServer';
import type { BiddingProps } from '../biddingProps';
import { SaleOrderModel } from './SaleOrder.model';

const [PRODUCTS, ORDER, PAY] = ['/shop/product/page', '/shop/onlineOrderHouseBuyer', '/shop/order/pay'];
/**
 * Where the model looks for an offer whose answer got lost.
 */
const ORDERS = `${ORDER}/page`;
const PRODUCT = { records: [{ guid: 'product', salePrice: 2000 }] };
const HOUSE = { guid: 'house', price: 120, tax: '满五唯一', area1: '乐山', area3: '通江', address: '1号' };
/**
 * Here houseInfo is an order: its guid is that of the order, and the house is named by houseGuid.
 */
const EXISTING = {
  step: 2,
  orderGuid: 'old',
  fromDetail: false,
  houseInfo: { guid: 'old', houseGuid: 'house', dealPrice: 99 },
};

function open(props: Partial<BiddingProps> = {}) {
  const scene = payingScene();
  // Collects the held requests in turn: products[0] is the load that the model starts itself,
  // products[1] the one that pay() adds when the first has brought nothing.
  const products = scene.server.hold(PRODUCTS);
  scene.server.answer(ORDER, 'new');
  scene.server.answer(PAY, PREPAYMENT);
  const visit = scene.screens.visit('houseDetail');
  const closeModal = jest.fn();
  const sale = new SaleOrderModel(visit, { visit, houseInfo: HOUSE, fromDetail: true, closeModal, ...props });
  return { ...scene, sale, visit, products, closeModal };
}

// The price typed last counts, and '112.' is sent as '112'. Of the three presses at once only the
// first makes an order. Its payPrice of 2000 is the salePrice of the product.
test('the offer that step 2 shows is ordered once, confirmed and paid over the order centre', async () => {
  const { sale, products, bodiesTo, screens, wechat } = open();
  sale.typePrice('110');
  await settle();
  await products[0]?.answer(PRODUCT);
  sale.next();
  sale.typePrice('112.');
  sale.choose({ orderDate: 48 });
  await settle(() => [sale.pay(), sale.pay(), sale.postpone()]);
  expect(bodiesTo(ORDER)).toMatchObject([
    { dealPrice: '112', listedPrice: 120, payPrice: 2000, validHour: 48, tax: '买方', aliasName: '乐山通江1号' },
  ]);

  await answerAlert('确认支付');
  expect(bodiesTo(PAY)).toMatchObject([{ refGuid: 'new', orderItems: [{ productGuid: 'product', quantity: 1 }] }]);
  // The order centre is in front before WeChat's window opens.
  expect([screens.front().key, wechat.windows.length]).toEqual(['onlineOrderHouse', 0]);
  await pass(200);
  expect(wechat.windows).toHaveLength(1);
});

// Declining comes after the order was made, so one order exists and no payment was asked for.
test('"取消支付" leaves the order unpaid', async () => {
  const { sale, products, bodiesTo, wechat } = open();
  await settle();
  await products[0]?.answer(PRODUCT);
  await settle(sale.pay);
  await answerAlert('取消支付');
  await pass(200);
  expect([bodiesTo(ORDER).length, bodiesTo(PAY), wechat.windows]).toEqual([1, [], []]);
});

// The typed 50 is ignored, and the dealPrice of 99 stays. As the first product request is dropped,
// pay() has to ask for the product again before it can go on.
test('an existing order cannot be changed, and is paid without a second one even when the product came late', async () => {
  const { sale, products, bodiesTo, server, screens } = open(EXISTING);
  sale.typePrice('50');
  await settle();
  await products[0]?.drop();
  await settle(sale.pay);
  await products[1]?.answer(PRODUCT);
  await answerAlert('确认支付');
  await pass(200);

  expect(sale.offer.myPrice).toBe('99');
  expect(server.requestsTo('/dickerCount')[0]?.query.houseGuid).toBe('house');
  expect([bodiesTo(ORDER), bodiesTo(PAY)]).toMatchObject([[], [{ refGuid: 'old' }]]);
  expect(screens.front().key).toBe('houseDetail');
});

// The first half knows the empty product list before a button is pressed, so the modal stays open.
// The second presses while the list is still unknown, and pay() finds out on its own, still before
// an order is sent.
test('where nobody could pay for an offer none is made, even when that comes to light late', async () => {
  const { sale, products, bodiesTo, closeModal } = open();
  await settle();
  await products[0]?.answer({ records: [] });
  await settle(() => [sale.pay(), sale.postpone()]);
  expect([toasts().at(-1), closeModal.mock.calls]).toEqual(['当前城市暂未开启此功能', []]);

  const late = open();
  late.server.answer(PRODUCTS, { records: [] });
  await settle(late.sale.pay);
  expect([toasts().at(-1), bodiesTo(ORDER), late.bodiesTo(ORDER)]).toEqual(['当前城市暂未开启此功能', [], []]);
});

// The first refusal means that an offer stands already: the order centre replaces the page of the
// house, and no second one is opened on top. Any other refusal opens it above that page.
test.each([
  ['已存在下定订单', ['main', 'onlineOrderHouse'], [EARLIER_STANDS.msg]],
  ['房源已下架', ['main', 'houseDetail', 'onlineOrderHouse'], ['房源已下架']],
])('"考虑一下" refused with %p', async (message, stack, told) => {
  const { sale, server, screens } = open();
  server.refuse(ORDER, 400, message);
  await settle(sale.postpone);
  expect([screens.keys(), toasts()]).toEqual([stack, told]);
});

test('an offer whose answer got lost is not made again, and a corrected one is told that it stands', async () => {
  const { sale, server, bodiesTo, screens } = open({ fromDetail: false });
  const placed = { guid: 'placed', houseGuid: 'house', dealPrice: 110, validHour: 12, payWay: '一次性', tax: '买方' };
  server.answer(PRODUCTS, PRODUCT);
  // Plays a try that may have reached the server: the answer is dropped and the lookup finds
  // nothing. Afterwards the lookup does find the offer, at the price typed at that moment.
  const loseAnswer = async () => {
    server.drop(ORDER);
    server.answer(ORDERS, { records: [] });
    await settle(sale.pay);
    server.answer(ORDERS, { records: [{ ...placed, dealPrice: Number(sale.offer.myPrice) }] });
  };
  sale.typePrice('110');
  await loseAnswer();
  // Finds the offer of 110 by its terms and pays it under its guid, so the count of orders stays
  // at 1.
  await settle(sale.pay);
  await answerAlert('确认支付');
  expect([bodiesTo(ORDER).length, bodiesTo(PAY)]).toMatchObject([1, [{ refGuid: 'placed' }]]);

  await pass(200);
  emit('APP_ACTIVE', {});
  await loseAnswer();
  // 108 is not the offer whose answer was lost a moment ago. It is not sent, the count stays at 2,
  // and she is led to the offer that stands.
  sale.typePrice('108');
  await settle(sale.pay);
  expect([bodiesTo(ORDER).length, toasts().at(-1)]).toEqual([2, EARLIER_STANDS.msg]);
  expect(screens.keys()).toEqual(['main', 'onlineOrderHouse']);
});

// The choices are kept by the guid of the house, so 'other' opens with its own 90. Once the order
// succeeds they are gone, and the form is back at 120.
test('after a failure the modal opens with what was typed, for this house alone and until it is ordered', async () => {
  const { sale, server } = open();
  server.refuse(ORDER);
  sale.typePrice('33.3');
  await settle(sale.postpone);
  expect(open({ houseInfo: { guid: 'other', price: 90 } }).sale.offer.myPrice).toBe('90');

  const { sale: next } = open();
  expect(next.offer.myPrice).toBe('33.3');
  await settle(next.postpone);
  expect(open().sale.offer.myPrice).toBe('120');
});

// With nothing typed the offer follows the house to 110. After 105 is typed, only the listed price
// moves on to 108.
test('the form follows a new price of the house, but not in what was typed', () => {
  const { sale, visit, closeModal } = open();
  const costs = (price: number) => {
    sale.takeProps({ visit, closeModal, houseInfo: { ...HOUSE, price } });
    return [sale.listedPrice, sale.offer.myPrice];
  };
  expect(costs(110)).toEqual([110, '110']);
  sale.typePrice('105');
  expect(costs(108)).toEqual([108, '105']);
});

// '1a' is turned down and leaves 120, while an empty text is accepted. A step down from empty
// would give -1 and is ignored, so there is still no price.
test('what is no price keeps the modal open', async () => {
  const { sale, closeModal } = open();
  sale.typePrice('1a');
  expect(sale.offer.myPrice).toBe('120');
  sale.typePrice('');
  sale.stepPrice(-1);
  expect(sale.offer.myPrice).toBe('');
  await settle(() => [sale.next(), sale.pay(), sale.postpone()]);
  expect([sale.orderStep, closeModal.mock.calls]).toEqual([1, []]);
});

// An empty price counts as 0. From 0.57 a step down would not stay above 0, so the price remains.
test.each([
  ['73.6', -1, '72.6'],
  ['100.07', 1, '101.07'],
  ['', 1, '1'],
  ['0.57', -1, '0.57'],
] as const)('a step from %p by %d leads to %p', (myPrice, by, next) => {
  const { sale } = open();
  sale.typePrice(myPrice);
  sale.stepPrice(by);
  expect(sale.offer.myPrice).toBe(next);
});

// '8八' is no number, so Square keeps the 88 of the house. The first confirmation fails for want of
// `no`; filling it in clears the mark without another press. createContract giving false keeps the
// draft for the next model, and true discards it.
test('the property facts are handed over only when all are there, and kept until the contract is', async () => {
  const createContract = jest.fn(async () => false);
  const props = { step: 5, createContract, houseInfo: { guid: 'order', aliasName: '通江1号', square: 88 } };
  const reopened = async () => {
    const { sale } = open(props);
    await settle();
    return sale;
  };
  const sale = await reopened();
  sale.typeFact('CertificateNo', '川123');
  sale.typeFact('Square', '8八');
  sale.confirmFacts();
  expect([sale.showMsg, createContract.mock.calls]).toEqual([true, []]);

  sale.typeFact('no', '301');
  expect(sale.showMsg).toBe(false);
  sale.confirmFacts();
  expect(createContract).toHaveBeenCalledWith({
    AliasName: '通江1号',
    CertificateNo: '川123',
    Square: '88',
    no: '301',
  });
  expect((await reopened()).facts).toMatchObject({ CertificateNo: '川123', no: '301' });
  createContract.mockResolvedValue(true);
  await (await reopened()).confirmFacts();
  expect((await reopened()).facts.no).toBe('');
});
