import type { Owner } from '../../accounts/customerState';
import { type Brokerage, lastingState } from '../../brokerage';
import { sum } from '../../lists';
import { ESCROW_AGREEMENT } from '../../seed/deals/agreements';
import { seedTransfers } from '../../seed/deals/transfers';
import { SALE } from '../../seed/houses/house';
import { DAY } from '../../time';
import { hasActedAlone } from '../counterpart';
import { type Deal, houseMoneyOf, sideOf, yuanOf } from '../deal';
import { dealsOf } from '../register';
import { completedAt, findPaper, openPaper, type Paper } from '../signing/papers';
import { decidedAt, stateOf, type Transfer, VOTERS } from './transfer';

/** The account of a signed sale. All figures are whole yuan and follow from its agreement and its transfers. */
export interface Escrow {
  deal: Deal;
  agreement: Paper;
  houseMoney: number;
  retention: number;
  /** The buyer pays everything in once both have signed the agreement. */
  paidAt?: number;
  /** Of the house money. */
  released: number;
  /** When the last of the house money left, and the retention with it. */
  settledAt?: number;
  /** The latest first. */
  transfers: Transfer[];
}

export const allTransfers = lastingState('transfers', seedTransfers);

export function escrowsOf(viewer: Owner): Escrow[] {
  return dealsOf(viewer).flatMap((deal) => escrowOf(viewer, deal) ?? []);
}

/** Nothing for a lease, or before the contract is signed. */
export function escrowOf(viewer: Owner, deal: Deal): Escrow | undefined {
  const { brokerage } = viewer;
  const contract = findPaper(brokerage, deal.guid);
  const signedAt = contract && completedAt(contract);
  if (deal.trade !== SALE || signedAt === undefined) return undefined;

  const transfers = allTransfers(brokerage).filter(({ dealGuid }) => dealGuid === deal.guid);
  for (const transfer of transfers) collectAbsentVotes(viewer, deal, transfer);
  const done = transfers.filter((transfer) => stateOf(transfer) === '已完成');
  const houseMoney = houseMoneyOf(deal);
  const retention = yuanOf(deal) - houseMoney;
  const released = sum(done.map(({ amount }) => amount));
  const agreement = agreementOf(brokerage, deal, signedAt, transfers.length > 0);
  return {
    ...{ deal, agreement, houseMoney, retention, released, transfers },
    paidAt: completedAt(agreement),
    settledAt: done[0] && released === houseMoney ? decidedAt(done[0]) : undefined,
  };
}

export function fundNoOf({ contractId }: Deal): string {
  return `CG${contractId}`;
}

/** Only in the seed has an account transfers before anybody has looked at its agreement: that one is signed. */
function agreementOf(brokerage: Brokerage, deal: Deal, createdAt: number, isSigned: boolean): Paper {
  const signedAt = isSigned ? createdAt + DAY : undefined;
  return openPaper(brokerage, `escrow/${deal.guid}`, {
    agreement: ESCROW_AGREEMENT,
    facts: [
      ['存管编号', fundNoOf(deal)],
      ['物业地址', deal.address],
      ['存管金额', `${yuanOf(deal)}元`],
    ],
    parties: [
      { role: '买方', ...deal.buyer, signedAt },
      { role: '卖方', ...deal.seller, signedAt },
    ],
    createdAt,
  });
}

function collectAbsentVotes({ brokerage, customer }: Owner, deal: Deal, transfer: Transfer) {
  for (const voter of VOTERS) {
    if (stateOf(transfer) !== '待同意' || voter === sideOf(deal, customer)) continue;
    const guid = voter === 'agency' ? undefined : deal[voter].customerGuid;
    if (hasActedAlone(brokerage, guid, transfer.createdAt))
      transfer.votes[voter] ??= { agrees: true, at: brokerage.now() };
  }
}
