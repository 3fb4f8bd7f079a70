import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { ISANDROID, ISIOS } from '#/platform/device';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';

const MS_PER_POINT = 25;
const REST_MS = 1000;

/** One line of advice above a list. What does not fit scrolls through in a loop. */
export function NoticeBar({ text }: { text: string }) {
  const [room, setRoom] = useState(0);
  const [length, setLength] = useState(0);
  const [offset] = useState(() => new Animated.Value(0));
  const excess = room && length - room;

  useEffect(() => {
    offset.setValue(0);
    if (excess <= 0) return;
    const useNativeDriver = ISANDROID || ISIOS;
    const move = (toValue: number, duration: number) =>
      Animated.timing(offset, { toValue, duration, delay: REST_MS, easing: Easing.linear, useNativeDriver });
    const loop = Animated.loop(Animated.sequence([move(-excess, excess * MS_PER_POINT), move(0, 0)]));
    loop.start();
    return () => loop.stop();
  }, [excess]);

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

const styles = StyleSheet.create({
  bar: { ...CFlex.row, ...CFlex.sc, gap: 8, height: 34, paddingHorizontal: 15, backgroundColor: '#FFF7F0' },
  icon: { width: 15, height: 15 },
  window: { flex: 1, overflow: 'hidden' },
  track: { ...CFlex.row, width: 2000 },
  text: { fontSize: 13, color: CColor.CommonOrgin },
});
