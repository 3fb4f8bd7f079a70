import type { ChatMessage } from '#/im/chatRecords';

const PAUSE_MS = 5 * 60_000;

export interface Row {
  msg: ChatMessage;
  side: 'left' | 'right';
  /** The time stands above each message that begins a page or follows a pause. */
  showsTime: boolean;
}

/** The rows from a message on. One of a third party is not drawn, but counts as the one before the next. */
export function rowsOf(
  messages: readonly ChatMessage[],
  peer: string,
  me: string,
  first = 0,
  pageStarts: readonly string[] = [],
): Row[] {
  const rows: Row[] = [];
  let lastTime = messages[first - 1]?.time ?? Number.NEGATIVE_INFINITY;
  for (const msg of messages.slice(first)) {
    const showsTime = msg.time - lastTime > PAUSE_MS || pageStarts.includes(msg.guid);
    lastTime = msg.time;
    if (msg.fromGuid === peer) rows.push({ msg, side: 'left', showsTime });
    else if (msg.fromGuid === me) rows.push({ msg, side: 'right', showsTime });
  }
  return rows;
}
