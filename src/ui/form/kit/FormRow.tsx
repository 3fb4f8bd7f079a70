/*
 * Supplies the common frame of form rows: a label with room for a star, a value or placeholder at
 * the right, and a unit or remark after it. `Option` builds on `FormRow` by giving it a tap that
 * opens an action sheet, and passes the pick to the caller, who must send it back as `value` for
 * it to show. The pieces and row styles are exported so that rows with other controls line up with
 * these.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { RightIcon } from '#/ui/page/RightIcon';
import { showActionSheet } from '#/ui/sheet/showActionSheet';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** Marks chosen options and the unit of a number. */
export const PICKED = '#ff9000';

export interface Labelled {
  label?: string;
  required?: boolean;
}

interface LabelProps extends Labelled {
  /** False leaves out the column of the star. */
  showRequire?: boolean;
  contentStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<TextStyle>;
}

/** The start of every form row. */
export function Label({ label = '', required, showRequire = true, contentStyle, style }: LabelProps) {
  // An optional field still gets an empty star, so that its label lines up with those of required
  // ones. `required` brings the star even when `showRequire` is false.
  return (
    <View style={[styles.label, contentStyle]}>
      {(required || showRequire) && <Text style={styles.star}>{required ? '*' : ''}</Text>}
      <Text style={[styles.labelText, style]}>{label}</Text>
    </View>
  );
}

/** A unit or remark after a value: an element as it is, a text after a small gap. */
export function Extra({ children, style }: { children?: ReactNode; style?: StyleProp<TextStyle> }) {
  // An empty text gives null, so it leaves no gap behind.
  if (typeof children !== 'string') return children;
  return children ? <Text style={[styles.extra, style]}>{children}</Text> : null;
}

interface RowProps extends Labelled {
  value?: string | number;
  /** Shown in grey while there is no value. */
  placeholder?: string;
  extra?: ReactNode;
  onClick?: () => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A label with its value; with `onClick`, a row that leads on. */
export function FormRow({ label, required, value, placeholder, extra, onClick, style, children }: RowProps) {
  // Only null and undefined become empty, so a value of 0 is shown as '0' and not replaced by the
  // placeholder.
  const text = String(value ?? '');
  const content = (
    <>
      <Text style={[styles.value, !text && styles.placeholder]}>{text || placeholder}</Text>
      <Extra>{extra}</Extra>
    </>
  );
  // Without `onClick` the right side is a plain view with no arrow. The tap's label joins the
  // row's label with what is shown, so a screen reader tells both. With `children` the line moves
  // out of the way, as they continue the row below it.
  return (
    <View>
      <View style={[formStyles.row, Boolean(children) && formStyles.noLine, style]}>
        <Label label={label} required={required} />
        {onClick ? (
          <Tap label={`${label ?? ''} ${text || (placeholder ?? '')}`} onPress={onClick} style={formStyles.right}>
            {content}
            <RightIcon size={12} />
          </Tap>
        ) : (
          <View style={formStyles.right}>{content}</View>
        )}
      </View>
      {children ? <View style={styles.below}>{children}</View> : null}
    </View>
  );
}

/**
 * The value is shown as given; it is not checked against the options.
 */
interface OptionProps extends Pick<RowProps, 'label' | 'required' | 'value' | 'placeholder' | 'extra'> {
  option?: readonly string[];
  /** Asked at the tap; takes the place of `option`. */
  optionFun?: () => readonly string[];
  onChange?: (pick: { value: string; index: number }) => void;
  canEdit?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A row whose value is picked in an action sheet. */
export function Option({
  label = '',
  option = [],
  optionFun,
  onChange,
  canEdit = true,
  containerStyle,
  ...row
}: OptionProps) {
  // `optionFun` runs at each tap and not at rendering, so its list is as fresh as the tap. Should
  // it give null or undefined, `option` is used.
  const offer = () => showActionSheet(optionFun?.() ?? option, label, (value, index) => onChange?.({ value, index }));
  // An empty placeholder also gives way to the standard one. Leaving out `onClick` when `canEdit`
  // is false removes both the tap and the arrow.
  return (
    <FormRow
      {...row}
      label={label}
      placeholder={row.placeholder || `请选择${label}`}
      onClick={canEdit ? offer : undefined}
      style={containerStyle}
    />
  );
}

/**
 * The right side's 49 and the row's line of 1 make up the minimum of 50.
 */
export const formStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 50,
    paddingLeft: 10,
    paddingRight: 15,
    borderBottomWidth: 1,
    borderBottomColor: CColor.CommonBackground,
    backgroundColor: CColor.CommonWhite,
  },
  noLine: { borderBottomWidth: 0 },
  right: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', minHeight: 49 },
  input: { fontSize: 15 },
});

/**
 * The 18 at the left of `below` is the row's padding of 10 and the star's 8, so what stands there
 * begins under the label's text.
 */
const styles = StyleSheet.create({
  label: { flexDirection: 'row', alignItems: 'center' },
  star: { width: 8, fontSize: 15, fontWeight: 'bold', color: CColor.CommonRed },
  labelText: { minWidth: 100, fontSize: 15, color: CColor.CommonBlack },
  value: { flexShrink: 1, paddingVertical: 8, textAlign: 'right', fontSize: 15, color: CColor.CommonBlack },
  placeholder: { color: '#B0B0B0' },
  extra: { marginLeft: 3, fontSize: 15, color: CColor.CommonBlack },
  below: { paddingLeft: 18, paddingRight: 15, paddingBottom: 12, backgroundColor: CColor.CommonWhite },
});
