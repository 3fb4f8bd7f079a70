/*
 * Runs the real secret store over a keychain mocked as a map, with AsyncStorage as the plain store
 * beside it. Each test prepares the plain store directly and then reads through `get`, which
 * decides from what it finds there whether a secret is moved, given or deleted.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import type { SecureStoreOptions } from 'expo-secure-store';
import { secureStore } from './secureStore';

const mockSecrets = new Map<string, string>();
/** Which the keychain gives also while the phone is locked. */
const mockAlwaysReadable = new Set<string>();

jest.unmock('./secureStore');
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => mockSecrets.get(key) ?? null,
  AFTER_FIRST_UNLOCK: 0,
  setItemAsync: async (key: string, text: string, { keychainAccessible }: SecureStoreOptions = {}) => {
    mockSecrets.set(key, text);
    if (keychainAccessible === 0) mockAlwaysReadable.add(key);
  },
  deleteItemAsync: async (key: string) => mockSecrets.delete(key),
}));

test('a secret of an earlier version moves to where a push finds it on a locked phone', async () => {
  await AsyncStorage.setItem('token', 'secret');
  // The first read moves the plain text; the second must find it in the keychain, by the mark that
  // `set` left.
  expect([await secureStore.get('token'), await secureStore.get('token')]).toEqual(['secret', 'secret']);
  expect(await AsyncStorage.getItem('token')).toBeNull();
  expect([...mockAlwaysReadable]).toEqual(['token']);
});

test('a secret that outlived the removal of the app is deleted', async () => {
  await secureStore.set('token', 'secret');
  // This takes the mark away, as removing the app does, while the map keeps the secret.
  await AsyncStorage.clear();
  expect(await secureStore.get('token')).toBeNull();
  expect(mockSecrets.size).toBe(0);
});
