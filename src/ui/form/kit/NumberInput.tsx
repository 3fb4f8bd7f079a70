/*
 * Edits a number by typing or by steps, with the caller holding the value. While typing,
 * half-finished entries pass through almost untouched; leaving the field is what checks them, and
 * a bad one becomes 0 with a message. The buttons work out the next value from the current one and
 * either pass it on or say which bound stops them. In `DIGIT` mode, leaving and stepping give
 * texts with fixed decimals.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Constants } from '#/core/settings/Constants';
import { showInfo } from '#/platform/dialogs';
import { isInteger, isNumber } from '#/services/text/inputChecks';
import { Picture } from '#/ui/Picture';
import { Tap } from '#/ui/Tap';
import { Field } from '../Field';
import { Extra, formStyles, Label, type Labelled, PICKED } from './FormRow';

export const INPUT_ENUM = { NUMBER: 'number', DIGIT: 'DIGIT' } as const;

export interface NumberInputProps extends Labelled {
  value?: string | number;
  /** Gets a text while the customer types, and where decimals must be kept. */
  onChange?: (value: string | number) => void;
  /** The unit. */
  extra?: ReactNode;
  inputType?: (typeof INPUT_ENUM)[keyof typeof INPUT_ENUM];
  containerStyle?: StyleProp<ViewStyle>;
  numberWidth?: number;
  /** The bounds hold for the two buttons only. From -1 down there is no lower one. */
  minValue?: number;
  maxValue?: number;
  /** The decimal places of `DIGIT`. */
  fixedLen?: number;
  stepLen?: number;
  addDelBtn?: boolean;
}

/** A number to type, between a minus and a plus button. */
export function NumberInput(props: NumberInputProps) {
  const { label = '', value = 0, onChange, extra, numberWidth = 70, minValue = 0, maxValue } = props;
  const { fixedLen = 1, stepLen = 1, addDelBtn = true } = props;
  const isDigit = props.inputType === INPUT_ENUM.DIGIT;
  const unit = typeof extra === 'string' ? extra : '';

  // Drops one leading zero unless a point follows: '05' becomes '5' and '0.5' stays. An emptied
  // field, or a lone '0', gives the number 0.
  const type = (text: string) => onChange?.((text[1] === '.' ? text : text.replace(/^0/, '')) || 0);

  const leave = () => {
    // Completes a point at the end, so '3.' is read as '3.0' and, with two places, passed on as
    // '3.00'.
    const text = isDigit ? String(value).replace(/\.$/, '.0') : String(value);
    // A valid whole number goes back just as it came, as text or number.
    if (isDigit ? isNumber(text) : isInteger(text)) return onChange?.(isDigit ? Number(text).toFixed(fixedLen) : value);
    showInfo(`${label}请输入正确的${isDigit ? '小数' : '整数'}`);
    onChange?.(0);
  };

  const step = (by: number) => {
    // Text that is no number counts as 0, so a step from it starts there.
    const sum = (Number(value) || 0) + by;
    // Rounding also removes the error of binary fractions: 0.2 + 0.1 gives 0.30000000000000004,
    // passed on as '0.3'.
    const next = isDigit ? sum.toFixed(fixedLen) : sum;
    // Each bound is tested only in its own direction, so a typed 15 over a maximum of 10 can still
    // be stepped down to 14. A refused step leaves the value as it is. A `maxValue` of 0 counts as
    // none.
    if (by < 0 && minValue > -1 && Number(next) < minValue) showInfo(`最小值不能小于${minValue}${unit}`);
    else if (by > 0 && maxValue && Number(next) > maxValue) showInfo(`最大值不能大于${maxValue}${unit}`);
    else onChange?.(next);
  };

  // The minus button negates `stepLen`, and `step` tells the direction by that sign, so `stepLen`
  // must be positive.
  return (
    <View style={[formStyles.row, props.containerStyle]}>
      <Label label={label} required={props.required} />
      <View style={formStyles.right}>
        {addDelBtn && <StepButton label={`减少${label}`} icon="app_icon_delete.png" onPress={() => step(-stepLen)} />}
        <Field
          aria-label={label}
          value={String(value)}
          inputMode={isDigit ? 'decimal' : 'numeric'}
          onChangeText={type}
          onBlur={leave}
          style={[styles.box, { width: numberWidth }]}
          inputStyle={[formStyles.input, styles.number]}
        />
        {addDelBtn && <StepButton label={`增加${label}`} icon="app_icon_add_blue.png" onPress={() => step(stepLen)} />}
        <Extra style={styles.unit}>{extra}</Extra>
      </View>
    </View>
  );
}

/**
 * The icon carries no text, so `label` is what names the button to a screen reader.
 */
function StepButton({ label, icon, onPress }: { label: string; icon: string; onPress: () => void }) {
  return (
    <Tap label={label} onPress={onPress} style={styles.step}>
      <Picture source={Constants.IMAGE_URL_APP + icon} style={styles.stepIcon} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  box: { height: 32, borderRadius: 4, borderBottomWidth: 0, backgroundColor: '#F5F6FA' },
  number: { height: 32, textAlign: 'center' },
  step: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  stepIcon: { width: 20, height: 20 },
  unit: { minWidth: 30, marginLeft: 0, textAlign: 'right', fontWeight: 'bold', color: PICKED },
});
