import type { View } from 'react-native';

/** Returns how to stop. On a phone a gesture that begins cancels the press under it by itself. */
export function ignoreClickAfterDrag(_area: View | null): () => void {
  return () => {};
}
