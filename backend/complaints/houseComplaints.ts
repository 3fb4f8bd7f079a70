/*
 * Keeps a customer's complaints about houses and tells whether a house may be reported. The
 * question and the report itself share reportableHouse, so both turn down a house on which this
 * customer has an open complaint. Seeded and new complaints take their house fields from about,
 * and new ones go to the front of the list.
 */
import type { HouseComplaint } from '#/core/records/house';
import { customerState } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { type CustomerCall, forCustomer } from '../api/operation';
import { pageOf } from '../api/paging';
import { marketOf, requireHouse } from '../market';
import { isDemo } from '../seed/customers';
import { demoHouses } from '../seed/houses/demoHouses';
import { type House, SALE } from '../seed/houses/house';
import { DAY, HOUR, timeText } from '../time';

const OPEN = 0;
const HANDLED = 1;

type Complaint = HouseComplaint & { status: number };

const DEMO_COMPLAINTS: [status: number, daysAgo: number, tag: string[], remark: string][] = [
  [OPEN, 2, ['价格不真实'], '到店后经纪人说业主已经涨价五万，页面上的价格一直没有更新。'],
  [HANDLED, 46, ['图片不真实', '价格不真实'], '照片是精装修，实地看到的是简装，报价也和页面上的不一样。'],
  [HANDLED, 133, ['房源已出售'], '打电话预约看房时被告知上个月已经成交，但房源还挂在列表里。'],
  [HANDLED, 290, ['其他(不涉及赔付)'], '房源介绍里写的是有电梯，实际这一栋是步梯房，请更正。'],
];

/** Complaints about listings that are not genuine, the latest first. */
const complaintsOf = customerState('houseComplaints', ({ brokerage, customer }): Complaint[] => {
  if (!isDemo(customer)) return [];
  // Takes as many houses from the end as there are demo complaints, so that houses[i] belongs to
  // complaint i; the cast below relies on that many coming back.
  const houses = demoHouses(marketOf(brokerage), 5, 1).slice(-DEMO_COMPLAINTS.length);
  return DEMO_COMPLAINTS.map(([status, daysAgo, tag, remark], i) => ({
    ...about(houses[i] as House, brokerage.now() - daysAgo * DAY - i * HOUR),
    status,
    tag,
    remark,
    name: customer.name,
    idCard: '511100199001010000',
    bankCard: '6200000000000000000',
  }));
});

export const houseComplaintOperations = [
  forCustomer.get('/real/report/auth', (call) => Boolean(reportableHouse(call, 'guid'))),

  forCustomer.post('/real/report/list/person', (call) => {
    // A call without a status lists nothing, because each complaint has a number there.
    const complaints = complaintsOf(call).filter(({ status }) => status === call.input.number('status'));
    return pageOf(complaints, call.input);
  }),

  forCustomer.post('/real/report/add', (call) => {
    const { brokerage, input } = call;
    const house = reportableHouse(call, 'houseGuid');
    const reasons = input.texts('tag');
    if (reasons.length === 0) refuse('请选择举报原因');
    // One reason without 不涉及赔付 is enough to make the bank card required. 房源不存在 together with
    // 其他(不涉及赔付) asks for it; the latter alone leaves it undefined.
    const isPaid = reasons.some((reason) => !reason.includes('不涉及赔付'));
    // The complaint is complete before unshift runs, so a missing field refuses the call and
    // stores nothing.
    complaintsOf(call).unshift({
      ...about(house, brokerage.now()),
      status: OPEN,
      tag: reasons,
      remark: input.requiredText('remark', '请填写补充说明'),
      name: input.requiredText('name', '请填写姓名'),
      idCard: input.requiredText('idCard', '请填写身份证号'),
      bankCard: isPaid ? input.requiredText('bankCard', '请填写银行卡号') : undefined,
    });
    return true;
  }),
];

function reportableHouse(call: CustomerCall, field: string): House {
  const house = requireHouse(call.brokerage, call.input.text(field));
  // A handled complaint does not block: the same house may then be reported again.
  const isPending = complaintsOf(call).some(({ houseGuid, status }) => houseGuid === house.guid && status === OPEN);
  return isPending ? refuse('您已举报过该房源，我们正在核查') : house;
}

function about({ guid, houseNo, tradeType }: House, at: number): HouseComplaint {
  const tradeTypeName = tradeType === SALE ? '出售' : '出租';
  return { houseGuid: guid, houseNo, tradeType, tradeTypeName, updateTime: timeText(at) };
}
