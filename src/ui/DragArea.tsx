import { type ComponentProps, useEffect, useRef } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import { ignoreClickAfterDrag } from '#/platform/dragClick';

type Props = ViewProps & Pick<ComponentProps<typeof GestureDetector>, 'gesture' | 'touchAction'>;

/** A view that follows a gesture. It brings its own gesture root, so the library loads with the screens that use it. */
export function DragArea({ gesture, touchAction, style, ...view }: Props) {
  const area = useRef<View>(null);
  useEffect(() => ignoreClickAfterDrag(area.current), []);
  return (
    <GestureHandlerRootView style={style ?? styles.fill}>
      <GestureDetector gesture={gesture} touchAction={touchAction}>
        <View ref={area} collapsable={false} style={styles.fill} {...view} />
      </GestureDetector>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({
  fill: { flexGrow: 1, flexShrink: 1 },
});
