/*
 * Draws the end of the house page: the house's verification code and a line that leads to the risk
 * warning screen.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { Arrow } from '#/ui/detail/Block';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * A house without a number still gets the row, with the label alone and nothing after it.
 */
export function HouseFooter({ houseNo }: { houseNo?: string }) {
  // The code is selectable so that it can be copied. The second row is one tap target, widened by
  // 12 on each side because its text is small.
  return (
    <View style={styles.footer}>
      <View style={styles.row}>
        <Icon name="idcard" size={16} color={CColor.CommonGeneralGray} />
        <Text selectable style={styles.code}>{`房源核验码  ${houseNo ?? ''}`}</Text>
      </View>
      <Tap onPress={() => push('riskWarning')} hitSlop={12} style={styles.row}>
        <Text style={styles.note}>为保障您的权益不受损害,请仔细阅读</Text>
        <Text style={[styles.note, styles.link]}>风险提示</Text>
        <Arrow color={CColor.CommonPurple} />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  // The room below lets the last lines scroll clear of the floating buttons.
  footer: { gap: 10, paddingHorizontal: 20, paddingTop: 10, paddingBottom: 100 },
  row: { ...CFlex.row, alignItems: 'center', gap: 4 },
  code: { fontSize: 13, color: CColor.CommonGeneralGray },
  note: { fontSize: 12, color: CColor.CommonDarkGray },
  link: { color: CColor.CommonPurple },
});
