import { log } from '#/core/log';
import type { QuickPhrase } from '#/core/records/customer';
import { rowsOf } from '#/core/rows';
import { to } from '#/core/to';
import { AccountService } from '#/services/api/AccountService';

/** The `type` of the phrases that are for chats. */
export const CHAT_PHRASE = 3;

/** The customer's first 99 phrases, in the server's order; nothing when they could not be loaded. */
export async function loadPhrases(): Promise<QuickPhrase[] | undefined> {
  const [error, reply] = await to(AccountService.loadSentences({ type: CHAT_PHRASE, page: 1, itemsPerPage: 99 }));
  if (error) log.warn('The quick phrases were not loaded', error);
  return reply && rowsOf(reply.data);
}
