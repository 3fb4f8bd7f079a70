import type { Operation } from '../api/operation';
import { attachmentOperations } from './attachments';
import { checkingOperations } from './checking';
import { jointSaleOperations } from './jointSale';
import { ownHouseOperations } from './ownHouses';
import { promotionOperations } from './promotion';
import { reportOperations } from './reports';

export const operations: Operation[] = [
  ...attachmentOperations,
  ...checkingOperations,
  ...jointSaleOperations,
  ...ownHouseOperations,
  ...promotionOperations,
  ...reportOperations,
];
