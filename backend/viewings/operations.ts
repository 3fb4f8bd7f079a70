/*
 * Joins the route lists of the viewing modules into one array; a new group of viewing routes has
 * to be imported and spread here to become part of it.
 */
import type { Operation } from '../api/operation';
import { bookingOperations } from './bookings';
import { confirmationOperations } from './confirmations';
import { entrustOperations } from './entrusts';
import { notedDemandOperations } from './notedDemands';
import { orderOperations } from './orders';
import { vipOperations } from './vip';
import { vrViewingOperations } from './vrViewings';

export const operations: Operation[] = [
  ...bookingOperations,
  ...orderOperations,
  ...confirmationOperations,
  ...entrustOperations,
  ...vrViewingOperations,
  ...notedDemandOperations,
  ...vipOperations,
];
