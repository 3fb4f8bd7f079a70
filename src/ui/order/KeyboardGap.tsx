import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { keyboard } from '#/platform/keyboard';

/** Room at the end of a sheet while the keyboard is open, so that its last fields can be scrolled above it. */
export function KeyboardGap() {
  const [isOpen, setIsOpen] = useState(false);
  useEffect(() => keyboard.listen(setIsOpen), []);
  return isOpen ? <View style={{ height: 200 }} /> : null;
}
