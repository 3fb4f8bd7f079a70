import { onLoginEnd } from '#/core/session/logout';
import type { PropertyFacts } from './biddingProps';
import type { LeaseChoice } from './lease/leaseCosts';
import type { Offer } from './sale/SaleOrder.model';

interface Form {
  offer?: Offer;
  facts?: PropertyFacts;
  lease?: LeaseChoice;
}

/** By house or order, with what the modal has closed: it does so before it sends, and after a failure opens with the same. */
export const unsentForms = new Map<string | number | undefined, Form>();

onLoginEnd(() => unsentForms.clear());
