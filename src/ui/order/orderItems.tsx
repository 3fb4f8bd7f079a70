/*
 * Draws the home on an order: cover, title, the order's price, facts and count. The two exported
 * items differ in the title and the closing facts they prepare; `OrderedHome` lays out the rest
 * alike for both.
 */
import { StyleSheet, View } from 'react-native';
import type { OrderFormRecord } from '#/core/records/order';
import { Constants } from '#/core/settings/Constants';
import { yuanToWan } from '#/services/money';
import { roomsText } from '../house/houseTexts';
import { Cover } from '../row/Cover';
import { frames } from '../row/frames';
import { Facts, Title } from '../row/lines';
import { joined, labelled, withUnit } from '../row/wording';
import { CColor, CFlex } from '../style';
import { Text } from '../Text';

interface Props {
  source: OrderFormRecord;
}

/** The second-hand house that an order reserves. */
export function OrderHouseItem({ source }: Props) {
  // `housePrice` is in yuan and shown in 万, so 1,235,000 comes to 123.5; it is the home's price,
  // while `source.price` beside the title is the order's.
  const { housePrice, orientation, houseName } = source;
  const price = labelled('￥', yuanToWan(housePrice), '万');
  return <OrderedHome source={source} title={houseName} more={joined(' ', orientation, price)} />;
}

/** The house type of a new home for which a deposit is paid. */
export function OrderHouseTypeItem({ source }: Props) {
  // The description counts only when `orientation` itself is set. The average price stays in yuan
  // per square metre, unconverted.
  const { orientation, orientationDesc, averagePrice, estateName } = source;
  const more = joined(' ', orientation && orientationDesc, labelled('￥', averagePrice, '元/㎡'));
  return <OrderedHome source={source} title={estateName} more={more} />;
}

/**
 * A missing price or count leaves just its sign or label, while 0 is still printed.
 */
function OrderedHome({ source, title, more }: Props & { title: string | undefined; more: string }) {
  return (
    <View style={frames.beside}>
      <Cover source={source.coverImage} fallback={Constants.DEFAULT_ESTATE} style={styles.cover} />
      <View style={frames.lines}>
        <View style={styles.head}>
          <Title text={title} />
          <Text style={styles.price}>{`￥${source.price ?? ''}`}</Text>
        </View>
        <Facts
          text={joined(' ', withUnit(source.buildingArea, 'm²'), roomsText(source), more)}
          lines={2}
          style={styles.grey}
        />
        <Facts text={`数量：${source.count ?? ''}`} style={styles.grey} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { width: 87, height: 65 },
  head: { ...CFlex.row, ...CFlex.sb, gap: 10 },
  price: { fontSize: 14, color: CColor.CommonBlack },
  grey: { color: CColor.CommonDarkGray },
});
