import type { ScrollViewProps, ViewStyle } from 'react-native';

interface Scrolling {
  reportsRest: boolean;
  keyboardDismissMode: ScrollViewProps['keyboardDismissMode'];
  /** Of what comes after all rows, so that new ones push it away. */
  foot: ViewStyle;
}

/** What a scroll view can do by itself. */
export const scrolling: Scrolling = {
  reportsRest: true,
  keyboardDismissMode: 'on-drag',
  foot: {},
};
