/*
 * Keeps each owner's files in one IndexedDB store, so that a later run can find them by their old
 * address. Calls of `keep` run one after another, since each compares the stored keys with the
 * wanted ones before it changes anything.
 */
import { files } from './files';
import type { keptFiles as phoneFiles } from './keptFiles';
import { storedName } from './storedName';

/** Under the owner and the address that each file had. */
const STORE = 'files';

let opening: Promise<IDBDatabase> | undefined;
let lastStep: Promise<unknown> = Promise.resolve();

/** A `blob:` address ends with its page, so the files themselves lie in IndexedDB. */
export const keptFiles: typeof phoneFiles = {
  keep(owner, addresses) {
    const step = lastStep.then(async () => {
      const kept = (await inStore((store) => store.getAllKeys(allOf(owner)))) as [string, string][];
      const isKept = (address: string) => kept.some(([, key]) => key === address);
      for (const key of kept) if (!addresses.includes(key[1])) await inStore((store) => store.delete(key));
      for (const address of addresses) {
        // What is stored already is not read again: its address may come from an earlier page and
        // lead nowhere now.
        if (isKept(address)) continue;
        const file = await files.asBlob(address);
        await inStore((store) => store.put(file, [owner, address]));
      }
    });
    // The caller still gets the failure, but the next step starts regardless.
    lastStep = step.catch(() => undefined);
    return step;
  },

  async find(owner, address) {
    const file = await inStore<Blob | undefined>((store) => store.get([owner, address]));
    // The upload takes the file's ending from the end of its address.
    return file && URL.createObjectURL(file) + (/#.*/.exec(address)?.[0] ?? '');
  },
};

/**
 * IndexedDB sorts arrays after texts, so `[owner, []]` lies above every `[owner, address]`.
 */
const allOf = (owner: string) => IDBKeyRange.bound([owner], [owner, []]);

async function inStore<Result>(ask: (store: IDBObjectStore) => IDBRequest<Result>): Promise<Result> {
  opening ??= open();
  const database = await opening;
  // Each request has its own transaction, because one left idle during a fetch would close by
  // itself.
  return resultOf(ask(database.transaction(STORE, 'readwrite').objectStore(STORE)));
}

function open(): Promise<IDBDatabase> {
  const request = indexedDB.open(storedName('keptFiles'));
  request.onupgradeneeded = () => request.result.createObjectStore(STORE);
  return resultOf(request);
}

function resultOf<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}
