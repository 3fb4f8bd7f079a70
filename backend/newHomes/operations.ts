/*
 * Joins the operations on new homes into one list, so that whoever serves them needs a single
 * import; a new group must be spread here.
 */
import type { Operation } from '../api/operation';
import { developerOperations } from './developers';
import { projectFollowOperations } from './follows';
import { newHomeOperations } from './newHomes';
import { rankingOperations } from './rankings';
import { projectListOperations } from './search';

export const operations: Operation[] = [
  ...projectListOperations,
  ...newHomeOperations,
  ...projectFollowOperations,
  ...rankingOperations,
  ...developerOperations,
];
