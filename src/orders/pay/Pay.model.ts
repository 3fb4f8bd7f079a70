/*
 * Sells a deposit or a house product: loads the product, places the order under an order number,
 * and takes the prepayment to WeChat. The route parameters, read once in the constructor, decide
 * the kind, and the kind decides which product is requested, how the order is built and whether an
 * unpaid order is taken up first. Failures come back to one handler, which allows another try.
 */
import { emit } from '#/core/events';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { number, type Read, record, text } from '#/core/readers';
import type { CompanyScope } from '#/core/records/city';
import type { DepositPayment, OrderProduct, WechatPayParams } from '#/core/records/order';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { underOneNumber } from '#/core/sendOnce';
import type { Failure } from '#/core/to';
import { showAlert, showFail, showInfo } from '#/platform/dialogs';
import { AccountService } from '#/services/api/AccountService';
import { NewEstateService } from '#/services/api/NewEstateService';
import { onePayment, type Payment } from '#/services/pay';
import { prepayAgain, takeUpUnpaid } from '#/ui/order/earnestPayment';
import { KIND } from '../orderStatus';
import { payAndTell } from './wechatStep';

/**
 * This is the type in the route, not the kind of the order: type 1 is ordered with
 * KIND.houseProduct.
 */
const HOUSE_PRODUCT = 1;
const HAS_ORDER = 104;
const WAITING = '提交中···';
const NO_PRODUCT = '该商品不存在！';

const readPurchase = record({
  activityGuid: text,
  activityItemGuid: text,
  companyGuid: text,
  houseLevel: text,
  houseGuid: text,
  remark: text,
});

/** Sells the deposit for a room of an activity, or the product of a house. */
export class PayModel {
  readonly product: Loader<OrderProduct>;
  private readonly isDeposit: boolean;
  private readonly purchase: Read<typeof readPurchase>;
  /** One opening of this page orders once. After a refusal, or without an answer, it may try again. */
  private hasOrdered = false;

  constructor(
    private readonly visit: ScreenVisit,
    { type, params }: RouteParams['pay'],
  ) {
    // A missing type is not 1, so it means a deposit.
    this.isDeposit = number(type) !== HOUSE_PRODUCT;
    this.purchase = readPurchase(params) ?? {};
    const isNamed = Boolean(this.isDeposit ? this.purchase.activityGuid : this.purchase.companyGuid);
    // The loader's request reads isDeposit and purchase, so both are set before it is built. Lazy
    // keeps it from asking for a product that nothing names.
    this.product = new Loader(visit, () => this.requestProduct(), { required: true, lazy: !isNamed });
    makeModel(this);
    if (isNamed) return;
    showInfo(NO_PRODUCT);
    visit.after(0, () => visit.close());
  }

  /**
   * Two guards give the same notice: onBusy while a payment runs, and hasOrdered after it has
   * ended.
   */
  async pay(): Promise<void> {
    const refuseRepeat = () => showInfo('请不要重复提交订单');
    if (this.hasOrdered) refuseRepeat();
    else await onePayment(this.visit, this.orderAndPay, { onBusy: refuseRepeat, onFailure: this.tell });
  }

  private async orderAndPay(payment: Payment): Promise<void> {
    const product = this.product.value;
    // Thrown in the shape of a Failure, so tell shows it like a refusal; with no code it cannot
    // pass for HAS_ORDER.
    if (!product) throw { msg: NO_PRODUCT };
    const order = this.orderOf(product);
    // In a house order activityGuid holds the guid of the house, hence the new name.
    const { orderType, customerRemark, activityGuid: houseGuid } = order;
    // Of a second deposit the servers say themselves that the first one waits.
    const unpaid = !this.isDeposit && (await takeUpUnpaid(payment, { orderType, houseGuid, customerRemark }));
    const prepayment = unpaid ? await prepayAgain(payment, unpaid.orderGuid) : await this.order(payment, order);
    await payAndTell(payment, prepayment, {
      onPaid: () => {
        if (this.isDeposit) emit('refreshHouseType', '');
        this.visit.replace('payOk');
      },
      onUnclear: () => this.visit.close(),
    });
  }

  private order(payment: Payment, order: ReturnType<PayModel['orderOf']>): Promise<WechatPayParams> {
    // The remark and the companyGuid are sent but are not part of the key, so a changed remark
    // alone does not make it another purchase.
    return underOneNumber([order.orderType, order.activityGuid, order.orderItems], order, {
      newNumber: () => payment.fetch(WAITING, AccountService.createOrderNo()),
      send: (orderNo, sent) => {
        // Set before the request leaves, so it already holds while the answer is awaited; tell
        // takes it back on failure.
        this.setHasOrdered(true);
        return payment.fetch(WAITING, AccountService.pay({ ...sent, orderNo }));
      },
    });
  }

  private setHasOrdered(hasOrdered: boolean): void {
    this.hasOrdered = hasOrdered;
  }

  private requestProduct() {
    const { activityGuid, companyGuid, houseLevel } = this.purchase;
    return this.isDeposit
      ? NewEstateService.loadOrderProduct({ activityGuid })
      : NewEstateService.loadHouseOrderProduct({ companyGuid, houseLevel });
  }

  /**
   * With product "product", a deposit for "room" gives the item { activityItemGuid: "room",
   * productGuid: "product", quantity: 1 }. A house item has no activityItemGuid, and its order
   * names the company instead.
   */
  private orderOf({ guid: productGuid }: OrderProduct): DepositPayment & CompanyScope {
    const { activityGuid, activityItemGuid, companyGuid, houseGuid, remark } = this.purchase;
    const common = { customerRemark: remark };
    const item = { productGuid, quantity: 1 };
    return this.isDeposit
      ? { ...common, activityGuid, orderItems: [{ activityItemGuid, ...item }], orderType: KIND.deposit }
      : { ...common, activityGuid: houseGuid, companyGuid, orderItems: [item], orderType: KIND.houseProduct };
  }

  /**
   * The bar is lifted first, whichever message follows. Number() lets the code arrive as text, so
   * "104" counts as 104.
   */
  private tell({ code, msg }: Failure): void {
    this.setHasOrdered(false);
    if (Number(code) !== HAS_ORDER) return void showFail(msg);
    showAlert('提示', msg, [
      { text: '取消', style: 'cancel', onPress: () => this.visit.close() },
      { text: '确定', onPress: () => this.visit.replace('orderList') },
    ]);
  }
}
