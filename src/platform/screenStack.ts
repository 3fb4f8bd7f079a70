import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ViewStyle } from 'react-native';

/** How screens lie on each other. */
export const screenStack: {
  options: NativeStackNavigationOptions;
  coveredStyle?: ViewStyle;
  coveredBarStyle?: ViewStyle;
} = {
  // From iOS 26 on a swipe anywhere would close the screen, also one meant for a carousel or a slider.
  options: { fullScreenGestureEnabled: false },
};
