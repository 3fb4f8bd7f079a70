/*
 * Provides the form rows for typing text, one for a single line and one for several. Neither keeps
 * the text: each change goes to `onChange`, and the caller's `value` is what shows. The single
 * line stands beside its label, while the larger box hangs below a `FormRow` as its children.
 */
import type { ReactNode } from 'react';
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { Field } from '../Field';
import { CountedTextBox } from '../report';
import { Extra, FormRow, formStyles, Label, type Labelled } from './FormRow';

/**
 * Maps the row's own type names to input modes. A password has the text keyboard; its hiding is
 * switched on separately.
 */
const KEYBOARDS = {
  text: 'text',
  password: 'text',
  number: 'numeric',
  digit: 'decimal',
  phone: 'tel',
} satisfies Record<string, TextInputProps['inputMode']>;

interface Typed extends Labelled {
  value?: string;
  onChange?: (text: string) => void;
  maxLength?: number;
}

interface InputProps extends Typed {
  placeholder?: string;
  onBlur?: () => void;
  /**
   * An empty type counts as 'text'.
   */
  type?: keyof typeof KEYBOARDS | '';
  extra?: ReactNode;
  canEdit?: boolean;
  textAlign?: 'left' | 'center' | 'right';
}

/** A row with one line to type. */
export function Input({
  label = '',
  value = '',
  canEdit = true,
  textAlign = 'right',
  maxLength = 99,
  ...props
}: InputProps) {
  const placeholder = props.placeholder || `请输入${label}`;
  // Without a label the whole label column is left out, and the placeholder then names the field
  // for screen readers. `onBlur` is wrapped so that the caller's function gets no event.
  return (
    <View style={formStyles.row}>
      {label ? <Label label={label} required={props.required} /> : null}
      <Field
        inRow
        aria-label={label || placeholder}
        value={value}
        placeholder={placeholder}
        readOnly={!canEdit}
        maxLength={maxLength}
        inputMode={KEYBOARDS[props.type || 'text']}
        secureTextEntry={props.type === 'password'}
        submitBehavior="blurAndSubmit"
        onChangeText={props.onChange}
        onBlur={() => props.onBlur?.()}
        style={styles.line}
        inputStyle={[formStyles.input, styles.line, { textAlign }]}
      />
      <Extra>{props.extra}</Extra>
    </View>
  );
}

/** A label over six lines to type. What cannot be edited shows whole. */
export function TextAreaInput({
  label = '',
  required,
  value = '',
  onChange,
  editable = true,
  maxLength = 300,
}: Typed & { editable?: boolean }) {
  // The row gets no `value`, as the text belongs below it. The box has a fixed height, while the
  // read-only text has none and grows with its content.
  return (
    <FormRow label={label} required={required}>
      {editable ? (
        <CountedTextBox
          aria-label={label}
          value={value}
          placeholder={`请输入${label}`}
          maxLength={maxLength}
          onChangeText={onChange}
          style={[styles.text, styles.sixLines]}
        />
      ) : (
        <Text style={[styles.text, styles.whole]}>{value}</Text>
      )}
    </FormRow>
  );
}

/**
 * A line of 49 with the row's bottom line of 1 keeps the row at 50. Six lines of 21 take 126 of
 * the 166.
 */
const styles = StyleSheet.create({
  line: { height: 49 },
  text: { fontSize: 14, lineHeight: 21, color: CColor.CommonBlack },
  sixLines: { height: 166 },
  whole: { padding: 12, overflow: 'hidden', borderRadius: 8, backgroundColor: '#F7F7F9' },
});
