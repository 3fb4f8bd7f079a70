import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { CColor, CStyle } from './style';
import { Tap } from './Tap';
import { Text } from './Text';

export interface ButtonProps {
  text: string;
  onPress: () => unknown;
  /** The lesser of two. */
  pale?: boolean;
  ground?: string;
  color?: string;
}

/** The button of a page or a sheet. */
export function Button({
  text,
  onPress,
  pale,
  ground = pale ? CColor.PalePurple : CColor.CommonPurple,
  color = pale ? CColor.CommonPurple : CColor.CommonWhite,
  style,
}: ButtonProps & { style?: StyleProp<ViewStyle> }) {
  return (
    <Tap onPress={onPress} style={[styles.button, { backgroundColor: ground }, style]}>
      <Text style={[styles.text, { color }]}>{text}</Text>
    </Tap>
  );
}

/** One of the buttons that share the foot of a screen. */
export function FootButton(props: ButtonProps) {
  return <Button {...props} style={styles.inFoot} />;
}

const styles = StyleSheet.create({
  button: { ...CStyle.button, height: 46 },
  text: { fontSize: 16, fontWeight: 'bold' },
  inFoot: { flex: 1, borderRadius: 8 },
});
