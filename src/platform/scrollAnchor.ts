import type { ScrollView } from 'react-native';

/** Keeps one child of a scroll view in its place on the screen while those above it grow or shrink. */
export const scrollAnchor = {
  /** Returns how to let go. A phone's scroll view needs no help: it has `maintainVisibleContentPosition`. */
  hold(_scrollView: ScrollView | null, _index: number): () => void {
    return () => {};
  },
};
