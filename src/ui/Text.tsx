import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import {
  Platform,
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

export function TextInput({ ref, style, ...props }: TextInputProps & { ref?: Ref<TextInputHandle> }) {
  const field = useRef<TextInputHandle>(null);
  useImperativeHandle(ref, () => field.current as TextInputHandle, []);
  // React Native forgets a field that goes before it blurs it, and Android would keep the keyboard up.
  useLayoutEffect(() => () => field.current?.blur(), []);
  return (
    <SystemTextInput
      ref={field}
      allowFontScaling={false}
      placeholderTextColor="#B0B0B0"
      underlineColorAndroid="transparent"
      style={[styles.field, style]}
      {...(Platform.OS === 'web' && props.editable !== false && keepsItsClicks)}
      {...props}
    />
  );
}

/** On phones the tap on a field is no press of the box around it. In a browser that box would take the focus back. */
const keepsItsClicks = { onClick: (event: { stopPropagation(): void }) => event.stopPropagation() };

/** The field that the keyboard writes into. A browser names none, and keeps it in sight by itself. */
export const focusedField = () => SystemTextInput.State.currentlyFocusedInput?.();

const styles = StyleSheet.create({
  // Android pads a field by itself, which cuts off the text in a low one.
  field: { padding: 0 },
});
