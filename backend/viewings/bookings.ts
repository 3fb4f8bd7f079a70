import { randomInt } from 'node:crypto';
import { customerState } from '../accounts/customerState';
import { addContact } from '../agents/contacts';
import { refuse } from '../api/envelope';
import { type CustomerCall, forCustomer } from '../api/operation';
import { newGuid } from '../guid';
import { requireAgent, requireHouse } from '../market';
import { DAY, dateText, timeText } from '../time';

/** A viewing that a customer has asked an agent for. */
export interface Booking {
  guid: string;
  orderItemNo: string;
  agentGuid: string;
  houseGuids: string[];
  appointStartDate: string;
  appointEndDate: string;
  /** 1: the time is still to be agreed. */
  type: number;
  remark?: string;
  createTime: string;
}

/** The latest first. */
export const bookingsOf = customerState('bookings', (): Booking[] => []);

const unusedNumbersOf = customerState('bookingNumbers', (): string[] => []);

export const bookingOperations = [
  forCustomer.get('/real/house/order/customer/orderItemNo', (call) => {
    const number = `DK${dateText(call.brokerage.now()).replaceAll('-', '')}${randomInt(100_000, 1_000_000)}`;
    unusedNumbersOf(call).push(number);
    return number;
  }),

  forCustomer.post('/real/house/order/customer/addOrUpdate', (call) => book(call, [call.input.text('houseGuid')]).guid),
];

/** A number stands for one booking: sent again, it changes that booking and makes no second one. */
export function book(call: CustomerCall, houseGuids: (string | undefined)[]): Booking {
  const { brokerage, input } = call;
  const orderItemNo = input.requiredText('orderItemNo', '缺少预约单号');
  const agent = requireAgent(brokerage, input.text('agentGuid'));
  const appointStartDate = input.requiredText('appointStartDate', '请选择看房时间');
  if (!/^\d{4}-\d\d-\d\d/.test(appointStartDate)) refuse('看房时间格式不正确');
  // A day's grace, for a phone in another time zone.
  if (appointStartDate < dateText(brokerage.now() - DAY)) refuse('看房时间已过，请重新选择');
  const wishes = {
    agentGuid: agent.guid,
    houseGuids: houseGuids.map((guid) => requireHouse(brokerage, guid).guid),
    appointStartDate,
    appointEndDate: input.text('appointEndDate') ?? appointStartDate,
    type: input.number('type') ?? 0,
    remark: input.text('remark'),
  };

  const booking = bookingsOf(call).find((one) => one.orderItemNo === orderItemNo);
  if (booking) return Object.assign(booking, wishes);

  const unused = unusedNumbersOf(call);
  if (!unused.includes(orderItemNo)) refuse('预约单号无效，请重试');
  unused.splice(unused.indexOf(orderItemNo), 1);
  const booked = { guid: newGuid(), orderItemNo, createTime: timeText(brokerage.now()), ...wishes };
  bookingsOf(call).unshift(booked);
  addContact(call, agent);
  return booked;
}
