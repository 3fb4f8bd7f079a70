import { onLoginEnd } from '#/core/session/logout';
import type { PropertyFacts } from './biddingProps';
import type { Offer } from './sale/SaleOrder.model';

interface Form {
  offer?: Partial<Offer>;
  facts?: PropertyFacts;
}

/** By house or order. The modal closes before it sends, and after a failure it opens with what was typed. */
export const unsentForms = new Map<string | undefined, Form>();

onLoginEnd(() => unsentForms.clear());
