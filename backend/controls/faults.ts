import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { pathOf, type Refusal, sendRefusal } from '../api/envelope';
import { type Brokerage, state } from '../brokerage';

export type Mishap =
  | { kind: 'fail'; refusal: Refusal; body?: string }
  | { kind: 'delay'; ms: number }
  | { kind: 'drop' }
  /** The call is fulfilled, but its answer does not arrive. */
  | { kind: 'lose' };

type Fault = Mishap & {
  /** Befalls every call whose path holds this text. */
  path: string;
  timesLeft: number;
};

export const faultsOf = state((): Fault[] => []);

/** Lets the faults that a test has ordered befall the calls they name. */
export function sufferFaults(server: FastifyInstance, brokerage: Brokerage) {
  server.addHook('onRequest', async (request, reply) => {
    const path = pathOf(request.url);
    if (path.startsWith('/test/')) return;

    const delay = takeFault(brokerage, path, 'delay');
    if (delay) await wait(delay.ms, undefined, { ref: false });

    if (takeFault(brokerage, path, 'drop')) {
      reply.hijack();
      cut(request);
      return;
    }

    const failure = takeFault(brokerage, path, 'fail');
    if (!failure) return;
    if (failure.body === undefined) return sendRefusal(reply, failure.refusal);
    return reply.code(failure.refusal.status).send(failure.body);
  });

  server.addHook('onSend', async (request) => {
    if (request.method !== 'OPTIONS' && takeFault(brokerage, pathOf(request.url), 'lose')) cut(request);
  });
}

/** A browser asks again by itself when a kept connection closes without a byte, so the answer is begun first. */
function cut({ raw }: FastifyRequest) {
  raw.socket.end('HTTP/1.1 200 OK\r\nContent-Length: 1\r\n\r\n');
}

function takeFault<Kind extends Fault['kind']>(brokerage: Brokerage, path: string, kind: Kind) {
  const fault = faultsOf(brokerage).find(
    (fault): fault is Fault & { kind: Kind } => fault.kind === kind && fault.timesLeft > 0 && path.includes(fault.path),
  );
  if (fault) fault.timesLeft -= 1;
  return fault;
}
