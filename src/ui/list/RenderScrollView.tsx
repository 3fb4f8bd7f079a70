/*
 * Wraps a scroll view so that its parent hears of the offset sparingly and is asked for more only
 * at rest. Scroll events pass through `useScrollRest` to `scrolled`, which drops those that follow
 * a report too closely. Once the view has come to rest, `rested` makes up for a dropped last
 * offset, then asks for more if the end is reached, then tells of the rest. Both handlers share
 * `reported`.
 */
import { type Ref, useRef } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { RefreshControl } from '#/platform/refreshControl';
import { scrolling } from '#/platform/scrolling';
import { Loading } from '#/ui/page/states/Loading';
import { isAtEnd, type ScrollEvent, useScrollRest } from './useScrollRest';

const REPORT_EVERY_MS = 200;

interface Props extends Omit<ScrollViewProps, 'onScroll' | 'onMomentumScrollEnd'> {
  onRefresh?: () => void;
  /** A fling has come to rest at the end of the content. */
  onMore?: () => void;
  showMore?: boolean;
  noMore?: boolean;
  /** What should follow could not be loaded; this asks for it again. */
  onRetry?: () => unknown;
  emptyText?: string;
  onScroll?: (offset: number) => void;
  onMomentumScrollEnd?: () => void;
  ref?: Ref<ScrollView>;
}

/** A scrolling page with pull to refresh and load more. It draws all its children: long lists take `PageList`. */
export function RenderScrollView(props: Props) {
  const {
    onRefresh,
    onMore,
    showMore = true,
    noMore,
    onRetry,
    emptyText,
    onScroll,
    onMomentumScrollEnd,
    children,
    ...rest
  } = props;
  // A ref, since noting a report must not draw the page again. With `at` at 0 the first scroll
  // event is reported at once.
  const reported = useRef({ at: 0, offset: 0 });
  const report = (offset: number) => {
    reported.current = { at: Date.now(), offset };
    onScroll?.(offset);
  };
  const scrolled = ({ nativeEvent }: ScrollEvent) => {
    // After a report at 1000 ms, an event at 1192 is dropped and one at 1208 is reported.
    if (Date.now() - reported.current.at >= REPORT_EVERY_MS) report(nativeEvent.contentOffset.y);
  };
  const rested = (event: ScrollEvent) => {
    const { y } = event.nativeEvent.contentOffset;
    // Without this the parent could be left with an old offset, say 380 for a page that stands at
    // 400.
    if (y !== reported.current.offset) report(y);
    // `noMore` is not asked here, it only changes the footer: a caller with nothing left to load
    // must ignore the call itself.
    if (isAtEnd(event)) onMore?.();
    onMomentumScrollEnd?.();
  };

  // The order of the props matters: `rest` can replace those above it, such as the keyboard
  // settings, but not the scroll handlers and the hidden indicator below it.
  return (
    <View style={styles.frame}>
      <ScrollView
        alwaysBounceVertical={false}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode={scrolling.keyboardDismissMode}
        scrollEventThrottle={16}
        refreshControl={onRefresh && <RefreshControl refreshing={false} onRefresh={onRefresh} />}
        {...rest}
        {...useScrollRest(scrolled, rested)}
        showsVerticalScrollIndicator={false}
      >
        {children}
        {showMore && <Loading noMore={noMore} text={emptyText} onRetry={onRetry} />}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
});
