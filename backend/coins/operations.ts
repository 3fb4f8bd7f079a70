/*
 * Joins the operation lists of five modules in this folder into one flat array, kept in the order
 * of the spreads.
 */
import type { Operation } from '../api/operation';
import { cashOperations } from './cash';
import { coinOperations } from './coins';
import { redEnvelopeOperations } from './redEnvelopes';
import { shareOperations } from './shares';
import { spendingOperations } from './spending';

export const operations: Operation[] = [
  ...coinOperations,
  ...shareOperations,
  ...spendingOperations,
  ...cashOperations,
  ...redEnvelopeOperations,
];
