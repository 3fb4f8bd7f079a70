/*
 * Joins the operation lists of the house modules into one array: house lists first, then details,
 * rooms, follows, rent terms and views.
 */
import type { Operation } from '../api/operation';
import { houseDetailOperations } from './detail';
import { houseFollowOperations } from './follows';
import { houseListOperations } from './lists';
import { rentTermsOperations } from './rentTerms';
import { roomOperations } from './rooms';
import { viewOperations } from './views';

export const operations: Operation[] = [
  ...houseListOperations,
  ...houseDetailOperations,
  ...roomOperations,
  ...houseFollowOperations,
  ...rentTermsOperations,
  ...viewOperations,
];
