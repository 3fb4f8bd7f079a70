import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, type TextInputProps, View, type ViewStyle } from 'react-native';
import { showSheetOptions } from '#/platform/dialogs';
import { replaceMobile } from '#/services/text/texts';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Field } from './Field';

const DEFAULT_MAX_LENGTH = 15;

type Form<Key extends string> = Record<Key, string>;

/** One row of a `FormList`. */
export interface FormField<Key extends string> {
  /** The field of the form that the row shows. */
  key: Key;
  /** "Text" reports a tap, with an empty value; "Select" what was chosen in its sheet; "TextInput" what was typed. */
  type: 'Text' | 'Select' | 'TextInput';
  title: string;
  placeholder?: string;
  /** Draws the red star. The list checks nothing. */
  isRequired?: boolean;
  onChange?: (value: string, field: FormField<Key>, form: Form<Key>) => void;
  selectData?: readonly string[];
  selectTitle?: string;
  editable?: boolean;
  inputMode?: TextInputProps['inputMode'];
  maxLength?: number;
  /** The unit after an input. */
  company?: string;
  companyColor?: string;
  /** For `onChangeForm`. */
  rules?: { type?: string }[];
}

interface Props<Key extends string> {
  formData: FormField<Key>[];
  /** Observable, or replaced with each change: the list keeps no values of its own. */
  form: Form<Key>;
  formItemStyle?: StyleProp<ViewStyle>;
}

type RowProps<Key extends string> = Omit<Props<Key>, 'formData'> & { field: FormField<Key> };

/** A form as rows: the label on the left, the value on the right. */
export function FormList<Key extends string>({ formData, ...shared }: Props<Key>) {
  return formData.map((field) => <Row key={field.key} field={field} {...shared} />);
}

const Row = observer(function Row<Key extends string>({ field, form, formItemStyle }: RowProps<Key>) {
  const { type, title, placeholder, selectData = [] } = field;
  const value = form[field.key];
  const report = (text: string) => field.onChange?.(text, field, form);

  async function select() {
    const option = selectData[await showSheetOptions(field.selectTitle || `请选择${title}`, selectData)];
    if (option !== undefined) report(option);
  }

  const label = (
    <>
      <Text style={styles.star}>{field.isRequired ? '*' : ''}</Text>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
    </>
  );

  if (type !== 'TextInput') {
    return (
      <Tap onPress={type === 'Select' ? select : () => report('')} style={[styles.row, formItemStyle]}>
        {label}
        <Text numberOfLines={1} style={[styles.value, !value && styles.placeholder]}>
          {value || placeholder}
        </Text>
        <Icon name="right" size={13} color={CColor.CommonWhiteGray} style={styles.after} />
      </Tap>
    );
  }
  return (
    <View style={[styles.row, formItemStyle]}>
      {label}
      <Field
        inRow
        aria-label={title}
        value={field.key === 'phone' && field.editable === false ? replaceMobile(value) : value}
        placeholder={placeholder || '请输入'}
        readOnly={field.editable === false}
        inputMode={field.inputMode}
        maxLength={field.maxLength ?? DEFAULT_MAX_LENGTH}
        onChangeText={report}
        inputStyle={styles.value}
      />
      {!!field.company && (
        <Text style={[styles.title, styles.after, !!field.companyColor && { color: field.companyColor }]}>
          {field.company}
        </Text>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { ...CFlex.row, ...CFlex.sc, height: 52, borderTopWidth: 0.5, borderTopColor: CColor.CommonGray },
  star: { width: 10, fontSize: 15, color: CColor.CommonRed },
  title: { maxWidth: 100, fontSize: 15, color: CColor.CommonBlack },
  value: { flex: 1, marginLeft: 12, textAlign: 'right', fontSize: 15, color: CColor.CommonBlack },
  placeholder: { color: '#B0B0B0' },
  after: { marginLeft: 6 },
});
