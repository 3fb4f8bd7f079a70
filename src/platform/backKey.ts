import { BackHandler, Platform } from 'react-native';

/** The Android back key. The handler that signed up last is asked first; true claims the press. */
export const backKey = {
  listen(handler: () => boolean): () => void {
    if (Platform.OS !== 'android') return () => {};
    const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
    return () => subscription.remove();
  },

  /** Tells whether the app has a use for the key. A phone asks at the press, so it needs no warning. */
  expect(_canGoBack: boolean): void {},
};
