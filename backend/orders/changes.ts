import type { Brokerage } from '../brokerage';
import { ownerGuidOf } from '../deals/online/orderDeal';
import { type Draft, type Order, totalFen } from './order';

/** Has made a change that no party made alone: the time was over, or both have signed. */
export const NOBODY = 'nobody';

/** What buyer and owner are called. Nobody owns a product, but its home has an owner. */
const ROLES = { sale: ['买方', '业主'], rent: ['租客', '房东'], shop: ['买方', '业主'] } as const;

/**
 * The one way to change an order that customers have. Every party but the one `by` whom it was changed reads the
 * `deed`, or gets a card of its own; whoever gets money back reads the sum, also if she made the change.
 */
export function changeOrder<Kept extends Order>(
  brokerage: Brokerage,
  order: Kept,
  by: string,
  deed: string | ((reader: string) => unknown),
  change: (order: Draft<Kept>) => unknown,
) {
  const before = totalFen(order.refunds);
  change(order as Draft<Kept>);
  const refunded = totalFen(order.refunds) - before;

  const { buyerGuid, kind } = order;
  const [buyer, owner] = ROLES[kind];
  const doer = { [NOBODY]: '', [buyerGuid]: buyer }[by] ?? owner;
  for (const reader of order.kind === 'shop' ? [buyerGuid] : [buyerGuid, ownerGuidOf(order)]) {
    const sum = reader === buyerGuid && refunded > 0 ? `，${refunded / 100}元将原路退回` : '';
    if (reader === by && !sum) continue;
    if (typeof deed !== 'string') deed(reader);
    else brokerage.emit('orderNews', order, reader, '订单状态提醒', `${reader === by ? '您' : doer}${deed}${sum}`);
  }
}
