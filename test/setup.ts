jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('#/platform/secureStore', () => jest.requireActual('#/platform/secureStore.web'));
jest.mock('#/platform/socket', () => require('./scriptedSocket'));
jest.mock('#/platform/database', () => require('./memoryDatabase'));
jest.mock('#/im/log');
jest.mock('expo-network', () => ({ getNetworkStateAsync: async () => ({ isConnected: true }) }));
jest.mock('expo-application', () => ({ applicationName: 'Corvel找房', nativeApplicationVersion: '3.9.1' }));
// The package reaches for its native module as soon as it is imported.
jest.mock('expo-audio', () => ({ createAudioPlayer: jest.fn() }));
