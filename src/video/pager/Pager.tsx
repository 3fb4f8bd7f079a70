import { type ReactNode, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useIsFront } from '#/core/useIsFront';
import { DragArea } from '#/ui/DragArea';
import { pageAfter, pagesAround } from './pages';

const SLACK = 5;
const SIDEWAYS = 30;
/** A page that fills less than 80 % of the pager has been left, even if it snaps back. */
const LEFT_BEYOND = 0.2;
const GLIDE = { duration: 260, easing: Easing.out(Easing.cubic) };
/** A wheel that has rested so long begins a new turn. */
const WHEEL_REST_MS = 150;
const KEY_STEPS: Record<string, number> = { ArrowUp: -1, PageUp: -1, ArrowDown: 1, PageDown: 1 };

interface Props<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => string | undefined;
  current: number;
  renderPage: (item: Item, isCurrent: boolean) => ReactNode;
  /** Lies over the current page, and is not mounted anew for the next. */
  children?: ReactNode;
  isLocked?: boolean;
  // The handlers must keep their identity, as a model's methods do.
  onTurn: (page: number) => void;
  /** The customer wanted a page after the last. */
  onPastEnd: () => void;
  /** With 1 for the next tab, -1 for the one before. Without it sideways drags are left to the pages. */
  onSideways?: (step: number) => void;
}

/** Pages as high as itself, one under the other, turned by finger, mouse, wheel or arrow keys. */
export function Pager<Item>({ items, keyOf, current, renderPage, children, ...props }: Props<Item>) {
  const [height, setHeight] = useState(0);
  const { gesture, trackStyle } = usePaging({ ...props, current, count: items.length, height });
  const middle = useLagging(current);
  const computer = useWheelAndKeys((step) => {
    if (props.isLocked) return;
    if (current + step >= items.length) props.onPastEnd();
    else if (current + step >= 0) props.onTurn(current + step);
  });

  const at = (page: number) => [styles.page, { top: page * height, height }];
  return (
    <View
      {...computer}
      style={styles.frame}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height || height)}
    >
      <DragArea gesture={gesture} testID="pager">
        <Animated.View style={[styles.page, { height: items.length * height }, trackStyle]}>
          {pagesAround(middle, items.length).map((page) => (
            <View
              key={keyOf(items[page] as Item)}
              aria-hidden={page !== current}
              {...(Platform.OS === 'web' && { inert: page !== current })}
              style={at(page)}
            >
              {renderPage(items[page] as Item, page === current)}
            </View>
          ))}
          {height > 0 && <View style={[at(current), styles.passing]}>{children}</View>}
        </Animated.View>
      </DragArea>
    </View>
  );
}

/** The page around which pages are rendered. Making the next player waits until the glide is over. */
function useLagging(current: number): number {
  const [restsAt, setRestsAt] = useState(current);
  if (Math.abs(current - restsAt) > 1) setRestsAt(current);
  useEffect(() => {
    const timer = setTimeout(() => setRestsAt(current), GLIDE.duration);
    return () => clearTimeout(timer);
  }, [current]);
  return restsAt;
}

type Paging = Pick<Props<unknown>, 'current' | 'isLocked' | 'onTurn' | 'onPastEnd' | 'onSideways'> & {
  count: number;
  height: number;
};

function usePaging({ current, count, height, isLocked, onTurn, onPastEnd, onSideways }: Paging) {
  /** In pages; between two whole ones while the pager moves. */
  const position = useSharedValue(current);
  const target = useSharedValue(current);
  const drag = useSharedValue({ x: 0, y: 0, at: 0, axis: '', farthest: 0 });

  useEffect(() => {
    if (target.get() === current) return;
    target.set(current);
    position.set(withTiming(current, GLIDE));
  }, [current, position, target]);

  const gesture = useMemo(() => {
    const pan = Gesture.Pan()
      .enabled(!isLocked)
      .onBegin(({ absoluteX: x, absoluteY: y }) => drag.set({ x, y, at: 0, axis: '', farthest: 0 }))
      .onStart(({ absoluteX, absoluteY }) => {
        const { x, y } = drag.get();
        const axis = Math.abs(absoluteX - x) > Math.abs(absoluteY - y) ? 'x' : 'y';
        drag.set({ x, y, at: Date.now(), axis, farthest: 0 });
      })
      .onUpdate(({ absoluteX, absoluteY }) => {
        const { x, y, axis, farthest } = drag.get();
        if (axis === 'y') {
          const pulled = target.get() - (absoluteY - y) / height;
          const reachable = Math.max(0, Math.min(count - 1, pulled));
          // Beyond the ends the page follows reluctantly.
          position.set(reachable + (pulled - reachable) / 4);
          drag.set({ ...drag.get(), farthest: Math.max(farthest, Math.abs(reachable - target.get())) });
        } else if (axis === 'x' && onSideways && Math.abs(absoluteX - x) > SIDEWAYS) {
          drag.set({ ...drag.get(), axis: '' });
          scheduleOnRN(onSideways, Math.sign(x - absoluteX));
        }
      })
      .onEnd(({ absoluteY }, isReleased) => {
        const { y, at, axis, farthest } = drag.get();
        if (axis !== 'y') return;
        const from = target.get();
        const dy = isReleased ? absoluteY - y : 0;
        const page = pageAfter({ dy, ms: Date.now() - at }, from, count, height);
        target.set(page);
        position.set(withTiming(page, GLIDE));
        if (page !== from || farthest > LEFT_BEYOND) scheduleOnRN(onTurn, page);
        else if (dy < 0 && from === count - 1) scheduleOnRN(onPastEnd);
      });
    return onSideways
      ? pan.minDistance(SLACK)
      : pan.activeOffsetY([-SLACK, SLACK]).failOffsetX([-2 * SLACK, 2 * SLACK]);
  }, [count, height, isLocked, onTurn, onPastEnd, onSideways, drag, position, target]);

  const trackStyle = useAnimatedStyle(() => ({ transform: [{ translateY: -position.get() * height }] }));
  return { gesture, trackStyle };
}

/** The properties of a view that turns pages at a computer. The keys work wherever on the screen the focus is. */
function useWheelAndKeys(turn: (step: number) => void) {
  const wheelMovedAt = useRef(0);
  const isFront = useIsFront();
  const onKeyDown = useEffectEvent(({ key, target }: KeyboardEvent) => {
    if (KEY_STEPS[key] && !(target as Element).closest('[aria-modal]')) turn(KEY_STEPS[key]);
  });
  useEffect(() => {
    if (!isFront || Platform.OS !== 'web') return;
    const listening = new AbortController();
    document.addEventListener('keydown', (event) => onKeyDown(event), { signal: listening.signal });
    return () => listening.abort();
  }, [isFront]);

  if (Platform.OS !== 'web') return {};
  return {
    onWheel({ deltaY, timeStamp }: WheelEvent) {
      if (!deltaY) return;
      if (timeStamp - wheelMovedAt.current > WHEEL_REST_MS) turn(Math.sign(deltaY));
      wheelMovedAt.current = timeStamp;
    },
  };
}

const styles = StyleSheet.create({
  frame: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  page: { position: 'absolute', top: 0, left: 0, right: 0 },
  passing: { pointerEvents: 'box-none' },
});
