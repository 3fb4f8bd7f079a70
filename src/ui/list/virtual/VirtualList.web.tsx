/*
 * Lays header, rows and footer out in one scroll view and leaves the choice of rows to a
 * `RowWindow`. A drawing of `Rows` hands it the props, draws one frame per entry of `frames`, then
 * has it measure and place them. Scrolling reaches the window directly, which calls `redraw` when
 * it needs other rows drawn.
 */
import { memo, type Ref, useImperativeHandle, useLayoutEffect, useReducer, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { RowWindow } from './RowWindow';
import type { RowsProps, VirtualListProps } from './VirtualList';

/**
 * FlashList draws and measures all its rows several times over for each that comes or goes. In a browser, where
 * that takes the time of the frames themselves, a row that has left at one end is simply drawn anew at the other.
 */
export function VirtualList<Row>(props: VirtualListProps<Row>) {
  const { ref, header, empty, footer, getItemType: _, refreshing: __, onRefresh: ___, ...rest } = props;
  const { data, renderItem, numColumns, masonry, onEndReached, onEndReachedThreshold, ...scrollProps } = rest;
  const scrollView = useRef<ScrollView>(null);
  const rows = useRef<RowWindow>(null);
  useImperativeHandle(ref, () => ({
    scrollToIndex: ({ index, animated = false }) =>
      scrollView.current?.scrollTo({ y: rows.current?.offsetOf(index), animated }),
    scrollToOffset: ({ offset, animated }) => scrollView.current?.scrollTo({ y: offset, animated }),
  }));

  // The header's `View` must stay even around null: the window takes the element before the rows
  // for the header, and attaches to nothing without it.
  return (
    <ScrollView ref={scrollView} scrollEventThrottle={1} {...scrollProps}>
      <View>{header}</View>
      {data.length > 0 ? (
        <Rows ref={rows} {...{ data, renderItem, numColumns, masonry, onEndReached, onEndReachedThreshold }} />
      ) : (
        empty
      )}
      {footer && <View>{footer}</View>}
    </ScrollView>
  );
}

function Rows<Row>(props: RowsProps<Row> & { ref: Ref<RowWindow> }) {
  const { ref, data, renderItem, numColumns = 1 } = props;
  const [, redraw] = useReducer((count) => count + 1, 0);
  const [rows] = useState(() => new RowWindow(redraw));
  // Must precede the reading of `frames`. After a `redraw` the props are the same object, so this
  // returns at once and keeps the frames just assigned.
  rows.configure(props);
  useImperativeHandle(ref, () => rows, [rows]);
  useLayoutEffect(() => rows.review());

  // Keys are places in `frames`, not rows: when [0, 1, 2] becomes [3, 1, 2], the first element
  // stays and is given row 3.
  return (
    <div ref={rows.attach} style={ROWS}>
      {rows.frames.map((index, frame) => (
        <Frame key={frame} ref={rows.watch} item={data[index] as Row} {...{ index, numColumns, renderItem }} />
      ))}
    </div>
  );
}

interface FrameProps<Row> extends Pick<RowsProps<Row>, 'renderItem'> {
  ref: Ref<HTMLDivElement>;
  item: Row;
  index: number;
  numColumns: number;
}

function RowFrame<Row>({ ref, item, index, numColumns, renderItem }: FrameProps<Row>) {
  return (
    <div ref={ref} data-row={index} style={{ ...FRAME, width: `${100 / numColumns}%` }}>
      {renderItem({ item, index })}
    </div>
  );
}

const Frame = memo(RowFrame) as typeof RowFrame;

const ROWS = { position: 'relative', flexShrink: 0 } as const;
const FRAME = { position: 'absolute', display: 'flex', flexDirection: 'column' } as const;
