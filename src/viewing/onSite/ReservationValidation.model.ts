/*
 * Lets a customer confirm which houses of an order were viewed, then moves on to the rating. The
 * constructor starts the position request and loads the order's items; an order that is without
 * rows, already finished or refused closes the page with a toast. Ticks gather in itemGuid until
 * finish checks them, asks for confirmation, sends them with the last position and replaces this
 * screen by reservationComment.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { nextTick } from '#/core/nextTick';
import { record, text } from '#/core/readers';
import type { TakeLookOrderItem } from '#/core/records/viewing';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import type { Failure } from '#/core/to';
import { showFail, showInfo, showModal, showSuccess } from '#/platform/dialogs';
import { TakeLookOrderService } from '#/services/api/TakeLookOrderService';
import { trackPosition } from '#/services/position';
import { userInfo } from '#/services/userInfo';
import { submit } from '#/ui/form/submit';
import { toggled } from '#/ui/form/toggled';
import { itemGuidText } from '../viewingRow';

const NO_MATCH = '当前预约不匹配';
const readParams = record({ orderGuid: text, agentName: text, agentDetail: text });

export class ReservationValidationModel {
  readonly params: { orderGuid: string; agentName: string; agentDetail: string };
  readonly items: Loader<TakeLookOrderItem[]>;
  /** In the order of the ticks. */
  itemGuid: string[] = [];
  private readonly position;

  constructor(
    private readonly visit: ScreenVisit,
    params: unknown,
  ) {
    const { orderGuid = '', agentName = '', agentDetail = '' } = readParams(params) ?? {};
    this.params = { orderGuid, agentName, agentDetail };
    this.position = trackPosition(visit, { keepsAsking: true });
    const loadItems = async () => ({ data: rowsOf((await TakeLookOrderService.getOrderItemByGuid(orderGuid)).data) });
    // Being lazy, the loader sends nothing until reload, so a visit without an orderGuid makes no
    // request.
    this.items = new Loader(visit, loadItems, {
      lazy: true,
      onValue: (items) => this.leaveUnlessOpen(items),
      onFailure: (failure) => this.leaveIfRefused(failure),
    });
    makeModel(this);

    this.position.request();
    // Without an order the page leaves on the next tick, after the constructor has returned.
    if (orderGuid) this.items.reload();
    else nextTick(() => this.leave(NO_MATCH));
  }

  toggle(guid: string): void {
    // A new tick goes to the end: tapping a, b, a, a leaves b, a.
    this.itemGuid = toggled(this.itemGuid, guid);
  }

  finish(): Promise<void> {
    return this.visit.onceForGood('finish', async () => {
      const { itemGuid, visit } = this;
      const { orderGuid, agentName } = this.params;
      if (itemGuid.length === 0) {
        showInfo('请选择带看的房源(可多选)', 1);
        return false;
      }
      const [cancelled] = await showModal(`已选带看房源${itemGuid.length}套`, 2, '确认提交？');
      // The screen may have ended while the dialog was open, so the visit is checked again before
      // sending.
      if (cancelled || visit.ended) return false;

      // Read only after the confirmation, not when the page opened.
      const { lat, lng } = this.position.last();
      const viewing = { value: orderGuid, itemGuid: itemGuidText(itemGuid), lat, lng };
      const request = sendOnce({
        form: this.visit,
        about: ['viewing finished', orderGuid],
        content: viewing.itemGuid,
        send: () => TakeLookOrderService.orderFinish(viewing),
        // The order counts as finished if a fresh read of its items has one with 已带看; {} then
        // serves as the answer.
        findOut: async () => isFinished(rowsOf((await TakeLookOrderService.getOrderItemByGuid(orderGuid)).data)) && {},
      });
      // A reload runs leaveUnlessOpen on the new rows, so an order found finished closes the page.
      const onEarlier = this.items.reload;
      if (!(await submit('提交中···', request, { visit, onEarlier }))) return false;

      userInfo.updateCustomerEntrustCount(1);
      // As in `leave`, the screen changes before the toast is shown.
      visit.replace('reservationComment', { prpCount: itemGuid.length, agentName, orderGuid });
      showSuccess('带看成功,请做评价', 1);
      return true;
    });
  }

  private leaveUnlessOpen(items: TakeLookOrderItem[]): void {
    // Empty rows are tested by themselves, as isFinished gives false for them and the order would
    // seem open.
    if (items.length === 0) this.leave(NO_MATCH);
    else if (isFinished(items)) this.leave('该带看已完成', 1);
  }

  /** Without an answer the page waits for another try. */
  private leaveIfRefused({ isUnanswered }: Failure): void {
    if (!isUnanswered) this.leave(NO_MATCH);
  }

  /** The toast comes second: a closing screen takes its toasts along. */
  private leave(reason: string, seconds?: number): void {
    this.visit.close();
    showFail(reason, seconds);
  }
}

function isFinished(items: TakeLookOrderItem[]): boolean {
  // One finished item is enough for the whole order.
  return items.some(({ status }) => status === '已带看');
}
