/*
 * Puts the deals' operations ahead of the estates' in one list.
 */
import type { Operation } from '../api/operation';
import { estateDealOperations } from './deals';
import { estateOperations } from './estates';

export const operations: Operation[] = [...estateDealOperations, ...estateOperations];
