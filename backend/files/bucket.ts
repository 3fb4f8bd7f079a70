import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { state } from '../brokerage';
import { type HostedFile, typeOf } from './hostedFile';

/** What has been uploaded. With a folder it outlives a restart, as the accounts that name an avatar do. */
class Bucket {
  private readonly bodies = new Map<string, Buffer>();
  private readonly expiries = new Map<string, number>();

  constructor(
    private readonly now: () => number,
    private readonly folder?: string,
  ) {}

  put(key: string, body: Buffer) {
    this.bodies.set(key, body);
    this.expiries.delete(key);
    if (!this.folder) return;
    mkdirSync(this.folder, { recursive: true });
    writeFileSync(fileOf(this.folder, key), body);
  }

  get(key: string): HostedFile | undefined {
    if (this.now() >= (this.expiries.get(key) ?? Number.POSITIVE_INFINITY)) return undefined;
    const file = !this.bodies.has(key) && this.folder && fileOf(this.folder, key);
    if (file && existsSync(file)) this.bodies.set(key, readFileSync(file));
    const body = this.bodies.get(key);
    return body && { type: typeOf(body), body };
  }

  expire(key: string, afterMs: number) {
    this.expiries.set(key, this.now() + afterMs);
  }
}

/** A key comes from outside and never becomes part of a path. */
const fileOf = (folder: string, key: string) => join(folder, createHash('sha256').update(key).digest('hex'));

export const bucketOf = state((brokerage) => {
  const { file } = brokerage.memory;
  return new Bucket(() => brokerage.now(), file && join(dirname(file), 'uploads'));
});
