import { base64Encode } from '@bufbuild/protobuf/wire';
import { hmac } from '@noble/hashes/hmac.js';
import { md5, sha1 } from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';

const utf8 = (text: string) => new TextEncoder().encode(text);

export const hash = {
  hmacSha1: (message: string, key: string): Uint8Array => hmac(sha1, utf8(key), utf8(message)),

  /** 32 lower-case hexadecimal digits. */
  md5: (text: string): string => bytesToHex(md5(utf8(text))),

  /** A text counts as its UTF-8 bytes. */
  base64: (data: string | Uint8Array): string => base64Encode(typeof data === 'string' ? utf8(data) : data),

  /** "-" and "_" in place of "+" and "/"; the padding stays. */
  base64UrlSafe: (data: string | Uint8Array): string => hash.base64(data).replaceAll('+', '-').replaceAll('/', '_'),
};
