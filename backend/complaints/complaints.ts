/*
 * Takes a customer's report and parts it by what it names. With a house and no agent the call is
 * handed on; otherwise the complaint about the peer joins that customer's own list.
 */
import { customerState } from '../accounts/customerState';
import { forCustomer } from '../api/operation';
import { requireAgent } from '../market';
import { timeText } from '../time';
import { complainOfHouse } from './houseComplaints';

/** Complaints about the peer of a chat: an agent, or one of the brokerage's own accounts. */
const peerComplaintsOf = customerState(
  'peerComplaints',
  (): { peer: string; remark: string; createTime: string }[] => [],
);

export const complaintOperations = [
  forCustomer.post('/real/report/add', (call) => {
    const { brokerage, input } = call;
    if (input.text('houseGuid') && !input.text('agentAccountGuid')) return complainOfHouse(call);
    const named = input.requiredText('agentAccountGuid', '缺少被举报人');
    // Both checks run before push does, so a report that is refused for its peer or its remark
    // leaves the list unchanged.
    peerComplaintsOf(call).push({
      peer: named.startsWith('corvel') ? named : requireAgent(brokerage, named).accountGuid,
      remark: input.requiredText('remark', '请输入举报理由'),
      createTime: timeText(brokerage.now()),
    });
    return true;
  }),
];
