/*
 * Wraps square tiles into rows and sizes each from the window width, with an icon above a caption.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useWindow } from '#/platform/device';
import { Picture } from '#/ui/Picture';
import { CFlex } from '#/ui/style';

/** Square tiles, five to a row. */
export function Tiles({ children }: { children: ReactNode }) {
  return <View style={styles.tiles}>{children}</View>;
}

export function Tile({ icon, style, children }: { icon: string; style: StyleProp<ViewStyle>; children: ReactNode }) {
  // Four gaps of 10 leave 40 of the 80 for the space beside the row. A width of 375 gives sides of
  // 59, and 5 × 59 + 40 = 335. Rounding down keeps the fifth tile from wrapping.
  const side = Math.floor((useWindow().WIDTH - 80) / 5);
  return (
    <View style={[styles.tile, { width: side, height: side }, style]}>
      <Picture source={icon} style={styles.icon} />
      <View style={styles.caption}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  tiles: { ...CFlex.row, ...CFlex.warp, gap: 10 },
  tile: { ...CFlex.cc, gap: 6, borderRadius: 6 },
  icon: { width: 16, height: 16 },
  caption: { ...CFlex.row, ...CFlex.cc, gap: 2 },
});
