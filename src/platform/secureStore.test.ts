import AsyncStorage from '@react-native-async-storage/async-storage';
import { secureStore } from './secureStore';

const mockSecrets = new Map<string, string>();

jest.unmock('./secureStore');
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => mockSecrets.get(key) ?? null,
  setItemAsync: async (key: string, text: string) => mockSecrets.set(key, text),
  deleteItemAsync: async (key: string) => mockSecrets.delete(key),
}));

test('a secret of an earlier version moves out of the plain store', async () => {
  await AsyncStorage.setItem('token', 'secret');
  expect([await secureStore.get('token'), await secureStore.get('token')]).toEqual(['secret', 'secret']);
  expect(await AsyncStorage.getItem('token')).toBeNull();
});

test('a secret that outlived the removal of the app is deleted', async () => {
  await secureStore.set('token', 'secret');
  await AsyncStorage.clear();
  expect(await secureStore.get('token')).toBeNull();
  expect(mockSecrets.size).toBe(0);
});
