import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type Ref, useImperativeHandle, useRef } from 'react';
import type { ScrollViewProps } from 'react-native';
import { useLater } from '#/ui/useLater';

/** Rows are known by their position, so the list must not try to follow one that has moved. */
const STAY_AT_OFFSET = { disabled: true };
const FIRST_SIGHT_MS = 100;
const DRAWN_AHEAD = 250;

export interface VirtualListHandle {
  scrollToIndex(target: { index: number; animated?: boolean }): void;
  scrollToOffset(target: { offset: number; animated?: boolean }): void;
}

export interface RowsProps<Row> {
  data: readonly Row[];
  renderItem: (row: { item: Row; index: number }) => ReactElement | null;
  numColumns?: number;
  masonry?: boolean;
  /** Told once when the last row comes near, and again when `data` has changed. */
  onEndReached: () => void;
  /** How near, in heights of the list. */
  onEndReachedThreshold: number;
}

export interface VirtualListProps<Row>
  extends RowsProps<Row>,
    Omit<ScrollViewProps, 'style' | 'maintainVisibleContentPosition'> {
  ref: Ref<VirtualListHandle>;
  getItemType?: (item: Row) => string | number | undefined;
  header: ReactElement | null;
  /** Stands in for the rows while there are none. */
  empty: ReactElement;
  footer: ReactElement | null;
  refreshing: boolean;
  onRefresh?: () => void;
}

/** A scroll view that draws only the rows in and near sight. */
export function VirtualList<Row>({ ref, header, empty, footer, ...props }: VirtualListProps<Row>) {
  const list = useRef<FlashListRef<Row>>(null);
  useImperativeHandle(ref, () => ({
    scrollToIndex: (target) => void list.current?.scrollToIndex(target),
    scrollToOffset: (target) => list.current?.scrollToOffset(target),
  }));
  // The first rows come without those beyond the window's edge, which follow a moment later.
  const drawDistance = useLater(FIRST_SIGHT_MS, props.data.length > 0) ? DRAWN_AHEAD : 0;
  return (
    <FlashList
      {...props}
      ref={list}
      drawDistance={drawDistance}
      optimizeItemArrangement={false}
      maintainVisibleContentPosition={STAY_AT_OFFSET}
      ListHeaderComponent={header}
      ListEmptyComponent={empty}
      ListFooterComponent={footer}
    />
  );
}
