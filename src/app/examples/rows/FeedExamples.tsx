import { StyleSheet, View } from 'react-native';
import { EstateItemCard } from '#/ui/estate/estateKit';
import { HouseItemCard } from '#/ui/house/homeKit';
import { drawMixedRow, type MixedRow } from '#/ui/list/doGroupList';
import { Loading } from '#/ui/page/Loading';
import { agent, bareEstate, bareHouse, estate, house, mansion, rental, resort } from './records';
import { Showcase } from './Showcase';

const draw = (item: MixedRow) => drawMixedRow({ item, recommendAgent: agent, tradeType: 2 });

export default function FeedExamples() {
  return (
    <Showcase title="双列推荐">
      <View style={styles.feed}>
        <View style={styles.column}>
          {draw({ type: 'agent' })}
          {draw(mansion)}
          <HouseItemCard item={rental} tradeType={1} weight={0} />
          {draw({ type: 'live' })}
          {draw(bareHouse)}
        </View>
        <View style={styles.column}>
          {draw(house)}
          {draw({ type: 'card' })}
          <EstateItemCard estate={estate} weight={0} />
          {draw({ ...resort, isEstate: true })}
          {draw({ ...bareEstate, isEstate: true })}
        </View>
      </View>
      <Loading />
      <Loading noMore />
    </Showcase>
  );
}

const styles = StyleSheet.create({
  feed: { flexDirection: 'row', paddingHorizontal: 6, paddingTop: 12 },
  column: { flex: 1 },
});
