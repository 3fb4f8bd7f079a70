/*
 * Joins the operations of the owner's side, from attachments to reports, into one list, so a new
 * group of routes has to be spread in here.
 */
import type { Operation } from '../api/operation';
import { attachmentOperations } from './attachments';
import { checkingOperations } from './checking';
import { ownHouseOperations } from './ownHouses';
import { jointSaleOperations } from './promotion/jointSale';
import { promotionOperations } from './promotion/promotion';
import { reportOperations } from './reports';

export const operations: Operation[] = [
  ...attachmentOperations,
  ...checkingOperations,
  ...jointSaleOperations,
  ...ownHouseOperations,
  ...promotionOperations,
  ...reportOperations,
];
