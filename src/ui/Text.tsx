import { type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import {
  Platform,
  StyleSheet,
  Text as SystemText,
  TextInput as SystemTextInput,
  type TextInputProps,
  type TextProps,
} from 'react-native';
import { formatString } from '#/services/text/texts';

export type TextInputHandle = SystemTextInput;

/** Every text of the app. The layouts are made for fixed sizes, so the system's font size is ignored. */
export function Text(props: TextProps & { ref?: Ref<SystemText> }) {
  return <SystemText allowFontScaling={false} {...props} />;
}

export interface FieldInputProps extends TextInputProps {
  /** Of an identity number, which may end in a letter. Where only digits can be typed, a number is meant anyway. */
  isNumber?: boolean;
}

export function TextInput({ ref, style, isNumber, ...props }: FieldInputProps & { ref?: Ref<TextInputHandle> }) {
  const field = useRef<TextInputHandle>(null);
  useImperativeHandle(ref, () => field.current as TextInputHandle, []);
  // React Native forgets a field that goes before it blurs it, and Android would keep the keyboard up.
  useLayoutEffect(() => () => field.current?.blur(), []);
  const limited = useLimitOfWords(props);
  const isAnyNumber = isNumber || props.inputMode === 'numeric' || props.inputMode === 'tel';
  return (
    <SystemTextInput
      ref={field}
      allowFontScaling={false}
      placeholderTextColor="#B0B0B0"
      underlineColorAndroid="transparent"
      style={[styles.field, style]}
      {...(Platform.OS === 'web' && props.editable !== false && keepsItsClicks)}
      {...props}
      {...(isAnyNumber ? plainNumber(props) : limited)}
    />
  );
}

/** On phones the tap on a field is no press of the box around it. In a browser that box would take the focus back. */
const keepsItsClicks = { onClick: (event: { stopPropagation(): void }) => event.stopPropagation() };

/** A number is often pasted with blanks in it. They go first, or its last digits would be cut off. */
function plainNumber({ inputMode, maxLength, onChangeText }: TextInputProps): TextInputProps {
  const plain = inputMode === 'tel' ? phoneNumber : formatString;
  return { maxLength: undefined, onChangeText: (text) => onChangeText?.(plain(text).slice(0, maxLength)) };
}

/** Phones suggest their own number as "+86 138 0013 8000", between signs that nobody sees. */
const phoneNumber = (text: string): string => text.replace(/[^\d+]/g, '').replace(/^(\+|00)86/, '');

/**
 * A Chinese word stands in the field as pinyin until it has been composed, and a phone would count those letters. So the
 * screen gets no more than the limit, but what is too long stays in the field while it has letters that may be pinyin.
 */
function useLimitOfWords({ value, maxLength, secureTextEntry, onChangeText, onBlur }: TextInputProps): TextInputProps {
  const [long, setLong] = useState<string>();
  if (!maxLength || secureTextEntry || Platform.OS === 'web') return {};
  const short = long?.slice(0, maxLength);
  return {
    maxLength: undefined,
    value: value === undefined || value === short ? (long ?? value) : value,
    onChangeText(text) {
      const allowed = text.slice(0, maxLength);
      setLong(text === allowed ? undefined : /[a-z]/i.test(text) ? text : allowed);
      onChangeText?.(allowed);
    },
    onBlur(event) {
      setLong(short);
      onBlur?.(event);
    },
  };
}

/** The field that the keyboard writes into. A browser names none, and keeps it in sight by itself. */
export const focusedField = () => SystemTextInput.State.currentlyFocusedInput?.();

const styles = StyleSheet.create({
  // Android pads a field by itself, which cuts off the text in a low one.
  field: { padding: 0 },
});
