import type { QuickPhrase } from '#/core/records/customer';
import { rowsOf } from '#/core/rows';
import { AccountService } from '#/services/api/AccountService';

/** The `type` of the phrases that are for chats. */
export const CHAT_PHRASE = 3;

/** The customer's first 99 phrases, in the server's order. */
export async function loadPhrases(): Promise<{ data: QuickPhrase[] }> {
  const { data } = await AccountService.loadSentences({ type: CHAT_PHRASE, page: 1, itemsPerPage: 99 });
  return { data: rowsOf(data) };
}
