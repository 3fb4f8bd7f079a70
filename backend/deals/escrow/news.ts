/*
 * Schedules a check one moment after a signature or a vote and emits accountNews if the matter is
 * settled by then. If it is still open, nothing is sent.
 */
import type { Owner } from '../../accounts/customerState';
import type { Brokerage } from '../../brokerage';
import { switchboardOf } from '../../im/switchboard';
import { A_MOMENT } from '../counterpart';
import type { Deal } from '../deal';
import { allDeals } from '../register';
import { completedAt, findPaper } from '../signing/papers';
import { agreementIdOf } from './agreement';
import { escrowOf } from './bank';
import { stateOf, type Transfer } from './transfer';

// Both parties hear of what has come of their account, once those whom nobody plays have followed.

export function followAgreement(brokerage: Brokerage, paperId: string) {
  // The id of a paper that is no escrow agreement matches no deal and is ignored.
  const deal = allDeals(brokerage).find((one) => agreementIdOf(one) === paperId);
  if (!deal) return;
  switchboardOf(brokerage).later(A_MOMENT, () => {
    const paper = findPaper(brokerage, paperId);
    if (paper && completedAt(paper) !== undefined) brokerage.emit('accountNews', deal, '资金存管协议已由双方签署完成');
  });
}

export function followTransfer(voter: Owner, deal: Deal, transfer: Transfer) {
  switchboardOf(voter.brokerage).later(A_MOMENT, () => {
    // Collects the votes of the others.
    escrowOf(voter, deal);
    // Read only after the votes are in; earlier it would still be 待同意 and the news would be lost.
    const state = stateOf(transfer);
    if (state !== '待同意') voter.brokerage.emit('accountNews', deal, `${transfer.amount}元的划款申请${state}`);
  });
}
