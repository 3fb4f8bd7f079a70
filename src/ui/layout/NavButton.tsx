/*
 * Draws a tappable icon with a one-line title, in a large or a small form.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Picture, type PictureSource } from '../Picture';
import { CColor, CFlex } from '../style';
import { Tap } from '../Tap';
import { Text } from '../Text';

interface NavButtonProps {
  title: string;
  icon: PictureSource;
  small?: boolean;
  /**
   * Falls back to 22 for a small button and 46 for a large one.
   */
  iconSize?: number;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A shortcut: an icon over its title. */
export function NavButton({ title, icon, small, iconSize = small ? 22 : 46, onPress, style }: NavButtonProps) {
  // The caller's `style` comes last and wins. It matters for small buttons, which lack the `flex:
  // 1` by which large ones share a row.
  return (
    <Tap onPress={onPress} style={[small ? styles.smallButton : styles.button, style]}>
      <Picture source={icon} style={{ width: iconSize, height: iconSize }} />
      <Text numberOfLines={1} style={small ? styles.smallTitle : styles.title}>
        {title}
      </Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: { ...CFlex.cc, flex: 1, paddingVertical: 10, gap: 6 },
  title: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonBlack },
  smallButton: { ...CFlex.cc, gap: 5 },
  smallTitle: { fontSize: 12, color: CColor.CommonBlack },
});
