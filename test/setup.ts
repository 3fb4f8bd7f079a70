import 'react-native-gesture-handler/jestSetup';
import './nativeKits';

jest.mock('react-native-worklets', () => require('react-native-worklets/lib/module/mock'));
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('#/platform/secureStore', () => jest.requireActual('#/platform/secureStore.web'));
jest.mock('#/platform/socket', () => require('./scriptedSocket'));
jest.mock('#/platform/database', () => require('./memoryDatabase'));
jest.spyOn(console, 'debug').mockImplementation();
jest.mock('expo-network', () => ({
  getNetworkStateAsync: async () => ({ isConnected: true }),
  addNetworkStateListener: () => ({ remove() {} }),
}));
jest.mock('expo-application', () => ({ applicationName: 'Corvel找房', nativeApplicationVersion: '3.9.1' }));
// These packages reach for their native modules as soon as they are imported.
jest.mock('expo-video', () => ({}));
jest.mock('expo-audio', () => ({ createAudioPlayer: jest.fn() }));
