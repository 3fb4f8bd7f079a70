import { seededGuid } from '../chance';
import { DEMO_CUSTOMER, OTHER_CUSTOMER } from '../customers';

export interface ContractParty {
  mobile: string;
  idCard: string;
  /** The coins that this party may set against its commission. */
  amount: number;
}

/** A contract signed in a shop, on which a code for the deduction is printed. */
export interface CodedContract {
  /** What the code holds. */
  guid: string;
  id: number;
  number: string;
  trade: string;
  owner: ContractParty;
  customer: ContractParty;
}

/** The demo customer buys from the second customer. */
export const OWN_CONTRACT: CodedContract = {
  guid: seededGuid('contract code', 'own'),
  id: 730501,
  number: 'MM730501',
  trade: '买卖',
  owner: { mobile: OTHER_CUSTOMER.phone, idCard: '511102199000000011', amount: 100 },
  customer: { mobile: DEMO_CUSTOMER.phone, idCard: '511102199200000022', amount: 200 },
};

export const STRANGERS_CONTRACT: CodedContract = {
  guid: seededGuid('contract code', 'strangers'),
  id: 730502,
  number: 'XF730502',
  trade: '新房',
  owner: { mobile: '13700137001', idCard: '511102198000000033', amount: 0 },
  customer: { mobile: '13700137002', idCard: '511102198500000044', amount: 300 },
};

export const CODED_CONTRACTS = [OWN_CONTRACT, STRANGERS_CONTRACT];
