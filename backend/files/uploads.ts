import { createHash, createHmac, timingSafeEqual } from 'node:crypto';
import multipart from '@fastify/multipart';
import type { FastifyError, FastifyInstance } from 'fastify';
import { isRecord } from '../../src/core/isRecord';
import { readJson } from '../../src/core/readJson';
import { localValues } from '../../src/core/settings/localValues';
import { forCustomer } from '../api/operation';
import type { BrokerageOptions } from '../brokerage';
import { DAY } from '../time';
import { FILES } from './addresses';
import { bucketOf } from './bucket';

const MEGABYTE = 2 ** 20;

/** The app carries the keys of its own bucket; those for house videos it gets from the API. */
const APP_STORE = {
  AccessKey: localValues.uploadAccessKey,
  SecretKey: localValues.uploadSecretKey,
  Bucket: localValues.uploadBucket,
};
const VIDEO_STORE = {
  AccessKey: 'local-video-access-key-00000000000000000',
  SecretKey: 'local-video-secret-key-00000000000000000',
  Bucket: 'corvel-local-video',
};

export const uploadOperations = [
  forCustomer.get('/wechat/qiniu/erp/config', () => ({ VideoSet: { ...VIDEO_STORE, Domain: FILES } })),
];

/** The cloud store's upload host. Its refusals are an HTTP status and `{error}`, not the API's envelope. */
export async function uploadHost(server: FastifyInstance, { brokerage }: BrokerageOptions) {
  // The app lets 300 megabytes through, and drops what is over a whole one.
  await server.register(multipart, { attachFieldsToBody: 'keyValues', limits: { fileSize: 301 * MEGABYTE, files: 1 } });
  server.addContentTypeParser(
    ['application/octet-stream', 'application/x-www-form-urlencoded'],
    { parseAs: 'string', bodyLimit: 40 * MEGABYTE },
    (_request, text, done) => done(null, text),
  );
  server.setErrorHandler<FastifyError>(({ statusCode = 400, message }, _request, reply) => {
    // The store has statuses of its own above 599, which Fastify refuses to send.
    reply.raw.statusCode = statusCode;
    return reply.send({ error: message });
  });

  function store(token: string, key: string, body: Buffer) {
    const { mayReplace, copies } = admit(token, key);
    if (body.length === 0) refuse(400, 'empty file');
    const bucket = bucketOf(brokerage);
    if (!mayReplace && bucket.get(key)) refuse(614, 'file exists');
    for (const name of new Set([key, ...copies])) bucket.put(name, body);
    return { hash: createHash('sha1').update(body).digest('base64url'), key };
  }

  server.post<{ Params: { '*': string } }>('/putb64/:size/key/*', async ({ headers, params, body }) => {
    if (typeof body !== 'string' || /[^\w+/=\s-]/.test(body)) refuse(400, 'invalid base64 body');
    const token = /^UpToken (.+)$/.exec(headers.authorization ?? '')?.[1] ?? '';
    return store(token, decode(params['*']), Buffer.from(body, 'base64'));
  });

  server.post('/', async ({ body }) => {
    const { token, key, file } = isRecord(body) ? body : {};
    if (typeof key !== 'string' || !Buffer.isBuffer(file)) refuse(400, 'key and file are required');
    return store(String(token), key, file);
  });

  server.post<{ Params: { '*': string } }>('/deleteAfterDays/*', async ({ headers, params }) => {
    const [, accessKey, signature] = /^Qiniu ([^:]+):(.+)$/.exec(headers.authorization ?? '') ?? [];
    const signed = `POST /deleteAfterDays/${params['*']}\nHost: ${headers.host}\nContent-Type: ${headers['content-type']}\n\n`;
    const [, entry = '', days] = /^(.+)\/(\d+)$/.exec(params['*']) ?? refuse(400, 'invalid argument');
    const key = keyIn(signer(accessKey, signature, signed).Bucket, decode(entry));
    if (!bucketOf(brokerage).get(key)) refuse(612, 'no such file or directory');
    bucketOf(brokerage).expire(key, Number(days) * DAY);
    return {};
  });
}

/** A token is "access key:signature:policy". Its policy says what may be stored, and until when. */
function admit(token: string, key: string) {
  const [accessKey, signature, encodedPolicy = ''] = token.split(':');
  const { Bucket } = signer(accessKey, signature, encodedPolicy);
  const policy = readJson(decode(encodedPolicy));
  if (!isRecord(policy) || typeof policy.deadline !== 'number') refuse(401, 'bad token');
  // The real clock, which the app signs by: a test that moves the brokerage's must not spoil uploads.
  if (policy.deadline * 1000 < Date.now()) refuse(401, 'expired token');

  const mayReplace = policy.scope !== Bucket;
  if (!key || (mayReplace && keyIn(Bucket, String(policy.scope)) !== key)) refuse(403, "key doesn't match with scope");

  // Nothing is transcoded here: the copies that the policy orders are the upload itself.
  const orders = String(policy.persistentOps ?? '').matchAll(/saveas\/([\w=-]+)/g);
  return { mayReplace, copies: [...orders].map(([, entry = '']) => keyIn(Bucket, decode(entry))) };
}

function signer(accessKey: string | undefined, signature: string | undefined, text: string) {
  const owner = [APP_STORE, VIDEO_STORE].find(({ AccessKey }) => AccessKey === accessKey) ?? refuse(401, 'bad token');
  const expected = createHmac('sha1', owner.SecretKey).update(text).digest();
  const given = Buffer.from(signature ?? '', 'base64');
  return given.length === expected.length && timingSafeEqual(given, expected) ? owner : refuse(401, 'bad token');
}

/** An entry is "bucket:key". */
function keyIn(bucket: string, entry: string): string {
  return entry.startsWith(`${bucket}:`) ? entry.slice(bucket.length + 1) : refuse(631, 'no such bucket');
}

const decode = (base64: string) => Buffer.from(base64, 'base64').toString();

function refuse(statusCode: number, message: string): never {
  throw Object.assign(new Error(message), { statusCode });
}
