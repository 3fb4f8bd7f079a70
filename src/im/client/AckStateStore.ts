import type { Received } from '../wire/codec';
import type { AckMsg } from '../wire/im_pb';

export type Ack = Received<AckMsg>;

const acks = new Map<string, Ack>();

/** How far each message in flight has come, by its guid. */
export const AckStateStore = {
  createOrUpdate: (ack: Ack): void => void acks.set(ack.guid, ack),
  get: (guid: string): Ack | undefined => acks.get(guid),
  remove: (guid: string): void => void acks.delete(guid),

  /** Confirmations may overtake each other, so the state only rises. */
  raise(guid: string, ackState: Ack['ackState']): void {
    const ack = acks.get(guid);
    if (ack && ackState > ack.ackState) acks.set(guid, { ...ack, ackState });
  },
};
