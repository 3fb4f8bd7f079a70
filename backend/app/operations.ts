/*
 * Joins the visit, feedback and version operations into one list, in that order.
 */
import type { Operation } from '../api/operation';
import { feedbackOperations } from './feedback';
import { versionOperations } from './versions';
import { visitOperations } from './visits';

export const operations: Operation[] = [...visitOperations, ...feedbackOperations, ...versionOperations];
