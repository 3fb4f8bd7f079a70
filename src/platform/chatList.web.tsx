import { type CSSProperties, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import type { ChatListProps } from './chatList';

const ROWS_AT_ONCE = 7;
const FIRST_SIGHT_MS = 300;
/** So near to its end, in heights of the list, it moves on with new rows. */
const AT_END = 0.2;

/**
 * A browser scrolls a reversed column from its end: it opens there, stays there as rows come or room goes, and keeps
 * its place under older ones, all without measuring a row. Rows are drawn as the customer reads back to them.
 */
export function ChatList<Row>({ rows, keyOf, renderRow, header, footer, ref, ...props }: ChatListProps<Row>) {
  const frame = useRef<HTMLDivElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const newestRow = useRef<Element | null>(undefined);
  const [count, setCount] = useState(ROWS_AT_ONCE);
  const [windowsAhead, setWindowsAhead] = useState(0);
  useImperativeHandle(ref, () => ({ scrollToEnd: () => frame.current?.scrollTo(0, 0) }), []);

  // The first rows come without those beyond the window's edge, which follow a moment later.
  useEffect(() => {
    const timer = setTimeout(setWindowsAhead, FIRST_SIGHT_MS, 1);
    return () => clearTimeout(timer);
  }, []);

  // Rows that come at the end lengthen the column below whoever reads further up, and would push their view along.
  useLayoutEffect(() => {
    const [list, before, now] = [frame.current, newestRow.current, content.current?.lastElementChild];
    newestRow.current = now;
    if (!list || !now || now === before || !before?.isConnected) return;
    if (Math.abs(list.scrollTop) > AT_END * list.clientHeight) list.scrollBy(0, bottomOf(before) - bottomOf(now));
  });

  function fill() {
    if (!frame.current?.clientHeight) return;
    const { scrollHeight, clientHeight, scrollTop } = frame.current;
    const aboveWindow = scrollHeight - clientHeight - Math.abs(scrollTop);
    if (aboveWindow > windowsAhead * clientHeight) return;
    // Some to spare, so that an older page lengthens the column at once: a shorter one would pull the view down.
    if (count < rows.length + ROWS_AT_ONCE) setCount(count + ROWS_AT_ONCE);
    else props.onStartReached();
  }
  useLayoutEffect(fill);

  return (
    <div ref={frame} data-testid={props.testID} onScroll={fill} style={FRAME}>
      <div style={CONTENT}>
        {count >= rows.length && header}
        <div ref={content}>
          {rows.slice(-count).map((row) => (
            <div key={keyOf(row)} style={COLUMN}>
              {renderRow(row)}
            </div>
          ))}
        </div>
        {footer}
      </div>
    </div>
  );
}

const bottomOf = (row: Element) => row.getBoundingClientRect().bottom;

const COLUMN: CSSProperties = { display: 'flex', flexDirection: 'column' };
const FRAME: CSSProperties = {
  display: 'flex',
  flexDirection: 'column-reverse',
  flex: '1 1 0',
  overflow: 'hidden auto',
  // The distance from the end holds the place. The browser's own anchor would follow a time that an older page removes.
  overflowAnchor: 'none',
};
// A short conversation begins at the top.
const CONTENT: CSSProperties = { ...COLUMN, flex: '1 0 auto' };
