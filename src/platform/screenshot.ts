import { addScreenshotListener } from 'expo-screen-capture';
import { captureScreen } from 'react-native-view-shot';
import { systemLog } from './systemLog';

/** The screenshots that the customer takes of the app. */
export const screenshot = {
  /** `run` gets each picture as a data address, until the returned function is called. */
  listen(run: (picture: string) => void): () => void {
    // The system tells only that one was taken, so the app takes its own.
    const subscription = addScreenshotListener(() => {
      captureScreen({ format: 'jpg', quality: 0.9, result: 'data-uri' }).then(run, (error) =>
        systemLog.warn('The screen could not be captured', error),
      );
    });
    return () => subscription.remove();
  },
};
