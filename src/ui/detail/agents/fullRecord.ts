import type { Agent } from '#/core/records/agent';

/** A chat that asks for a page's card knows less of its agent than a page that offers them. */
export function fullRecord(asked: Agent, offered: (Agent | null | undefined)[]): Agent {
  return offered.find((agent) => agent?.accountGuid === asked.accountGuid) ?? asked;
}
