/*
 * Turns a deal into the four steps of its schedule: contract, escrow, transfer and completion. The
 * signing time comes from the contract, and all that concerns money from one account record,
 * either the escrow account or one that settledByStaff makes up in the same shape. Without a
 * contract, or once it is withdrawn, the schedule is empty.
 */
import type { ContractStep } from '#/core/records/deal';
import type { Owner } from '../accounts/customerState';
import { timeText } from '../time';
import { actedAloneAt } from './counterpart';
import { type Deal, houseMoneyOf } from './deal';
import { type Escrow, escrowOf, runsOwnAccount } from './escrow/bank';
import { completedAt, findPaper } from './signing/papers';

export const CLERK = { Name: '郑文静', Mobile: '13700137001' };

/** The schedule of a sale, read from its contract and its escrow account, or from what the staff have done. */
export function stepsOf(owner: Owner, deal: Deal): ContractStep[] {
  const paper = findPaper(owner.brokerage, deal.guid);
  if (!paper || paper.isWithdrawn) return [];
  const signedAt = completedAt(paper);
  const account = runsOwnAccount(deal) ? escrowOf(owner, deal) : settledByStaff(owner, deal, signedAt);
  const { paidAt, settledAt, released = 0, returned = 0, houseMoney = 0 }: Partial<Escrow> = account ?? {};
  const howToOpen = runsOwnAccount(deal) ? '请在“我的 - 资金存管”中签署存管协议' : '经纪人会陪同双方签署存管协议';
  // What went back to the buyer is part of `released`: of 100 with 60 released and 10 returned,
  // the seller got 50 and 40 remain.
  const toWhom = `${released - returned}元给卖方${returned ? `，退回${returned}元给买方` : ''}`;
  // Without the test of `settledAt`, a deal with no account would count as undone, since both sums
  // default to 0.
  const isUndone = !!settledAt && returned === houseMoney;

  // A step without a time gets neither status nor date, and names the agent alone.
  const step = (StepName: string, doneAt: number | undefined, Info: string): ContractStep =>
    doneAt === undefined
      ? { StepName, Info, Mobile: [deal.agent] }
      : { StepName, Info, Mobile: [CLERK, deal.agent], Status: '已办理', CreateDate: timeText(doneAt) };
  return [
    {
      ...step('签订合同', signedAt, '买卖双方签署后，合同即生效'),
      BuyerName: deal.buyer.name,
      SellerName: deal.seller.name,
    },
    step('资金存管', paidAt, paidAt ? '房款已存入存管账户' : howToOpen),
    released && !settledAt
      ? {
          ...step('房款划转', undefined, `已划转${toWhom}，剩余${houseMoney - released}元`),
          Status: '办理中',
          Mobile: [CLERK],
        }
      : step('房款划转', settledAt, settledAt ? `已划转${toWhom}` : '经三方同意后划转'),
    isUndone
      ? step('交易完成', undefined, '房款已全部退回买方，交易未完成')
      : step('交易完成', settledAt, '房款结清后交付钥匙，交房保证金同时解冻'),
  ];
}

function settledByStaff({ brokerage }: Owner, deal: Deal, signedAt: number | undefined) {
  // An unsigned contract has no time to count from, so the result is undefined and the money steps
  // stay open.
  const doneAt = signedAt && actedAloneAt(brokerage, undefined, signedAt);
  const houseMoney = houseMoneyOf(deal);
  return doneAt ? { paidAt: doneAt, settledAt: doneAt, released: houseMoney, houseMoney } : undefined;
}
