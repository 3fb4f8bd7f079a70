import { fetchText } from '#/core/http/fetchText';
import { isRecord } from '#/core/isRecord';
import { readJson } from '#/core/readJson';
import { setting } from '#/core/settings/environment';
import { to } from '#/core/to';

const PATIENCE_MS = 15_000;

export interface Feedback {
  tag: string[];
  supplementary: string;
  /** How to reach the customer. */
  name: string;
  /** Whom a report from a chat is about. */
  agentName?: string;
  agentGuid?: string;
  agentAccountGuid?: string;
}

/** Posts without the login, and tells whether it has arrived. */
export async function postFeedback(list: Feedback[]): Promise<boolean> {
  const address = setting('feedbackAddress');
  if (!address) return false;
  const headers = { 'Content-Type': 'application/json' };
  const [failure, response] = await to(
    fetchText(address, { method: 'POST', headers, body: JSON.stringify(list) }, PATIENCE_MS),
  );
  if (failure) return false;
  // A brokerage refuses inside its envelope; other receivers may answer with nothing.
  const answer = readJson(response.text);
  return response.status < 300 && !(isRecord(answer) && answer.code);
}
