/*
 * Sorts each written text by how it fared and adds the counts to the tally it is given, so one
 * tally can pass through many conversations. The keys of `NO_FAULTS` are the outcomes that must
 * stay at zero; those of `NO_FINDINGS` may grow.
 */
import type { ChatMessage } from '#/im/chatRecords';
import type { Conversation } from '../../backend/im/archive';

export const NO_FINDINGS = {
  'taken by the server': 0,
  'failed, and reached nobody': 0,
};

export const NO_FAULTS = {
  lost: 0,
  doubled: 0,
  'out of order': 0,
  'taken, but not marked as sent': 0,
  'not taken, but not marked as failed': 0,
  'failed on a sound line': 0,
  'unread counts that differ': 0,
};

export type Tally = typeof NO_FINDINGS & typeof NO_FAULTS;

/** Compares one conversation as it was written, as the server keeps it, and as the phone holds it. Texts are unique. */
export function audit(tally: Tally, written: string[], kept: Conversation, held: readonly ChatMessage[]) {
  const taken = new Set(kept.messages.map(({ data }) => data));
  const heldByText = new Map(held.map((message) => [message.data, message]));
  // Five kept messages with four different texts add 1, and the phone's list is counted likewise.
  tally.doubled += kept.messages.length - taken.size + held.length - heldByText.size;

  for (const text of written) {
    const message = heldByText.get(text);
    if (!message) {
      tally.lost += 1;
    } else if (taken.has(text)) {
      const isMarked = message.fromGuid === kept.peer || message.status === 'success';
      tally[isMarked ? 'taken by the server' : 'taken, but not marked as sent'] += 1;
    } else {
      tally[message.status === 'fail' ? 'failed, and reached nobody' : 'not taken, but not marked as failed'] += 1;
    }
  }

  const turnOf = new Map(written.map((text, turn) => [text, turn]));
  for (const messages of [kept.messages, held]) {
    for (const sender of [kept.customer, kept.peer]) {
      const turns = messages.filter(({ fromGuid }) => fromGuid === sender).map(({ data }) => turnOf.get(data) ?? -1);
      // Turns 0, 2, 1 add one, as 1 follows 2. A text nobody wrote has turn -1 and counts even in
      // first place.
      tally['out of order'] += turns.filter((turn, place) => turn < (turns[place - 1] ?? 0)).length;
    }
  }
}
