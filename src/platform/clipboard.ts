import { setStringAsync } from 'expo-clipboard';

export const clipboard = {
  /** Tells whether the text is on the clipboard now; a browser may refuse. */
  put: (text: string): Promise<boolean> => setStringAsync(text).catch(() => false),
};
