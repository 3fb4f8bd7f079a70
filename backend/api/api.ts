/*
 * Registers every operation as a route and turns each request into the call that its answer
 * function receives. Whatever the function returns goes out in the envelope, and whatever it
 * throws reaches the error handler set by speakEnvelope.
 */
import compress from '@fastify/compress';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { accountOfToken } from '../accounts/tokens';
import type { Brokerage, BrokerageOptions } from '../brokerage';
import { operations } from '../operations';
import { Refusal, sendData, speakEnvelope } from './envelope';
import { Input } from './input';
import type { Call } from './operation';

const MAIN_EDITION = 'app_client';

export async function api(server: FastifyInstance, { brokerage }: BrokerageOptions) {
  // Comes before the routes, because the plugin attaches itself to routes as they are added.
  await server.register(compress, { encodings: ['gzip'] });
  speakEnvelope(server, brokerage);
  for (const { method, path, answer } of operations) {
    server.route({
      method,
      url: path,
      handler: async (request, reply) => sendData(reply, await answer(callOf(brokerage, request))),
    });
  }
}

function callOf(brokerage: Brokerage, request: FastifyRequest): Call {
  const mode = String(request.headers['user-mode'] || MAIN_EDITION);
  const token = request.headers.authorization;
  const customer = token ? accountOfToken(brokerage, token, mode) : undefined;
  // A token that is sent but not recognised is refused even where guests are welcome, instead of
  // quietly treating the customer as a guest.
  if (token && !customer) throw new Refusal('登录已过期，请重新登录', 401, 401);
  return { brokerage, input: Input.of(request), mode, customer };
}
