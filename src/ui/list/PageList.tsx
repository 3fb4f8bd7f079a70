import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { type GestureResponderEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useWindow } from '#/platform/device';
import { RefreshControl } from '#/platform/refreshControl';
import { scrolling } from '#/platform/scrolling';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { Loading } from '#/ui/page/states/Loading';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { SkeletonList } from '#/ui/page/states/Skeleton';
import type { PagedView } from '#/ui/paging';
import { CColor } from '#/ui/style';
import { AreRowsCovered, RowFrame } from './RowFrame';
import { useEndInFront } from './useEndInFront';
import { type ScrollEvent, useScrollRest } from './useScrollRest';

/** Rows are known by their position, so the list must not try to follow one that has moved. */
const STAY_AT_OFFSET = { disabled: true };
/** How near the end, in heights of the list, the next page is requested. */
const END_THRESHOLD = 0.1;
const TOP = { offset: 0, animated: false };

export interface PageListHandle extends PagedView {
  scrollToIndex(target: { index: number; animated?: boolean }): void;
  scrollToOffset(target: { offset: number; animated?: boolean }): void;
}

export interface PageListProps<Row> {
  data: readonly Row[];
  renderItem: (row: { item: Row; index: number }) => ReactElement | null | undefined;
  numColumns?: number;
  /** Each card goes under the shorter column. Dealt in turn, the columns drift apart and the list renders only one. */
  masonry?: boolean;
  /** The kind of a row in a mixed list; only rows of one kind are reused for each other. */
  getItemType?: (item: Row) => string | number | undefined;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** Gets the list's handle, once. */
  onRef?: (list: PageListHandle) => void;
  onRefresh?: () => void;
  onLoadMore?: () => void;
  /** True: the list shows at once, without the skeleton. Read once. */
  isLoaded?: boolean;
  /** Rows are on their way: an empty list shows the skeleton, not its empty view. */
  isWaiting?: boolean;
  /** The next rows could not be loaded: the list says so at its end, or in place of its empty view, and asks again. */
  onRetry?: () => unknown;
  /** Stands in for that skeleton, where the rows have another shape. */
  placeholder?: ReactElement;
  /** So many rows are as tall as the placeholder. It then stands over the old ones, whose views the next ones take. */
  placeholderRows?: number;
  /** What scrolls above the rows. */
  header?: ReactNode;
  /** New rows begin at the top. A list with a header stays where the customer has it, unless this says so. */
  startsAtTop?: boolean;
  /** The offset to begin at, for a list that is drawn anew when the customer comes back to it. Read once. */
  startOffset?: number;
  emptyComponentText?: string;
  showEmptyComponent?: ReactElement;
  /** Replaces the blank strip after the last row; null for nothing. */
  showFooterComponent?: ReactElement | null;
  footBackgroundColor?: string;
  showScroll?: boolean | 0;
  onScroll?: (event: ScrollEvent) => void;
  onMomentumScrollBegin?: () => void;
  onMomentumScrollEnd?: (event: ScrollEvent) => void;
  onScrollEndDrag?: (event: ScrollEvent) => void;
  onTouchStart?: (event: GestureResponderEvent) => void;
}

/** The list of most screens. It fetches nothing: `Paging` holds the rows and drives it. */
export function PageList<Row>(props: PageListProps<Row>) {
  const { data, renderItem, style, onRefresh } = props;
  const list = useRef<FlashListRef<Row>>(null);
  const [isRefresh, setIsRefresh] = useState(false);
  const [isLoaded, setIsLoaded] = useState(props.isLoaded ?? false);
  const [showScroll] = useState(Boolean(props.showScroll ?? true));
  const [startOffset] = useState(props.startOffset);
  const scrollHandlers = useScrollRest((event) => {
    props.onScroll?.(event);
  }, props.onMomentumScrollEnd);

  useEffect(() => {
    props.onRef?.({
      setRefreshing: () => setIsRefresh(true),
      setRefreshDone: () => setIsRefresh(false),
      doLoad: () => setIsLoaded(true),
      reInit: () => setIsLoaded(false),
      scrollToIndex: (target) => void list.current?.scrollToIndex(target),
      scrollToOffset: (target) => list.current?.scrollToOffset(target),
    });
  }, []);

  const startsOver = props.isWaiting && data.length === 0 && (props.startsAtTop ?? !props.header);
  useEffect(() => {
    if (startsOver) list.current?.scrollToOffset(TOP);
  }, [startsOver]);

  // Emptied for new ones, the list keeps its rows under the placeholder: see `RowFrame`.
  const rows = useRef(data);
  const awaitsRows = Boolean(props.isWaiting) && !props.onRetry && data.length === 0;
  const isCovered = awaitsRows && rows.current.length >= (props.placeholderRows ?? Number.POSITIVE_INFINITY);
  if (!isCovered) rows.current = data;
  const end = useEndInFront(rows.current, props.onLoadMore);

  if (!isLoaded) return <SkeletonList />;

  const ground = StyleSheet.flatten(style)?.backgroundColor ?? props.footBackgroundColor ?? CColor.CommonWhite;
  const blank = <View style={[styles.footer, { backgroundColor: ground }]} />;
  const { onRetry, showFooterComponent = blank } = props;
  const failedEnd = data.length > 0 ? <Loading onRetry={onRetry} /> : null;
  return (
    <AreRowsCovered value={isCovered}>
      <View style={[style ?? styles.white, styles.frame]}>
        <FlashList
          ref={list}
          testID="list"
          {...end}
          renderItem={(row) => renderItem(row) ?? null}
          CellRendererComponent={RowFrame}
          getItemType={props.getItemType}
          numColumns={props.numColumns}
          masonry={props.masonry}
          optimizeItemArrangement
          maintainVisibleContentPosition={STAY_AT_OFFSET}
          contentContainerStyle={props.contentContainerStyle}
          ListHeaderComponent={
            props.header || isCovered ? (
              <View>
                {props.header}
                {isCovered && <View style={styles.cover}>{props.placeholder}</View>}
              </View>
            ) : null
          }
          ListEmptyComponent={<NoRows {...props} />}
          ListFooterComponent={onRetry ? failedEnd : showFooterComponent}
          ListFooterComponentStyle={scrolling.foot}
          refreshControl={onRefresh && <RefreshControl refreshing={isRefresh} onRefresh={onRefresh} />}
          onLoad={() => startOffset && list.current?.scrollToOffset({ ...TOP, offset: startOffset })}
          onEndReachedThreshold={END_THRESHOLD}
          showsVerticalScrollIndicator={showScroll}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode={scrolling.keyboardDismissMode}
          onMomentumScrollBegin={() => props.onMomentumScrollBegin?.()}
          onScrollEndDrag={props.onScrollEndDrag}
          onTouchStart={props.onTouchStart}
          {...scrollHandlers}
        />
      </View>
    </AreRowsCovered>
  );
}

function NoRows<Row>(props: PageListProps<Row>) {
  const { isWaiting, onRetry, placeholder, showEmptyComponent, emptyComponentText, header } = props;
  const { HEIGHT } = useWindow();
  if (onRetry) {
    return (
      <View style={{ paddingTop: header ? 40 : HEIGHT * 0.2 }}>
        <LoadFailure onRetry={onRetry} />
      </View>
    );
  }
  if (isWaiting && placeholder) return placeholder;
  if (isWaiting) {
    return (
      <View style={{ height: HEIGHT }}>
        <SkeletonList row={10} />
      </View>
    );
  }
  return (
    showEmptyComponent ?? (
      <EmptyPicture
        text={emptyComponentText || '没有搜索到任何信息'}
        style={{ paddingTop: header ? 40 : HEIGHT * 0.2 }}
        textStyle={styles.emptyText}
      />
    )
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  white: { backgroundColor: CColor.CommonWhite },
  cover: { position: 'absolute', top: '100%', left: 0, right: 0 },
  footer: { height: 120 },
  emptyText: { marginTop: 20, fontSize: 13, color: '#B0B0B0' },
});
