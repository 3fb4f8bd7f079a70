/*
 * Lays out placeholder pages as lists of grey boxes and passes them through Skeleton to Shimmer.
 * In these lists x counts from the page margin, not from the window's edge: Skeleton adds the
 * margin and fills in a missing radius in one place. The list is drawn on the scaled design
 * canvas, the two detail pages in window units.
 */
import { StyleSheet, View } from 'react-native';
import { useWindow } from '#/platform/device';
import { CColor } from '#/ui/style';
import { DesignScale } from '../DesignScale';
import { SafeTop } from '../RenderRoot';
import { StatusBarComp } from '../StatusBarComp';
import { Shimmer } from './Shimmer';

const SWEEP_MS = 3000;
const MARGIN = 20;
const ROW_HEIGHT = 100;

type Shape = [x: number, y: number, width: number, height: number, radius?: number];

/** Placeholder rows of a list that has not loaded yet. */
export function SkeletonList({ row = Number.POSITIVE_INFINITY }: { row?: number }) {
  const { width, height } = DesignScale.get();
  // The row was measured at 350 wide: a picture of 120, then texts from 150 to 350. On a canvas of
  // 375 the zoom is 335 / 350, about 0.96, and the longest text ends at the right margin.
  const zoom = (width - 2 * MARGIN) / 350;
  // The height bounds the default of infinitely many rows: a canvas 667 high gets 7, the last of
  // which may be cut off by the page.
  const shapes = times(Math.min(row, Math.ceil(height / ROW_HEIGHT)), (index) => {
    const top = 16 + index * ROW_HEIGHT;
    return [
      [0, top, 120 * zoom, 80 * zoom, 5],
      [150 * zoom, top, 200 * zoom, 13, 4],
      [150 * zoom, top + 30 * zoom, 150 * zoom, 13],
      [150 * zoom, top + 60 * zoom, 100 * zoom, 13],
    ];
  });
  return (
    <View style={styles.page}>
      <DesignScale.FixWidthView>
        <Skeleton shapes={shapes} width={width} />
      </DesignScale.FixWidthView>
    </View>
  );
}

/** What a detail page shows while it loads: a post with a large picture, then a list. */
export function DetailEmpty() {
  const { WIDTH } = useWindow();
  const unit = WIDTH - 2 * MARGIN;
  const shapes: Shape[] = [
    [0, 20, 48, 48, 24],
    [62, 27, 140, 13],
    [62, 50, 90, 11],
    [0, 84, unit, 220, 8],
    ...times(5, (index) => [
      [0, 336 + index * 64, unit * 0.7, 13],
      [20, 362 + index * 64, unit * (index % 2 ? 0.5 : 0.85), 13],
    ]),
  ];
  return (
    <View style={styles.page}>
      <SafeTop />
      <Skeleton shapes={shapes} width={WIDTH} />
    </View>
  );
}

/** The same for a page of facts and figures under a picture. */
export function LoadDetail() {
  const { WIDTH } = useWindow();
  const unit = WIDTH - 2 * MARGIN;
  // Two columns with 16 between them: at a unit of 335 each is 159.5 wide, and the second runs
  // from 175.5 to 335.
  const half = unit / 2 - 8;
  const pair = (y: number, width: number): Shape[] => [
    [0, y, width, 12],
    [half + 16, y, width, 12],
  ];
  // Each y is reckoned by hand from the blocks above, so a change in height or number of lines
  // means moving all that follows. The four pairs, for instance, start at 342 and end at 342 + 3 *
  // 22 + 12 = 420, before the heading at 440.
  const shapes: Shape[] = [
    [0, 12, unit, 250, 10],
    [0, 276, unit, 50, 5],
    ...times(4, (line) => pair(342 + line * 22, half)),
    [0, 440, 100, 20],
    ...times(6, (line) => pair(474 + line * 22, line % 2 ? half : 80)),
    [0, 614, unit, 100, 5],
    ...[200, 0, 100, 250, 170].map((less, line): Shape => [0, 730 + line * 22, unit - less, 12]),
  ];
  return (
    <View style={styles.page}>
      <StatusBarComp statusBarBgColor={CColor.CommonWhite} />
      <Skeleton shapes={shapes} width={WIDTH} />
    </View>
  );
}

/**
 * Flattens one level only, so the boxes of all rounds form one list while each box stays a tuple.
 */
function times(count: number, shapesAt: (index: number) => Shape[]): Shape[] {
  return Array.from({ length: count }, (_, index) => shapesAt(index)).flat();
}

/**
 * Within the map, width is that of a box; the one given to Shimmer is the whole page, margins
 * included, so that the sweep crosses all of it.
 */
function Skeleton({ shapes, width }: { shapes: Shape[]; width: number }) {
  return (
    <View role="progressbar" aria-label="加载中" style={styles.page}>
      <Shimmer
        shapes={shapes.map(([x, y, width, height, radius = 3]) => [MARGIN + x, y, width, height, radius])}
        width={width}
        sweepMs={SWEEP_MS}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: CColor.CommonWhite },
});
