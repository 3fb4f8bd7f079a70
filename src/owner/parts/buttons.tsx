/*
 * Supplies the buttons of the owner pages and the bar that holds them at the foot of a page. A
 * button fills the width of its slot, and the slots share the bar equally, so one button takes the
 * full width and two take half each, less the gap.
 */
import { Children, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useIsKeyboardShown } from '#/ui/form/page/useIsKeyboardShown';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

interface ButtonProps {
  text: string;
  onPress: () => unknown;
  /** The lesser of two. */
  pale?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * Styles apply from left to right: `pale` overrides the colours of the full button, and the
 * caller's `style` overrides both.
 */
export function Button({ text, onPress, pale, style }: ButtonProps) {
  return (
    <Tap onPress={onPress} style={[styles.button, pale && styles.pale, style]}>
      <Text style={[styles.text, pale && styles.paleText]}>{text}</Text>
    </Tap>
  );
}

/** The buttons under a page, side by side. The bar makes way for the keyboard. */
export function ButtonBar({ children }: { children: ReactNode }) {
  // The hook has to run before the early return, as React needs the same hooks on every render.
  const isKeyboardShown = useIsKeyboardShown();
  // Null and false children are dropped here, so a button that its condition rules out leaves no
  // empty slot.
  const buttons = Children.toArray(children);
  if (isKeyboardShown || buttons.length === 0) return null;
  return (
    <View style={styles.bar}>
      {buttons.map((button, index) => (
        <View key={index} style={styles.slot}>
          {button}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  button: { ...CStyle.button, height: 46 },
  pale: { backgroundColor: CColor.PalePurple },
  text: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonWhite },
  paleText: { color: CColor.CommonPurple },
  bar: {
    ...CFlex.row,
    gap: 12,
    paddingHorizontal: 15,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderTopColor: CColor.CommonBackground,
    backgroundColor: CColor.CommonWhite,
  },
  slot: { flex: 1 },
});
