import { keyValueStore } from '#/platform/keyValueStore';
import { secureStore } from '#/platform/secureStore';
import { log } from './log';
import { readJson } from './readJson';

export const LOGIN_KEYS = ['token', 'customer', 'phone', 'account'];

/** Beyond so many entries the oldest give way. The login is never among them. */
const CAPACITY = 1000;
const ORDER_KEY = 'storage.order';

const plainStore = { get: keyValueStore.getItem, set: keyValueStore.setItem, remove: keyValueStore.removeItem };

/** The JSON text of every key touched in this run; null where nothing is saved. */
const known = new Map<string, string | null>();
let lastWrite: Promise<unknown> = Promise.resolve();

/** The saved login and the page-visit records. A read answers from memory, so nobody need wait for a save. */
export const storage = {
  /** Entries never expire. The promise ends with the write and never rejects: the value holds for the run anyway. */
  async save({ key, data }: { key: string; data: unknown; expires?: null }): Promise<void> {
    const text = JSON.stringify(data ?? null);
    known.set(key, text);
    await write(key, text).catch(() => log.warn(`"${key}" could not be saved`));
  },

  /** Rejects when nothing, or nothing readable, is saved. */
  async load<T>({ key }: { key: string }): Promise<T> {
    if (!known.has(key)) {
      const text = await storeOf(key).get(key);
      // A save or a removal that came meanwhile is newer than what was read.
      if (!known.has(key)) known.set(key, text);
    }
    const data = readJson(known.get(key));
    if (data == null) throw new Error(`Nothing is saved under "${key}"`);
    return data as T;
  },

  remove({ key }: { key: string }): Promise<void> {
    known.set(key, null);
    return write(key, null);
  },

  clearMapForKey: (key: string): Promise<void> => storage.remove({ key }),
};

function storeOf(key: string) {
  return key === 'token' ? secureStore : plainStore;
}

/** Writes reach the device one after the other, so that the last one stands. */
function write(key: string, text: string | null): Promise<void> {
  const written = lastWrite.then(async () => {
    await (text === null ? storeOf(key).remove(key) : storeOf(key).set(key, text));
    if (!LOGIN_KEYS.includes(key)) await keepWithinCapacity(key, text !== null);
  });
  lastWrite = written.catch(() => {});
  return written;
}

async function keepWithinCapacity(key: string, isSaved: boolean): Promise<void> {
  const stored = readJson(await plainStore.get(ORDER_KEY));
  const order: string[] = Array.isArray(stored) ? stored.filter((other) => other !== key) : [];
  if (isSaved) order.push(key);
  for (const oldest of order.splice(0, order.length - (CAPACITY - LOGIN_KEYS.length))) {
    known.delete(oldest);
    await plainStore.remove(oldest);
  }
  await plainStore.set(ORDER_KEY, JSON.stringify(order));
}
