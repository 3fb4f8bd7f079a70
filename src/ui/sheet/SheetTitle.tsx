/*
 * Draws the title bar of a sheet, with a heading that takes the free width and a cross that calls
 * `onClose`. The caller's `style` comes last and can override the bar's own.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';

interface Props {
  title: string;
  onClose: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The centred title of a sheet or dialog, with the cross that closes it. */
export function SheetTitle({ title, onClose, style }: Props) {
  return (
    <View style={[styles.bar, style]}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <HeaderButton label="关闭" icon="close" color={CColor.CommonDarkGray} onPress={onClose} />
    </View>
  );
}

/**
 * The left padding balances the room that the cross takes on the right. Without it the title would
 * be centred in the space beside the cross and sit too far left.
 */
const styles = StyleSheet.create({
  bar: { ...CFlex.row, ...CFlex.sc, paddingLeft: 50 },
  title: { ...CStyle.weightFont, flex: 1, fontSize: 17, textAlign: 'center' },
});
