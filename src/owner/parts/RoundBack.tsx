/*
 * Draws a half-transparent dark disc with a white arrow that pops the screen, placed over the
 * content and not in its flow.
 */
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { pop } from '#/core/navigation';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';

/** The back button of a screen that a picture or the camera fills. */
export function RoundBack() {
  // The disc keeps 10 below the safe area: an inset of 44 puts its top at 54, clear of the status
  // bar.
  const { top } = useSafeAreaInsets();
  return (
    <Tap label="返回" hitSlop={4} onPress={pop} style={[styles.disc, { top: top + 10 }]}>
      <Icon name="left" color={CColor.CommonWhite} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  disc: {
    ...CFlex.cc,
    position: 'absolute',
    left: 10,
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: 'rgba(0,0,0,0.35)',
  },
});
