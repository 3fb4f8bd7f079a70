/*
 * Draws the card of an alert: title, message and an optional text field in a scrolling part, with
 * the buttons below it. The card only calls the `onPress` of a button and keeps no state, so
 * closing it is up to its owner. Since only the texts scroll, the buttons stay within reach when a
 * long message meets the height limit of 80%.
 */
import { ScrollView, StyleSheet, type TextInputProps, View } from 'react-native';
import type { AlertButton } from '#/platform/dialogs';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';

/**
 * Keyed by the `style` of a button; one without a style counts as `default`.
 */
const BUTTON_COLORS = {
  default: CColor.CommonPurple,
  cancel: CColor.CommonGeneralGray,
  destructive: CColor.CommonRed,
};

interface Props {
  title: string;
  message?: string;
  /**
   * The order matters: the last button is the one that the return key of `field` presses, so for a
   * cancel and a confirm button the confirming one belongs at the end.
   */
  buttons: AlertButton[];
  /** A line to type under the texts. Its return key presses the last button. */
  field?: TextInputProps;
}

/** The box of an alert or a prompt. */
export function AlertCard({ title, message, buttons, field }: Props) {
  // Two buttons share one row in equal halves; one, or three and more, are stacked at full width.
  const isPair = buttons.length === 2;
  // `field` is spread last, so its props win over those set here: its own `onSubmitEditing`
  // replaces the press of the last button, and its own `style` replaces the whole look of the
  // field.
  return (
    <View style={styles.card}>
      <ScrollView bounces={false} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.texts}>
        {title ? <Text style={styles.title}>{title}</Text> : null}
        {message ? <Text style={styles.message}>{message}</Text> : null}
        {field && (
          <TextInput
            autoFocus
            autoCapitalize="none"
            aria-label={title}
            onSubmitEditing={() => buttons.at(-1)?.onPress?.()}
            style={styles.field}
            {...field}
          />
        )}
      </ScrollView>
      <View style={isPair && CFlex.row}>
        {buttons.map(({ text, style = 'default', onPress }, index) => (
          <Tap
            key={index}
            feedback="shade"
            onPress={onPress}
            style={[styles.button, isPair && styles.half, isPair && index === 1 && styles.secondHalf]}
          >
            <Text style={[styles.buttonText, { color: BUTTON_COLORS[style] }]}>{text}</Text>
          </Tap>
        ))}
      </View>
    </View>
  );
}

/**
 * `borderColor` on `button` colours both the line above each button and the line that `secondHalf`
 * draws between a pair.
 */
const styles = StyleSheet.create({
  card: { width: 290, maxHeight: '80%', borderRadius: 14, overflow: 'hidden', backgroundColor: CColor.CommonWhite },
  texts: { gap: 10, paddingHorizontal: 22, paddingVertical: 22 },
  title: { fontSize: 17, fontWeight: 'bold', textAlign: 'center', color: CColor.CommonBlack },
  message: { fontSize: 15, lineHeight: 22, textAlign: 'center', color: CColor.CommonGeneralGray },
  field: {
    height: 42,
    marginTop: 4,
    paddingHorizontal: 12,
    borderRadius: 8,
    fontSize: 15,
    backgroundColor: CColor.CommonBackground,
  },
  button: { ...CFlex.cc, minHeight: 50, paddingHorizontal: 8, borderTopWidth: 1, borderColor: CColor.CommonGray },
  half: { flex: 1 },
  secondHalf: { borderLeftWidth: 1 },
  buttonText: { fontSize: 16, textAlign: 'center' },
});
