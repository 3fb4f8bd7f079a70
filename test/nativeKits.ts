// These packages throw when they are imported without their native side.

jest.mock('expo-native-wechat', () => ({
  registerApp: async () => ({ success: true }),
  isWechatInstalled: async () => ({ success: false }),
}));

jest.mock('jpush-react-native', () => ({ addNotificationListener() {}, removeListener() {} }));
jest.mock('expo-screen-capture', () => ({ addScreenshotListener: () => ({ remove() {} }) }));
// An empty object is enough for the import to succeed; every member read from it is undefined.
jest.mock('react-native-view-shot', () => ({}));
jest.mock('react-native-blob-util', () => ({}));
jest.mock('react-native-incall-manager', () => ({}));
jest.mock('react-native-background-actions', () => ({}));
// React takes a string as the name of a host element, so this renders without native code.
jest.mock('react-native-webrtc', () => ({ RTCView: 'RTCView' }));

jest.mock('@react-native-community/geolocation', () => ({
  setRNConfiguration() {},
  // Reports the same position each time, and does so before the call returns.
  getCurrentPosition: (found: (fix: object) => void) => found({ coords: { latitude: 29.5632, longitude: 103.7598 } }),
}));
