import { emit } from '#/core/events';
import { log } from '#/core/log';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { showFail } from '#/platform/dialogs';
import { AccountService } from '#/services/api/AccountService';
import { NewEstateService } from '#/services/api/NewEstateService';
import { onePayment, type Payment } from '#/services/pay';
import { STATUS } from './orderStatus';

/** Counts as a payment, so that no order is cancelled while it is being paid. */
export function cancelOrder(visit: ScreenVisit, orderGuid: string, onCancelled: () => unknown): Promise<void> {
  const steps = async (payment: Payment) => {
    // The list is told also when the customer has not waited for the response.
    const cancelling = sendOnce({
      form: visit,
      about: ['order cancelled', orderGuid],
      send: () => AccountService.canCelOrder({ value: orderGuid }),
      findOut: async () => {
        const { data: order } = await NewEstateService.loadOrderDetail({ orderGuid });
        return order && order.statusCode === STATUS.cancelled && {};
      },
    });
    await payment.send(
      '提交中···',
      cancelling.then(() => emit('refreshOrderList', '')),
    );
    onCancelled();
  };
  return onePayment(visit, steps, {
    onFailure(failure) {
      log.info('The order was not cancelled', failure);
      showFail('取消失败，请重试！');
    },
  });
}
