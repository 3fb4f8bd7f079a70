/*
 * Words the escrow agreement of a sale and opens it as a paper for both parties to sign.
 */
import type { Brokerage } from '../../brokerage';
import { ESCROW_AGREEMENT } from '../../seed/deals/agreements';
import { type Deal, type Side, yuanOf } from '../deal';
import { openPaper, type Paper } from '../signing/papers';

export function fundNoOf({ contractId }: Deal): string {
  return `CG${contractId}`;
}

/**
 * The prefix keeps this paper apart from the contract, whose id is the bare guid of the deal.
 */
export function agreementIdOf({ guid }: Deal): string {
  return `escrow/${guid}`;
}

/** The paper that opens the account of a signed sale. `signedAt` is for the seed. */
export function openEscrowAgreement(
  brokerage: Brokerage,
  deal: Deal,
  createdAt: number,
  signedAt: Partial<Record<Side, number>> = {},
): Paper {
  // For a sale of 1,000,000 yuan with 50,000 of earnest, the buyer pays in 950,000 and the text
  // mentions the rest.
  const { earnest = 0 } = deal;
  return openPaper(brokerage, agreementIdOf(deal), {
    agreement: ESCROW_AGREEMENT,
    facts: [
      ['存管编号', fundNoOf(deal)],
      ['物业地址', deal.address],
      ['存管金额', `${yuanOf(deal)}元`],
      ['买方存入', `${yuanOf(deal) - earnest}元${earnest ? `，另有已付定金${earnest}元转入` : ''}`],
    ],
    parties: [
      { role: '买方', ...deal.buyer, signedAt: signedAt.buyer },
      { role: '卖方', ...deal.seller, signedAt: signedAt.seller },
    ],
    createdAt,
  });
}
