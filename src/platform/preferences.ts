import { keyValueStore } from './keyValueStore';
import { nativeModule } from './nativeModule';

interface SharedPreferences {
  getItem(key: string): Promise<unknown>;
  setItem(key: string, value: string | boolean): unknown;
}

const shared = () => nativeModule<SharedPreferences>('SharedPreferencesModule');

/** Android's shared preferences, which the native side can read before any script runs. */
export const preferences = {
  async getItem(key: string): Promise<unknown> {
    return (shared() ?? keyValueStore).getItem(key);
  },

  async setItem(key: string, value: string | boolean): Promise<void> {
    const store = shared();
    if (store) await store.setItem(key, value);
    else if (value === false) await keyValueStore.removeItem(key);
    else await keyValueStore.setItem(key, String(value));
  },
};
