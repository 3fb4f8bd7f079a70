/*
 * Shows a picture that can be enlarged and moved inside its frame. Gestures, wheel and keys work
 * out a new `Zoom` with `changed`, which runs `zoomed` and then `keptInFrame`, and write it to one
 * shared value that the animated style reads. `onLayout` and the picture's `onLoad` supply the two
 * sizes that bound the movement. The React state `isEnlarged` follows the shared value and decides
 * whether one finger pans and whether a touch may be handed on, so code that changes the scale
 * must set both.
 */
import { useEffect, useMemo, useState, type WheelEvent } from 'react';
import { type LayoutChangeEvent, StyleSheet } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { DragArea } from '../DragArea';
import { Picture, type PictureSource } from '../Picture';
import { Tap } from '../Tap';
import { keptInFrame, type Point, type Size, WHOLE, type Zoom, zoomed } from './zoom';

const DOUBLE_TAP_SCALE = 2.5;
const GLIDE = { duration: 200 };
/** A finger that moves less than this has tapped. */
const TAP_REACH = 8;
/**
 * Plus and minus are inverse, so one press undoes the other: 1 to 1.5 and back to 1. Not at the
 * upper bound of 5, though: 4 goes to 5, and then back to about 3.33.
 */
const KEY_FACTORS: Record<string, number> = { '+': 1.5, '=': 1.5, '-': 1 / 1.5 };

interface Props {
  source: PictureSource;
  fallback?: PictureSource;
  label?: string;
  /** A picture that has been paged away goes back to its whole size. */
  isShown?: boolean;
  /** Without it, a double tap enlarges. */
  onPress?: () => void;
}

/** Fills its parent. Two fingers, the wheel or the plus key enlarge it; one finger then moves it instead of a pager. */
export function ZoomablePicture({ source, fallback, label = '图片', isShown = true, onPress }: Props) {
  const zoom = useZoom(!onPress);
  useEffect(() => {
    if (!isShown) zoom.glideTo(WHOLE);
  }, [isShown, zoom.glideTo]);

  return (
    <DragArea gesture={zoom.gesture} style={styles.frame} onLayout={zoom.measure} {...zoom.atComputer}>
      <Tap role="img" label={label} feedback="none" onPress={onPress} style={StyleSheet.absoluteFill}>
        <Animated.View
          // The pager asks before it takes a touch over.
          onStartShouldSetResponder={() => !onPress}
          onResponderTerminationRequest={() => !zoom.isEnlarged}
          style={[styles.fill, zoom.style]}
        >
          <Picture source={source} fallback={fallback} photo={false} onLoad={zoom.setPicture} style={styles.fill} />
        </Animated.View>
      </Tap>
    </DragArea>
  );
}

function useZoom(takesDoubleTap: boolean) {
  const [isEnlarged, setIsEnlarged] = useState(false);
  const zoom = useSharedValue({ ...WHOLE });
  const frame = useSharedValue<Size>({ width: 1, height: 1 });
  const picture = useSharedValue<Size | undefined>(undefined);
  const focus = useSharedValue<Point>({ x: 0, y: 0 });

  // Memoised so that `changed` and `glideTo` keep their identity. Otherwise the gestures would be
  // rebuilt on every render, and the effect that resets a hidden picture would run again each
  // time.
  const moves = useMemo(() => {
    /** The points count from the frame's upper left corner. */
    function changed(from: Point, to: Point, factor: number): Zoom {
      'worklet';
      const size = frame.get();
      // `zoomed` counts from the middle: in a frame 400 wide, x = 300 becomes 100.
      const fromMiddle = ({ x, y }: Point) => ({ x: x - size.width / 2, y: y - size.height / 2 });
      // Until the picture's size is known, the frame's own size stands in for it, as if the
      // picture filled the frame exactly.
      return keptInFrame(zoomed(zoom.get(), fromMiddle(from), fromMiddle(to), factor), size, picture.get() ?? size);
    }
    function glideTo({ x, y, scale }: Zoom) {
      'worklet';
      zoom.set(withTiming({ x, y, scale }, GLIDE));
      // The state follows the target at once, not the end of the glide. The target is taken as it
      // is, so callers must pass one that already lies within bounds.
      scheduleOnRN(setIsEnlarged, scale > 1);
    }
    return { changed, glideTo };
  }, [zoom, frame, picture]);
  const { changed, glideTo } = moves;

  const gesture = useMemo(() => {
    const pinch = Gesture.Pinch()
      .onStart(({ focalX, focalY }) => {
        focus.set({ x: focalX, y: focalY });
        // Set before any scaling, so that the touch is not given away during the pinch; `onEnd`
        // then corrects it from the scale reached.
        scheduleOnRN(setIsEnlarged, true);
      })
      .onChange(({ focalX, focalY, scaleChange, numberOfPointers }) => {
        // When one finger lifts, the focus jumps to the other.
        if (numberOfPointers < 2) return;
        // `scaleChange` is the step since the last event, so it multiplies the current scale. The
        // old focus is needed here and may be overwritten only afterwards.
        zoom.set(changed(focus.get(), { x: focalX, y: focalY }, scaleChange));
        focus.set({ x: focalX, y: focalY });
      })
      .onEnd(() => scheduleOnRN(setIsEnlarged, zoom.get().scale > 1));
    // With factor 1 just the difference of the two points counts, so the frame's middle cancels
    // out: from x = 20, a `changeX` of 5 gives 25 before the bounds apply.
    const pan = Gesture.Pan()
      .enabled(isEnlarged)
      .maxPointers(1)
      .onChange(({ changeX, changeY }) => zoom.set(changed({ x: 0, y: 0 }, { x: changeX, y: changeY }, 1)));
    // From the whole size, a tap 100 right of the middle gives x = 100 - 100 * 2.5 = -150 before
    // the bounds apply, which keeps the tapped spot in place.
    const doubleTap = Gesture.Tap()
      .enabled(takesDoubleTap)
      .numberOfTaps(2)
      .maxDistance(TAP_REACH)
      .onEnd(({ x, y }) => glideTo(zoom.get().scale > 1 ? WHOLE : changed({ x, y }, { x, y }, DOUBLE_TAP_SCALE)));
    return Gesture.Simultaneous(pinch, pan, doubleTap);
  }, [isEnlarged, takesDoubleTap, zoom, focus, changed, glideTo]);

  function zoomAt(spot: Point, factor: number) {
    const next = changed(spot, spot, factor);
    zoom.set(next);
    setIsEnlarged(next.scale > 1);
  }

  function onKeyDown({ key }: KeyboardEvent) {
    const { width, height } = frame.get();
    if (KEY_FACTORS[key]) zoomAt({ x: width / 2, y: height / 2 }, KEY_FACTORS[key]);
  }

  function onWheel({ currentTarget, clientX, clientY, deltaY }: WheelEvent) {
    const { left, top } = currentTarget.getBoundingClientRect();
    // The exponential makes opposite turns cancel out: a `deltaY` of -100 enlarges by about 1.28,
    // and 100 shrinks by the same factor.
    zoomAt({ x: clientX - left, y: clientY - top }, Math.exp(-deltaY / 400));
  }

  const style = useAnimatedStyle(() => {
    const { x, y, scale } = zoom.get();
    // The moves stand before the scale, so x and y stay in frame units and are not enlarged
    // themselves.
    return { transform: [{ translateX: x }, { translateY: y }, { scale }] };
  });

  return {
    isEnlarged,
    gesture,
    style,
    glideTo,
    atComputer: { onWheel, onKeyDown },
    measure: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      frame.set({ width: layout.width, height: layout.height }),
    // A size without extent is dropped, because `keptInFrame` divides by it.
    setPicture: ({ width, height }: Size) => picture.set(width > 0 && height > 0 ? { width, height } : undefined),
  };
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  fill: { width: '100%', height: '100%' },
});
