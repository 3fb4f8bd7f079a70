import type { Operation } from '../api/operation';
import { ownHouseOperations } from './ownHouses';
import { promotionOperations } from './promotion';
import { verificationOperations } from './verification';

export const operations: Operation[] = [...ownHouseOperations, ...promotionOperations, ...verificationOperations];
