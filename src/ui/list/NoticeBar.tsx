/*
 * Moves a line of text through a narrow window in an endless loop. Layout reports the widths of
 * the window and the text, and the effect starts the loop once both are known and the screen is in
 * front. A change in any of these stops the old loop and begins again from the resting position.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { useIsFront } from '#/core/useIsFront';
import { ISANDROID, ISIOS } from '#/platform/device';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';

/**
 * Time grows with distance, so short and long texts move equally fast, at 40 points per second.
 */
const MS_PER_POINT = 25;
const REST_MS = 2500;

/** One line of advice above a list. It rests to be read, leaves to the left and comes back from the right. */
export function NoticeBar({ text }: { text: string }) {
  const [room, setRoom] = useState(0);
  const [length, setLength] = useState(0);
  // Kept in state with a lazy initial value, so one animated value serves every render.
  const [offset] = useState(() => new Animated.Value(0));
  const isFront = useIsFront();

  useEffect(() => {
    offset.setValue(0);
    if (!room || !length || !isFront) return;
    const useNativeDriver = ISANDROID || ISIOS;
    const move = (toValue: number, points: number, delay = 0) =>
      Animated.timing(offset, {
        toValue,
        duration: points * MS_PER_POINT,
        delay,
        easing: Easing.linear,
        useNativeDriver,
      });
    // With a text of 300 and a window of 200 points, it rests 2.5 s, moves to -300 in 7.5 s, jumps
    // unseen to 200, and returns to 0 in 5 s.
    const loop = Animated.loop(Animated.sequence([move(-length, length, REST_MS), move(room, 0), move(0, room)]));
    loop.start();
    return () => loop.stop();
  }, [room, length, isFront]);

  return (
    <View style={styles.bar}>
      <Picture source={`${IMAGE_ICON_URL}/app_icon_notice.png`} style={styles.icon} />
      <View style={styles.window} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
        <Animated.View style={[styles.track, { transform: [{ translateX: offset }] }]}>
          <Text style={styles.text} onLayout={({ nativeEvent }) => setLength(nativeEvent.layout.width)}>
            {text}
          </Text>
        </Animated.View>
      </View>
    </View>
  );
}

/**
 * The track is far wider than the window, so a long text is measured at its own length instead of
 * being squeezed into the visible part.
 */
const styles = StyleSheet.create({
  bar: { ...CFlex.row, ...CFlex.sc, gap: 8, height: 34, paddingHorizontal: 15, backgroundColor: '#FFF7F0' },
  icon: { width: 15, height: 15 },
  window: { flex: 1, overflow: 'hidden' },
  track: { ...CFlex.row, width: 2000 },
  text: { fontSize: 13, color: CColor.CommonOrgin },
});
