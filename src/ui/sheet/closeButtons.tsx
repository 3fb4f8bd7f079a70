import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Icon } from '../Icon';
import { CColor, CFlex } from '../style';
import { Tap } from '../Tap';

/** The cross in the top right corner of a sheet or a dialog. */
export function CloseCorner({ onPress, style }: { onPress: () => void; style?: StyleProp<ViewStyle> }) {
  return (
    <Tap label="关闭" onPress={onPress} style={[styles.corner, style]}>
      <Icon name="close" color={CColor.CommonDarkGray} />
    </Tap>
  );
}

/** The white cross under a card that lies on the dimmed screen. */
export function CloseBelow({ onPress }: { onPress: () => void }) {
  return (
    <Tap label="关闭" onPress={onPress} style={styles.below}>
      <Icon name="close-circle" size={32} color={CColor.CommonWhite} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  corner: { ...CFlex.cc, position: 'absolute', top: 4, right: 4, zIndex: 1, width: 44, height: 44 },
  below: { ...CFlex.cc, width: 48, height: 48, marginTop: 14 },
});
