import type { Operation } from '../api/operation';
import { contractOperations } from './contracts';
import { escrowOperations } from './escrow';

export const operations: Operation[] = [...contractOperations, ...escrowOperations];
