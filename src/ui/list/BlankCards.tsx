import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { frames } from '#/ui/row/frames';
import { CFlex } from '#/ui/style';

/** The cards of a grid bring the other half of the page's margin themselves. */
export const GRID_MARGIN = 6;

export const BLANK_CARDS = 6;

/** While a first page is on its way. They keep the page tall, so it stays where the customer has it. */
export const BlankCards = memo(function BlankCards() {
  return (
    <View role="progressbar" aria-label="加载中" style={styles.blanks}>
      {Array.from({ length: BLANK_CARDS }, (_, place) => (
        <View key={place} style={styles.half}>
          <View style={frames.card}>
            <View style={[frames.cardCover, styles.grey]} />
            <View style={styles.blankLines}>
              <View style={[styles.blankLine, styles.grey]} />
              <View style={[styles.blankLine, styles.grey, styles.half]} />
            </View>
          </View>
        </View>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  blanks: { ...CFlex.row, ...CFlex.warp },
  half: { width: '50%' },
  grey: { backgroundColor: '#EDEDF2' },
  blankLines: { height: 90, padding: 12, gap: 12 },
  blankLine: { height: 13, borderRadius: 4 },
});
