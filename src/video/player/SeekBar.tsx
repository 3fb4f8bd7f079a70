/*
 * Shows where a `Playback` stands and lets the customer move it by touch, arrow key or screen
 * reader. The slider only reads the playback: new positions leave through `onSlide`, and
 * `onRelease` follows when a gesture or a step is over. A touch begins in `grab`, which measures
 * where the track starts; `follow` counts from there, and `release` lets go.
 */
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { formatTime } from '#/services/dates';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import type { Playback } from './Playback';

/**
 * Also the padding at both ends of the track and the reach, from its centre, within which a touch
 * counts as holding the thumb.
 */
const THUMB = 12;
const STEP_SECONDS = 5;
const STEPS: Record<string, number> = { ArrowLeft: -1, decrement: -1, ArrowRight: 1, increment: 1 };
const SCREEN_READER_ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

interface SliderProps {
  playback: Playback;
  color: string;
  onSlide: (seconds: number) => void;
  onRelease?: () => void;
}

/** The time played, a slider and the whole time. */
export const SeekBar = observer(function SeekBar({
  hasSlider = true,
  ...slider
}: SliderProps & { hasSlider?: boolean }) {
  return (
    <View style={styles.bar}>
      <Text style={styles.time}>{formatTime(slider.playback.currentTime)}</Text>
      {hasSlider && <Slider {...slider} />}
      <Text style={styles.time}>{formatTime(slider.playback.duration)}</Text>
    </View>
  );
});

const Slider = observer(function Slider({
  playback: { currentTime, duration },
  color,
  onSlide,
  onRelease,
}: SliderProps) {
  // Changed without a render. The width starts at 1 so that nothing is divided by zero before the
  // layout is known.
  const track = useRef({ left: 0, width: 1 }).current;
  const [held, setHeld] = useState<number>();
  // While held, the thumb stays under the finger, whatever position the player reports. An unknown
  // duration is 0 and puts it at the start.
  const share = duration > 0 ? Math.min(1, (held ?? currentTime) / duration) : 0;
  const within = (seconds: number) => Math.max(0, Math.min(duration, seconds));

  function follow({ nativeEvent }: GestureResponderEvent) {
    // With the track at 40, 300 wide, and a video of 60 seconds, a finger at 190 gives 150 / 300 *
    // 60 = 30.
    const seconds = within(((nativeEvent.pageX - track.left) / track.width) * duration);
    setHeld(seconds);
    onSlide(seconds);
  }

  function grab(event: GestureResponderEvent) {
    const { pageX, locationX } = event.nativeEvent;
    // The children take no touches, so `locationX` counts from the edge of the touch area, and the
    // track begins one padding further in.
    track.left = pageX - locationX + THUMB;
    // A touch on the thumb does not seek until it moves; one beside it jumps there at once.
    const isBesideThumb = Math.abs(pageX - track.left - share * track.width) > THUMB;
    if (isBesideThumb) follow(event);
  }

  function release() {
    onRelease?.();
    setHeld(undefined);
  }

  function nudge(command: string) {
    if (!STEPS[command]) return;
    // At 58 of 60 seconds a step forward ends at 60, not 63.
    onSlide(within(currentTime + STEPS[command] * STEP_SECONDS));
    onRelease?.();
  }

  return (
    <View
      accessible
      role="slider"
      tabIndex={0}
      aria-label="播放进度"
      aria-valuemin={0}
      aria-valuemax={Math.round(duration)}
      aria-valuenow={Math.round(currentTime)}
      accessibilityActions={SCREEN_READER_ACTIONS}
      onAccessibilityAction={({ nativeEvent }) => nudge(nativeEvent.actionName)}
      {...{ onKeyDown: ({ key }: KeyboardEvent) => nudge(key) }}
      onLayout={({ nativeEvent }) => (track.width = nativeEvent.layout.width - 2 * THUMB)}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={grab}
      onResponderMove={follow}
      onResponderRelease={release}
      onResponderTerminate={release}
      style={styles.touchArea}
    >
      <View style={styles.track}>
        <View style={[styles.played, { width: `${share * 100}%`, backgroundColor: color }]} />
        <View style={styles.thumb} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { ...CFlex.row, ...CFlex.sb, flex: 1 },
  time: { fontSize: 11, fontVariant: ['tabular-nums'], color: CColor.CommonWhite },
  touchArea: {
    flex: 1,
    height: 36,
    justifyContent: 'center',
    paddingHorizontal: THUMB,
    pointerEvents: 'box-only',
    cursor: 'pointer',
    userSelect: 'none',
  },
  track: { ...CFlex.row, ...CFlex.sc, height: 2, borderRadius: 1, backgroundColor: CColor.CommonDarkGray },
  played: { height: 2, borderRadius: 1 },
  thumb: { width: THUMB, height: THUMB, marginHorizontal: -THUMB / 2, borderRadius: THUMB, backgroundColor: '#fff' },
});
