import type { FastifyInstance, FastifyReply } from 'fastify';
import { readJson } from '#/core/readJson';
import type { Brokerage } from '../brokerage';
import { withAskersOrigin, withOwnOrigin } from '../origin';

/** Forms are kept as they came, and one nested without end could never be written out again. */
const DEEPEST_BODY = 32;

/** A request that the brokerage will not fulfil. Thrown anywhere, it is answered in the envelope. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly code = 400,
    readonly status = 200,
  ) {
    super(message);
  }
}

/** `houses.find(…) ?? refuse('该房源已下架', 404)`. The message is shown to the customer. */
export function refuse(message: string, code?: number): never {
  throw new Refusal(message, code);
}

export function sendData(reply: FastifyReply, data: unknown) {
  return send(reply, { code: 0, message: '成功', data: data ?? null });
}

export function sendRefusal(reply: FastifyReply, { status, code, message }: Refusal) {
  return send(reply.code(status), { code, message, data: null });
}

/** Makes a plugin read every body as JSON and answer whatever goes wrong in the envelope. */
export function speakEnvelope(server: FastifyInstance, brokerage: Brokerage) {
  server.removeAllContentTypeParsers();
  server.addContentTypeParser('*', { parseAs: 'string' }, (request, body, done) => {
    // The app names JSON as the content type also where it sends no body.
    const value = body === '' ? {} : readJson(withOwnOrigin(String(body), request));
    if (value === undefined) done(new Refusal('请求内容不是有效的 JSON'));
    else if (isDeeperThan(DEEPEST_BODY, value)) done(new Refusal('请求内容嵌套过深'));
    else done(null, value);
  });

  server.setErrorHandler<Error & { statusCode?: number }>((error, request, reply) => {
    if (error instanceof Refusal) return sendRefusal(reply, error);
    if (error.statusCode && error.statusCode < 500) {
      return sendRefusal(reply, new Refusal('请求格式不正确', error.statusCode));
    }
    console.error(`${request.method} ${pathOf(request.url)} failed:`, error);
    return sendRefusal(reply, new Refusal('服务器开小差了，请稍后再试', 500));
  });

  server.setNotFoundHandler((request, reply) => {
    const call = `${request.method} ${pathOf(request.url)}`;
    brokerage.log(`No such operation: ${call}`);
    brokerage.emit('unknownOperation', call);
    // Not 404, which the app reads as "this house is gone" or "this activity is closed".
    return sendRefusal(reply, new Refusal(`接口不存在：${call}`, 501));
  });

  server.addHook('onSend', async () => brokerage.memory.save());
}

/** Without the query, which may hold codes. */
export function pathOf(url: string): string {
  return url.replace(/\?.*/s, '');
}

function isDeeperThan(levels: number, value: unknown): boolean {
  if (typeof value !== 'object' || value === null) return false;
  return levels === 0 || Object.values(value).some((inner) => isDeeperThan(levels - 1, inner));
}

function send(reply: FastifyReply, envelope: { code: number; message: string; data: unknown }) {
  return reply
    .type('application/json; charset=utf-8')
    .header('cache-control', 'no-store')
    .send(withAskersOrigin(JSON.stringify(envelope), reply.request));
}
