import { useState } from 'react';
import { Animated, type GestureResponderEvent, PanResponder, StyleSheet, View } from 'react-native';
import { Picture, type PictureSource } from './Picture';
import { HEIGHT, WIDTH } from './style';

const MOST_ZOOM = 4;
/** A finger that has moved no further has tapped. */
const TAP_SLOP = 8;

/** A whole picture that two fingers or the mouse wheel enlarge, and one finger then moves. It fills its parent. */
export function ZoomablePicture({ source, onPress }: { source: PictureSource; onPress: () => void }) {
  const [zoom] = useState(() => new Zoom());
  zoom.onTap = onPress;
  const wheel = { onWheel: ({ deltaY }: { deltaY: number }) => zoom.change(Math.exp(-deltaY / 400), 0, 0) };
  return (
    <View
      accessible
      role="img"
      aria-label="图片"
      onAccessibilityTap={onPress}
      style={styles.frame}
      {...zoom.gestures}
      {...wheel}
    >
      <Animated.View
        style={[styles.fill, { transform: [...zoom.shift.getTranslateTransform(), { scale: zoom.scale }] }]}
      >
        <Picture source={source} style={styles.fill} />
      </Animated.View>
    </View>
  );
}

class Zoom {
  readonly scale = new Animated.Value(1);
  readonly shift = new Animated.ValueXY();
  onTap?: () => void;
  private view = { scale: 1, x: 0, y: 0 };
  private last = { dx: 0, dy: 0, spread: 0 };
  private isTap = true;

  readonly gestures = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onPanResponderGrant: () => {
      this.last = { dx: 0, dy: 0, spread: 0 };
      this.isTap = true;
    },
    onPanResponderMove: (event, { dx, dy }) => {
      const spread = spreadOf(event);
      if (spread || Math.hypot(dx, dy) > TAP_SLOP) this.isTap = false;
      this.change(spread && this.last.spread ? spread / this.last.spread : 1, dx - this.last.dx, dy - this.last.dy);
      this.last = { dx, dy, spread };
    },
    onPanResponderRelease: (event) => {
      // A browser would follow the touch with a click on whatever lies there once the picture has gone.
      event.preventDefault();
      if (this.isTap) this.onTap?.();
    },
  }).panHandlers;

  change(factor: number, dx: number, dy: number): void {
    const scale = Math.min(Math.max(this.view.scale * factor, 1), MOST_ZOOM);
    const within = (offset: number, side: number) => {
      const reach = ((scale - 1) * side) / 2;
      return Math.min(Math.max(offset, -reach), reach);
    };
    this.view = { scale, x: within(this.view.x + dx, WIDTH), y: within(this.view.y + dy, HEIGHT) };
    this.scale.setValue(scale);
    this.shift.setValue(this.view);
  }
}

/** How far two fingers are apart; 0 with fewer. */
function spreadOf({ nativeEvent: { touches } }: GestureResponderEvent): number {
  const [first, second] = touches;
  return first && second ? Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY) : 0;
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  fill: { flex: 1 },
});
