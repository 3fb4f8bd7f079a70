/*
 * Joins the operations on house orders, shop orders, activities and weekly deals into one list, in
 * that sequence.
 */
import type { Operation } from '../api/operation';
import { activityOperations } from './activities';
import { houseOrderOperations } from './houseOrders';
import { shopOrderOperations } from './shopOrders';
import { weeklyDealOperations } from './weeklyDeals';

export const operations: Operation[] = [
  ...houseOrderOperations,
  ...shopOrderOperations,
  ...activityOperations,
  ...weeklyDealOperations,
];
