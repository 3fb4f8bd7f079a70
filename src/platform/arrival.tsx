import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, type ViewStyle } from 'react-native';

const ARRIVAL_MS = 220;

export interface ArrivalProps {
  /** Covers the window, and fades in. */
  backdrop: ReactNode;
  /** How far below its place the content starts. With 0 it is there at once. */
  rise: number;
  /** Where the content stands in the window. */
  position: ViewStyle;
  children: ReactNode;
}

/** How a sheet comes onto the screen. */
export function Arrival({ backdrop, rise, position, children }: ArrivalProps) {
  const [arrival] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const timing = { toValue: 1, duration: ARRIVAL_MS, easing: Easing.out(Easing.cubic) };
    const animation = Animated.timing(arrival, { ...timing, useNativeDriver: true });
    animation.start();
    return () => animation.stop();
  }, [arrival]);

  const translateY = arrival.interpolate({ inputRange: [0, 1], outputRange: [rise, 0] });
  const opacity = arrival.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 1, 1] });
  return (
    <>
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: arrival }]}>{backdrop}</Animated.View>
      <Animated.View style={[styles.layer, position, rise > 0 && { opacity, transform: [{ translateY }] }]}>
        {children}
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, pointerEvents: 'box-none' },
});
