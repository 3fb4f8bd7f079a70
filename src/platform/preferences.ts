import { keyValueStore } from './keyValueStore';

/** Flags that are read at the very start. One that was never set reads as nothing. */
export const preferences = {
  getItem: (key: string): Promise<unknown> => keyValueStore.getItem(key),

  setItem: (key: string, isSet: boolean): Promise<void> =>
    isSet ? keyValueStore.setItem(key, 'true') : keyValueStore.removeItem(key),
};
