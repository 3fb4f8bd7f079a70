import { useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';

interface Props {
  /** From 0 to 1 the arc shrinks by one turn; beyond, it comes and goes. */
  progress: Animated.Value;
  /** Where the countdown starts. */
  durationTime?: number;
  size?: number;
  strokeWidth?: number;
  /** How much smaller the inner disc is than the ring. */
  radius?: number;
  /** The track and the arc. */
  circleStroke: string;
  circleFill: string;
  /** The inner disc. */
  stroke?: string;
  fill?: string;
  textStyle?: StyleProp<TextStyle>;
  unit?: string;
  /** Shown in place of the countdown. */
  selfValue?: string;
}

export function CountdownRing({
  progress,
  durationTime = 0,
  size = 100,
  strokeWidth = 2,
  radius = 6,
  unit = 's',
  ...look
}: Props) {
  const [turns, setTurns] = useState(0);
  useEffect(() => {
    const listener = progress.addListener(({ value }) => setTurns(value));
    return () => progress.removeListener(listener);
  }, [progress]);

  const centre = size / 2;
  const ring = (size - strokeWidth) / 2;
  const length = 2 * Math.PI * ring;
  const circle = { cx: centre, cy: centre, strokeWidth };
  return (
    <View style={[CFlex.cc, { width: size, height: size }]}>
      <Svg width={size} height={size} style={styles.drawing}>
        {ring > radius && <Circle {...circle} r={ring - radius} stroke={look.stroke} fill={look.fill ?? 'none'} />}
        <Circle {...circle} r={ring} fill="none" stroke={look.circleStroke} />
        <Circle
          {...circle}
          r={ring}
          fill="none"
          stroke={look.circleFill}
          strokeDasharray={[length, length]}
          strokeDashoffset={length * turns}
        />
      </Svg>
      <Text style={[styles.text, look.textStyle]}>
        {look.selfValue || `${Math.round(durationTime * (1 - turns))} ${unit}`}
      </Text>
    </View>
  );
}

/** A value that runs evenly from 0 to `turns` in so many seconds, from the moment the component mounts. */
export function useRunningValue(turns: number, seconds: number): Animated.Value {
  const [value] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const run = Animated.timing(value, {
      toValue: turns,
      duration: seconds * 1000,
      easing: Easing.linear,
      useNativeDriver: false,
    });
    run.start();
    return run.stop;
  }, [value, turns, seconds]);
  return value;
}

const styles = StyleSheet.create({
  // A circle begins at three o'clock.
  drawing: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
  text: { fontSize: 20, fontWeight: 'bold', color: CColor.CommonWhite },
});
