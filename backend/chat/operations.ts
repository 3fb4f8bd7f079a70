/*
 * Joins the phrase and moderation endpoints into one list for chat.
 */
import type { Operation } from '../api/operation';
import { moderationOperations } from './moderation';
import { phraseOperations } from './phrases';

export const operations: Operation[] = [...phraseOperations, ...moderationOperations];
