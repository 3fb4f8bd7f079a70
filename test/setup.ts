/*
 * Swaps modules that need a phone for JavaScript doubles, so that app code can be imported and run
 * under Jest. Storage, socket and database get replacements from packages or from this folder,
 * while other native packages get just a few fixed answers or an empty object.
 */
import 'react-native-gesture-handler/jestSetup';

// Jest lifts these calls above the imports, so each factory loads its double with `require`
// inside.
jest.mock('react-native-worklets', () => require('react-native-worklets/lib/module/mock'));
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('#/platform/secureStore', () => jest.requireActual('#/platform/secureStore.web'));
// `openSocket` there hands over to the server made by `scriptSocket`, which a test must call
// before anything connects.
jest.mock('#/platform/socket', () => require('./scriptedSocket'));
jest.mock('#/platform/database', () => require('./memoryDatabase'));
jest.spyOn(console, 'debug').mockImplementation();
// The network is reported as connected and the listener never fires.
jest.mock('expo-network', () => ({
  getNetworkStateAsync: async () => ({ isConnected: true }),
  addNetworkStateListener: () => ({ remove() {} }),
}));
jest.mock('expo-application', () => ({ applicationName: 'Corvel找房', nativeApplicationVersion: '3.9.1' }));
// These packages reach for their native modules as soon as they are imported.
jest.mock('expo-native-wechat', () => ({
  registerApp: async () => ({ success: true }),
  isWechatInstalled: async () => ({ success: false }),
}));
jest.mock('jpush-react-native', () => ({ addNotificationListener() {}, removeListener() {} }));
jest.mock('expo-screen-capture', () => ({ addScreenshotListener: () => ({ remove() {} }) }));
jest.mock('react-native-view-shot', () => ({}));
jest.mock('react-native-blob-util', () => ({}));
jest.mock('react-native-incall-manager', () => ({}));
jest.mock('react-native-background-actions', () => ({}));
jest.mock('react-native-webrtc', () => ({ RTCView: 'RTCView' }));
jest.mock('@react-native-community/geolocation', () => ({
  setRNConfiguration() {},
  // Calls back at once, before `getCurrentPosition` returns.
  getCurrentPosition: (found: (fix: object) => void) => found({ coords: { latitude: 29.5632, longitude: 103.7598 } }),
}));
jest.mock('expo-video', () => ({}));
jest.mock('expo-audio', () => ({ createAudioPlayer: jest.fn() }));
