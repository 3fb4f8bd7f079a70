import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';
import { useIsFront } from '#/core/useIsFront';

/** The line whose turn it is. The turns rest while the screen is covered. */
export function useTurns<Line>(lines: readonly Line[], everyMs: number): Line | undefined {
  const [turn, setTurn] = useState(0);
  const isFront = useIsFront();
  useEffect(() => {
    if (!isFront) return;
    const timer = setInterval(() => setTurn((last) => last + 1), everyMs);
    return () => clearInterval(timer);
  }, [everyMs, isFront]);
  return lines[turn % lines.length];
}

/** A window one line high, into which each new `line` rises from below. `children` render that line. */
export function Ticker({ line, height, children }: { line: unknown; height: number; children: ReactNode }) {
  const [translateY] = useState(() => new Animated.Value(0));
  const [shown] = useState({ line });

  useLayoutEffect(() => {
    if (shown.line === line) return;
    shown.line = line;
    translateY.setValue(height);
    Animated.timing(translateY, { toValue: 0, duration: 250, useNativeDriver: Platform.OS !== 'web' }).start();
  }, [line]);

  return (
    <View style={styles.window}>
      <Animated.View style={{ transform: [{ translateY }] }}>{children}</Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, marginHorizontal: 8, overflow: 'hidden' },
});
