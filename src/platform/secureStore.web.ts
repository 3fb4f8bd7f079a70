import { keyValueStore } from './keyValueStore';
import type { secureStore as phoneStore } from './secureStore';

/** A browser has no safer place than its ordinary store. */
export const secureStore: typeof phoneStore = {
  get: keyValueStore.getItem,
  set: keyValueStore.setItem,
  remove: keyValueStore.removeItem,
};
