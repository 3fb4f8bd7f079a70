import AsyncStorage from '@react-native-async-storage/async-storage';
import { storedName } from './storedName';

/** The device's plain store of texts; in the browser, its local storage. */
export const keyValueStore = {
  getItem: (key: string): Promise<string | null> => AsyncStorage.getItem(storedName(key)),
  setItem: (key: string, text: string): Promise<void> => AsyncStorage.setItem(storedName(key), text),
  removeItem: (key: string): Promise<void> => AsyncStorage.removeItem(storedName(key)),
};
