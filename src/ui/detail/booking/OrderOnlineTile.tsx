import { StyleSheet } from 'react-native';
import { nimStore } from '#/core/nimStore';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

const GREEN = '#06C486';

/** Houses for sale and the rows of rooms offer the tile in this edition only. */
export function isMainEdition(): boolean {
  return nimStore.appName === 'Corvel找房';
}

export function OrderOnlineTile({ onClick }: { onClick: () => unknown }) {
  return (
    <Tap onPress={onClick} style={styles.tile}>
      <Text style={styles.sign}>订</Text>
      <Text style={styles.strip}>在线付</Text>
    </Tap>
  );
}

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
