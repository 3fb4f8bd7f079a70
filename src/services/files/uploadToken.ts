import type { VideoStore } from '#/core/records/owner';
import { UploadConfig } from '#/core/settings/config';
import { hash } from '#/platform/hash';
import { guid } from '../guid';

/** Permission to upload one file under one new key. */
export interface UploadTicket {
  formInput: { key: string };
  uptoken: string;
}

const TOKEN_LIFE_SECONDS = 3600;

/** A ticket for the app's own bucket. Of the file's name only the ending gets into the key. */
export function createQiNiuConfig(fileName: string): UploadTicket {
  const key = `${guid()}.${getFileExt(fileName)}`;
  const { ACCESS_KEY, SECRET_KEY, BUCKET } = UploadConfig;
  return { formInput: { key }, uptoken: signToken(ACCESS_KEY, SECRET_KEY, `${BUCKET}:${key}`) };
}

/** A ticket for a video, which also orders a WebM and an MP4 copy of it. */
export function createQiNiuVideoConfig({ AccessKey = '', SecretKey = '', Bucket }: Partial<VideoStore>, path: string) {
  const name = guid();
  const key = `${name}.${plainFileExt(path) ?? 'mp4'}`;
  const copy = (format: string) => `avthumb/${format}|saveas/${hash.base64UrlSafe(`${Bucket}:${name}.${format}`)}`;
  return {
    formInput: { key },
    uptoken: signToken(AccessKey, SecretKey, `${Bucket}:${key}`, `${copy('webm')};${copy('mp4')}`),
    out: { outWebm: `${name}.webm`, outMp4: `${name}.mp4` },
  };
}

/** The text after the last dot; all of a name that has none. */
export function getFileExt(name: string | undefined): string {
  return name?.slice(name.lastIndexOf('.') + 1) ?? '';
}

/** The ending only when it is one: after the last dot of a `content:` or `blob:` address stands anything. */
export function plainFileExt(address: string): string | undefined {
  return /\.([a-z\d]{1,5})$/i.exec(address)?.[1];
}

/** URL-safe and without padding. */
export function Base64Encode(text: string): string {
  return hash.base64UrlSafe(text).replaceAll('=', '');
}

/** Base64 with Unix line ends, in which each UTF-16 unit is written by itself: an emoji takes six bytes. */
export function encode(text: string): string {
  const units = text.replaceAll('\r\n', '\n').split('');
  return hash.base64(Uint8Array.from(units.flatMap((unit) => bytesOf(unit.charCodeAt(0)))));
}

export function hmacSha1(message: string, key: string): string {
  return hash.base64(hash.hmacSha1(message, key));
}

function signToken(accessKey: string, secretKey: string, scope: string, persistentOps?: string): string {
  const deadline = Math.floor(Date.now() / 1000) + TOKEN_LIFE_SECONDS;
  const policy = hash.base64UrlSafe(JSON.stringify({ scope, deadline, persistentOps }));
  return `${accessKey}:${hash.base64UrlSafe(hash.hmacSha1(policy, secretKey))}:${policy}`;
}

function bytesOf(unit: number): number[] {
  const following = (bits: number) => 0x80 | (bits & 0x3f);
  if (unit < 0x80) return [unit];
  if (unit < 0x800) return [0xc0 | (unit >> 6), following(unit)];
  return [0xe0 | (unit >> 12), following(unit >> 6), following(unit)];
}
