import { createHash } from 'node:crypto';
import type { FastifyReply, FastifyRequest } from 'fastify';

export interface HostedFile {
  type: string;
  body: Buffer;
}

const tags = new WeakMap<Buffer, string>();

/** Sends the file, or the range of it that a player asks for. */
export function sendFile({ headers }: FastifyRequest, reply: FastifyReply, { type, body }: HostedFile) {
  const tag = tags.get(body) ?? `"${createHash('sha1').update(body).digest('base64url')}"`;
  tags.set(body, tag);
  reply.type(type).headers({
    etag: tag,
    'cache-control': 'public, max-age=3600',
    'accept-ranges': 'bytes',
    // Uploads share the app's origin, so nothing served here may ever run as a page.
    'content-security-policy': 'sandbox allow-same-origin',
    'x-content-type-options': 'nosniff',
  });
  if (headers['if-none-match'] === tag) return reply.code(304).send();

  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(headers.range ?? '') ?? [];
  if (!from && !to) return reply.send(body);
  const first = from ? Number(from) : Math.max(body.length - Number(to), 0);
  const last = from && to ? Math.min(Number(to), body.length - 1) : body.length - 1;
  if (first > last) return reply.code(416).header('content-range', `bytes */${body.length}`).send();
  return reply
    .code(206)
    .header('content-range', `bytes ${first}-${last}/${body.length}`)
    .send(body.subarray(first, last + 1));
}

/** By its first bytes, never by what the sender calls it. Anything but pictures, sound and film is only data. */
export function typeOf(body: Buffer): string {
  const start = body.toString('latin1', 0, 16);
  return SIGNATURES.find(([signature]) => signature.test(start))?.[1] ?? 'application/octet-stream';
}

const SIGNATURES: [RegExp, string][] = [
  [/^\x89PNG/, 'image/png'],
  [/^\xff\xd8\xff/, 'image/jpeg'],
  [/^GIF8/, 'image/gif'],
  [/^RIFF.{4}WEBP/s, 'image/webp'],
  [/^RIFF.{4}WAVE/s, 'audio/wav'],
  [/^.{4}ftyphei/s, 'image/heic'],
  [/^.{4}ftypM4A/s, 'audio/mp4'],
  [/^.{4}ftyp/s, 'video/mp4'],
  [/^.E\xdf\xa3/s, 'video/webm'],
  [/^OggS/, 'audio/ogg'],
  [/^\xff[\xf1\xf9]/, 'audio/aac'],
  [/^(ID3|\xff[\xfb\xf3])/, 'audio/mpeg'],
];
