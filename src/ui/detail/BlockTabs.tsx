/*
 * Draws a row of titles with a bar under the chosen one. It keeps no state: a tap only reports the
 * index, and the mark moves when the parent passes a new `chosen`.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * `chosen` is a position in `titles`; a number outside them marks none. The titles are also the
 * keys, so they must differ.
 */
interface Props {
  titles: readonly string[];
  chosen: number;
  onChoose: (index: number) => void;
  style?: StyleProp<ViewStyle>;
}

/** The titles between which the content of one block changes. */
export function BlockTabs({ titles, chosen, onChoose, style }: Props) {
  return (
    <View role="tablist" style={[styles.row, style]}>
      {titles.map((title, index) => (
        <Tap key={title} role="tab" aria-selected={index === chosen} hitSlop={8} onPress={() => onChoose(index)}>
          <Text style={[styles.title, index === chosen && styles.chosenTitle]}>{title}</Text>
          <View style={[styles.bar, index === chosen && styles.chosenBar]} />
        </Tap>
      ))}
    </View>
  );
}

/**
 * The bar takes its room under every title and only gains a colour when chosen, so the row keeps
 * its height.
 */
const styles = StyleSheet.create({
  row: { ...CFlex.row, gap: 24 },
  title: { fontSize: 14, lineHeight: 22, color: CColor.CommonGeneralGray },
  chosenTitle: { fontWeight: 'bold', color: CColor.CommonPurple },
  bar: { alignSelf: 'center', width: 18, height: 3, marginTop: 3, borderRadius: 2 },
  chosenBar: { backgroundColor: CColor.CommonPurple },
});
