import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CColor } from '#/ui/style';
import { type FieldInputProps, TextInput } from '#/ui/Text';

export interface FieldProps extends Omit<FieldInputProps, 'style'> {
  /** It fills the rest of a labelled row, which brings the underline. */
  inRow?: boolean;
  style?: StyleProp<ViewStyle>;
  inputStyle?: FieldInputProps['style'];
  children?: ReactNode;
}

/** One underlined line to type, named by its placeholder. `children` stand at its right. */
export function Field({ children, inRow, style, inputStyle, ...input }: FieldProps) {
  return (
    <View style={[styles.row, inRow ? styles.inRow : styles.underlined, style]}>
      <TextInput
        aria-label={input.placeholder}
        autoCapitalize="none"
        autoCorrect={false}
        style={[styles.input, inputStyle]}
        {...input}
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: 52 },
  underlined: { borderBottomWidth: 1, borderBottomColor: CColor.CommonGray },
  inRow: { flex: 1 },
  input: {
    flex: 1,
    minWidth: 0,
    height: 50,
    padding: 0,
    fontSize: 16,
    color: CColor.CommonBlack,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
