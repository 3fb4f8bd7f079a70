import type { Owner } from '../../accounts/customerState';
import { lastingState } from '../../brokerage';
import { sum } from '../../lists';
import { HALVERN } from '../../seed/companies';
import { seedTransfers } from '../../seed/deals/transfers';
import { SALE } from '../../seed/houses/house';
import { actedAloneAt } from '../counterpart';
import { type Deal, houseMoneyOf, sideOf, yuanOf } from '../deal';
import { dealsOf } from '../register';
import { completedAt, findPaper, type Paper } from '../signing/papers';
import { openEscrowAgreement } from './agreement';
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
  /** What of it went back to the buyer. */
  returned: number;
  /** When the last of the house money left, and the retention with it. */
  settledAt?: number;
  /** The latest first. */
  transfers: Transfer[];
}

export const allTransfers = lastingState('transfers', seedTransfers);

export function escrowsOf(viewer: Owner): Escrow[] {
  return dealsOf(viewer).flatMap((deal) => escrowOf(viewer, deal) ?? []);
}

/** The app shows accounts to customers of the brokerage itself. For a partner's, the staff do all that has to be done there. */
export function runsOwnAccount({ trade, companyGuid }: Deal): boolean {
  return trade === SALE && companyGuid === HALVERN.guid;
}

/** Nothing for a lease, for a partner's customers, or before the contract is signed. */
export function escrowOf(viewer: Owner, deal: Deal): Escrow | undefined {
  const { brokerage } = viewer;
  const contract = findPaper(brokerage, deal.guid);
  const signedAt = contract && completedAt(contract);
  if (!runsOwnAccount(deal) || signedAt === undefined) return undefined;

  const transfers = allTransfers(brokerage).filter(({ dealGuid }) => dealGuid === deal.guid);
  for (const transfer of transfers) collectAbsentVotes(viewer, deal, transfer);
  const done = transfers.filter((transfer) => stateOf(transfer) === '已完成');
  const houseMoney = houseMoneyOf(deal);
  const retention = yuanOf(deal) - houseMoney;
  const paidOut = (transfers: Transfer[]) => sum(transfers.map(({ amount }) => amount));
  const released = paidOut(done);
  const returned = paidOut(done.filter(({ payee }) => payee === 'buyer'));
  const agreement = openEscrowAgreement(brokerage, deal, signedAt);
  return {
    ...{ deal, agreement, houseMoney, retention, released, returned, transfers },
    paidAt: completedAt(agreement),
    settledAt: done[0] && released === houseMoney ? decidedAt(done[0]) : undefined,
  };
}

function collectAbsentVotes({ brokerage, customer }: Owner, deal: Deal, transfer: Transfer) {
  for (const voter of VOTERS) {
    if (stateOf(transfer) !== '待同意' || voter === sideOf(deal, customer)) continue;
    const guid = voter === 'agency' ? undefined : deal[voter].customerGuid;
    const at = actedAloneAt(brokerage, guid, transfer.createdAt);
    if (at !== undefined) transfer.votes[voter] ??= { agrees: true, at };
  }
}
