/*
 * Draws a bold title that screen readers announce as a heading, with room for controls in the same
 * row, which keeps a height of at least 44 without them.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';

/** The heading of a block; `children` stand at its right. */
export function Heading({ text, children }: { text: string; children?: ReactNode }) {
  return (
    <View style={styles.row}>
      <Text role="heading" style={styles.text}>
        {text}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...CFlex.row, ...CFlex.sb, minHeight: 44, marginTop: 14, gap: 8 },
  text: { fontSize: 17, fontWeight: 'bold', color: CColor.CommonBlack },
});
