import { type ReactElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { type GestureResponderEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getWindow } from '#/platform/device';
import { EmptyPicture } from '#/ui/page/RenderEmpty';
import { SkeletonList } from '#/ui/page/Skeleton';
import type { PagedView } from '#/ui/paging';
import { CColor } from '#/ui/style';
import { RefreshTab, type RefreshTabHandle } from './RefreshButton';
import { type ScrollEvent, useScrollRest } from './useScrollRest';
import { VirtualList, type VirtualListHandle } from './virtual/VirtualList';

const TOP = { offset: 0, animated: false };

export type PageListHandle = PagedView & VirtualListHandle;

export interface PageListProps<Row> {
  data: readonly Row[];
  renderItem: (row: { item: Row; index: number }) => ReactElement | null | undefined;
  numColumns?: number;
  /** Each column fills on its own: left, right, left. */
  masonry?: boolean;
  /** The kind of a row in a mixed list; on a phone only rows of one kind are reused for each other. */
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
  /** Stands in for that skeleton, where the rows have another shape. */
  placeholder?: ReactElement;
  /** What scrolls above the rows. */
  header?: ReactNode;
  /** New rows begin at the top. A list with a header stays where the customer has it, unless this says so. */
  startsAtTop?: boolean;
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
  const { data, renderItem, style, onRefresh, onLoadMore } = props;
  const list = useRef<VirtualListHandle>(null);
  const [isRefresh, setIsRefresh] = useState(false);
  const [isLoaded, setIsLoaded] = useState(props.isLoaded ?? false);
  const [showScroll] = useState(Boolean(props.showScroll ?? true));
  const refreshTab = useRef<RefreshTabHandle>(null);
  const scrollHandlers = useScrollRest((event) => {
    refreshTab.current?.scrolledTo(event.nativeEvent.contentOffset.y);
    props.onScroll?.(event);
  }, props.onMomentumScrollEnd);

  useEffect(() => {
    props.onRef?.({
      setRefreshing: () => setIsRefresh(true),
      setRefreshDone: () => setIsRefresh(false),
      doLoad: () => setIsLoaded(true),
      reInit: () => setIsLoaded(false),
      scrollToIndex: (target) => list.current?.scrollToIndex(target),
      scrollToOffset: (target) => list.current?.scrollToOffset(target),
    });
  }, []);

  const startsOver = props.isWaiting && data.length === 0 && (props.startsAtTop ?? !props.header);
  useEffect(() => {
    if (startsOver) list.current?.scrollToOffset(TOP);
  }, [startsOver]);

  if (!isLoaded) return <SkeletonList />;

  const ground = StyleSheet.flatten(style)?.backgroundColor ?? props.footBackgroundColor ?? CColor.CommonWhite;
  const { showFooterComponent = <View style={[styles.footer, { backgroundColor: ground }]} /> } = props;
  return (
    <View style={[style ?? styles.white, styles.frame]}>
      <VirtualList
        ref={list}
        testID="list"
        data={data}
        renderItem={(row) => renderItem(row) ?? null}
        getItemType={props.getItemType}
        numColumns={props.numColumns}
        masonry={props.masonry}
        contentContainerStyle={props.contentContainerStyle}
        header={props.header ? <View>{props.header}</View> : null}
        empty={<NoRows {...props} />}
        footer={showFooterComponent}
        refreshing={isRefresh}
        onRefresh={onRefresh}
        onEndReached={() => onLoadMore?.()}
        onEndReachedThreshold={0.1}
        showsVerticalScrollIndicator={showScroll}
        keyboardShouldPersistTaps="handled"
        onMomentumScrollBegin={() => props.onMomentumScrollBegin?.()}
        onScrollEndDrag={props.onScrollEndDrag}
        onTouchStart={props.onTouchStart}
        {...scrollHandlers}
      />
      {onRefresh && <RefreshTab ref={refreshTab} refreshing={isRefresh} onRefresh={onRefresh} />}
    </View>
  );
}

function NoRows<Row>({ isWaiting, placeholder, showEmptyComponent, emptyComponentText, header }: PageListProps<Row>) {
  const { HEIGHT } = getWindow();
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
  footer: { height: 120 },
  emptyText: { marginTop: 20, fontSize: 13, color: '#B0B0B0' },
});
