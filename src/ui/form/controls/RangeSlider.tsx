/*
 * Turns touches, keys and screen reader actions into a new pair of values and hands it to
 * `onChange`; the pair itself belongs to the caller and comes back as `range`. A touch is first
 * turned into a share of the track, then into a value by the scale, while keys add steps to the
 * value directly. Both ways end in `withHandle`, which keeps the handles in order and on the
 * track. Layout must have measured the track before a touch can be placed.
 */
import { useRef } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { type SliderScale, shareOf, valueAt, withHandle } from './sliderScale';

/**
 * Half of it pads each side of the track, so a handle at the very end can still be grabbed from
 * its outer side.
 */
const TOUCH_SIZE = 44;
const HANDLES = [0, 1] as const;
/**
 * Holds both keyboard key names and screen reader action names. The infinite steps land on the
 * ends because `withHandle` cuts them off there.
 */
const STEPS: Record<string, number> = {
  ArrowLeft: -1,
  ArrowDown: -1,
  decrement: -1,
  ArrowRight: 1,
  ArrowUp: 1,
  increment: 1,
  PageDown: -10,
  PageUp: 10,
  Home: -Infinity,
  End: Infinity,
};
const SCREEN_READER_ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

interface Props {
  scale: SliderScale & { unit: string };
  range: [number, number];
  /** What a screen reader calls the two handles. */
  labels: [string, string];
  color: string;
  onChange: (range: [number, number]) => void;
}

/** Two handles over a labelled track. A touch anywhere on it takes the nearer handle; the arrow keys move it too. */
export function RangeSlider({ scale, range, labels, color, onChange }: Props) {
  // Kept in a ref because a drag must remember these between events without causing a render.
  // Layout sets the width, `grab` the other two.
  const drag = useRef({ width: 0, left: 0, handle: 0 as 0 | 1 }).current;
  const [low, high] = [shareOf(range[0], scale), shareOf(range[1], scale)];
  const shareAt = ({ nativeEvent }: GestureResponderEvent) => (nativeEvent.pageX - drag.left) / drag.width;

  function grab(event: GestureResponderEvent) {
    // Page position less position in the touch area gives the area's left edge; half a touch size
    // further the track begins. With 100 and 80 that is 20 + 22 = 42. It must be set before
    // `shareAt` is called below.
    drag.left = event.nativeEvent.pageX - event.nativeEvent.locationX + TOUCH_SIZE / 2;
    // The middle between the handles divides them: at 0.2 and 0.6, a touch at 0.3 takes the low
    // one, and one at 0.4 or beyond the high one.
    drag.handle = shareAt(event) < (low + high) / 2 ? 0 : 1;
    // Keeps the page from scrolling instead.
    return true;
  }

  function follow(event: GestureResponderEvent) {
    // Keeps to the handle taken at the grab, even when the finger passes the other. As the release
    // also comes here, a tap without movement moves the handle too.
    onChange(withHandle(range, drag.handle, valueAt(shareAt(event), scale), scale));
  }

  function nudge(handle: 0 | 1, command: string): boolean {
    const steps = STEPS[command];
    // A name that is not in the table gives undefined: nothing moves and the result is false.
    if (steps) onChange(withHandle(range, handle, range[handle] + steps * scale.step, scale));
    return Boolean(steps);
  }

  const keysOf = (handle: 0 | 1) => ({
    // Only keys that are in `STEPS` lose their usual effect, such as scrolling the page; Tab still
    // moves the focus.
    onKeyDown: (event: KeyboardEvent) => nudge(handle, event.key) && event.preventDefault(),
  });

  // The area takes touches for its children ('box-only'), so `locationX` is measured from its own
  // edge and not from a handle. It also refuses to give up a drag once begun.
  return (
    <View>
      <View
        onLayout={({ nativeEvent }) => {
          // Leaves out the padding on both sides: an area of 300 has a track of 256.
          drag.width = nativeEvent.layout.width - TOUCH_SIZE;
        }}
        onStartShouldSetResponder={() => true}
        onResponderTerminationRequest={() => false}
        onResponderGrant={grab}
        onResponderMove={follow}
        onResponderRelease={follow}
        style={styles.touchArea}
      >
        <View style={styles.track}>
          <View style={[styles.span, { left: percent(low), right: percent(1 - high), backgroundColor: color }]} />
          {HANDLES.map((handle) => (
            <View
              key={handle}
              accessible
              role="slider"
              tabIndex={0}
              aria-label={labels[handle]}
              aria-valuemin={scale.stops[0]}
              aria-valuemax={scale.stops.at(-1)}
              aria-valuenow={range[handle]}
              aria-valuetext={`${range[handle]}${scale.unit}`}
              accessibilityActions={SCREEN_READER_ACTIONS}
              onAccessibilityAction={({ nativeEvent }) => nudge(handle, nativeEvent.actionName)}
              style={[styles.handle, { left: percent(handle ? high : low), borderColor: color }]}
              {...keysOf(handle)}
            />
          ))}
        </View>
      </View>
      <View aria-hidden style={styles.stops}>
        {scale.stops.map((stop, index) => (
          <Text key={stop} style={[styles.stop, (index === 0 || index === scale.stops.length - 1) && { color }]}>
            {stop}
            {scale.unit}
          </Text>
        ))}
      </View>
    </View>
  );
}

/**
 * The const assertion keeps the type a percentage text, which the style properties ask for,
 * instead of any string.
 */
function percent(share: number) {
  return `${share * 100}%` as const;
}

/**
 * The handle is centred on its point: (4 - 26) / 2 = -11 from the top and half of 26 to the left.
 * A stop's label is 50 wide and its row reaches 3 further out, so the first label's middle lies at
 * 25 - 3 = 22, where the track begins.
 */
const styles = StyleSheet.create({
  touchArea: {
    height: TOUCH_SIZE,
    justifyContent: 'center',
    paddingHorizontal: TOUCH_SIZE / 2,
    pointerEvents: 'box-only',
    cursor: 'pointer',
    userSelect: 'none',
  },
  track: { height: 4, borderRadius: 2, backgroundColor: CColor.CommonGray },
  span: { position: 'absolute', height: 4 },
  handle: {
    position: 'absolute',
    top: -11,
    width: 26,
    height: 26,
    marginLeft: -13,
    borderRadius: 13,
    borderWidth: 3,
    backgroundColor: CColor.CommonWhite,
    boxShadow: '0 2px 6px rgba(0,0,0,0.18)',
  },
  stops: { ...CFlex.row, ...CFlex.sb, marginHorizontal: -3 },
  stop: { width: TOUCH_SIZE + 6, textAlign: 'center', fontSize: 11, color: CColor.CommonDarkGray, userSelect: 'none' },
});
