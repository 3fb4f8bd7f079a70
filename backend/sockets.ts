/*
 * Shares the upgrade requests of one HTTP server among several plugins. Each plugin registers a
 * handler under its prefix, and a single listener per server looks up the path and passes the
 * connection on.
 */
import type { IncomingMessage, Server } from 'node:http';
import type { FastifyInstance } from 'fastify';
import { type WebSocket, WebSocketServer } from 'ws';
import { pathOf } from './api/envelope';

type Upgrade = Parameters<WebSocketServer['handleUpgrade']>;
type Handler = (request: Upgrade[0], stream: Upgrade[1], head: Upgrade[2]) => void;

/**
 * Held weakly, so the map does not keep a closed server in memory.
 */
const handlersByServer = new WeakMap<Server, Map<string, Handler>>();

/** Gives a plugin the WebSockets that are opened at its prefix, until the server closes. */
export function acceptSockets(
  plugin: FastifyInstance,
  maxPayload: number,
  connect: (socket: WebSocket, request: IncomingMessage) => void,
) {
  const sockets = new WebSocketServer({ noServer: true, clientTracking: false, maxPayload });
  const handlers = handlersOf(plugin.server);
  handlers.set(plugin.prefix, (request, stream, head) => sockets.handleUpgrade(request, stream, head, connect));
  // From here on, new upgrades at this prefix find no handler and are cut off.
  plugin.addHook('preClose', async () => void handlers.delete(plugin.prefix));
}

function handlersOf(server: Server): Map<string, Handler> {
  const known = handlersByServer.get(server);
  if (known) return known;

  const handlers = new Map<string, Handler>();
  handlersByServer.set(server, handlers);
  // Once there is an upgrade listener, Node leaves the connection to it, so an unclaimed stream
  // would stay open unless destroyed.
  server.on('upgrade', (request, stream, head) => {
    const handler = handlers.get(pathOf(request.url ?? ''));
    if (handler) handler(request, stream, head);
    else stream.destroy();
  });
  return handlers;
}
