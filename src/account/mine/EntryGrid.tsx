/*
 * Lays out entries as tiles, either wrapped in a grid or sharing a single row. Both layouts turn
 * an entry's icon into a full address with iconOf and draw it with Tile, and a press hands the
 * whole entry back through `onOpen`. What opening means is left to the caller.
 */
import { Fragment, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IMAGE_NAV_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { Entry } from './entries';

interface Props {
  entries: Entry[];
  onOpen: (entry: Entry) => void;
}

/** Four entries a row. `children` are further tiles. */
export function EntryGrid({ entries, onOpen, children }: Props & { children?: ReactNode }) {
  // The text serves as the key, so no two entries of one list may share it. The children land in
  // the same wrapping box and continue the last row.
  return (
    <View style={styles.grid}>
      {entries.map((entry) => (
        <Tile key={entry.text} text={entry.text} icon={iconOf(entry)} onPress={() => onOpen(entry)} />
      ))}
      {children}
    </View>
  );
}

/** A few entries that share one row, with thin lines between them. */
export function EntryRow({ entries, onOpen }: Props) {
  // A line precedes each tile but the first, so three entries get two lines. `share` gives the
  // tiles equal widths whatever their number.
  return (
    <View style={styles.row}>
      {entries.map((entry, index) => (
        <Fragment key={entry.text}>
          {index > 0 && <View style={styles.line} />}
          <Tile text={entry.text} icon={iconOf(entry)} onPress={() => onOpen(entry)} style={styles.share} />
        </Fragment>
      ))}
    </View>
  );
}

/**
 * `icon` is a complete address here, unlike the file name that an Entry holds.
 */
interface TileProps {
  text: string;
  icon: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * A given `style` takes the place of the quarter width instead of adding to it, which lets
 * EntryRow stretch its tiles.
 */
export function Tile({ text, icon, onPress, style = styles.quarter }: TileProps) {
  return (
    <Tap onPress={onPress} style={[styles.tile, style]}>
      <Picture source={icon} style={styles.icon} />
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    </Tap>
  );
}

const iconOf = ({ icon }: Entry) => `${IMAGE_NAV_URL}/${icon}`;

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  row: { flexDirection: 'row', alignItems: 'center' },
  line: { width: 1, height: 32, backgroundColor: CColor.CommonGray },
  tile: { alignItems: 'center', gap: 7, paddingVertical: 10 },
  quarter: { width: '25%' },
  share: { flex: 1 },
  icon: { width: 32, height: 32 },
  text: { fontSize: 12, lineHeight: 17, color: CColor.CommonBlack },
});
