/*
 * Draws one pressable card from an estate record, with the average asking price on the left and
 * the number of past deals on the right. The row is a single tap target that opens the list of
 * finished sales for this estate. Nothing is fetched or stored here, so what the card shows
 * depends on the record alone.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Estate } from '#/core/records/estate';
import { SALE } from '#/core/records/house';
import { Arrow, Block } from '#/ui/detail/Block';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** What a square metre is offered for, and the way to what was paid. */
export function EstatePrice({ estate }: { estate: Estate }) {
  // A missing or zero averagePrice counts as no price: the figure becomes '--' and the caption
  // changes with it, so both must test the same value. A dealCount of 0 likewise reads '--'.
  const { guid: estateGuid, cityCode, averagePrice, dealCount } = estate;
  return (
    <Block style={styles.card}>
      <Tap
        hitSlop={12}
        onPress={() => push('houseFinishList', { estateGuid, cityCode, type: SALE })}
        style={styles.row}
      >
        <View>
          <Text style={styles.unit}>
            <Text style={styles.price}>{averagePrice || '--'}</Text>元/㎡
          </Text>
          <Text style={styles.caption}>{averagePrice ? '本周挂牌均价' : '近期暂无挂牌价'}</Text>
        </View>
        <View style={styles.row}>
          <Text style={styles.deals}>
            历史成交<Text style={styles.count}>{dealCount || '--'}</Text>
            {'套 '}
          </Text>
          <Arrow />
        </View>
      </Tap>
    </Block>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 12 },
  row: { ...CFlex.row, ...CFlex.sb },
  unit: { fontSize: 13, color: CColor.CommonDarkRed },
  price: { fontSize: 24, lineHeight: 30, fontWeight: 'bold' },
  caption: { fontSize: 12, color: CColor.CommonDarkGray },
  deals: { fontSize: 13, color: CColor.CommonGeneralGray },
  count: { fontWeight: 'bold', color: CColor.CommonBlack },
});
