import { Keyboard } from 'react-native';

export const keyboard = {
  /** Tells when the keyboard comes and goes, until the returned function is called. A browser never tells. */
  listen(onChange: (isShown: boolean) => void): () => void {
    const shown = Keyboard.addListener('keyboardDidShow', () => onChange(true));
    const hidden = Keyboard.addListener('keyboardDidHide', () => onChange(false));
    return () => {
      shown.remove();
      hidden.remove();
    };
  },
};
