import { Keyboard } from 'react-native';

export const keyboard = {
  /** Tells when the keyboard comes and goes, until the returned function is called. A browser never tells. */
  listen(onChange: (isShown: boolean, height: number) => void): () => void {
    const shown = Keyboard.addListener('keyboardDidShow', (event) => onChange(true, event.endCoordinates.height));
    const hidden = Keyboard.addListener('keyboardDidHide', () => onChange(false, 0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  },

  /** How much of the window it covers. A browser cannot tell. */
  height: (): number => Keyboard.metrics?.()?.height ?? 0,

  close: () => Keyboard.dismiss(),
};
