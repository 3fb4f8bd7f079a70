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
import { TO_BE_AGREED } from '../tables';
import { firstHour } from './times';

interface Booking {
  agent: Agent | null | undefined;
  house: RealHouse;
  tradeType: number;
  /** A `value` of `VIEWING_DAY_OPTIONS`. */
  day: number;
}

/** Books a viewing and tells the agent in the chat. What the customer has confirmed is finished even if they leave. */
export function bookViewing(visit: ScreenVisit, booking: Booking) {
  return visit.once('bookViewing', async () => {
    const { agent } = booking;
    if (!agent) return void showFail('暂无经纪人');
    const start = startOf(booking);
    if (!start) return void showInfo('房源当天已无可看时间，请选择其他时间');

    const [error, order] = await to(withLoading('提交中...', createOrder(booking, agent, start)));
    if (error) return void showFail(error.msg);

    announceBooking(agent, order.data);
    const isCoinTask = userInfo.takeAppExtention('showAppointmentTip');
    showSuccess('发起预约成功', 2, () => isCoinTask && visit.isFront && returnTo('welfareAllowance'));
  });
}

/** A viewing whose time is to be agreed names the moment of the booking. */
function startOf({ house, day }: Booking): string | undefined {
  return day === TO_BE_AGREED ? addDate(0) : firstHour(house, day, new Date());
}

async function createOrder({ house: { guid: houseGuid }, tradeType, day }: Booking, agent: Agent, start: string) {
  const { phone, avatar, name } = nimStore.currentUserInfo;
  const order = {
    agentGuid: agent.guid,
    accountGuid: agent.accountGuid,
    agentName: agent.trueName || agent.name,
    remark: null,
    tradeType,
    houseGuid,
    appointStartDate: start,
    appointEndDate: start,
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
