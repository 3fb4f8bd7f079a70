import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Arrow } from '#/ui/detail/Block';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

interface Props {
  label: string;
  value: string;
  /** The value is an offer to ask, not a fact. */
  isLink?: boolean;
  onPress: () => unknown;
  style?: StyleProp<ViewStyle>;
  /** Stands at the right end, in place of the arrow. */
  children?: ReactNode;
}

/** A fact of a detail page that leads on. */
export function FactRow({ label, value, isLink, onPress, style, children = <Arrow /> }: Props) {
  return (
    <Tap onPress={onPress} style={[styles.row, style]}>
      <Text style={styles.label}>{label}</Text>
      <Text numberOfLines={1} style={[styles.value, isLink && styles.link]}>
        {value}
      </Text>
      {children}
    </Tap>
  );
}

export const factRow: ViewStyle = { minHeight: 44 };

const styles = StyleSheet.create({
  row: { ...CFlex.row, ...CFlex.sc, ...factRow },
  label: { fontSize: 14, color: CColor.CommonDarkGray },
  value: { flex: 1, fontSize: 14, color: CColor.CommonBlack },
  link: { color: CColor.CommonPurple },
});
