import type { ViewStyle } from 'react-native';
import type { screenStack as phoneStack } from './screenStack';

const UNREACHABLE = { visibility: 'hidden' };

/**
 * Left to itself the stack takes covered screens out of the layout, and their lists lose their size and place.
 * So they stay laid out, but can be neither seen, read out nor reached by the keyboard, and cost no frame anything.
 */
export const screenStack: typeof phoneStack = {
  options: { presentation: 'transparentModal' },
  coveredStyle: { ...UNREACHABLE, contentVisibility: 'hidden' } as ViewStyle,
  /** Without its content the bar would have no height, and the lists above it would move. */
  coveredBarStyle: UNREACHABLE as ViewStyle,
};
