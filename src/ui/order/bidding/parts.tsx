/*
 * Draws the rows, options and buttons of the order forms from props alone, without any state. Line
 * sets the frame of label, content and unit; Choices is built on it, and Figure is made to go
 * inside it. Choices reports a press through onChoose and shows it only when the caller hands the
 * new value back as `chosen`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '#/ui/Button';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

// What the forms of the online-order modal are made of.

export function Heading({ text }: { text: string }) {
  return (
    <Text role="heading" style={styles.heading}>
      {text}
    </Text>
  );
}

interface LineProps {
  label: string;
  /** Lets the fields of several lines begin under each other. */
  labelWidth?: number;
  unit?: string;
  children?: ReactNode;
}

/**
 * labelWidth is a minimum, so a longer label still gets its room. The unit is turned into a
 * boolean first, because React Native does not accept a bare string inside a View, and an empty
 * unit would otherwise be one.
 */
export function Line({ label, labelWidth, unit, children }: LineProps) {
  return (
    <View style={styles.line}>
      <Text style={[styles.label, { minWidth: labelWidth }]}>{label}</Text>
      <View style={styles.value}>
        {children}
        {!!unit && <Text style={styles.label}>{unit}</Text>}
      </View>
    </View>
  );
}

/**
 * Later styles win, so `strong` raises the size from 15 to 20 and adds the red.
 */
export function Figure({ value, strong }: { value: string | number | undefined; strong?: boolean }) {
  return <Text style={[styles.figure, strong && styles.strong]}>{value}</Text>;
}

interface ChoicesProps<Option> {
  label: string;
  unit?: string;
  /**
   * An option serves as its own key and text, so the list must hold no duplicates.
   */
  options: readonly Option[];
  /**
   * Compared with ===. A value that is not among the options, such as '' before the first choice,
   * leaves none of them checked.
   */
  chosen: Option;
  /**
   * Also called for the option that is chosen already, so a repeated press must do no harm.
   */
  onChoose: (option: Option) => void;
  /** Only shows what was chosen earlier. */
  isFixed: boolean;
}

export function Choices<Option extends string | number>({ label, unit, isFixed, ...props }: ChoicesProps<Option>) {
  return (
    <Line label={label} unit={unit}>
      <View role="radiogroup" aria-label={label} style={styles.options}>
        {props.options.map((option) => {
          const isChosen = option === props.chosen;
          // The slop of 6 above and below brings the height of 32 to a touch area of 44. When
          // fixed, the chosen option keeps its full colours and the others turn pale.
          return (
            <Tap
              key={option}
              role="radio"
              aria-checked={isChosen}
              disabled={isFixed}
              hitSlop={{ top: 6, bottom: 6 }}
              onPress={() => props.onChoose(option)}
              style={[styles.option, isChosen ? styles.chosen : isFixed && styles.pale]}
            >
              <Text style={[styles.optionText, isChosen && styles.purple]}>{option}</Text>
            </Tap>
          );
        })}
      </View>
    </Line>
  );
}

export function Buttons({ children }: { children: ReactNode }) {
  return <View style={styles.buttons}>{children}</View>;
}

export function StepButton(props: ButtonProps) {
  // The style comes after the spread and so replaces one from the caller. Its flex of 1 lets the
  // buttons of a row share the width evenly.
  return <Button {...props} style={styles.button} />;
}

/**
 * The lead is nested in the outer Text, so both run on as one paragraph.
 */
export function SmallPrint({ lead, text }: { lead?: string; text: string }) {
  return (
    <Text style={styles.smallPrint}>
      <Text style={styles.purple}>{lead}</Text>
      {text}
    </Text>
  );
}

/**
 * Shared styles are spread first in an entry, so that the values written after them win.
 */
const styles = StyleSheet.create({
  heading: { ...CStyle.weightFont, marginVertical: 8, textAlign: 'center', fontSize: 18 },
  line: { ...CStyle.form_item, minHeight: 42 },
  label: { fontSize: 14, color: CColor.CommonGeneralGray },
  value: { ...CStyle.form_item_right, gap: 6 },
  figure: { ...CStyle.weightFont, fontSize: 15 },
  strong: { fontSize: 20, color: CColor.CommonRed },
  options: { ...CFlex.row, ...CFlex.warp, ...CFlex.ec, flexShrink: 1, gap: 8, paddingVertical: 5 },
  option: {
    ...CFlex.cc,
    minWidth: 46,
    height: 32,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: CColor.PaleGray,
    backgroundColor: CColor.PaleGray,
  },
  chosen: { borderColor: CColor.CommonPurple, backgroundColor: CColor.PalePurple },
  pale: { opacity: 0.45 },
  optionText: { fontSize: 13, color: CColor.CommonBlack },
  purple: { color: CColor.CommonPurple },
  buttons: { ...CFlex.row, gap: 12, marginTop: 14 },
  button: { flex: 1, height: 44 },
  smallPrint: { marginTop: 8, fontSize: 11, lineHeight: 17, color: CColor.CommonDarkGray },
});
