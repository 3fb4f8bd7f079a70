/** One entry of the session list. The records are observable and change in place. */
export interface ChatSession {
  /** The peer's account: the key of the session everywhere. */
  agentAccountGuid: string;
  /** Of a system session, its account again. */
  agentGuid: string;
  agentName: string;
  nickName?: string;
  agentAvatar: string;
  agentMobile?: string;
  roles?: 'robot';
  lastMsg?: string;
  lastTime?: number;
  lastGuid?: string;
  unreadCount?: number;
}

/** A message as the server delivers it and the `session` table holds it. */
export interface MessageRecord {
  /** The server's guids compare as texts in the order in which their messages were made. */
  guid: string;
  fromGuid: string;
  targetGuid: string;
  time: number;
  /** The text itself for text and action messages, else JSON text. */
  data: string;
  sessionType: number;
  contentType: number;
  extension: string;
  actions: string;
  readStatus: number;
}

/** A message in memory. It never changes: a changed message is a new record. */
export interface ChatMessage extends Readonly<MessageRecord> {
  /** Only on what was written on this device in this run. */
  readonly status?: 'sending' | 'success' | 'fail';
  /** Stays the same while such a message changes its guid: the key of its row. */
  readonly localKey?: string;
  /** The guid was made up here, because the server has not given one. */
  readonly provisional?: boolean;
}

export const ReadStatus = { received: 0, sent: 1, read: 2 } as const;

/** `data` of a picture until it is uploaded. */
export interface PendingPicture {
  fileName: string;
  filePath: string;
  width: number;
  height: number;
  size: 1;
  /** A random identifier, not a digest. */
  md5: string;
  /** A data address, so that the bubble can show the picture at once. */
  pendingUrl: string;
  base64Image: string;
}

/** `data` of a voice message; `dur` is in milliseconds. */
export interface VoiceContent {
  url: string;
  dur: number;
}
