import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { PageList, type PageListHandle, type PageListProps } from '#/ui/list/PageList';
import type { ScrollEvent } from '#/ui/list/useScrollRest';
import { FilterBar, type FilterBarProps } from './FilterBar';
import type { SearchHandler } from './FilterBar.model';

interface Props<Row> extends PageListProps<Row> {
  /** What scrolls away above the bar. What stands between bar and rows is the `header`. */
  above?: ReactNode;
  bar: FilterBarProps;
  /** False: a search leaves the page where it is instead of bringing the bar to the top. */
  scrollsToBar?: boolean;
  /** The bar sticks beyond this offset already, before its own place has come to the top. */
  sticksAfter?: number;
  /** The height of what the screen lays over the top of the list; the bar sticks below it. */
  topInset?: number;
  onStick?: (isStuck: boolean) => void;
}

/** A list whose filter bar stands in the page, and sticks to the top once the customer has scrolled past it. */
export function FilteredList<Row>(props: Props<Row>) {
  const { above, bar, scrollsToBar = true, sticksAfter, topInset = 0, onStick, header, ...listProps } = props;
  const list = useRef<PageListHandle>(undefined);
  const slot = useRef({ top: 0, height: 0 });
  const owesScroll = useRef(false);
  const [isStuck, setIsStuck] = useState(false);
  useEffect(() => onStick?.(isStuck), [isStuck]);

  const attach = (handle: PageListHandle) => {
    list.current = handle;
    listProps.onRef?.(handle);
  };
  const scrolled = (event: ScrollEvent) => {
    const { y } = event.nativeEvent.contentOffset;
    const past = y + topInset - slot.current.top;
    if (sticksAfter !== undefined) setIsStuck(y > sticksAfter);
    // Where a search leaves the page both places look the same, so the bar stays in the one it has.
    else if (Math.abs(past) > 1) setIsStuck(past > 0);
    listProps.onScroll?.(event);
  };
  const search: SearchHandler = (items, text, origin) => {
    bar.onSearch?.(items, text, origin);
    owesScroll.current = scrollsToBar;
  };
  // Only once the old rows have gone: scrolled into view, they would take the line for their pictures.
  useLayoutEffect(() => {
    if (owesScroll.current) list.current?.scrollToOffset({ offset: slot.current.top - topInset, animated: false });
    owesScroll.current = false;
  });
  // A covered screen measures as nothing in the browser; the last real size holds.
  const measure = (part: 'top' | 'height') => (event: LayoutChangeEvent) => {
    const { width, height } = event.nativeEvent.layout;
    if (width > 0) slot.current[part] = height;
  };

  const filterBar = <FilterBar {...bar} onSearch={search} />;
  // The bar reaches from edge to edge also where the rows keep a margin.
  const margin = Number(StyleSheet.flatten(listProps.contentContainerStyle)?.paddingHorizontal ?? 0);
  return (
    <View style={styles.frame}>
      <PageList
        isLoaded
        {...listProps}
        onRef={attach}
        onScroll={scrolled}
        header={
          <View style={{ marginHorizontal: -margin }}>
            <View onLayout={measure('top')}>{above}</View>
            <View onLayout={measure('height')} style={isStuck && { height: slot.current.height }}>
              {!isStuck && filterBar}
            </View>
            {header}
          </View>
        }
      />
      {isStuck && <View style={[styles.stuck, { top: topInset }]}>{filterBar}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  stuck: { position: 'absolute', right: 0, left: 0 },
});
