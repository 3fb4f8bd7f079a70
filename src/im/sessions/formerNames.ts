import type { Agent } from '#/core/records/agent';
import { Draft } from '#/core/session/drafts';
import type { ChatSession } from '../chatRecords';

type Face = Pick<Agent, 'guid' | 'name' | 'avatar'>;

const stored = () => new Draft<Record<string, Face>>('agentNames');

/** The server knows an agent only while he works for the brokerage, and only while there is a line. */
export async function rememberNames(sessions: readonly ChatSession[]): Promise<void> {
  const names = stored();
  const known = await names.read();
  const faces = sessions.map(({ agentAccountGuid, agentGuid: guid, agentName: name, agentAvatar: avatar }) => {
    return [agentAccountGuid, { guid, name, avatar }];
  });
  names.save({ ...known, ...Object.fromEntries(faces) });
}

export async function formerName(peer: string): Promise<Face | undefined> {
  return (await stored().read())?.[peer];
}

/** Everybody with whom she has had a session on this phone. */
export async function formerSessions(): Promise<ChatSession[]> {
  return Object.entries((await stored().read()) ?? {}).map(([agentAccountGuid, { guid, name, avatar }]) => {
    return { agentAccountGuid, agentGuid: guid ?? '', agentName: name ?? '', agentAvatar: avatar ?? '' };
  });
}
