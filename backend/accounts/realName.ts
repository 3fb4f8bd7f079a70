import { forCustomer } from '../api/operation';
import { isDemo } from '../seed/customers';
import { customerState } from './customerState';

/** The number under which the signing service has verified the customer; none before that check. */
const realNameOf = customerState('realName', ({ customer }): { mobile?: string } =>
  isDemo(customer) ? { mobile: customer.phone } : {},
);

export const realNameOperations = [
  forCustomer.get('/auth/fadada/info', realNameOf),
  forCustomer.get('/auth/fadada/personInfoStatus', (call) =>
    realNameOf(call).mobile ? { status: 2, verifyStatus: true } : { status: 0, verifyStatus: false },
  ),
];
