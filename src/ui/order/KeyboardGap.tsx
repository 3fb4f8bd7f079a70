import { View } from 'react-native';
import { useIsKeyboardShown } from '../form/page/useIsKeyboardShown';

/** Room at the end of a sheet while the keyboard is open, so that its last fields can be scrolled above it. */
export function KeyboardGap() {
  const isOpen = useIsKeyboardShown();
  return isOpen ? <View style={{ height: 200 }} /> : null;
}
