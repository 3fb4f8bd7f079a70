import { useContext } from 'react';
import { KeyboardAvoidingView, type KeyboardAvoidingViewProps, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ISIOS } from '#/platform/device';
import { IsBelowNotch } from './RenderRoot';

/** Ends where the keyboard begins. Sheets and dialogs stand in one; on a screen it is a direct child of its root. */
export function AboveKeyboard({ style = styles.fill, ...props }: KeyboardAvoidingViewProps) {
  // It is measured within the root, which on an iPhone begins below the notch.
  const isBelowNotch = useContext(IsBelowNotch);
  const { top } = useSafeAreaInsets();
  return (
    <KeyboardAvoidingView
      behavior="padding"
      keyboardVerticalOffset={ISIOS && isBelowNotch ? top : 0}
      style={style}
      {...props}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
