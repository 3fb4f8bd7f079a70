/*
 * Brings a sheet in with CSS keyframes: the backdrop fades, and content with a rise above 0 slides
 * up into place.
 */
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { ArrivalProps } from './arrival';

/** The browser plays this by itself, also while the script is busy; `Animated` would redraw at every frame. */
export function Arrival({ backdrop, rise, position, children }: ArrivalProps) {
  // The distance travels in a CSS variable, so one shared set of keyframes serves different
  // sheets: a rise of 300 starts at translateY(300px).
  return (
    <>
      <View style={[StyleSheet.absoluteFill, styles.fading]}>{backdrop}</View>
      <View style={[styles.layer, position, rise > 0 && [styles.rising, { '--rise': `${rise}px` } as ViewStyle]]}>
        {children}
      </View>
    </>
  );
}

const timing = { animationDuration: '220ms', animationTimingFunction: 'cubic-bezier(0.33, 1, 0.68, 1)' };

/**
 * The keyframes name no end state, so the browser runs them towards the element's own style: full
 * opacity and no shift.
 */
const styles = StyleSheet.create({
  layer: { flex: 1, pointerEvents: 'box-none' },
  fading: { ...timing, animationKeyframes: [{ from: { opacity: 0 } }] } as ViewStyle,
  rising: {
    ...timing,
    animationKeyframes: [{ from: { opacity: 0, transform: 'translateY(var(--rise))' }, '20%': { opacity: 1 } }],
  } as ViewStyle,
});
