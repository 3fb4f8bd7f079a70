import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type Ref, useImperativeHandle, useRef } from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  View,
} from 'react-native';
import { listRows } from '#/platform/listRows';
import { RefreshControl } from '#/platform/refreshControl';

/** So near to its end the list counts as being there, as a share of its height. */
const END_REACH = 0.2;

/** After its first drawing the list returns to the top of its last row for a moment, however tall that is. */
const OPENING_MS = 200;

export interface ChatListHandle {
  scrollToEnd(): void;
}

interface ChatListProps<Row> {
  /** Oldest first. */
  rows: readonly Row[];
  keyOf: (row: Row) => string;
  /** Only rows of one kind are reused for each other. */
  kindOf: (row: Row) => string;
  /** While it keeps its identity, only changed rows render again. */
  renderRow: (row: { item: Row }) => ReactElement | null;
  header: ReactElement;
  footer: ReactElement;
  empty?: ReactElement;
  /** The customer has read back to within a window's height of the first row. */
  onStartReached: () => void;
  refreshing: boolean;
  onPull: () => void;
  onDrag?: () => void;
  testID?: string;
  ref?: Ref<ChatListHandle>;
}

/**
 * A list that opens at its end and stays there while it grows, until the customer reads back: then it leaves her where
 * she is. What takes room from it (keyboard, panel) pushes its rows up and covers none.
 */
export function ChatList<Row>({ rows, renderRow, ref, ...props }: ChatListProps<Row>) {
  const list = useRef<FlashListRef<Row>>(null);
  const place = useRef({ offset: 0, length: 0, readsBack: false });
  const height = useRef(0);
  const isOpening = useRef(true);
  const scrollToEnd = () => {
    place.current.readsBack = false;
    list.current?.scrollToEnd({ animated: false });
  };
  const stayAtEnd = () => void (place.current.readsBack || scrollToEnd());
  useImperativeHandle(ref, () => ({ scrollToEnd }), []);

  function open() {
    isOpening.current = true;
    setTimeout(() => {
      isOpening.current = false;
      scrollToEnd();
    }, OPENING_MS);
  }

  function follow({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const last = place.current;
    const [offset, length] = [contentOffset.y, contentSize.height];
    const isAtEnd = length - offset - layoutMeasurement.height < END_REACH * layoutMeasurement.height;
    // Rows that turn out lower than expected move the list back, too, but by no more than that.
    const hasMovedBack = !isOpening.current && last.offset - offset > Math.abs(length - last.length);
    place.current = { offset, length, readsBack: !isAtEnd && (last.readsBack || hasMovedBack) };
  }

  function resize({ nativeEvent: { layout } }: LayoutChangeEvent) {
    const lost = height.current - layout.height;
    height.current = layout.height;
    if (!place.current.readsBack) scrollToEnd();
    else if (lost > 0)
      list.current?.scrollToOffset({ offset: list.current.getAbsoluteLastScrollOffset() + lost, animated: false });
  }

  return (
    <View style={styles.frame} onLayout={resize}>
      <FlashList
        // The first page is laid out from its end, like a list that was there at the opening.
        key={rows.length === 0 ? 'empty' : 'filled'}
        ref={list}
        testID={props.testID}
        data={rows}
        initialScrollIndex={rows.length > 0 ? rows.length - 1 : undefined}
        keyExtractor={props.keyOf}
        getItemType={props.kindOf}
        renderItem={renderRow}
        CellRendererComponent={listRows.Frame}
        onLoad={open}
        onScroll={follow}
        onContentSizeChange={stayAtEnd}
        onStartReached={props.onStartReached}
        onStartReachedThreshold={1}
        ListHeaderComponent={props.header}
        ListFooterComponent={props.footer}
        ListEmptyComponent={props.empty}
        refreshControl={<RefreshControl refreshing={props.refreshing} onRefresh={props.onPull} />}
        onScrollBeginDrag={props.onDrag}
        keyboardShouldPersistTaps="handled"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
});
