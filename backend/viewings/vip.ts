/*
 * Takes a customer's name, form of address and document number, and tells whether they were given.
 * One operation writes them into the customer's state, and isVip reads them back, with the last
 * name alone deciding.
 */
import { customerState } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { type Call, forCustomer } from '../api/operation';

/** Of the document's number only the end is kept. */
const vipOf = customerState('vip', (): { lastName?: string; sexCode?: number; idCardEnd?: string } => ({}));

export function isVip({ brokerage, customer }: Call): boolean {
  // A call without a customer is answered false before any state is looked up.
  return customer !== undefined && Boolean(vipOf({ brokerage, customer }).lastName);
}

export const vipOperations = [
  forCustomer.get('/auth/customer/isComplete', isVip),

  forCustomer.put('/auth/customer/complete/info', (call) => {
    const { input } = call;
    const lastName = input.requiredText('lastName', '请输入姓氏');
    const sexCode = input.requiredNumber('sexCode', '请选择称呼');
    const idCard = input.requiredText('idCard', '请输入证件号码');
    // With four characters as the least, slice(-4) has a full end to keep: AB123456 leaves 3456.
    if (!/^[0-9A-Za-z]{4,18}$/.test(idCard)) refuse('证件号码格式不正确');
    Object.assign(vipOf(call), { lastName, sexCode, idCardEnd: idCard.slice(-4) });
    return true;
  }),
];
