import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { readJson } from '#/core/readJson';
import { CStyle } from '../style';
import { Text } from '../Text';

/** Servers send tags as a list or as the JSON text of one. */
export type Tags = readonly (string | null | undefined)[] | string | null | undefined;

/** A promoted house is always a must-see too, so saying both would waste one of two chips. */
const PROMOTIONS = ['单边礼包', '特惠好房'];
export const MUST_SEE = '必看好房';

/** The tags without empty entries; none when they cannot be read. */
export function readTags(tags: Tags): string[] {
  const list = typeof tags === 'string' ? readJson(tags) : tags;
  return Array.isArray(list) ? list.filter((tag) => tag && typeof tag === 'string') : [];
}

/** The first tags as chips, to stand in the caller's row. */
export function getTagName(tags: Tags, count = 2) {
  return shownTags(tags, count).map((tag, index) => <Chip key={index} text={tag} />);
}

export function shownTags(tags: Tags, count = 2): string[] {
  const all = readTags(tags);
  const [first = '', second] = all;
  if (count === 2 && PROMOTIONS.includes(first) && second === MUST_SEE) return [first, ...all.slice(2, 3)];
  return all.slice(0, count);
}

/** One text without a view around it, since rows hold many. Another `height` needs its `lineHeight` too. */
export function Chip({ text, style }: { text: string; style?: StyleProp<TextStyle> }) {
  return (
    <Text numberOfLines={1} style={[styles.chip, style]}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  chip: {
    ...CStyle.tag_text_new,
    maxWidth: '100%',
    // Beside a long name it is the name that gives way.
    flexShrink: 0,
    marginRight: 6,
    marginBottom: 6,
    paddingHorizontal: 4,
    borderRadius: 2,
    height: 16,
    lineHeight: 16,
    textAlign: 'center',
    backgroundColor: CStyle.tag_wrap_new.backgroundColor,
  },
});
