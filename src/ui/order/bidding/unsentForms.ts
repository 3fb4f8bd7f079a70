import { onLoginEnd } from '#/core/session/logout';
import type { Offer } from './sale/SaleOrder.model';

/** By house or order. The modal closes before it sends, and after a failure it opens with what was typed. */
export const unsentForms = new Map<string | undefined, Partial<Offer>>();

onLoginEnd(() => unsentForms.clear());
