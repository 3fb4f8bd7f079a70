import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ViewStyle } from 'react-native';

/** How screens lie on each other. A phone's own stack needs no help. */
export const screenStack: { options: NativeStackNavigationOptions; coveredStyle?: ViewStyle } = { options: {} };
