import {
  type ReactNode,
  type Ref,
  useContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {
  Animated,
  Easing,
  PanResponder,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { frontScreenId } from '#/core/navigation';
import { ScreenIdContext } from '#/core/screen';
import { getWindow } from '#/platform/device';
import { CColor, CFlex } from '../style';

const IN_BROWSER = Platform.OS === 'web';
const ARROW_STEPS: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 };
const TURN_EVERY_MS = 10_000;
const SLIDE_MS = 280;
/** A drag turns the page when it has crossed this share of the width, or is this quick (points per ms). */
const TURNING_SHARE = 0.25;
const TURNING_SPEED = 0.3;

export interface CarouselHandle {
  goTo(index: number): void;
}

interface CarouselProps<Slide> {
  slides: readonly Slide[];
  renderSlide: (slide: Slide, index: number) => ReactNode;
  /** Gives the height; each slide fills the carousel. */
  style?: StyleProp<ViewStyle>;
  initialIndex?: number;
  loop?: boolean;
  /** Turns by itself, every ten seconds unless a time in ms is given. */
  autoplay?: boolean | number;
  dots?: boolean;
  dotsStyle?: StyleProp<ViewStyle>;
  dotStyle?: StyleProp<ViewStyle>;
  activeDotStyle?: StyleProp<ViewStyle>;
  onChange?: (index: number) => void;
  ref?: Ref<CarouselHandle>;
}

/** Pages side by side, turned by finger, mouse or arrow keys. Only the shown page and its two neighbours are drawn. */
export function Carousel<Slide>(props: CarouselProps<Slide>) {
  const { slides, renderSlide, style, initialIndex = 0, autoplay = false, dots = true } = props;
  const count = slides.length;
  const loops = !!props.loop && count > 1;
  const [width, setWidth] = useState(() => getWindow().WIDTH);
  const [dragging, setDragging] = useState(false);
  // Places count on without end in a loop, so that the way from the last slide to the first is one step too.
  const [wantedPlace, setPlace] = useState(initialIndex);
  const reachable = (to: number) => (loops ? to : Math.max(0, Math.min(count - 1, to)));
  const indexAt = (at: number) => ((at % count) + count) % count;
  const place = reachable(wantedPlace);
  const [position] = useState(() => new Animated.Value(place));
  // The first slide goes nowhere. A phone runs it off the script's thread; in a browser it would keep every frame busy.
  const restsAt = useRef(IN_BROWSER ? place : undefined);

  function turnTo(to: number) {
    const next = reachable(to);
    setPlace(next);
    if (next !== place) props.onChange?.(indexAt(next));
  }

  useEffect(() => {
    if (dragging || place === restsAt.current) return;
    restsAt.current = undefined;
    const slide = Animated.timing(position, {
      toValue: place,
      duration: SLIDE_MS,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: !IN_BROWSER,
    });
    slide.start();
    return slide.stop;
  }, [position, place, dragging]);

  const screenId = useContext(ScreenIdContext);
  const turnByItself = useEffectEvent((from: number) => {
    // Unseen, it would only take frames from the screen above.
    const isCovered = screenId !== undefined && screenId !== frontScreenId();
    if (!isCovered) turnTo(loops ? from + 1 : indexAt(from + 1));
  });
  useEffect(() => {
    if (!autoplay || dragging || count < 2) return;
    const timer = setInterval(() => turnByItself(place), autoplay === true ? TURN_EVERY_MS : autoplay);
    return () => clearInterval(timer);
  }, [autoplay, dragging, count, place]);

  useImperativeHandle(props.ref, () => ({
    goTo(index) {
      const to = reachable(place + index - indexAt(place));
      if (Math.abs(to - place) > 1) position.setValue(to);
      turnTo(to);
    },
  }));

  const dragHandlers = useSidewaysDrag({
    enabled: count > 1,
    onStart() {
      restsAt.current = undefined;
      setDragging(true);
    },
    onMove(dx) {
      const pulled = place - Math.max(-1, Math.min(1, dx / width));
      // Beyond the ends the page follows reluctantly.
      position.setValue(reachable(pulled) + (pulled - reachable(pulled)) / 4);
    },
    onEnd(dx, vx) {
      setDragging(false);
      if (Math.abs(dx) > width * TURNING_SHARE || vx * Math.sign(dx) > TURNING_SPEED) turnTo(place - Math.sign(dx));
    },
  });

  const keyHandlers = {
    role: 'group' as const,
    'aria-label': `轮播，第${indexAt(place) + 1}页，共${count}页`,
    tabIndex: 0 as const,
    onKeyDown: ({ key }: { key: string }) => turnTo(place + (ARROW_STEPS[key] ?? 0)),
  };

  const drawnPlaces = count ? [place - 1, place, place + 1].filter((at) => reachable(at) === at) : [];
  const translateX = position.interpolate({ inputRange: [0, 1], outputRange: [0, -width] });
  return (
    <View
      style={[styles.frame, style]}
      onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setWidth(layout.width)}
      {...dragHandlers}
      {...(IN_BROWSER && count > 1 && keyHandlers)}
    >
      <View style={StyleSheet.absoluteFill}>
        {drawnPlaces.map((at) => (
          <Animated.View
            key={at}
            aria-hidden={at !== place}
            {...(IN_BROWSER && { inert: at !== place })}
            style={[styles.slide, { left: at * width, width, transform: [{ translateX }] }]}
          >
            {renderSlide(slides[indexAt(at)] as Slide, indexAt(at))}
          </Animated.View>
        ))}
      </View>
      {/* A mouse that lets go over this cover does not click the slide it has dragged. */}
      {dragging && <View style={StyleSheet.absoluteFill} />}
      {dots && count > 1 && (
        <View style={[styles.dots, props.dotsStyle]}>
          {slides.map((_, index) => (
            <View
              key={index}
              style={[styles.dot, props.dotStyle, index === indexAt(place) && [styles.activeDot, props.activeDotStyle]]}
            />
          ))}
        </View>
      )}
    </View>
  );
}

interface Drag {
  enabled: boolean;
  onStart(): void;
  onMove(dx: number): void;
  onEnd(dx: number, vx: number): void;
}

/** Takes a touch over from the buttons below once it clearly goes sideways; the page keeps its own scrolling. */
function useSidewaysDrag(drag: Drag) {
  const latest = useRef(drag);
  useEffect(() => {
    latest.current = drag;
  });
  const [responder] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) =>
        latest.current.enabled && Math.abs(dx) > 8 && Math.abs(dx) > Math.abs(dy),
      onPanResponderGrant: () => latest.current.onStart(),
      onPanResponderMove: (_, { dx }) => latest.current.onMove(dx),
      onPanResponderRelease: (_, { dx, vx }) => latest.current.onEnd(dx, vx),
      onPanResponderTerminate: () => latest.current.onEnd(0, 0),
      onPanResponderTerminationRequest: () => false,
    }),
  );
  return responder.panHandlers;
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', ...Platform.select({ web: { userSelect: 'none', touchAction: 'pan-y' } as ViewStyle }) },
  slide: { position: 'absolute', top: 0, bottom: 0 },
  dots: {
    ...CFlex.row,
    ...CFlex.cc,
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 8,
    gap: 6,
    pointerEvents: 'none',
  },
  dot: { width: 6, height: 6, borderRadius: 4, backgroundColor: 'rgba(255,255,255,0.6)' },
  activeDot: { backgroundColor: CColor.CommonWhite },
});
