/*
 * Draws a single tab and keeps no state: the parent says through `isCurrent` which tab is lit and
 * has to change that itself in `onPress`.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

interface Props {
  name: string;
  isCurrent: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  nameStyle?: StyleProp<TextStyle>;
  barStyle?: StyleProp<ViewStyle>;
}

/** The current tab stands in the highlight colour over a short bar. */
export function UnderlinedTab({ name, isCurrent, onPress, style, nameStyle, barStyle }: Props) {
  // In a style array the later entry wins. So `style` and `barStyle` can override the defaults,
  // while `nameStyle` yields to the bold highlight of the current tab.
  return (
    <Tap role="tab" aria-selected={isCurrent} onPress={onPress} style={[styles.tab, style]}>
      <Text style={[styles.name, nameStyle, isCurrent && styles.current]}>{name}</Text>
      {isCurrent && <View style={[styles.bar, barStyle]} />}
    </Tap>
  );
}

/**
 * The bar is placed absolutely, so the name does not shift when it appears or goes.
 */
const styles = StyleSheet.create({
  tab: { ...CFlex.cc, height: 46, paddingHorizontal: 16 },
  name: { fontSize: 16, color: CColor.CommonBlack },
  current: { fontWeight: 'bold', color: CColor.CommonPurple },
  bar: { position: 'absolute', bottom: 5, width: 18, height: 3, borderRadius: 2, backgroundColor: CColor.CommonPurple },
});
