/*
 * Draws a full button around a label or around content of the caller's own, with the caller's
 * styles laid over the defaults.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { CColor, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

interface Props {
  label?: string;
  onClick?: () => unknown;
  children?: ReactNode;
  activeOpacity?: number;
  style?: StyleProp<ViewStyle>;
  fontStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The wide button that ends a form. */
export function Button({ label = '', onClick, children, activeOpacity = 0.8, style, fontStyle, textStyle }: Props) {
  // Any `children` other than null or undefined replace the label, and both text styles then have
  // no effect. Where the two text styles clash, `textStyle` wins, being last.
  return (
    <Tap onPress={onClick} activeOpacity={activeOpacity} style={[CStyle.button, styles.button, style]}>
      {children ?? <Text style={[styles.label, fontStyle, textStyle]}>{label}</Text>}
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 46 },
  label: { fontSize: 16, letterSpacing: 5, color: CColor.CommonWhite },
});
