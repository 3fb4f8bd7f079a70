import { Keyboard, type View } from 'react-native';

export const focusTrap = {
  /** Takes the focus from the field below a sheet that is about to show: its keyboard would lie over the sheet. */
  prepare: () => Keyboard.dismiss(),

  /** Keeps the keyboard inside a sheet until the returned function is called. A phone has no keys to keep. */
  hold(_sheet: View | null, _onEscape: () => void): () => void {
    return () => {};
  },
};
