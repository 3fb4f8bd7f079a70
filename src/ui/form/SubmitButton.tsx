/*
 * Draws a full-width button with a centred label, leaving the decision when it is `disabled` to
 * the form.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { CColor, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

interface Props {
  label: string;
  /**
   * Any return type fits, so an async function can be passed as it is.
   */
  onPress: () => unknown;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The large button of the account's forms; pale while it cannot be used yet. */
export function SubmitButton({ label, onPress, disabled, style }: Props) {
  // The caller's `style` comes last and can, for example, replace the top margin of 32.
  return (
    <Tap disabled={disabled} onPress={onPress} style={[styles.button, disabled && styles.disabled, style]}>
      <Text style={styles.label}>{label}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: { ...CStyle.button, alignSelf: 'stretch', height: 48, marginTop: 32 },
  disabled: { opacity: 0.4 },
  label: { fontSize: 17, fontWeight: '600', color: CColor.CommonWhite },
});
