/*
 * Loads one order by its guid and lets the customer pay for it, cancel it or open its QR page. The
 * loaded order drives the rest: its kind may send the visit on to the earnest money page, and it
 * supplies the type in the QR address. Payment and cancellation go through shared helpers, with
 * the closing of screens handed over as callbacks.
 */
import { emit } from '#/core/events';
import { obj2Map, queryText } from '#/core/http/address';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { pop } from '#/core/navigation';
import type { OrderFormRecord, ShopOrder } from '#/core/records/order';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { withLoading } from '#/core/withLoading';
import { showFail } from '#/platform/dialogs';
import { NewEstateService } from '#/services/api/NewEstateService';
import { onePayment, type Payment } from '#/services/pay';
import { prepayAgain } from '#/ui/order/earnestPayment';
import { cancelOrder } from '../cancelOrder';
import { KIND } from '../orderStatus';
import { payAndTell } from './wechatStep';

/**
 * Typed as unknown so that includes accepts whatever code the server sent.
 */
const EARNEST: unknown[] = [KIND.houseEarnest, KIND.houseTypeEarnest];

/** A deposit, or the product of a house. Earnest money has a page of its own, which a notice about it does not know. */
export class OrderDetailModel {
  readonly order: Loader<ShopOrder>;
  showsQrCode = false;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly orderGuid: string,
  ) {
    // The optional chaining matters because a request may run before the constructor has assigned
    // the loader.
    const request = () => {
      const answer = NewEstateService.loadOrderDetail({ orderGuid });
      // The order stands there when the customer comes back to the app.
      return this.order?.value ? answer : withLoading('加载中···', answer, { visit });
    };
    this.order = new Loader(visit, request, {
      required: true,
      ages: 'fast',
      // Replacing, not pushing, keeps the way back from leading to this page, which would only
      // send the customer on again.
      onValue: ({ orderTypeCode }) =>
        EARNEST.includes(orderTypeCode) && visit.replace('realOrderDetail', { id: orderGuid }),
    });
    makeModel(this);
    visit.listen('refreshOrderDetail', this.order.reload);
  }

  /**
   * The guid is escaped by queryText: "x&orderType=9#" becomes "x%26orderType=9%23" and cannot add
   * a parameter or cut the address short.
   */
  get qrPageAddress(): string {
    const query = obj2Map({ orderGuid: this.orderGuid, orderType: this.order.value?.orderTypeCode });
    return `${HttpConfig.BASEURL}/content/order/qrCode${queryText(query)}`;
  }

  openQrCode(): void {
    this.visit.after(1000, () => this.setShowsQrCode(true));
  }

  setShowsQrCode(shows: boolean): void {
    this.showsQrCode = shows;
  }

  cancel(): Promise<void> {
    return cancelOrder(this.visit, this.orderGuid, () => this.visit.close());
  }

  /**
   * Asks for a new prepayment on the existing order, so no second order arises.
   */
  payForOrder(): Promise<void> {
    const steps = async (payment: Payment) =>
      payAndTell(payment, await prepayAgain(payment, this.orderGuid), {
        onPaid: this.leaveWithOpener,
        onUnclear: () => this.visit.close(),
      });
    return onePayment(this.visit, steps, { onFailure: (failure) => showFail(failure) });
  }

  /**
   * With orderList, msgChat and this page stacked, two pops lead to orderList. If another screen
   * lies above, popping would close the wrong ones, so just the refresh is sent.
   */
  private leaveWithOpener(): void {
    if (this.visit.isFront) {
      pop();
      pop();
    }
    emit('refreshOrderList', '');
  }
}

export function orderFormOf(order: ShopOrder): OrderFormRecord {
  const { buildingArea, room, hall, bathRoom, orientation, orientationDesc, activityTitle } = order;
  // A missing or zero quantity counts as 1.
  const common = {
    ...{ buildingArea, room, hall, bathRoom, orientation, orientationDesc, activityTitle },
    count: order.quantity || 1,
    remark: order.customerRemark,
    activitySubTitle: order.activityTips,
    price: order.deposit,
  };
  if (order.orderTypeCode === KIND.deposit) {
    const { coverImage, estateName, userAgreement, houseName } = order;
    return { ...common, coverImage, estateName, note: userAgreement, value: estateName, houseNo: houseName };
  }
  // Two prices travel together here: the deposit stays as price, while the price of the order
  // becomes housePrice.
  const { coverImage, title, price, description, cancelRemark } = order;
  const house = { coverImage: coverImage || Constants.DEFAULT_HOUSE, houseName: title, housePrice: price };
  return { ...common, ...house, note: description, cancelRemark };
}
