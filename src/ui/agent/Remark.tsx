/*
 * Shows a customer's own words in a box and tags as a wrapping row of chips. Both parts return
 * null when they have nothing to show, so no empty box takes up room in the parent.
 */
import { StyleSheet, View } from 'react-native';
import { Chip, readTags, type Tags } from '#/ui/row/tags';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';

/** What a customer wrote, in a grey box. Without a text it shows `otherwise`, or nothing. */
export function Remark({ text, otherwise }: { text: string | undefined; otherwise?: string }) {
  // An empty text counts as missing: '' with `otherwise` '无' shows '无' in the paler colour.
  if (!text && !otherwise) return null;
  return (
    <View style={styles.box}>
      <Text style={[styles.text, !text && styles.missing]}>{text || otherwise}</Text>
    </View>
  );
}

/**
 * Chips are keyed by their position, so the same text may occur twice.
 */
export function TagChips({ tags }: { tags: Tags }) {
  const texts = readTags(tags);
  if (texts.length === 0) return null;
  return (
    <View style={styles.chips}>
      {texts.map((text, index) => (
        <Chip key={index} text={text} style={styles.chip} />
      ))}
    </View>
  );
}

/**
 * The chip's line height equals its height of 22, which centres the text; its margins are zero so
 * that the row's gap alone sets the spacing.
 */
const styles = StyleSheet.create({
  box: { paddingHorizontal: 12, paddingVertical: 10, borderRadius: 6, backgroundColor: '#F7F7F9' },
  text: { fontSize: 14, lineHeight: 21, color: CColor.CommonBlack },
  missing: { color: CColor.CommonDarkGray },
  chips: { ...CFlex.row, ...CFlex.warp, gap: 6 },
  chip: {
    ...CStyle.tag_text,
    marginRight: 0,
    marginBottom: 0,
    paddingHorizontal: 6,
    height: 22,
    lineHeight: 22,
    backgroundColor: CStyle.tag_wrap.backgroundColor,
  },
});
