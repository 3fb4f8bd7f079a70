/*
 * Draws a score between a ruled heading and a note, from its props alone.
 */
import { StyleSheet, View } from 'react-native';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';

/** An agent's score in large type, over the note that explains it. */
export function AgentScore({ score, note }: { score: number | string | undefined; note: string }) {
  // The score is printed as given. Undefined leaves the line blank but keeps its height, so a
  // caller that wants a placeholder passes one, such as "--".
  return (
    <View style={styles.block}>
      <View style={styles.heading}>
        <View style={styles.rule} />
        <Text style={styles.title}>经纪人评分</Text>
        <View style={styles.rule} />
      </View>
      <Text style={styles.score}>{score}</Text>
      <Text style={styles.note}>{note}</Text>
    </View>
  );
}

/**
 * The rules share the width left beside the title equally. The score's line height equals its
 * height of 54, which centres the digits vertically.
 */
const styles = StyleSheet.create({
  block: { marginTop: 18 },
  heading: { ...CFlex.row, ...CFlex.sc, gap: 10 },
  rule: { flex: 1, height: 1, backgroundColor: CColor.CommonGray },
  title: { fontSize: 13, color: CColor.CommonGeneralGray },
  score: {
    height: 54,
    textAlign: 'center',
    fontSize: 36,
    lineHeight: 54,
    fontWeight: 'bold',
    color: CColor.CommonOrgin,
  },
  note: { textAlign: 'center', fontSize: 10, lineHeight: 16, color: CColor.CommonDarkGray },
});
