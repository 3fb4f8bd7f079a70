import type { IncomingMessage } from 'node:http';
import type { WebSocket } from 'ws';
import { type ServerFrame, serverFrames } from '#/im/wire/codec';
import type { Brokerage } from '../brokerage';
import { withAskersOrigin, withOwnOrigin } from '../origin';
import { type Message, recordFor } from './archive';
import { Lane } from './frameFaults';

/** The connection of one device. */
export class Line {
  /** Who has logged in on it. The token is kept to notice when that login ends. */
  login?: { account: string; token: string };
  readonly incoming: Lane;
  private readonly outgoing: Lane;

  constructor(
    brokerage: Brokerage,
    private readonly socket: WebSocket,
    private readonly opening: IncomingMessage,
  ) {
    this.incoming = new Lane(brokerage, 'toServer');
    this.outgoing = new Lane(brokerage, 'toApp');
    socket.on('close', () => this.end());
  }

  send<Type extends ServerFrame['type']>(type: Type, payload: Parameters<typeof serverFrames.encode<Type>>[1]) {
    const bytes = serverFrames.encode(type, payload);
    this.outgoing.carry(type, () => this.socket.send(bytes));
  }

  /** Messages as this device reads them, with addresses under which it reaches the brokerage. */
  recordsOf(messages: Message[]) {
    return messages.map((message) => {
      const record = recordFor(this.login?.account ?? '', message);
      const located = (text: string) => withAskersOrigin(text, this.opening);
      return { ...record, data: located(record.data), extension: located(record.extension) };
    });
  }

  /** A text from this device as it is kept. */
  forKeeping(text: string): string {
    return withOwnOrigin(text, this.opening);
  }

  close() {
    this.end();
    this.socket.close();
  }

  /** As a failing network does it: without a word. */
  cut() {
    this.end();
    this.socket.terminate();
  }

  private end() {
    this.login = undefined;
    this.incoming.close();
    this.outgoing.close();
  }
}
