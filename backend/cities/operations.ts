/*
 * Joins the endpoints for cities and company settings into one list.
 */
import type { Operation } from '../api/operation';
import { cityOperations } from './cities';
import { configurationOperations } from './configurations';

export const operations: Operation[] = [...cityOperations, ...configurationOperations];
