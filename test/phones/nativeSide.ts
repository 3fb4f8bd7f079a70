/*
 * Answers for the native modules under Jest, so that the app's own code runs without a device.
 * Permissions come back granted, the network is up, and the audio and video players accept calls
 * and do nothing. One geometry, 390 by 844, is shared by the window, the insets' frame, the list
 * measurements and the layout events, so change them together. The patch of the view prototypes at
 * the end has to run before the first render.
 */
import 'react-native-gesture-handler/jestSetup';
import '../nativeKits';
import { Dimensions, ScrollView, View, type ViewProps } from 'react-native';

// What a phone's native side would answer, where Expo's own mocks say nothing. No module of the app is replaced.

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);

jest.mock('react-native-worklets', () => require('react-native-worklets/lib/module/mock'));

jest.mock('expo-secure-store', () => {
  // Secrets last as long as this mocked module, so a login saved before the app is imported is
  // there when it starts.
  const secrets = new Map<string, string>();
  return {
    getItemAsync: async (key: string) => secrets.get(key) ?? null,
    setItemAsync: async (key: string, text: string) => void secrets.set(key, text),
    deleteItemAsync: async (key: string) => void secrets.delete(key),
  };
});

jest.mock('expo-sqlite', () => ({
  async openDatabaseAsync(file: string) {
    // Jest lifts `jest.mock` above the imports, so the factory requires what it needs itself.
    const { run, all } = await require('../memoryDatabase').openDatabase(file);
    return {
      runAsync: async (sql: string, values: unknown[]) => ({ changes: await run(sql, values) }),
      getAllAsync: all,
    };
  },
}));

// The `aboutUs` row of the openings expects this version on the screen.
jest.mock('expo-application', () => ({ applicationName: 'Corvel找房', nativeApplicationVersion: '3.9.1' }));
jest.mock('expo-network', () => ({
  getNetworkStateAsync: async () => ({ isConnected: true }),
  addNetworkStateListener: () => ({ remove() {} }),
}));
jest.mock('expo-updates', () => ({ isEnabled: false }));

jest.mock('expo-location', () => ({
  Accuracy: {},
  requestForegroundPermissionsAsync: async () => ({ granted: true }),
  getCurrentPositionAsync: async () => ({ coords: { latitude: 29.5632, longitude: 103.7598 } }),
}));

jest.mock('expo-audio', () => ({
  AudioQuality: {},
  IOSOutputFormat: {},
  setAudioModeAsync: async () => {},
  requestRecordingPermissionsAsync: async () => ({ granted: true }),
  createAudioPlayer: () => ({ addListener: () => ({ remove() {} }), play() {}, pause() {}, remove() {}, release() {} }),
}));

jest.mock('expo-video', () => {
  // One player for all calls, so an effect that depends on it does not run again at each render.
  const player = { addListener: () => ({ remove() {} }), play() {}, pause() {} };
  return { useVideoPlayer: () => player, VideoView: 'VideoView' };
});

jest.mock('expo-camera', () => ({
  ...jest.requireActual('expo-camera'),
  Camera: {
    requestCameraPermissionsAsync: async () => ({ granted: true }),
    requestMicrophonePermissionsAsync: async () => ({ granted: true }),
  },
}));

// A string as a component becomes a host element of that name, which keeps its props in the tree.
jest.mock('expo/dom/internal', () => ({ WebView: 'DomWebView' }));
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

jest.mock('react-native-safe-area-context', () => ({
  ...jest.requireActual('react-native-safe-area-context'),
  initialWindowMetrics: {
    frame: { x: 0, y: 0, width: 390, height: 844 },
    insets: { top: 47, right: 0, bottom: 34, left: 0 },
  },
}));

jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => ({
  ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
  measureParentSize: () => ({ x: 0, y: 0, width: 390, height: 844 }),
  measureFirstChildLayout: () => ({ x: 0, y: 0, width: 390, height: 0 }),
  // At 120 a row, the window of 844 holds seven whole rows and a part of an eighth.
  measureItemLayout: () => ({ x: 0, y: 0, width: 390, height: 120 }),
}));

jest.mock('react-native/Libraries/PermissionsAndroid/NativePermissionsAndroid', () => ({
  __esModule: true,
  default: {
    checkPermission: async () => true,
    shouldShowRequestPermissionRationale: async () => false,
    requestPermission: async () => 'granted',
    // `['a', 'b']` gives `{ a: 'granted', b: 'granted' }`.
    requestMultiplePermissions: async (names: string[]) => Object.fromEntries(names.map((name) => [name, 'granted'])),
  },
}));

const display = { width: 390, height: 844, scale: 3, fontScale: 1 };
Dimensions.set({ window: display, screen: display });

// Nothing is laid out here, but much is drawn only once it has a size. So every view is as large as the window.
for (const { prototype } of [View, ScrollView]) {
  // Fires once, at mount. The microtask lets the mount finish first, and reads the handler again
  // because the props may have changed by then.
  prototype.componentDidMount = function (this: { props: ViewProps }) {
    const event = { nativeEvent: { layout: { x: 0, y: 0, ...display } }, persist() {} };
    if (this.props.onLayout) queueMicrotask(() => this.props.onLayout?.(event as never));
  };
}
