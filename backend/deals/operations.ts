/*
 * Gathers the operations of all kinds of deals into one flat list, in which sales and leases come
 * first; a further group has to be spread in here to belong to it.
 */
import type { Operation } from '../api/operation';
import { backOfficeOperations } from './backOffice';
import { contractOperations } from './contracts';
import { accountOperations } from './escrow/accounts';
import { transferOperations } from './escrow/transfers';
import { leaseOperations } from './online/leases';
import { saleOperations } from './online/sales';
import { promiseOperations } from './promises';

export const operations: Operation[] = [
  ...saleOperations,
  ...leaseOperations,
  ...contractOperations,
  ...backOfficeOperations,
  ...promiseOperations,
  ...accountOperations,
  ...transferOperations,
];
