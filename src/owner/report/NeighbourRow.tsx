/*
 * Shows a house as a list row with its cover, title, asking price and two counts, and opens that
 * house's detail page on a tap. The row keeps no state and takes all it shows from the record.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { type RealHouse, SALE } from '#/core/records/house';
import { companion } from '#/services/herAgents';
import { Cover } from '#/ui/row/Cover';
import { frames, ListRow } from '#/ui/row/frames';
import { Facts, Title } from '#/ui/row/lines';
import { Price } from '#/ui/row/Price';
import { CFlex } from '#/ui/style';
import { countText } from '../parts/countText';
import { neighbourTitle } from './figures';

/** Another house for sale in the owner's estate. */
export function NeighbourRow({ house }: { house: RealHouse }) {
  // The fields from companion() are spread last, so one named guid or tradeType would replace the
  // value set here.
  return (
    <ListRow
      cover={<Cover source={house.coverImage} listSize style={styles.cover} />}
      onPress={() => push('houseDetail', { guid: house.guid, tradeType: SALE, ...companion() })}
      style={frames.divided}
    >
      <View style={styles.lines}>
        <Title text={neighbourTitle(house)} />
        <Price prefix="挂牌价：" amount={house.price} unit="万" />
        <View style={styles.counts}>
          <Facts text={`浏览量:${countText(house.visitCount)}`} />
          <Facts text={`关注量:${countText(house.saleAttention)}`} />
        </View>
      </View>
    </ListRow>
  );
}

/**
 * The text column is as high as the cover, which lets space-around spread its three lines over the
 * full height of the picture.
 */
const styles = StyleSheet.create({
  cover: { width: 120, height: 90 },
  lines: { height: 90, justifyContent: 'space-around' },
  counts: { ...CFlex.row, ...CFlex.sb },
});
