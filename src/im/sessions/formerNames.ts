import type { Agent } from '#/core/records/agent';
import { Draft } from '#/core/session/drafts';
import type { ChatSession } from '../chatRecords';

type Face = Pick<Agent, 'guid' | 'name' | 'avatar'>;

const NOBODY_KNOWN: Face = { name: '经纪人' };

const stored = () => new Draft<Record<string, Face>>('agentNames');

/** The server knows an agent only while he works for the brokerage. */
export async function rememberNames(sessions: readonly ChatSession[]): Promise<void> {
  const names = stored();
  const known = await names.read();
  const faces = sessions.map(({ agentAccountGuid, agentGuid: guid, agentName: name, agentAvatar: avatar }) => {
    return [agentAccountGuid, { guid, name, avatar }];
  });
  names.save({ ...known, ...Object.fromEntries(faces) });
}

export async function formerName(peer: string): Promise<Face> {
  return (await stored().read())?.[peer] ?? NOBODY_KNOWN;
}
