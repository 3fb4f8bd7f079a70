import { memo, useMemo } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';
import { jump } from '#/core/navigation';
import { TAB_KEYS, type TabKey } from '#/core/routes';
import { ScreenHost } from '../ScreenHost';

/** A carousel or a horizontal list has claimed the finger long before it has come this far. */
const SWIPE_DISTANCE = 60;
const FLING_SPEED = 0.3;

/** One of the four tabs. A sideways swipe on it leads to its neighbour. */
export const TabScreen = memo(function TabScreen({ id, tab }: { id: string; tab: TabKey }) {
  const fling = useMemo(() => flingToNeighbour(tab), [tab]);
  return (
    <View style={styles.screen} {...fling.panHandlers}>
      <ScreenHost id={id} name={tab} />
    </View>
  );
});

function flingToNeighbour(tab: TabKey) {
  return PanResponder.create({
    onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dx) > SWIPE_DISTANCE && Math.abs(dx) > 3 * Math.abs(dy),
    onPanResponderRelease: (_, { dx, vx }) => {
      // `dx` counts anew from where the finger was claimed. A slow swipe must go as far again.
      const neighbour = TAB_KEYS[TAB_KEYS.indexOf(tab) - Math.sign(dx || vx)];
      if (neighbour && (Math.abs(vx) > FLING_SPEED || Math.abs(dx) > SWIPE_DISTANCE)) jump(neighbour);
    },
  });
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
});
