import { StyleSheet } from 'react-native';
import { pop } from '#/core/navigation';
import { getStatusBarHeight } from '#/platform/device';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';

/** The way back from a page that has a picture in place of a header. */
export function FloatingBackButton({ onPress = () => pop() }: { onPress?: () => void }) {
  return (
    <Tap label="返回" hitSlop={4} onPress={onPress} style={[styles.button, { top: getStatusBarHeight() + 14 }]}>
      <Icon name="left" color={CColor.CommonWhite} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: {
    ...CFlex.cc,
    position: 'absolute',
    left: 12,
    zIndex: 1,
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: 'rgba(0,0,0,0.4)',
  },
});
