/*
 * Draws the text parts that go into the frames of a row: a title, facts, a line of chips and
 * remarks with a sign. Facts, ChipLine and RecommendReason return null when they have nothing to
 * show, so callers can pass missing values and the gap of the frame around them isn't spent on an
 * empty line. RecommendReason builds its sign and hands it to Note, which keeps the sign beside
 * the first line of the text.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { appPictures } from '../appPictures';
import { Picture } from '../Picture';
import { CColor, CFlex } from '../style';
import { Text } from '../Text';

interface LineProps {
  text: string | undefined;
  lines?: number;
  style?: StyleProp<TextStyle>;
}

/**
 * Unlike Facts, this renders its Text even when `text` is undefined, so a title keeps its place in
 * the row.
 */
export function Title({ text, lines = 1, style }: LineProps) {
  return (
    <Text numberOfLines={lines} style={[styles.title, style]}>
      {text}
    </Text>
  );
}

/** A small line of facts; it takes no room when there are none. */
export function Facts({ text, lines = 1, style }: LineProps) {
  if (!text) return null;
  return (
    <Text numberOfLines={lines} style={[styles.facts, style]}>
      {text}
    </Text>
  );
}

/** One line of chips. What does not fit drops out of sight whole instead of being cut. */
export function ChipLine({ chips }: { chips: ReactNode[] }) {
  // An empty list and one of only falsy entries, such as [null, false], both give null.
  return chips.some(Boolean) ? <View style={styles.chips}>{chips}</View> : null;
}

/** A grey remark after a small sign, under the other lines. */
export function Note({ sign, text, lines = 1 }: { sign: ReactNode; text: string; lines?: number }) {
  return (
    <View style={styles.note}>
      <View style={styles.noteSign}>{sign}</View>
      <Text numberOfLines={lines} style={styles.noteText}>
        {text}
      </Text>
    </View>
  );
}

export function LetterSign({ letter, color, round }: { letter: string; color: string; round?: boolean }) {
  return <Text style={[styles.letter, { backgroundColor: color, borderRadius: round ? 7 : 3 }]}>{letter}</Text>;
}

export function RedEnvelopeSign() {
  return <Picture source={appPictures['home_icon_fxt.png']} style={styles.icon} />;
}

export function RecommendReason({ reason }: { reason: string | undefined }) {
  if (!reason) return null;
  // With `lines` at 0 the Text has no line limit, so a long reason wraps in full.
  const sign = <Picture source={`${IMAGE_ICON_URL}/app_icon_house_recommend.png`} style={styles.icon} />;
  return <Note sign={sign} text={`推荐理由：${reason}`} lines={0} />;
}

/**
 * `chips` is exactly one chip high and wraps, so a chip that doesn't fit moves to a second line,
 * which `overflow` hides. Its right margin of -6 makes up for the 6 that a Chip keeps on its
 * right; otherwise a last chip that just fits would wrap away.
 */
const styles = StyleSheet.create({
  title: { flexShrink: 1, fontSize: 15, lineHeight: 21, fontWeight: 'bold', color: '#222' },
  facts: { fontSize: 12, lineHeight: 17, color: CColor.CommonGeneralGray },
  chips: { ...CFlex.row, ...CFlex.warp, height: 16, marginVertical: 1, marginRight: -6, overflow: 'hidden' },
  note: { ...CFlex.row, gap: 5 },
  noteSign: { ...CFlex.cc, width: 14, height: 17 },
  noteText: { flex: 1, fontSize: 11, lineHeight: 17, color: CColor.CommonBlackSort },
  letter: {
    width: 14,
    height: 14,
    fontSize: 9,
    lineHeight: 14,
    fontWeight: 'bold',
    textAlign: 'center',
    color: CColor.CommonWhite,
  },
  icon: { width: 14, height: 14 },
});
