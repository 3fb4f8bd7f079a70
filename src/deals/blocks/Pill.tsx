/*
 * Supplies the small controls that the deal pages share: a button with an outline or a filling, a
 * text link with an arrow, and a badge for a state. They keep no state; the caller decides how
 * they look and what a tap does.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

interface PillProps {
  text: string;
  onPress: () => unknown;
  isFilled?: boolean;
  /** As high as a page's main button, and as wide as there is room. */
  isLarge?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * A small pill is 32 high and gets 6 of touch area above and below, which makes 44, the height of
 * a large one; so the large one needs no extra. In the style lists a later entry wins: isLarge
 * lifts the font from 13 to 16, and the caller's style can override all the others.
 */
export function Pill({ text, onPress, isFilled, isLarge, style }: PillProps) {
  return (
    <Tap
      hitSlop={isLarge ? 0 : { top: 6, bottom: 6 }}
      onPress={onPress}
      style={[styles.pill, isLarge && styles.large, isFilled && styles.filled, style]}
    >
      <Text style={[styles.text, isLarge && styles.largeText, isFilled && styles.filledText]}>{text}</Text>
    </Tap>
  );
}

/** A text with an arrow, which leads to another screen. */
export function MoreLink({ text, color = CColor.CommonPurple, onPress }: PillProps & { color?: string }) {
  return (
    <Tap hitSlop={{ top: 12, bottom: 12, left: 8, right: 8 }} onPress={onPress} style={styles.link}>
      <Text style={[styles.text, { color }]}>{text}</Text>
      <Icon name="right" size={11} color={color} />
    </Tap>
  );
}

/** A state in an outline. Without a text there is none. */
export function Badge({ text, color = CColor.CommonPurple }: { text?: string; color?: string }) {
  // Lets callers pass a status that may be missing without checking it first.
  if (!text) return null;
  return (
    <View style={[styles.badge, { borderColor: color }]}>
      <Text style={[styles.badgeText, { color }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    ...CFlex.cc,
    height: 32,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 22,
    borderColor: CColor.CommonWhiteGray,
    backgroundColor: CColor.CommonWhite,
  },
  large: { flexGrow: 1, height: 44 },
  filled: { borderColor: CColor.CommonPurple, backgroundColor: CColor.CommonPurple },
  text: { fontSize: 13, color: CColor.CommonGeneralGray },
  largeText: { fontSize: 16 },
  filledText: { color: CColor.CommonWhite },
  link: { ...CFlex.row, ...CFlex.cc, gap: 2 },
  badge: { ...CFlex.cc, height: 20, paddingHorizontal: 6, borderWidth: 1, borderRadius: 4 },
  badgeText: { fontSize: 11 },
});
