/*
 * Explains the colours of a chart or figure row with small dots, either as a centred row of
 * entries or as a single line for use elsewhere.
 */
import { StyleSheet, View } from 'react-native';
import { Facts } from '#/ui/row/lines';
import { CFlex } from '#/ui/style';

/**
 * The text is the React key, so two entries of one legend must not share it.
 */
export function Legend({ entries }: { entries: [text: string, color: string][] }) {
  return (
    <View style={styles.legend}>
      {entries.map(([text, color]) => (
        <DotLine key={text} text={text} color={color} />
      ))}
    </View>
  );
}

export function DotLine({ text, color }: { text?: string; color: string }) {
  return (
    <View style={styles.entry}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Facts text={text} />
    </View>
  );
}

const styles = StyleSheet.create({
  legend: { ...CFlex.row, ...CFlex.cc, marginTop: 12, gap: 24 },
  entry: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  dot: { width: 7, height: 7, borderRadius: 4 },
});
