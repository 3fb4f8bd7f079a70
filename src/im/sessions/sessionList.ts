import { action, observable } from 'mobx';
import { Constants } from '#/core/settings/Constants';
import type { ChatSession } from '../chatRecords';
import { imStore } from '../imStore';
import { previewOf } from '../messages/messageText';

/** A record fit for the list: its row follows each change by itself, and it always has a picture. */
export function listedSession(session: ChatSession): ChatSession {
  return observable({ ...session, agentAvatar: session.agentAvatar || Constants.DEFAULT_AVATAR }, {}, { deep: false });
}

export function sessionWith(peer: string | undefined): ChatSession | undefined {
  return imStore.sessionList.find(({ agentAccountGuid }) => agentAccountGuid === peer);
}

/** The session of an agent, by the guid of the agent's record. */
export function selectCustomer(agentGuid: string | undefined): ChatSession | undefined {
  return agentGuid ? imStore.sessionList.find((session) => session.agentGuid === agentGuid) : undefined;
}

export const updateSession = action((peer: string, changes: Partial<ChatSession>) => {
  const session = sessionWith(peer);
  if (session) Object.assign(session, changes);
});

export function updateLastMsg(
  peer: string,
  message: { guid: string; time?: number; contentType: unknown; data: unknown },
): void {
  updateSession(peer, { lastMsg: previewOf(message), lastTime: message.time, lastGuid: message.guid });
}

/** Moves the peers' sessions to the top, one after the other: the last one named ends up first. */
export function updateFriendToFirst(peers: readonly string[]): void {
  const moved = [...new Set([...peers].reverse())].flatMap((peer) => sessionWith(peer) ?? []);
  publish([...moved, ...imStore.sessionList.filter((session) => !moved.includes(session))]);
}

/** The latest conversation first. Those without a message keep their order, below. */
export function friendsListToSort(): void {
  publish([...imStore.sessionList].sort((a, b) => (b.lastTime ?? 0) - (a.lastTime ?? 0)));
}

function publish(sessionList: ChatSession[]): void {
  imStore.update({ sessionList });
}
