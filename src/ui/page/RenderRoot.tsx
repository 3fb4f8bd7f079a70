import { createContext, type ReactNode, useContext } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { ISIOS } from '#/platform/device';

export const IsBelowNotch = createContext(false);

interface Props {
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** The ground beside the notch. */
  topColor?: string;
  children?: ReactNode;
}

/** The root of a screen: it fills the window and keeps its children clear of the notch. */
export function RenderRoot({ style, contentStyle, topColor, children }: Props) {
  return (
    <View style={[styles.fill, style]}>
      <SafeTop color={topColor} />
      <View style={[styles.fill, contentStyle]}>
        <IsBelowNotch value={true}>{children}</IsBelowNotch>
      </View>
    </View>
  );
}

/** The strip beside an iPhone's notch, once a screen. On Android `StatusBarComp` keeps that place. */
export function SafeTop({ color }: { color?: string }) {
  const isBelowNotch = useContext(IsBelowNotch);
  return ISIOS && !isBelowNotch ? <SafeAreaView edges={['top']} style={{ backgroundColor: color }} /> : null;
}

/** Keeps what stands above it clear of an iPhone's lower edge. On Android the whole app ends above the navigation bar. */
export function SafeBottom() {
  return ISIOS ? <SafeAreaView edges={['bottom']} /> : null;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
