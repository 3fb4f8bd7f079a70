import { useEffect, useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { Picture, type PictureSource } from '../Picture';
import { keptInFrame, type Point, type Size, WHOLE, type Zoom, zoomed } from './zoom';

const DOUBLE_TAP_MS = 300;
const DOUBLE_TAP_SCALE = 2.5;
/** A finger that moves less than this has tapped. */
const TAP_REACH = 8;
const MEASURES = ['x', 'y', 'scale'] as const;

interface Props {
  source: PictureSource;
  fallback?: PictureSource;
  label?: string;
  /** A picture that has been paged away goes back to its whole size. */
  isShown?: boolean;
  /** Without it, a double tap enlarges. */
  onPress?: () => void;
}

/** Fills its parent. Two fingers or the mouse wheel enlarge it; one finger then moves it instead of a pager around it. */
export function ZoomablePicture({ source, fallback, label = '图片', isShown = true, onPress }: Props) {
  const [fingers] = useState(() => new ZoomGesture());
  const frame = useRef<View>(null);
  useEffect(() => {
    if (!isShown) fingers.glideTo(WHOLE);
  }, [isShown, fingers]);
  const measure = () => frame.current?.measureInWindow(fingers.placeFrame);

  function onRelease(event: GestureResponderEvent) {
    const tapped = fingers.letGo();
    if (!tapped) return;
    if (!onPress) return fingers.tap(tapped);
    // A browser would follow the touch with a click on whatever lies there once the picture has gone.
    event.preventDefault();
    onPress();
  }

  return (
    <View
      ref={frame}
      accessible
      role="img"
      aria-label={label}
      onAccessibilityTap={onPress}
      onLayout={measure}
      {...{ onWheel: fingers.turnWheel }}
      style={styles.frame}
      onStartShouldSetResponder={() => true}
      onResponderGrant={measure}
      onResponderStart={fingers.takeHold}
      onResponderEnd={fingers.takeHold}
      onResponderMove={fingers.move}
      onResponderRelease={onRelease}
      onResponderTerminationRequest={fingers.mayTurnPage}
    >
      <Animated.View style={[styles.fill, { transform: fingers.transform }]}>
        <Picture
          source={source}
          fallback={fallback}
          photo={false}
          onLoad={(size) => fingers.setPicture(size)}
          style={styles.fill}
        />
      </Animated.View>
    </View>
  );
}

/** The point between the fingers, and how far they are apart (0 for one finger). */
type Grip = Point & { spread: number };

class ZoomGesture {
  private readonly values = { x: new Animated.Value(0), y: new Animated.Value(0), scale: new Animated.Value(1) };
  readonly transform = [{ translateX: this.values.x }, { translateY: this.values.y }, { scale: this.values.scale }];
  private zoom = WHOLE;
  private frame = { x: 0, y: 0, width: 1, height: 1 };
  private picture?: Size;
  private hold?: { grip: Grip; zoom: Zoom };
  private isTap = false;
  private lastTapAt = 0;

  placeFrame = (x: number, y: number, width: number, height: number) => {
    this.frame = { x, y, width, height };
  };

  setPicture(size: Size) {
    if (size.width > 0 && size.height > 0) this.picture = size;
  }

  /** A finger has come or gone: the rest of the gesture counts from here. */
  takeHold = (event: GestureResponderEvent) => {
    const grip = gripOf(event);
    if (!grip) return;
    this.isTap = grip.spread === 0 && !this.hold?.grip.spread;
    this.hold = { grip, zoom: this.zoom };
  };

  move = (event: GestureResponderEvent) => {
    const now = gripOf(event);
    if (!now || !this.hold) return;
    const { grip, zoom } = this.hold;
    if (Math.hypot(now.x - grip.x, now.y - grip.y) > TAP_REACH) this.isTap = false;
    const factor = grip.spread && now.spread ? now.spread / grip.spread : 1;
    this.show(this.changed(zoom, grip, now, factor));
  };

  turnWheel = ({ pageX: x, pageY: y, deltaY }: { pageX: number; pageY: number; deltaY: number }) => {
    this.show(this.changed(this.zoom, { x, y }, { x, y }, Math.exp(-deltaY / 400)));
  };

  /** Gives the spot, if the gesture was a tap. */
  letGo(): Point | undefined {
    const spot = this.hold?.grip;
    this.hold = undefined;
    return this.isTap ? spot : undefined;
  }

  tap(spot: Point) {
    const isSecond = Date.now() - this.lastTapAt < DOUBLE_TAP_MS;
    this.lastTapAt = isSecond ? 0 : Date.now();
    if (isSecond) this.glideTo(this.zoom.scale > 1 ? WHOLE : this.changed(WHOLE, spot, spot, DOUBLE_TAP_SCALE));
  }

  mayTurnPage = () => this.zoom.scale === 1 && !this.hold?.grip.spread;

  glideTo(zoom: Zoom) {
    this.zoom = zoom;
    for (const key of MEASURES) {
      Animated.timing(this.values[key], { toValue: zoom[key], duration: 200, useNativeDriver: false }).start();
    }
  }

  private show(zoom: Zoom) {
    this.zoom = zoom;
    for (const key of MEASURES) this.values[key].setValue(zoom[key]);
  }

  private changed(start: Zoom, from: Point, to: Point, factor: number): Zoom {
    const { frame } = this;
    const inFrame = ({ x, y }: Point) => ({ x: x - frame.x - frame.width / 2, y: y - frame.y - frame.height / 2 });
    return keptInFrame(zoomed(start, inFrame(from), inFrame(to), factor), frame, this.picture ?? frame);
  }
}

function gripOf({ nativeEvent: { touches } }: GestureResponderEvent): Grip | undefined {
  const [a, b = a] = touches;
  if (!a || !b) return undefined;
  const spread = Math.hypot(a.pageX - b.pageX, a.pageY - b.pageY);
  return { x: (a.pageX + b.pageX) / 2, y: (a.pageY + b.pageY) / 2, spread };
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden', ...Platform.select({ web: { touchAction: 'none' } as ViewStyle }) },
  fill: { width: '100%', height: '100%' },
});
