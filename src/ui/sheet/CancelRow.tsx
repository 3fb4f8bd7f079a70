/*
 * Draws the cancel row that ends a sheet, followed by the spacer for the phone's lower edge. It
 * only reports the tap.
 */
import { StyleSheet } from 'react-native';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** The last row of a sheet, clear of the phone's lower edge. */
export function CancelRow({ color = CColor.CommonBlack, onPress }: { color?: string; onPress: () => void }) {
  return (
    <>
      <Tap onPress={onPress} style={styles.row}>
        <Text style={[styles.text, { color }]}>取消</Text>
      </Tap>
      <SafeBottom />
    </>
  );
}

/**
 * The thick top border is a band in the page's background colour that sets the row apart from the
 * choices above.
 */
const styles = StyleSheet.create({
  row: {
    height: 58,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: 6,
    borderTopColor: CColor.CommonBackground,
  },
  text: { fontSize: 16 },
});
