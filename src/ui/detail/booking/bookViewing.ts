import { returnTo } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { ScreenVisit } from '#/core/screen';
import { underOneNumber } from '#/core/sendOnce';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { announceBooking } from '#/im/consult';
import { showFail, showSuccess } from '#/platform/dialogs';
import { TakeLookOrderService } from '#/services/api/TakeLookOrderService';
import { addDate } from '#/services/dates';
import { userInfo } from '#/services/userInfo';
import { TO_BE_AGREED } from '../tables';

interface Booking {
  agent: Agent | null | undefined;
  houseGuid: string;
  tradeType: number;
  /** A `value` of `VIEWING_DAY_OPTIONS`. */
  day: number;
}

/** Books a viewing and tells the agent in the chat. What the customer has confirmed is finished even if they leave. */
export function bookViewing(visit: ScreenVisit, booking: Booking) {
  return visit.once('bookViewing', async () => {
    const { agent } = booking;
    if (!agent) return void showFail('暂无经纪人');

    const [error, order] = await to(withLoading('提交中...', createOrder(booking, agent), { seconds: 999 }));
    if (error) return void showFail(error.msg);

    announceBooking(agent, order.data);
    const isCoinTask = userInfo.takeAppExtention('showAppointmentTip');
    showSuccess('发起预约成功', 2, () => isCoinTask && visit.isFront && returnTo('welfareAllowance'));
  });
}

async function createOrder({ houseGuid, tradeType, day }: Booking, agent: Agent) {
  const { phone, avatar, name } = nimStore.currentUserInfo;
  const date = addDate(day === TO_BE_AGREED ? 0 : day);
  const order = {
    agentGuid: agent.guid,
    accountGuid: agent.accountGuid,
    agentName: agent.trueName,
    remark: null,
    tradeType,
    houseGuid,
    appointStartDate: date,
    appointEndDate: date,
    mobile: phone,
    type: day === TO_BE_AGREED ? 1 : 0,
    customerCover: avatar || null,
    customerName: name ?? '',
  };
  return underOneNumber(['viewing', agent.guid, houseGuid], order, {
    newNumber,
    // The day that she has chosen last takes the place of the first.
    send: (orderItemNo) => TakeLookOrderService.addOrUpdateRealHouse({ ...order, orderItemNo }),
  });
}

async function newNumber(): Promise<string> {
  const { data } = await TakeLookOrderService.getOrderItemNo();
  return data || Promise.reject({ msg: '网络错误' });
}
