import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CColor, CFlex } from '../style';
import { Tap } from '../Tap';

interface FrameProps {
  cover: ReactNode;
  onPress: () => unknown;
  style?: StyleProp<ViewStyle>;
  /** The lines beside or under the cover. */
  children: ReactNode;
}

/** A home in a list of one column: the cover on the left, its lines on the right, `notes` under both. */
export function ListRow({ cover, onPress, style, children, notes }: FrameProps & { notes?: ReactNode }) {
  return (
    <Tap feedback="shade" onPress={onPress} style={[frames.row, frames.beside, !!notes && CFlex.warp, style]}>
      {cover}
      <View style={frames.lines}>{children}</View>
      {!!notes && <View style={frames.notes}>{notes}</View>}
    </Tap>
  );
}

/** A home in a feed: the cover on top. It fills the width of its column. */
export function FeedCard({ cover, onPress, style, children }: FrameProps) {
  return (
    <Tap feedback="shade" onPress={onPress} style={[frames.card, style]}>
      {cover}
      <View style={frames.cardLines}>{children}</View>
    </Tap>
  );
}

export const frames = StyleSheet.create({
  row: { paddingHorizontal: 15, paddingVertical: 14, backgroundColor: CColor.CommonWhite },
  divided: { borderBottomWidth: 1, borderBottomColor: CColor.CommonBackground },
  beside: { ...CFlex.row, gap: 12 },
  lines: { flex: 1, gap: 3, marginTop: -2 },
  notes: { width: '100%', marginTop: -4, gap: 3 },
  card: {
    marginHorizontal: 6,
    marginBottom: 12,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: CColor.CommonWhite,
  },
  // The card clips it already, and every further clip costs each frame of a scroll.
  cardCover: { height: 170, borderRadius: 0, overflow: 'visible' },
  cardLines: { padding: 10, paddingTop: 8, gap: 4 },
});
