/*
 * Draws a small square tile for ordering online, which calls `onClick` when tapped and leaves what
 * follows to its caller.
 */
import { StyleSheet } from 'react-native';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

const GREEN = '#06C486';

export function OrderOnlineTile({ onClick }: { onClick: () => unknown }) {
  return (
    <Tap onPress={onClick} style={styles.tile}>
      <Text style={styles.sign}>订</Text>
      <Text style={styles.strip}>在线付</Text>
    </Tap>
  );
}

/**
 * The two line heights fill the tile: 35 + 17 = 52, and the borders of 1 above and below make 54.
 * Change them together.
 */
const styles = StyleSheet.create({
  tile: { width: 54, height: 54, overflow: 'hidden', borderWidth: 1, borderRadius: 6, borderColor: GREEN },
  sign: {
    lineHeight: 35,
    textAlign: 'center',
    fontSize: 22,
    fontWeight: 'bold',
    color: CColor.CommonWhite,
    backgroundColor: GREEN,
  },
  strip: { lineHeight: 17, textAlign: 'center', fontSize: 11, color: GREEN, backgroundColor: CColor.CommonWhite },
});
