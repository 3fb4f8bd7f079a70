/*
 * Draws a house as a small card with cover, title and facts above a coloured strip. The whole card
 * is one tap target, so the strip needs no handler of its own, and the caller decides where the
 * tap leads.
 */
import { StyleSheet, View } from 'react-native';
import type { RealHouse } from '#/core/records/house';
import { Cover } from '#/ui/row/Cover';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { FactPieces } from '../FactPieces';

/** The small card that leads from a page to its house. */
export function HouseTeaser({ house, facts, onPress }: { house: RealHouse; facts: string; onPress: () => void }) {
  return (
    <Tap testID="house-teaser" activeOpacity={0.85} onPress={onPress} style={styles.card}>
      <View style={styles.body}>
        <Cover source={house.coverImage} listSize style={styles.cover} />
        <View style={styles.lines}>
          <Text numberOfLines={2} style={styles.title}>
            {house.title}
          </Text>
          <FactPieces text={facts} size={11} />
        </View>
      </View>
      <Text style={styles.more}>查看详情</Text>
    </Tap>
  );
}

/**
 * Of the card's 250, the padding takes 16, the cover 60 and the gap 8, which leaves 166 for the
 * text. `overflow` clips the strip to the rounded corners.
 */
const styles = StyleSheet.create({
  card: { width: 250, borderRadius: 10, overflow: 'hidden', backgroundColor: CColor.CommonWhite },
  body: { ...CFlex.row, ...CFlex.sc, gap: 8, padding: 8 },
  cover: { width: 60, height: 60 },
  lines: { flex: 1, gap: 2 },
  title: { fontSize: 13, lineHeight: 17, fontWeight: 'bold', color: CColor.CommonBlack },
  more: {
    fontSize: 13,
    lineHeight: 30,
    fontWeight: '500',
    textAlign: 'center',
    color: CColor.CommonWhite,
    backgroundColor: CColor.CommonOrgin,
  },
});
