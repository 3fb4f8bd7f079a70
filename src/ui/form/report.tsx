/*
 * Supplies titled sections, a checklist of reasons, text boxes and a labelled row, all sharing one
 * style sheet. The pieces hold no state: values and choices come in as props, and taps and typing
 * go back through the caller's callbacks. The counted box builds on the plain one and adds to its
 * style.
 */
import type { ReactNode } from 'react';
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { Field, type FieldProps } from '#/ui/form/Field';
import { ChoiceMark } from '#/ui/row/ChoiceMark';
import { CColor, CFlex, CForm } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';

// The pieces of the forms in which a customer reports something: feedback, a complaint, a rating.

export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {children}
    </View>
  );
}

interface ReasonsProps {
  /**
   * Each text is React key, visible label and the value handed to `onToggle`, so the texts must be
   * unique.
   */
  reasons: readonly string[];
  chosen: readonly string[];
  onToggle: (reason: string) => void;
}

export function Reasons({ reasons, chosen, onToggle }: ReasonsProps) {
  // `ChoiceMark` takes a number: a chosen reason gives 1, any other 0.
  return reasons.map((reason) => (
    <Tap
      key={reason}
      role="checkbox"
      label={reason}
      aria-checked={chosen.includes(reason)}
      onPress={() => onToggle(reason)}
      style={styles.reason}
    >
      <Text style={styles.label}>{reason}</Text>
      <ChoiceMark state={Number(chosen.includes(reason))} />
    </Tap>
  ));
}

/** Several lines to type, named by their placeholder. */
export function TextBox({ style, ...input }: TextInputProps) {
  // The placeholder is set as label before the spread, so a caller's own `aria-label` wins.
  // `style` is taken out of `input` first, so that it is merged over the box's look and does not
  // replace it.
  return <TextInput multiline aria-label={input.placeholder} {...input} style={[styles.box, style]} />;
}

/** The same with a count of the characters in its corner. */
export function CountedTextBox({ style, ...input }: TextInputProps & { value: string; maxLength: number }) {
  // `length` counts UTF-16 units, so a single "😀" with a `maxLength` of 200 reads "2/200". The
  // extra bottom padding in `counted` keeps text clear of the counter, which lets touches through
  // to the box.
  return (
    <View>
      <TextBox {...input} style={[styles.counted, style]} />
      <Text style={styles.counter}>{`${input.value.length}/${input.maxLength}`}</Text>
    </View>
  );
}

export function LabelledField({ label, ...input }: Omit<FieldProps, 'style' | 'children'> & { label: string }) {
  // `inputStyle` follows the spread, so the right-aligned look stands whatever the caller passes.
  return (
    <View style={styles.labelled}>
      <Text style={styles.label}>{label}</Text>
      <Field inRow {...input} inputStyle={styles.input} />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginBottom: 14 },
  title: { paddingVertical: 8, fontSize: 16, fontWeight: 'bold', color: CColor.CommonBlack },
  reason: { ...CFlex.row, ...CFlex.sb, ...CForm.form_item_line, height: 46 },
  label: { fontSize: 15, color: CColor.CommonBlack },
  box: {
    alignSelf: 'stretch',
    height: 104,
    marginTop: 4,
    padding: 12,
    borderRadius: 8,
    fontSize: 15,
    textAlignVertical: 'top',
    color: CColor.CommonBlack,
    backgroundColor: '#F7F7F9',
    outlineColor: CColor.CommonPurple,
  },
  counted: { paddingBottom: 28 },
  counter: {
    position: 'absolute',
    right: 12,
    bottom: 8,
    fontSize: 12,
    color: CColor.CommonDarkGray,
    pointerEvents: 'none',
  },
  labelled: { ...CFlex.row, ...CFlex.sc, ...CForm.form_item_line, gap: 12 },
  input: { fontSize: 15, textAlign: 'right' },
});
