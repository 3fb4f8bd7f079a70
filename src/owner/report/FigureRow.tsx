/*
 * Lays out a row of equally wide cells, divided by a line before each cell but the first. The
 * label serves as the React key, so labels within one row must differ.
 */
import { StyleSheet, View } from 'react-native';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';

/** Large figures side by side, each over its label and perhaps with a gain at its shoulder. */
export function FigureRow({ figures }: { figures: [label: string, count?: number, gain?: number][] }) {
  // A count of 0 is shown as 0, and only a missing one becomes '--'. The double negation on the
  // gain matters: a bare 0 would itself be rendered inside a View, where React Native does not
  // allow text outside a Text.
  return (
    <View style={styles.box}>
      {figures.map(([label, count, gain], index) => (
        <View key={label} style={[styles.cell, index > 0 && styles.divided]}>
          <View style={CFlex.row}>
            <Text style={styles.count}>{count ?? '--'}</Text>
            {!!gain && <Text style={styles.gain}>{`+${gain}`}</Text>}
          </View>
          <Text style={styles.label}>{label}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { ...CFlex.row, paddingVertical: 16, borderWidth: 1, borderRadius: 10, borderColor: CColor.CommonGray },
  cell: { flex: 1, alignItems: 'center', gap: 4 },
  divided: { borderLeftWidth: 1, borderLeftColor: CColor.CommonGray },
  count: { minHeight: 30, fontSize: 22, lineHeight: 30, fontWeight: 'bold', color: CColor.CommonBlack },
  gain: { marginLeft: 2, fontSize: 12, fontWeight: 'bold', color: CColor.CommonRed },
  label: { fontSize: 12, color: CColor.CommonDarkGray },
});
