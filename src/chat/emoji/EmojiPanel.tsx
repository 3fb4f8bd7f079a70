/*
 * Lays out the emoji table as a sideways scrolling grid with a tab below it. The columns are
 * worked out once, when the module loads, while the sizes come from a hook on each render. The
 * panel keeps no selection: a tap goes straight to onSelectEmoji.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useChatSizes } from '#/chat/chatStyle';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { EmojiTable } from './emojiTable';

const PER_COLUMN = 5;
/**
 * Each entry is a pair of key and picture, in the order of the table.
 */
const emoji = [...EmojiTable];
/**
 * Fills the columns from top to bottom. Twelve emoji would give Math.ceil(12 / 5) = 3 columns,
 * with 5, 5 and 2 cells; slice stops at the end of the table by itself.
 */
const columns = Array.from({ length: Math.ceil(emoji.length / PER_COLUMN) }, (_, column) =>
  emoji.slice(column * PER_COLUMN, (column + 1) * PER_COLUMN),
);

/** All emoji in columns that scroll sideways. A tap reports the key that stands for the emoji in a text. */
export function EmojiPanel({ onSelectEmoji }: { onSelectEmoji: (key: string) => void }) {
  const grid = useRef<ScrollView>(null);
  const sizes = useChatSizes();
  // There is a single tab, and it is always selected, so a tap on it just scrolls back to the
  // first column.
  const selectAlbum = () => grid.current?.scrollTo({ x: 0 });
  return (
    <View style={styles.panel}>
      <ScrollView ref={grid} horizontal showsHorizontalScrollIndicator={false}>
        {columns.map((cells, column) => (
          <View key={column} style={sizes.emojiWrapper}>
            {cells.map(([key, picture]) => (
              <Tap
                key={key}
                label={key}
                feedback="shade"
                onPress={() => onSelectEmoji(key)}
                style={[sizes.emoji, styles.cell]}
              >
                <Picture source={picture} style={sizes.emojiPicture} />
              </Tap>
            ))}
          </View>
        ))}
      </ScrollView>
      <View role="tablist" style={CFlex.row}>
        <Tap role="tab" aria-selected label="全部表情" onPress={selectAlbum} style={[sizes.album, styles.album]}>
          <Picture source={emoji[0]?.[1]} style={sizes.emojiPicture} />
        </Tap>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { backgroundColor: CColor.CommonWhite },
  cell: { ...CFlex.cc, borderLeftWidth: 0 },
  album: { ...CFlex.cc, backgroundColor: CColor.CommonGray },
});
