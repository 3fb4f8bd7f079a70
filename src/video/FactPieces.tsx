import { StyleSheet, View } from 'react-native';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { FACT_SEPARATOR } from './houseFacts';

/** A line of facts in a narrow place. It breaks between two of them, never inside a price or a name. */
export function FactPieces({ text, size }: { text: string; size: number }) {
  const pieces = text.split(FACT_SEPARATOR);
  return (
    <View style={styles.line}>
      {pieces.map((piece, place) => (
        <Text key={place} numberOfLines={1} style={[styles.piece, { fontSize: size, lineHeight: size + 4 }]}>
          {place < pieces.length - 1 ? `${piece} |` : piece}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { ...CFlex.row, ...CFlex.warp, columnGap: 3 },
  piece: { maxWidth: '100%', color: CColor.CommonGeneralGray },
});
