import type { Operation } from './api/operation';
import { uploadOperations } from './files/uploads';
import { versionOperations } from './versions';

/** Everything under `/api`, one line for each part of the business. */
export const operations: Operation[] = [...uploadOperations, ...versionOperations];
