import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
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

interface ChipProps {
  text: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

export function Chip({ text, style, textStyle }: ChipProps) {
  return (
    <View style={[styles.chip, style]}>
      <Text numberOfLines={1} style={[styles.text, textStyle]}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: { ...CStyle.tag_wrap_new, maxWidth: '100%', marginRight: 6, marginBottom: 6 },
  text: CStyle.tag_text_new,
});
