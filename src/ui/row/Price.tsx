import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CColor, CFlex } from '../style';
import { Text } from '../Text';

interface PriceProps {
  amount: string | number | undefined;
  unit: string;
  prefix?: string;
  /** Shown in place of a missing amount; without it nothing is. */
  otherwise?: string;
  color?: string;
  size?: number;
}

/** One text in which the figure stands out from its unit. */
export function Price({ amount, unit, prefix, otherwise, color = CColor.CommonRed, size = 16 }: PriceProps) {
  if (!amount) return otherwise ? <Text style={[styles.missing, { color }]}>{otherwise}</Text> : null;
  return (
    <Text numberOfLines={1} style={[styles.unit, { color }]}>
      {prefix}
      <Text style={[styles.amount, { fontSize: size }]}>{amount}</Text>
      {unit}
    </Text>
  );
}

/** A price and, in grey beside it, the figure that explains it. */
export function PriceLine({ aside, children }: { aside?: string | false; children?: ReactNode }) {
  return (
    <View style={styles.line}>
      {children}
      {!!aside && <PriceAside text={aside} />}
    </View>
  );
}

export function PriceAside({ text, color = CColor.CommonDarkGray }: { text: string; color?: string }) {
  if (!text) return null;
  return (
    <Text numberOfLines={1} style={[styles.aside, { color }]}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  line: { ...CFlex.row, ...CFlex.warp, alignItems: 'baseline', columnGap: 6 },
  unit: { fontSize: 12, lineHeight: 20, fontWeight: '500' },
  amount: { fontWeight: 'bold' },
  missing: { fontSize: 14, lineHeight: 20, fontWeight: '500' },
  aside: { fontSize: 12, lineHeight: 16 },
});
