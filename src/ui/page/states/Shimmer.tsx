/*
 * Draws the shapes once and then moves only a band over them, made of a veil, a picture of the gap
 * and another veil. The band reaches beyond the page, so the parent must clip it, and the ground
 * must be white for the veil to go unseen between the shapes.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, Image, StyleSheet, View } from 'react-native';
import { appPictures } from '#/ui/appPictures';
import { CColor } from '#/ui/style';

export type Shape = [x: number, y: number, width: number, height: number, radius: number];

export interface ShimmerProps {
  shapes: Shape[];
  width: number;
  sweepMs: number;
}

/** The shapes are #ccc under a white veil that makes them #eee. The shimmer is a soft gap in the moving veil. */
const VEIL = 2 / 3;
const GAP_WIDTH = 160;

/** Grey shapes, over which a darker band sweeps again and again. */
export function Shimmer({ shapes, width: pageWidth, sweepMs }: ShimmerProps) {
  const [sweep] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // An endless animation that counted as an interaction would hold back work waiting for
    // interactions to end.
    const timing = {
      toValue: 1,
      duration: sweepMs,
      easing: Easing.linear,
      isInteraction: false,
      useNativeDriver: true,
    };
    const loop = Animated.loop(Animated.timing(sweep, timing));
    loop.start();
    return () => loop.stop();
  }, [sweep, sweepMs]);
  // On a page 375 wide the band moves from -535 to 0. The gap thereby goes from -160, just off the
  // left edge, to 375, just off the right, so the jump back to the start is not seen. A veil
  // covers the page at both ends.
  const translateX = sweep.interpolate({ inputRange: [0, 1], outputRange: [-pageWidth - GAP_WIDTH, 0] });
  const veil = <View style={[styles.veil, { width: pageWidth + GAP_WIDTH }]} />;

  return (
    <>
      {shapes.map(([left, top, width, height, borderRadius], index) => (
        <View key={index} style={[styles.shape, { left, top, width, height, borderRadius }]} />
      ))}
      <Animated.View style={[styles.band, { transform: [{ translateX }] }]}>
        {veil}
        <Image source={appPictures['shimmer_gap.png']} resizeMode="stretch" fadeDuration={0} style={styles.gap} />
        {veil}
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  shape: { position: 'absolute', backgroundColor: CColor.CommonWhiteGray },
  band: { position: 'absolute', top: 0, bottom: 0, left: -GAP_WIDTH, flexDirection: 'row' },
  veil: { backgroundColor: CColor.CommonWhite, opacity: VEIL },
  gap: { width: GAP_WIDTH, height: '100%' },
});
