import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type Ref, useImperativeHandle, useRef } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { listRows } from '#/platform/listRows';
import { RefreshControl } from '#/platform/refreshControl';

/** At its end the list stays there while it grows; older pages leave the view where it is. */
const KEEP_PLACE = { autoscrollToBottomThreshold: 0.2, animateAutoScrollToBottom: false };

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
  /** The customer has read back to within a window's height of the first row. */
  onStartReached: () => void;
  refreshing: boolean;
  onPull: () => void;
  onDrag?: () => void;
  testID?: string;
  ref?: Ref<ChatListHandle>;
}

/** A list that opens at its end. What takes room from it (keyboard, panel) pushes its rows up and covers none. */
export function ChatList<Row>({ rows, renderRow, ref, ...props }: ChatListProps<Row>) {
  const list = useRef<FlashListRef<Row>>(null);
  const height = useRef(0);
  useImperativeHandle(ref, () => ({ scrollToEnd: () => list.current?.scrollToEnd({ animated: false }) }), []);

  function resize({ nativeEvent: { layout } }: LayoutChangeEvent) {
    const lost = height.current - layout.height;
    height.current = layout.height;
    if (lost > 0)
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
        maintainVisibleContentPosition={KEEP_PLACE}
        onStartReached={props.onStartReached}
        onStartReachedThreshold={1}
        ListHeaderComponent={props.header}
        ListFooterComponent={props.footer}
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
