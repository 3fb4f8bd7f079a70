/*
 * Shows a two-column feed that mixes houses, estates and special cards. The cards are ready-made
 * React elements built once when the module loads, so the list's renderItem just hands each one
 * back.
 */
import { StyleSheet } from 'react-native';
import { EstateItemCard } from '#/ui/estate/estateKit';
import { HouseItemCard } from '#/ui/house/homeKit';
import { drawMixedRow, type MixedRow } from '#/ui/list/doGroupList';
import { TwoColumnList } from '#/ui/list/TwoColumnList';
import { Loading } from '#/ui/page/Loading';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { agent, bareEstate, bareHouse, estate, house, mansion, rental, resort } from './records';

/**
 * Fixes the agent and trade type 2 for whatever it draws. The rental card needs type 1, so it is
 * written out as an element in the list below.
 */
const draw = (item: MixedRow) => drawMixedRow({ item, recommendAgent: agent, tradeType: 2 });

/**
 * Estates that go through draw carry isEstate: true, as the records have no such field themselves.
 * Elements written directly need their own key.
 */
const cards = [
  draw({ type: 'agent' }),
  draw(house),
  draw(mansion),
  draw({ type: 'card' }),
  <HouseItemCard key="rental" item={rental} tradeType={1} weight={0} />,
  <EstateItemCard key="estate" estate={estate} weight={0} />,
  draw({ type: 'live' }),
  draw({ ...resort, isEstate: true }),
  draw(bareHouse),
  draw({ ...bareEstate, isEstate: true }),
];

export default function FeedExamples() {
  return (
    <RenderRoot>
      <PageHeader title="双列推荐" />
      <TwoColumnList
        data={cards}
        renderItem={({ item }) => item}
        showFooterComponent={<Loading noMore />}
        style={styles.page}
        contentContainerStyle={styles.feed}
      />
    </RenderRoot>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonBackground },
  feed: { paddingHorizontal: 6, paddingTop: 12 },
});
