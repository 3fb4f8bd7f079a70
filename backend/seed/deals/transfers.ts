/*
 * Turns a short table of requests to release house money into full transfers with their votes.
 * Each row names a demo deal, and its dates count from that deal's creation, so the deals must be
 * in the register before `seedTransfers` runs.
 */
import type { Brokerage } from '../../brokerage';
import { houseMoneyOf } from '../../deals/deal';
import type { Transfer } from '../../deals/escrow/transfer';
import { allDeals } from '../../deals/register';
import { DAY, HOUR } from '../../time';
import { seededGuid } from '../chance';
import { type DemoDeal, demoDealGuid } from './deals';

/** The seller applies; `answer` is the buyer's. Without an amount, for all the house money. */
// biome-ignore format: one row for each transfer, the latest first
const TRANSFERS: { deal: DemoDeal; afterDays: number; amount?: number; remark: string; answer?: boolean }[] = [
  { deal: 'inEscrow', afterDays: 19, amount: 150_000, remark: '已完成过户，申请划转部分房款' },
  { deal: 'inEscrow', afterDays: 12, amount: 200_000, remark: '家中急用', answer: false },
  { deal: 'inEscrow', afterDays: 6, amount: 100_000, remark: '用于结清原有贷款、解除抵押', answer: true },
  { deal: 'sold', afterDays: 9, amount: 80_000, remark: '用于结清原有贷款', answer: true },
  { deal: 'settled', afterDays: 28, remark: '已过户交房，结清房款', answer: true },
];

export function seedTransfers(brokerage: Brokerage): Transfer[] {
  return TRANSFERS.flatMap(({ deal: name, afterDays, amount, remark, answer }, serial): Transfer[] => {
    // A row whose deal is not registered gives no transfer, yet still uses up its `serial`, so the
    // guids of the other rows stay as they are.
    const deal = allDeals(brokerage).find(({ guid }) => guid === demoDealGuid(name));
    if (!deal) return [];
    const createdAt = deal.createdAt + afterDays * DAY;
    // The seller votes on applying, the agency an hour later and the buyer after five. A row
    // without `answer` gets no buyer's vote at all, which differs from a refusal.
    const vote = (hours: number, agrees = true) => ({ agrees, at: createdAt + hours * HOUR });
    return [
      {
        ...{ remark, createdAt, dealGuid: deal.guid, applicant: 'seller', payee: 'seller' },
        guid: seededGuid('transfer', serial),
        amount: amount ?? houseMoneyOf(deal),
        votes: { seller: vote(0), agency: vote(1), ...(answer !== undefined && { buyer: vote(5, answer) }) },
      },
    ];
  });
}
