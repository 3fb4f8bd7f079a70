import type { Ref } from 'react';
import {
  StyleSheet,
  Text as SystemText,
  TextInput as SystemTextInput,
  type TextInputProps,
  type TextProps,
} from 'react-native';

export type TextInputHandle = SystemTextInput;

/** Every text of the app. The layouts are made for fixed sizes, so the system's font size is ignored. */
export function Text(props: TextProps & { ref?: Ref<SystemText> }) {
  return <SystemText allowFontScaling={false} {...props} />;
}

export function TextInput({ style, ...props }: TextInputProps & { ref?: Ref<TextInputHandle> }) {
  return (
    <SystemTextInput
      allowFontScaling={false}
      placeholderTextColor="#B0B0B0"
      underlineColorAndroid="transparent"
      style={[styles.field, style]}
      {...props}
    />
  );
}

/** The field that the keyboard writes into. A browser names none, and keeps it in sight by itself. */
export const focusedField = () => SystemTextInput.State.currentlyFocusedInput?.();

const styles = StyleSheet.create({
  // Android pads a field by itself, which cuts off the text in a low one.
  field: { padding: 0 },
});
