/*
 * Gives every button a slot of equal width in a bordered white row, and renders nothing when there
 * is no button.
 */
import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useIsKeyboardShown } from '#/ui/form/page/useIsKeyboardShown';
import { CColor, CFlex } from '#/ui/style';

/** The buttons under a page, side by side. The bar makes way for the keyboard. */
export function ButtonBar({ children }: { children: ReactNode }) {
  const isKeyboardShown = useIsKeyboardShown();
  // `toArray` leaves out null and false, so a button written as a condition takes no slot when it
  // fails, and a bar without buttons loses its border too.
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
