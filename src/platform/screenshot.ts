import { nativeModule, onNativeEvent } from './nativeModule';

/** The screenshots that the customer takes of the app on Android. Without the native listener none is reported. */
export const screenshot = {
  /** `run` gets each picture as a data address, until the returned function is called. */
  listen(run: (picture: string) => void): () => void {
    const listener = nativeModule<{ start(): void; stop(): void }>('ScreenShotListener');
    const stopHearing = onNativeEvent('CVScreenShot', run);
    listener?.start();
    return () => {
      stopHearing();
      listener?.stop();
    };
  },
};
