import type { ScrollViewProps } from 'react-native';

interface Scrolling {
  reportsRest: boolean;
  keyboardDismissMode: ScrollViewProps['keyboardDismissMode'];
}

/** What a scroll view can do by itself. */
export const scrolling: Scrolling = {
  reportsRest: true,
  keyboardDismissMode: 'on-drag',
};
