/*
 * Draws the facts of one house as a dark, translucent panel. `houseFacts` supplies label, value
 * and an optional smaller text, already worded, and the panel lays them out without any state of
 * its own.
 */
import { StyleSheet, View } from 'react-native';
import type { RealHouse } from '#/core/records/house';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { houseFacts } from './houseFacts';

/**
 * The label is the React key, so two facts must not share one. The small text is nested in the
 * value's `Text`, which keeps both on one line and cuts them off together.
 */
export function HousePanel({ house }: { house: RealHouse }) {
  return (
    <View style={styles.panel}>
      <Text role="heading" style={styles.title}>
        房源信息
      </Text>
      <View style={styles.facts}>
        {houseFacts(house).map(([label, value, small]) => (
          <View key={label} style={styles.fact}>
            <Text style={styles.label}>{label}</Text>
            <Text numberOfLines={1} style={styles.value}>
              {value}
              {small ? <Text style={styles.small}> {small}</Text> : null}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * A fact is half the width, so two fill a row. There is a `rowGap` but no gap between columns,
 * which would make two halves too wide for one row. An odd last fact grows over the whole row.
 */
const styles = StyleSheet.create({
  panel: {
    width: 304,
    marginTop: 24,
    marginLeft: 12,
    padding: 12,
    borderRadius: 12,
    backgroundColor: 'rgba(16,18,28,0.68)',
    // The tour can be turned through it.
    pointerEvents: 'none',
  },
  title: { marginBottom: 8, fontSize: 15, fontWeight: 'bold', color: CColor.CommonWhite },
  facts: { ...CFlex.row, ...CFlex.warp, rowGap: 6 },
  fact: { ...CFlex.row, alignItems: 'baseline', flexGrow: 1, width: '50%', gap: 8 },
  label: { fontSize: 12, lineHeight: 19, color: 'rgba(255,255,255,0.65)' },
  value: { flex: 1, fontSize: 13, lineHeight: 19, color: CColor.CommonWhite },
  small: { fontSize: 10, color: CColor.CommonWhite },
});
