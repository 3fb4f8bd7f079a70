import { KeyboardAvoidingView, type KeyboardAvoidingViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ISIOS } from '#/platform/device';

/** Fills a screen down to the keyboard. It is a direct child of `RenderRoot`, which on an iPhone begins below the notch. */
export function AboveKeyboard({ style, ...props }: KeyboardAvoidingViewProps) {
  const { top } = useSafeAreaInsets();
  return (
    <KeyboardAvoidingView
      behavior="padding"
      keyboardVerticalOffset={ISIOS ? top : 0}
      style={[{ flex: 1 }, style]}
      {...props}
    />
  );
}
