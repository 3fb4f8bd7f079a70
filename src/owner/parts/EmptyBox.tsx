/*
 * Draws a pale rounded box with a centred text; it is at least 64 high and grows when the text
 * needs more lines.
 */
import { StyleSheet, View } from 'react-native';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';

/** In place of a block's content. */
export function EmptyBox({ text }: { text: string }) {
  return (
    <View style={styles.box}>
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { ...CFlex.cc, minHeight: 64, padding: 12, borderRadius: 8, backgroundColor: CColor.PaleGray },
  text: { fontSize: 13, textAlign: 'center', color: CColor.CommonDarkGray },
});
