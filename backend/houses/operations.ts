import type { Operation } from '../api/operation';
import { houseDetailOperations } from './detail';
import { houseFollowOperations } from './follows';
import { houseListOperations } from './lists';
import { rentTermsOperations } from './rentTerms';
import { roomOperations } from './rooms';
import { houseVideoOperations } from './videos';
import { viewOperations } from './views';

export const operations: Operation[] = [
  ...houseListOperations,
  ...houseDetailOperations,
  ...roomOperations,
  ...houseVideoOperations,
  ...houseFollowOperations,
  ...rentTermsOperations,
  ...viewOperations,
];
