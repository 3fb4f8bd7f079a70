import { returnTo } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { RealHouse } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { underOneNumber } from '#/core/sendOnce';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { announceBooking } from '#/im/consult';
import { showFail, showInfo, showSuccess } from '#/platform/dialogs';
import { TakeLookOrderService } from '#/services/api/TakeLookOrderService';
import { addDate } from '#/services/dates';
import { userInfo } from '#/services/userInfo';

interface Booking {
  agent: Agent | null | undefined;
  house: RealHouse;
  tradeType: number;
  /** The first hour of a day; nothing when the time is to be agreed. */
  start: string | undefined;
}

/** Books a viewing and tells the agent in the chat. What the customer has confirmed is finished even if they leave. */
export function bookViewing(visit: ScreenVisit, booking: Booking) {
  return visit.once('bookViewing', async () => {
    const { agent, start } = booking;
    if (!agent) return void showFail('暂无经纪人');
    if (start && start <= addDate(0)) return void showInfo('所选看房时间已过，请重新选择');

    const [error, order] = await to(withLoading('提交中...', createOrder(booking, agent)));
    if (error) return void showFail(error.msg);

    announceBooking(agent, order.data);
    const isCoinTask = userInfo.takeAppExtention('showAppointmentTip');
    showSuccess('发起预约成功', 2, () => isCoinTask && visit.isFront && returnTo('welfareAllowance'));
  });
}

/** A viewing whose time is to be agreed names the moment of the booking. */
async function createOrder({ house: { guid: houseGuid }, tradeType, start }: Booking, agent: Agent) {
  const { phone, avatar, name } = nimStore.currentUserInfo;
  const appointStartDate = start ?? addDate(0);
  const order = {
    agentGuid: agent.guid,
    accountGuid: agent.accountGuid,
    agentName: agent.trueName || agent.name,
    remark: null,
    tradeType,
    houseGuid,
    appointStartDate,
    appointEndDate: appointStartDate,
    mobile: phone,
    type: start ? 0 : 1,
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
