import { useEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { scrolling } from '#/platform/scrolling';

const REST_MS = 150;
const NEAR_END = 5;

export type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;
type ScrollHandler = (event: ScrollEvent) => void;

/** The handlers for a scroll view that tell when it has come to rest; in the browser, by a pause in its events. */
export function useScrollRest(onScroll?: ScrollHandler, onRest?: ScrollHandler) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  if (scrolling.reportsRest || !onRest) return { onScroll, onMomentumScrollEnd: onRest };
  return {
    onScroll(event: ScrollEvent) {
      onScroll?.(event);
      clearTimeout(timer.current);
      timer.current = setTimeout(() => onRest(event), REST_MS);
    },
  };
}

export function isAtEnd({ nativeEvent: { contentOffset, layoutMeasurement, contentSize } }: ScrollEvent): boolean {
  return contentOffset.y + layoutMeasurement.height >= contentSize.height - NEAR_END;
}
