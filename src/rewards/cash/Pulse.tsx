import type { ReactNode } from 'react';
import { Animated, Platform } from 'react-native';
import { useModel } from '#/core/screen';

const BEAT_MS = 1000;

/** Makes a button catch the eye: every second it jumps to 110 % and springs back. It rests while the screen is covered. */
export function Pulse({ children }: { children: ReactNode }) {
  const scale = useModel((visit) => {
    const scale = new Animated.Value(1);
    const spring = { toValue: 1, friction: 1.9, tension: 1, useNativeDriver: Platform.OS !== 'web' };
    const beat = () => {
      if (!visit.isFront) return;
      scale.setValue(1.1);
      Animated.spring(scale, spring).start();
    };
    visit.after(0, beat);
    visit.every(BEAT_MS, beat);
    visit.onEnd(() => scale.stopAnimation());
    return scale;
  });
  return <Animated.View style={{ transform: [{ scale }] }}>{children}</Animated.View>;
}
