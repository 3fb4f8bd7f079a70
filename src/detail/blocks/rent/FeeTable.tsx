/*
 * Draws a small table with a heading row and one row for each payment mode: its name, its price
 * and its deposit. Tapping the deposit heading explains in an alert when the deposit is paid back.
 */
import { StyleSheet, View } from 'react-native';
import type { PaymentMode } from '#/core/records/house';
import { showAlert } from '#/platform/dialogs';
import { BlockTitle, Divider } from '#/ui/detail/Block';
import { HelpSign } from '#/ui/detail/HelpSign';
import { unitOfPayMode } from '#/ui/house/houseTexts';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** Rent and deposit for each way to pay. */
export function FeeTable({ modes }: { modes: PaymentMode[] }) {
  // Drops the divider and the title as well, so a caller can pass an empty list without checking
  // it first.
  if (modes.length === 0) return null;
  // The list price appears struck through only when it is the higher number: rentPrice 2000 with
  // minRentPrice 1800 shows both, while equal prices show one. An undefined minRentPrice becomes
  // NaN, the comparison fails and the price reads "￥--". Rows are keyed by index, so two modes
  // with the same name do not clash.
  return (
    <>
      <Divider />
      <BlockTitle minor title="费用明细" style={styles.title} />
      <View style={[styles.row, styles.head]}>
        <Text style={[styles.mode, styles.heading]}>付款方式</Text>
        <Text style={[styles.price, styles.heading]}>优惠价</Text>
        <Tap hitSlop={14} onPress={explainDeposit} style={[styles.deposit, styles.depositHead]}>
          <Text style={styles.heading}>押金</Text>
          <HelpSign />
        </Tap>
      </View>
      {modes.map(({ payMode, rentPrice, minRentPrice, depositMoney }, index) => (
        <View key={index} style={styles.row}>
          <Text style={[styles.mode, styles.modeName]}>{payMode}</Text>
          <Text numberOfLines={1} style={[styles.price, styles.rent]}>
            {Number(rentPrice) > Number(minRentPrice) && (
              <>
                <Text style={styles.listPrice}>{`￥${rentPrice}`}</Text>{' '}
              </>
            )}
            {`￥${minRentPrice || '--'}${unitOfPayMode(payMode)}`}
          </Text>
          <Text style={[styles.deposit, styles.amount]}>{`${depositMoney || '--'}元`}</Text>
        </View>
      ))}
    </>
  );
}

/**
 * The one button has no handler, so it just dismisses the alert.
 */
function explainDeposit() {
  showAlert('押金', '退租后，在房屋及其设施无毁损的情况下，您的押金会退还。', [{ text: '确认' }]);
}

/**
 * Heading and body cells share the mode, price and deposit styles, and this is what keeps the
 * columns in line: 56 and 64 are fixed and the price takes the rest. Change a width there, not in
 * a style used by one kind of row.
 */
const styles = StyleSheet.create({
  title: { marginBottom: 8 },
  row: { ...CFlex.row, ...CFlex.sc, height: 36, paddingHorizontal: 10 },
  head: { height: 32, marginBottom: 4, borderRadius: 4, backgroundColor: CColor.PaleGray },
  heading: { fontSize: 12, color: CColor.CommonDarkGray },
  mode: { width: 56 },
  modeName: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonBlack },
  price: { flex: 1, textAlign: 'center' },
  rent: { fontSize: 14, fontWeight: '500', color: CColor.CommonDarkRed },
  listPrice: { fontSize: 11, fontWeight: 'normal', color: CColor.CommonDarkGray, textDecorationLine: 'line-through' },
  deposit: { width: 64 },
  depositHead: { ...CFlex.row, ...CFlex.ec },
  amount: { textAlign: 'right', fontSize: 14, color: CColor.CommonBlack },
});
