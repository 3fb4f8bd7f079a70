import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { isRecord } from '#/core/isRecord';
import { readJson } from '#/core/readJson';

/** What outlives a restart, by name, in one file. A missing or damaged file is an empty memory. */
export class Memory {
  private entries: Record<string, unknown> = {};
  private written = '';

  constructor(readonly file?: string) {
    if (!file || !existsSync(file)) return;
    const stored = readJson(readFileSync(file, 'utf8'));
    if (isRecord(stored)) this.entries = stored;
  }

  recall<T extends object>(name: string, seed: () => T): T {
    const entry = this.entries[name];
    if (typeof entry !== 'object' || entry === null) this.entries[name] = seed();
    return this.entries[name] as T;
  }

  forget() {
    this.entries = {};
  }

  save() {
    if (!this.file) return;
    const text = JSON.stringify(this.entries);
    if (text === this.written) return;
    // Written beside and moved over, so that being stopped in the middle leaves the former file whole.
    const draft = `${this.file}.${process.pid}`;
    mkdirSync(dirname(this.file), { recursive: true });
    writeFileSync(draft, text, { mode: 0o600 });
    renameSync(draft, this.file);
    this.written = text;
  }
}
