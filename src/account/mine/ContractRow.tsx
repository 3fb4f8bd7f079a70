/*
 * Draws one contract as a row with the picture of its house, its name, date and price. The row
 * keeps no state and is a single tap target; what a press does is up to the caller.
 */
import { StyleSheet, View } from 'react-native';
import type { DealContract } from '#/core/records/deal';
import { Constants } from '#/core/settings/Constants';
import { Picture } from '#/ui/Picture';
import { dayOf, withUnit } from '#/ui/row/wording';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { isLease } from './Setting.model';

/** A contract that waits for the customer's signature. */
export function ContractRow({ contract, onPress }: { contract: DealContract; onPress: () => void }) {
  // The unit follows the kind of contract: a lease gets 元/月, any other 万. The label "在线签约" looks
  // like a button but has no handler, so a tap on it counts as a tap on the row.
  return (
    <Tap feedback="shade" onPress={onPress} style={styles.row}>
      <Picture source={contract.houseImgUrl} fallback={Constants.DEFAULT_HOUSE} style={styles.cover} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {contract.houseName}
        </Text>
        <Text style={styles.date}>{`委托时间:${dayOf(contract.contractCreateDate)}`}</Text>
        <View style={styles.lastLine}>
          <Text style={styles.price}>{withUnit(contract.price, isLease(contract) ? '元/月' : '万')}</Text>
          <Text style={styles.sign}>在线签约</Text>
        </View>
      </View>
    </Tap>
  );
}

/**
 * The texts take the width left beside the cover and spread their three lines over the height of
 * the row. The sign's radius of 13 is half its line height of 26, which gives it round ends; the
 * hidden overflow keeps its background inside them.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  cover: { width: 98, height: 74, borderRadius: 6 },
  texts: { flex: 1, justifyContent: 'space-between' },
  name: { fontSize: 15, fontWeight: 'bold', color: CColor.CommonBlack },
  date: { fontSize: 12, color: CColor.CommonDarkGray },
  lastLine: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  price: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonOrginRed },
  sign: {
    overflow: 'hidden',
    paddingHorizontal: 12,
    borderRadius: 13,
    fontSize: 12,
    lineHeight: 26,
    color: CColor.CommonWhite,
    backgroundColor: CColor.CommonPurple,
  },
});
