/*
 * Joins the endpoints for demands and for matches into one list.
 */
import type { Operation } from '../api/operation';
import { demandOperations } from './demands';
import { matchOperations } from './matches';

export const operations: Operation[] = [...demandOperations, ...matchOperations];
