import type { View } from 'react-native';

export const focusTrap = {
  /** Keeps the keyboard inside a sheet until the returned function is called. A phone has no keys to keep. */
  hold(_sheet: View | null, _onEscape: () => void): () => void {
    return () => {};
  },
};
