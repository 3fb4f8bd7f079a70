/*
 * Ties every accepted WebSocket to the brokerage's messaging state. Each socket becomes a Line
 * that joins the switchboard's set and leaves it when the socket closes; its binary messages are
 * decoded and handed through the line to `hear`. Brokerage events work on the same set: a drop
 * cuts all lines, and the end of logins dismisses those whose token no longer leads to an account.
 */
import type { IncomingMessage } from 'node:http';
import type { FastifyInstance } from 'fastify';
import type { WebSocket } from 'ws';
import { appFrames } from '#/im/wire/codec';
import { accountOfToken } from '../accounts/tokens';
import type { Brokerage, BrokerageOptions } from '../brokerage';
import { acceptSockets } from '../sockets';
import { callsOf, endCall } from './calls';
import { Line } from './Line';
import { hear } from './requests';
import { switchboardOf } from './switchboard';

const LARGEST_FRAME = 1024 * 1024;

/** The messaging server: a WebSocket at the plugin's prefix. It never closes a line for its silence. */
export async function messagingSocket(server: FastifyInstance, { brokerage }: BrokerageOptions) {
  acceptSockets(server, 16 * LARGEST_FRAME, (socket, request) => connect(brokerage, socket, request));

  brokerage.on('drop', () => switchboardOf(brokerage).cutAll());
  brokerage.on('loginsEnded', () => {
    for (const line of switchboardOf(brokerage).lines) {
      // Lines without a login are passed over. The account goes along as an argument because
      // `dismiss` clears `line.login` before it looks for the call.
      if (line.login && !accountOfToken(brokerage, line.login.token)) dismiss(brokerage, line, line.login.account);
    }
  });
  server.addHook('preClose', async () => switchboardOf(brokerage).shutDown());
}

function connect(brokerage: Brokerage, socket: WebSocket, request: IncomingMessage) {
  const switchboard = switchboardOf(brokerage);
  const line = new Line(brokerage, socket, request);
  switchboard.lines.add(line);
  socket.on('close', () => switchboard.lines.delete(line));
  socket.on('error', () => line.cut());
  socket.on('message', (bytes: Buffer, isBinary) => {
    // Text messages, messages above the limit and undecodable bytes all end as a falsy `frame`:
    // they are counted, and the line stays open.
    const frame = isBinary && bytes.length <= LARGEST_FRAME && appFrames.decode(bytes);
    if (frame) line.incoming.carry(frame.type, () => hear(brokerage, line, frame));
    else switchboard.droppedFrames += 1;
  });
}

/** A customer whose login has ended can no longer hang up, so her call ends with her last connection. */
function dismiss(brokerage: Brokerage, line: Line, account: string) {
  // Cleared first, since `linesOf` goes by the login and this line may still be in the set until
  // its socket reports the close. With a second device logged in, one line remains and the call
  // goes on.
  line.login = undefined;
  line.close();
  const call = callsOf(brokerage).get(account);
  if (call && switchboardOf(brokerage).linesOf(account).length === 0) endCall(brokerage, call);
}
