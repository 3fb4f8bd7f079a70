/*
 * Shows a row of numbers over their captions in columns of equal width, and turns a shop's record
 * into such a row.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Department } from '#/core/records/agent';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';

/**
 * The caption doubles as the React key, so two figures in one row must not share it. A value of 0
 * is shown with its unit, while undefined or null leaves both out.
 */
export type Figure = [caption: string, value: string | number | undefined, unit?: string];

/** Figures over their captions, evenly spread. */
export function Figures({ figures, style }: { figures: Figure[]; style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[CFlex.row, style]}>
      {figures.map(([caption, value, unit]) => (
        <View key={caption} style={styles.figure}>
          <Text numberOfLines={1} style={styles.value}>
            {value}
            {value != null && <Text style={styles.unit}>{unit}</Text>}
          </Text>
          <Text style={styles.caption}>{caption}</Text>
        </View>
      ))}
    </View>
  );
}

/**
 * While the shop is undefined the three captions still come back, without values, so the row keeps
 * its columns as the numbers arrive.
 */
export function shopFigures(shop: Department | undefined): Figure[] {
  return [
    ['门店人数', shop?.agentCount, '人'],
    ['服务客户', shop?.servingCustomer, '位'],
    ['在售/在租', shop?.houseCount, '套'],
  ];
}

const styles = StyleSheet.create({
  figure: { flex: 1, alignItems: 'center', gap: 2 },
  value: { ...CStyle.weightFont, height: 26, fontSize: 20, lineHeight: 26 },
  unit: { fontSize: 12, fontWeight: 'normal' },
  caption: { fontSize: 12, color: CColor.CommonDarkGray },
});
