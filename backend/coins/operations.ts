import type { Operation } from '../api/operation';
import { coinOperations } from './coins';

export const operations: Operation[] = [...coinOperations];
