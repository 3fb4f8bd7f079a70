import { AppState } from 'react-native';

/** Whether the app is in front; in the browser, whether the page is visible. */
export const appState = {
  isActive: (): boolean => AppState.currentState === 'active',

  /** `run` gets "active", "background" or a state in between, until the returned function is called. */
  onChange(run: (state: string) => void): () => void {
    const subscription = AppState.addEventListener('change', run);
    return () => subscription?.remove();
  },
};
