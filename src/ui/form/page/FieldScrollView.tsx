import { type Ref, useImperativeHandle, useRef } from 'react';
import { type LayoutChangeEvent, ScrollView, type ScrollViewProps } from 'react-native';
import { focusedField } from '#/ui/Text';

/** Between the field and the keyboard. */
const CLEARANCE = 12;

/** Scrolls fields. The one that was tapped stays in sight when the keyboard takes its place, which iPhones don't see to. */
export function FieldScrollView({ ref, onScroll, ...props }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const scroller = useRef<ScrollView>(null);
  const offset = useRef(0);
  const height = useRef(0);
  useImperativeHandle(ref, () => scroller.current as ScrollView);

  function keepFieldInSight({ nativeEvent: { layout } }: LayoutChangeEvent) {
    const hasShrunk = layout.height < height.current;
    height.current = layout.height;
    const frame = scroller.current?.getNativeScrollRef();
    if (!hasShrunk || !frame) return;
    // It is measured within the content, wherever that has been scrolled to.
    focusedField()?.measureLayout(frame, (_left, top, _width, fieldHeight) => {
      const y = top + fieldHeight + CLEARANCE - layout.height;
      if (y > offset.current) scroller.current?.scrollTo({ y, animated: false });
    });
  }

  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={50}
      {...props}
      ref={scroller}
      onLayout={keepFieldInSight}
      onScroll={(event) => {
        offset.current = event.nativeEvent.contentOffset.y;
        onScroll?.(event);
      }}
    />
  );
}
