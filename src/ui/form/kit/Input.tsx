import type { ReactNode } from 'react';
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { CColor } from '#/ui/style';
import { Text, TextInput } from '#/ui/Text';
import { Extra, FormRow, formStyles, Label, type Labelled } from './FormRow';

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
  return (
    <View style={formStyles.row}>
      {label ? <Label label={label} required={props.required} /> : null}
      <TextInput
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
        style={[formStyles.input, styles.line, { textAlign }]}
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
  return (
    <FormRow label={label} required={required}>
      <View style={styles.box}>
        {editable ? (
          <>
            <TextInput
              multiline
              aria-label={label}
              value={value}
              placeholder={`请输入${label}`}
              maxLength={maxLength}
              onChangeText={onChange}
              style={[formStyles.input, styles.text, styles.sixLines]}
            />
            <Text style={styles.counter}>{`${value.length}/${maxLength}`}</Text>
          </>
        ) : (
          <Text style={styles.text}>{value}</Text>
        )}
      </View>
    </FormRow>
  );
}

const LINE_HEIGHT = 21;

const styles = StyleSheet.create({
  line: { flex: 1, minWidth: 0, height: 49 },
  box: { padding: 10, borderRadius: 6, backgroundColor: '#F5F6FA' },
  text: { fontSize: 14, lineHeight: LINE_HEIGHT, color: CColor.CommonBlack },
  sixLines: { height: 6 * LINE_HEIGHT, textAlignVertical: 'top' },
  counter: { textAlign: 'right', fontSize: 12, color: CColor.CommonDarkGray },
});
