import type { EscrowList } from '#/core/records/escrow';
import { forCustomer } from '../api/operation';
import { SALE } from '../seed/houses/house';
import { contractsOf } from './contracts';

export const escrowOperations = [
  // Each purchase has an account, into which nothing is paid before the contract is signed.
  forCustomer.get('/house/online/contract/fund', (call): EscrowList => {
    const accounts = contractsOf(call)
      .filter(({ contractTrade }) => contractTrade === SALE)
      .map(({ contractId, houseName, price = 0 }) => ({
        Id: contractId,
        ContractType: '买卖',
        Address: houseName,
        FundNo: `CG${contractId}`,
        HouseAmount: Math.round(price * 10_000),
        TotalAmount: 0,
      }));
    return { Count: accounts.length, FundList: accounts };
  }),
];
