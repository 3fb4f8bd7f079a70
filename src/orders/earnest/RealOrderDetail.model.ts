/*
 * Loads one order and carries out what its page offers: show the voucher, refund, cancel or pay.
 * When the order arrives, `receive` works out the time left, frees the refund lock and loads the
 * configuration, which depends on the order and holds the service phone number. Refunding,
 * cancelling and paying do not edit the order here; they have it loaded again, and its new status
 * decides what the page offers next.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { OnlineOrderCityConfig, ShopOrder } from '#/core/records/order';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { to } from '#/core/to';
import { tell } from '#/im/consult';
import { imStore } from '#/im/imStore';
import { confirmsDeed, showAlert, showFail, showInfo, showModal } from '#/platform/dialogs';
import { OnlineOrderService } from '#/services/api/OnlineOrderService';
import { timeClock } from '#/services/dates';
import { houseOf } from '#/services/orderedHouse';
import { followOrder, reloadOrders } from '#/services/pay';
import { callPhone } from '#/services/phone';
import { joined, labelled } from '#/ui/row/wording';
import { cancelOrder } from '../cancelOrder';
import { STATUS } from '../orderStatus';
import { cardOf, isForHouseType, type OrderAction, payOrder } from './earnestOrder';

export class RealOrderDetailModel {
  readonly order: Loader<ShopOrder>;
  /** As it was when the order came. */
  timeLeft = '';
  showsVoucher = false;
  private readonly config: Loader<OnlineOrderCityConfig>;
  /** From the question until the refunded order has come. */
  private isRefunding = false;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly orderGuid: string,
  ) {
    // Lazy, because the house it asks about is known only once the order is there; `receive`
    // starts it.
    this.config = new Loader(visit, () => OnlineOrderService.loadConfig(houseOf(this.order.value ?? {})), {
      lazy: true,
    });
    this.order = new Loader(visit, () => this.request(), {
      required: true,
      // It would still offer what has been done meanwhile.
      neverStale: true,
      ages: 'fast',
      onValue: (order) => this.receive(order),
    });
    makeModel(this);
    followOrder(visit, this.order);
  }

  get customerServicePhone(): string {
    const { onlineResolutionEstateConfig: ofProjects, onlineResolutionHouseConfig: ofHouses } = this.config.value ?? {};
    return (isForHouseType(this.order.value ?? {}) ? ofProjects : ofHouses)?.customerServicePhone ?? '';
  }

  offerCall(): void {
    const number = this.customerServicePhone;
    showAlert('投诉·建议', `您在使用诚意金期间，有疑问可以联系我电话号码：${number}`, [
      { text: '取消', style: 'cancel' },
      { text: '呼叫', onPress: () => callPhone(number) },
    ]);
  }

  async act(action: OrderAction): Promise<void> {
    const order = this.order.value;
    if (!order) return;
    // The last branch takes both 去支付 and 重新支付; `payOrder` tells them apart by the order's status.
    if (action === '使用券包') this.showsVoucher = true;
    else if (action === '申请退款') await this.refund(order);
    else if (action === '取消订单') await this.cancel(order);
    else await payOrder(this.visit, { ...order, customerRemark: '' }, () => setTimeout(reloadOrders, 10));
  }

  closeVoucher(): void {
    this.showsVoucher = false;
  }

  private request() {
    return OnlineOrderService.loadOrderDetail({ orderGuid: this.orderGuid });
  }

  private receive({ expiresTime }: ShopOrder): void {
    // The days are left out: with 1 day, 6 hours and 5 minutes to go this reads 06时05分钟.
    const [, hours, minutes] = timeClock(expiresTime);
    this.timeLeft = `${hours}时${minutes}分钟`;
    this.isRefunding = false;
    this.config.reload();
  }

  private cancel({ orderGuid = '', title, deposit }: ShopOrder): Promise<void> {
    return this.visit.once('cancel', async () => {
      if (!(await confirmsDeed('取消订单', joined('，', title, labelled('定金', deposit, '元'), '尚未付款')))) return;
      await cancelOrder(this.visit, orderGuid, this.order.reload);
    });
  }

  private async refund(order: ShopOrder): Promise<void> {
    if (this.isRefunding) return;
    // Set before the first wait, so a second tap finds it and opens no second question.
    this.setRefunding(true);
    const [, isConfirmed] = await showModal('是否确认退款?', 2, '温馨提示', { confirmButton: '确定' });
    if (!isConfirmed) return this.setRefunding(false);

    // Taken before the request, so that a change of customer during the wait can be noticed.
    const isSameCustomer = imStore.watchCustomer();
    const [failure] = await to(
      sendOnce({
        form: this.visit,
        about: ['refund', order.orderGuid],
        send: () => OnlineOrderService.loadRefund({ orderGuid: order.orderGuid }),
        // An object counts as the answer of a refund that already went through; false lets the
        // request go out again.
        findOut: async () => {
          const { data: now } = await this.request();
          // A used or cancelled order offers no refund either.
          return now?.statusCode === STATUS.ended && {};
        },
      }),
    );
    // The order may have changed without its answer arriving, so it is loaded again even after a
    // failure.
    if (failure) {
      this.order.reload();
      showFail(failure.msg);
      return this.setRefunding(false);
    }
    // The lock stays on here: until the reloaded order comes, the old one would still offer a
    // refund. The message to the agent is not awaited and goes out only for the same customer; the
    // reload happens without an agent too.
    showInfo('申请成功，预计1-3个工作日到账！', 2, () => {
      const question = `你好，我想申请【${order.estateName ?? ''}】线上订房退款`;
      const agent = order.agentSimpleInfoVo;
      if (agent && isSameCustomer()) void tell(agent, { card: cardOf(order), question });
      reloadOrders();
    });
  }

  private setRefunding(isRefunding: boolean): void {
    this.isRefunding = isRefunding;
  }
}
