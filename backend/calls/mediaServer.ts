import type { FastifyInstance } from 'fastify';
import type { WebSocket } from 'ws';
import type { Brokerage, BrokerageOptions } from '../brokerage';
import { type Call, endCall } from '../im/calls';
import { acceptSockets } from '../sockets';
import { SECOND } from '../time';
import { mediaOf, Session } from './Session';

const LARGEST_SIGNAL = 64 * 1024;
const PING_EVERY = 10 * SECOND;
/** Longer than the app tries to come back. */
export const VOICE_MAY_LACK_FOR = 15 * SECOND;

/** The wait for the voice of each call that has lost it. */
const waits = new WeakMap<Call, NodeJS.Timeout>();

/** The media server of the calls: a WebSocket at the plugin's prefix, which speaks what `docs/calls.md` says. */
export async function mediaServer(server: FastifyInstance, { brokerage }: BrokerageOptions) {
  acceptSockets(server, LARGEST_SIGNAL, (socket, request) => {
    if (mediaOf(brokerage).isDown) return socket.terminate();
    const session = new Session(brokerage, socket, request.socket.localAddress?.replace(/^::ffff:/, '') ?? '');
    cutWhenSilent(socket, session);
    socket.on('close', () => session.stream?.kind === 'voice' && awaitVoice(brokerage, session.stream.call));
  });

  const sessions = () => [...mediaOf(brokerage).sessions];
  brokerage.on('callEnded', (guid) => {
    for (const session of sessions()) if (session.stream?.call.guid === guid) session.endWith({ type: 'ended' });
  });
  brokerage.on('loginsEnded', () => {
    for (const session of sessions()) if (session.login && !session.hasValidLogin()) session.refuse('badLogin');
  });
  brokerage.on('drop', () => cutMedia(brokerage));
  server.addHook('preClose', async () => cutMedia(brokerage));
}

export function cutMedia(brokerage: Brokerage) {
  for (const session of mediaOf(brokerage).sessions) session.cut();
}

/** How many packets the agent has got on each running stream of a customer. */
export function packetsFrom(brokerage: Brokerage, customer: string) {
  return Object.fromEntries(
    [...mediaOf(brokerage).sessions].flatMap(({ stream, agent }) =>
      stream?.call.customer === customer ? [[stream.kind, agent?.packetsReceived ?? 0]] : [],
    ),
  );
}

/** A phone that has lost its network closes nothing. */
function cutWhenSilent(socket: WebSocket, session: Session) {
  let hasAnswered = true;
  const pings = setInterval(() => {
    if (!hasAnswered || !session.login) return session.cut();
    hasAnswered = false;
    socket.ping();
  }, PING_EVERY);
  socket.on('pong', () => (hasAnswered = true));
  socket.on('close', () => clearInterval(pings));
}

/** The picture comes and goes with its screen, but a call whose voice stays away is over. */
function awaitVoice(brokerage: Brokerage, call: Call) {
  clearTimeout(waits.get(call));
  const giveUp = () => 'voice' in packetsFrom(brokerage, call.customer) || endCall(brokerage, call);
  waits.set(call, setTimeout(giveUp, VOICE_MAY_LACK_FOR).unref());
}
