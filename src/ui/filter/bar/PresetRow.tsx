/*
 * Shows one chip for each name and reports the name that is tapped. It keeps no list of its own,
 * so a chip goes only when the owner passes fewer names.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

interface Props {
  /**
   * Each name is also the React key, so none may occur twice; ListFilter takes them from the keys
   * of an object.
   */
  names: string[];
  /**
   * Without it the chips still show, but a tap does nothing.
   */
  onDrop?: (name: string) => void;
}

/** What the list was opened with and no entry of its bar shows. A tap drops it. */
export function PresetRow({ names, onDrop }: Props) {
  // An empty row would still take up 16 points of padding.
  if (names.length === 0) return null;
  return (
    <View style={styles.row}>
      {names.map((name) => (
        <Tap key={name} label={`取消${name}`} hitSlop={8} onPress={() => onDrop?.(name)} style={styles.preset}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Icon name="close" size={11} color={CColor.CommonPurple} />
        </Tap>
      ))}
    </View>
  );
}

/**
 * Chips wrap onto further lines. One is at most as wide as the row, and its name shrinks to one
 * cut line so that the cross keeps its place.
 */
const styles = StyleSheet.create({
  row: {
    ...CFlex.row,
    flexWrap: 'wrap',
    gap: 8,
    paddingHorizontal: 15,
    paddingVertical: 8,
    backgroundColor: CColor.CommonWhite,
  },
  preset: {
    ...CFlex.row,
    ...CFlex.sc,
    maxWidth: '100%',
    height: 28,
    gap: 5,
    paddingHorizontal: 12,
    borderRadius: 14,
    backgroundColor: '#EDEDFF',
  },
  name: { flexShrink: 1, fontSize: 12, fontWeight: 'bold', color: CColor.CommonPurple },
});
