import { randomBytes } from 'node:crypto';

/** For a new record, and unguessable enough for a token. */
export function newGuid(): string {
  return randomBytes(16).toString('hex');
}
