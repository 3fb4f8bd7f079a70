import * as SecureStore from 'expo-secure-store';
import { keyValueStore } from './keyValueStore';

/** iOS keeps secrets when the app is removed, but not the plain store: a secret without this mark is a leftover. */
const markOf = (key: string) => `${key}.secured`;

export const secureStore = {
  async get(key: string): Promise<string | null> {
    // Earlier versions of the app kept their secrets in the plain store.
    const plain = await keyValueStore.getItem(key);
    if (plain !== null) {
      await secureStore.set(key, plain);
      return plain;
    }
    if (await keyValueStore.getItem(markOf(key))) return SecureStore.getItemAsync(key);
    await SecureStore.deleteItemAsync(key);
    return null;
  },

  async set(key: string, text: string): Promise<void> {
    // A push may start the app while the phone is locked.
    await SecureStore.setItemAsync(key, text, { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK });
    await keyValueStore.setItem(markOf(key), 'true');
    await keyValueStore.removeItem(key);
  },

  async remove(key: string): Promise<void> {
    await keyValueStore.removeItem(key);
    await keyValueStore.removeItem(markOf(key));
    await SecureStore.deleteItemAsync(key);
  },
};
