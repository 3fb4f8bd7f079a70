/*
 * Draws a header as a row of three slots: two sides of one fixed width and a centre that takes the
 * rest, with optional content above and a line below. It knows nothing of notches or status bars;
 * callers hand in whatever keeps that place. The title, arrow and icon button are ready contents
 * for the slots, and the arrow is built on the icon button, so both have the same touch area.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { pop } from '#/core/navigation';
import { Icon, type IconName } from '#/ui/Icon';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

interface Props {
  /** What keeps the place of the status bar. */
  top?: ReactNode;
  left?: ReactNode;
  centre?: ReactNode;
  right?: ReactNode;
  /** Both sides are equally wide, also when empty, so that the centre is centred. */
  slotWidth: number;
  /**
   * Without it the frame is transparent, so that a picture behind it shows through.
   */
  ground?: string;
  /** The colour of the line below; none without it. */
  line?: string;
  barStyle?: StyleProp<ViewStyle>;
  centreStyle?: StyleProp<ViewStyle>;
}

/** What all page headers are drawn in. */
export function HeaderFrame({ top, left, centre, right, slotWidth, ground, line, barStyle, centreStyle }: Props) {
  // The bar's own style comes after barStyle, so a caller can set height and padding but cannot
  // turn the row into a column.
  return (
    <View style={{ backgroundColor: ground }}>
      {top}
      <View style={[barStyle, styles.bar]}>
        <View style={[styles.slot, { width: slotWidth }]}>{left}</View>
        <View style={[styles.slot, styles.centre, centreStyle]}>{centre}</View>
        <View style={[styles.slot, { width: slotWidth }]}>{right}</View>
      </View>
      {line ? <View style={{ height: 1, backgroundColor: line }} /> : null}
    </View>
  );
}

export function HeaderTitle({ title, style }: { title?: string; style?: StyleProp<TextStyle> }) {
  // The slot stays in place even so, and the side slots do not move.
  if (!title) return null;
  return (
    <Text role="heading" numberOfLines={1} style={[styles.title, style]}>
      {title}
    </Text>
  );
}

/** The arrow that closes the screen. */
export function BackButton({ color, afterwards }: { color: string; afterwards?: () => void }) {
  // The callback runs after pop() has been called, so it must not rely on this screen still being
  // open.
  const goBack = () => {
    pop();
    afterwards?.();
  };
  return <HeaderButton label="返回" icon="left" color={color} onPress={goBack} />;
}

interface ButtonProps {
  label: string;
  icon: IconName;
  color: string;
  onPress: () => void;
}

export function HeaderButton({ label, icon, color, onPress }: ButtonProps) {
  return (
    <Tap label={label} onPress={onPress} style={styles.button}>
      <Icon name={icon} size={20} color={color} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row' },
  slot: { alignItems: 'center', justifyContent: 'center' },
  centre: { flex: 1 },
  title: { maxWidth: '100%', fontSize: 18 },
  button: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
});
