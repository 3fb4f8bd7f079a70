import { hmac } from '@noble/hashes/hmac.js';
import { sha1 } from '@noble/hashes/legacy.js';

const utf8 = (text: string) => new TextEncoder().encode(text);

export const hash = {
  hmacSha1: (message: string, key: string): Uint8Array => hmac(sha1, utf8(key), utf8(message)),

  /** A text counts as its UTF-8 bytes. */
  base64(data: string | Uint8Array): string {
    const bytes = typeof data === 'string' ? utf8(data) : data;
    return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
  },

  /** "-" and "_" in place of "+" and "/"; the padding stays. */
  base64UrlSafe: (data: string | Uint8Array): string => hash.base64(data).replaceAll('+', '-').replaceAll('/', '_'),
};
