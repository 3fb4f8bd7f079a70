import type { AddressInfo } from 'node:net';
import cors from '@fastify/cors';
import fastify, { type FastifyPluginAsync, type FastifyPluginCallback, type FastifyRequest } from 'fastify';
import { BACK_OFFICE, backOffice } from './agents/backOffice';
import { api } from './api/api';
import { Refusal, sendRefusal } from './api/envelope';
import { Brokerage } from './brokerage';
import { mediaServer } from './calls/mediaServer';
import { wechatShareHost } from './coins/shares';
import { controls } from './controls/controls';
import { sufferFaults } from './controls/faults';
import { fileHost } from './files/host';
import { uploadHost } from './files/uploads';
import { notifyCustomers } from './im/notifier';
import { messagingSocket } from './im/socket';
import { mapService } from './map/mapService';
import { tileHost } from './map/tiles/tileHost';
import { wechatPayHost } from './orders/money/wechatPay';
import { watchDeadlines } from './orders/store';
import { allEntrustments } from './owner/register';
import { pageHost } from './pages/pageHost';

export interface StartOptions {
  /** Any free one when left out. */
  port?: number;
  /** Loopback when left out. */
  host?: string;
  /** Prints nothing but its own faults. */
  quiet?: boolean;
  /** Where accounts and logins are kept from one run to the next. */
  memoryFile?: string;
  /** Serves the app itself at `/`. */
  app?: FastifyPluginAsync | FastifyPluginCallback;
}

export interface RunningBrokerage {
  origin: string;
  /** Its state, for tests that need to know what the seed holds. */
  brokerage: Brokerage;
  close(): Promise<void>;
}

const LOOPBACK = '127.0.0.1';

export async function startBrokerage(options: StartOptions = {}): Promise<RunningBrokerage> {
  const { port = 0, host = LOOPBACK, app } = options;
  const brokerage = new Brokerage(options);
  notifyCustomers(brokerage);
  // Houses that owners listed before a restart return to the market.
  if (brokerage.memory.file) allEntrustments(brokerage);
  const deadlines = watchDeadlines(brokerage);
  const server = fastify({
    forceCloseConnections: true,
    routerOptions: { ignoreTrailingSlash: true, maxParamLength: 500 },
    frameworkErrors: (_error, _request, reply) => sendRefusal(reply, new Refusal('请求地址不正确')),
  });

  await server.register(cors, {
    delegator: async ({ url }: FastifyRequest) => ({
      methods: ['GET', 'HEAD', 'POST', 'PUT', 'DELETE'],
      maxAge: 600,
      // Calls to a back office carry cookies, which a browser sends only where the response names its origin.
      ...(url.startsWith(`${BACK_OFFICE}/`) ? { origin: true, credentials: true } : { origin: '*' }),
    }),
  });
  sufferFaults(server, brokerage);

  server.register(api, { prefix: '/api', brokerage });
  server.register(controls, { prefix: '/test', brokerage });
  server.register(messagingSocket, { prefix: '/im', brokerage });
  server.register(mediaServer, { prefix: '/call', brokerage });
  server.register(fileHost, { prefix: '/files', brokerage });
  server.register(uploadHost, { prefix: '/upload', brokerage });
  server.register(mapService, { prefix: '/map/ws' });
  server.register(tileHost, { prefix: '/map/tiles' });
  server.register(wechatPayHost, { prefix: '/wechatPay', brokerage });
  server.register(wechatShareHost, { prefix: '/wechatShare', brokerage });
  server.register(backOffice, { prefix: BACK_OFFICE, brokerage });
  server.register(pageHost, { brokerage });
  if (app) server.register(app);

  await server.listen({ port, host });
  const listensEverywhere = host === '0.0.0.0' || host === '::';
  return {
    origin: `http://${listensEverywhere ? LOOPBACK : host}:${(server.server.address() as AddressInfo).port}`,
    brokerage,
    close: () => {
      clearInterval(deadlines);
      return server.close();
    },
  };
}
